/*
 * Registers the page of a supervised matter and its form, both for matter 58002.
 */
import { examples } from '@/host/examples'
import { logisticsSuperviseDetail, logisticsSuperviseUpdate } from './pages'

export default examples(
  [logisticsSuperviseDetail, { superviseId: 58002 }, 'logistics'],
  [logisticsSuperviseUpdate, { superviseId: 58002, about: '货物标识缺失' }, 'logistics'],
)
