/*
 * Opens the supervised matters of one customer, as `boss`.
 */
import { examples } from '@/host/examples'
import { interviewSuperviseList } from './pages'

export default examples([
  interviewSuperviseList,
  { custId: 506, custName: '安徽皖砺铸造材料（集团）有限公司马鞍山分公司' },
  'boss',
])
