import { examples } from '@/host/examples'
import { auditCreditList, logisticsInventoryList, myCreditList, myProfile, userInterviewList } from './pages'

export default examples(
  [myProfile],
  [userInterviewList],
  [auditCreditList, {}, 'boss'],
  [myCreditList],
  [logisticsInventoryList, {}, 'logistics'],
)
