/*
 * Opens the four lists, two of them as 'boss' and 'logistics'.
 */
import { examples } from '@/host/examples'
import { auditCreditList, logisticsInventoryList, myCreditList, userInterviewList } from './pages'

export default examples(
  [userInterviewList],
  [auditCreditList, {}, 'boss'],
  [myCreditList],
  [logisticsInventoryList, {}, 'logistics'],
)
