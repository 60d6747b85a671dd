/*
 * Lists ways to open the supervise-list pages, pairing each page with its parameters and an
 * account name.
 */
import { examples } from '@/host/examples'
import { dubanAllH, superviseList, superviseListBak1 } from './pages'

export default examples(
  [superviseList, {}, 'boss'],
  [superviseList, { isShowZhouFang: true }, 'leader'],
  [superviseList, { tabIndex: '2', custName: '有限公司' }, 'leader'],
  [superviseListBak1, {}, 'boss'],
  [dubanAllH, {}, 'boss'],
)
