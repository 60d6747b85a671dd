/*
 * Lists pages with the parameters, and in some entries the account, to open them with as examples.
 * Detail pages take just the id of a credit, while decision pages need the loaded application,
 * which `application` supplies.
 */
import { examples } from '@/host/examples'
import { getLogisticsCreditDetails } from '@/api/logistics-credit'
import {
  commonOverruleDialog,
  logisticsCreditDetails,
  logisticsCreditDetailNew,
  logisticsStepPages as steps,
  yuncangApprove,
} from './pages'

/**
 * Returns a loader instead of a record, so building the list sends no request: `application(3509)`
 * asks for credit 3509 only when its result is called. The `!` requires that the id exists.
 */
const application = (id: number) => async () => ({ creditDetails: (await getLogisticsCreditDetails(id))! })

/**
 * One credit can serve several steps, because the step pages share a component and get the
 * application as a parameter; 3509 is used for seven of them.
 */
export default examples(
  [logisticsCreditDetailNew, { creditId: 3501 }],
  [logisticsCreditDetailNew, { creditId: 3503, idx: 4 }],
  [logisticsCreditDetailNew, { creditId: 3502 }, 'logistics'],
  [logisticsCreditDetails, { creditId: 3502 }, 'logistics'],
  [yuncangApprove, application(3503), 'leader'],
  [commonOverruleDialog, application(3502), 'logistics'],
  [steps['logistics-credit-department'], application(3502), 'logistics'],
  [steps['logistics-credit-person-liable'], application(3504), 'leader'],
  [steps['logistics-credit-business-unit-leader'], application(3506), 'luoyuanzhou'],
  [steps['logistics-credit-manager-auditing'], application(3507), 'logistics'],
  [steps['logistics-credit-risk-management-leader'], application(3508), 'risk'],
  [steps['logistics-credit-general-manager'], application(3511), 'boss'],
  [steps['logistics-credit-depld-auditing'], application(3510), 'zhouyining'],
  [steps['logistics-credit-assistantLeader-auditing'], application(3512), 'hezhixing'],
  [steps['logistics-toInside'], application(3509), 'logistics'],
  [steps['logistics-lhLgst'], application(3509), 'logistics'],
  [steps['logistics-resource'], application(3509), 'logistics'],
  [steps['logistics-office-business'], application(3509), 'leader'],
  [steps['logistics-office-lgstSup'], application(3509), 'logistics'],
  [steps['logistics-office-manger'], application(3509), 'leader'],
  [steps['lh-lgst-risk-auditing'], application(3509), 'risk'],
)
