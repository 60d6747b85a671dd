/*
 * Turns the credits whose creditStatus is 10 into sample applications for bank finance and defines
 * the workflow that they pass through. The workflow has two chains of steps, and a row's
 * twoLevelPerson decides which one applies. createFinanceCredits picks a target status first,
 * derives from it the chain and the opinions, amounts and meeting that are already filled in, and
 * then hands the row to moveTo with that status. The status setter is generic, so other rows that
 * extend FinancedCredit can use it with chains of their own.
 */
import type {
  FinanceCreditApplication,
  FinanceCreditCustomer,
  FinanceCreditGuarantee,
} from '@/api/finance-credit'
import type { Credit } from './credits'
import { codeOf, daysAgo, meetingIdOf } from './days'
import type { createLogisticsRecords } from './logistics-records'
import { leadersOf, type Person } from './people'
import type { Warehouse } from './warehouses'
import { moveTo, step, type Stored, type Step, type Workflow } from './workflows'

type LogisticsRecords = ReturnType<typeof createLogisticsRecords>
/**
 * `id` belongs to the row, so the id of the customer is kept apart in `cstmrId`. `applyMoney` is
 * required because the shares of the banks are summed from it.
 */
type Customer = FinanceCreditCustomer & { cstmrId: number; customerName: string; applyMoney: number }

/** Fields that finance credits (from banks) and supply-chain credits share. */
export interface FinancedCredit extends Stored<FinanceCreditApplication> {
  createDate: string
  status: number
  creditList: Customer[]
  /** First customer of `creditList`. */
  customerId: number
  customerName: string
  /** Ids of the people who take the steps. */
  leader?: number
  coLeader?: number
  twoLevelPerson?: number
  officeLeader?: number
  logistics?: number
  riskLeader?: number
  generalManager?: number
}

export interface FinanceCredit extends FinancedCredit {
  creditCode: string
  officeId: number
  companyId: number
  depId: number
}

/**
 * CUSTOMERS and CAPITAL are statuses in both chains and also the marks after which
 * createFinanceCredits fills in admissions and approved amounts.
 */
export const CUSTOMERS = 30
export const CAPITAL = 40
/**
 * The order of the array is the order of the review, because placeOf compares positions. The newer
 * chain also takes entries by position: slice(2, 4) has to yield CUSTOMERS and CAPITAL, and
 * slice(-2) yields 70 and 80, so inserting a step here can change both chains.
 */
const steps = [
  step<FinanceCredit>(10, '主办部门责任人审核', 'leader'),
  step<FinanceCredit>(20, '协办部门责任人审核', 'coLeader'),
  step<FinanceCredit>(CUSTOMERS, '客户部发表意见', undefined, 'logistics-finance-customer-auditing'),
  step<FinanceCredit>(CAPITAL, '资金部/物流金融发表意见', undefined, 'logistics-finance-capital-auditing'),
  step<FinanceCredit>(44, '经营管理部审核', undefined, 'logistics-finance-manage-auditing'),
  step<FinanceCredit>(50, '物流管理部审核', undefined, 'logistics-finance-auditing'),
  step<FinanceCredit>(60, '法务审核', undefined, 'logistics-finance-law-auditing'),
  step<FinanceCredit>(70, '风控小组长审核', 'riskLeader'),
  step<FinanceCredit>(80, '总经理审核', 'generalManager'),
]
/** Steps of newer applications, with more people of the departments. */
const newer = [
  step<FinanceCredit>(3, '主办二级部门责任人审核', 'twoLevelPerson'),
  step<FinanceCredit>(4, '主办一级部门责任人审核', 'leader'),
  step<FinanceCredit>(21, '协办业务经办确认', 'logistics'),
  step<FinanceCredit>(22, '协办部门责任人审核', 'coLeader'),
  step<FinanceCredit>(23, '事业部总经理审核', 'officeLeader'),
  ...steps.slice(2, 4),
  step<FinanceCredit>(61, '物流主管审核', 'logistics'),
  step<FinanceCredit>(62, '物流部经理审核', undefined, 'logistics-department-manager-auditing'),
  ...steps.slice(-2),
]
/**
 * Compares step objects by identity. This works because `newer` reuses the very objects of `steps`
 * for 30, 40, 70 and 80, which leaves 3, 4, 21, 22, 23, 61 and 62.
 */
const onlyNewer = newer.filter((each) => !steps.includes(each)).map(({ status }) => status)

/** Sets the status, its text and, if one person has to act, his id. */
export const setFinanceStatus =
  <Row extends FinancedCredit>(stepsOf: (row: Row) => Step<Row>[]) =>
  (row: Row, status: number, statusDesc: string) => {
    // A status outside the chain, such as 6 or 90, finds no step. operateId is then overwritten
    // with undefined, as it is at a step without a user field, so no earlier person stays in
    // charge.
    const at = stepsOf(row).find((each) => each.status === status)
    Object.assign(row, { status, statusDesc, operateId: at?.user && row[at.user] })
  }

/**
 * The row itself tells its chain, so twoLevelPerson must be set before a status is applied.
 * Clearing it later would switch the row to the other chain.
 */
const stepsOf = ({ twoLevelPerson }: FinanceCredit) => (twoLevelPerson ? newer : steps)
export const financeWorkflow: Workflow<FinanceCredit> = {
  busiType: 'pro_logistics_finance_credit',
  busiName: '物流金融授信',
  steps: stepsOf,
  otherStatuses: { 1: '草稿', 6: '已驳回', 90: '审批通过', 95: '审批拒绝' },
  passed: 90,
  refused: 95,
  statusOf: ({ status }) => status,
  setStatus: setFinanceStatus(stepsOf),
  message: ({ customerId, customerName, applyCstmrTotal }) => ({
    customerId,
    content: `${customerName}等 ${applyCstmrTotal} 家客户申请物流金融授信，请您处理。`,
  }),
}

/**
 * Taken in turn by index, starting over after fifteen applications. 3, 61 and 62 occur only in the
 * newer chain and thereby select it.
 */
const states = [90, 30, 40, 40, 10, 3, 90, 50, 62, 44, 60, 70, 61, 20, 6]
const banks = ['中国工商银行苏州分行', '中国农业银行无锡分行', '交通银行上海市分行']

/**
 * The first guarantor is the first entry of `backed` that is not the owner. If there is none,
 * spreading undefined adds nothing and the guarantee has no customer name.
 */
const guarantees = (owner: number, backed: Credit['creditList']): FinanceCreditGuarantee[] => [
  {
    ...backed.find(({ customerId }) => customerId !== owner)!,
    creditVariety: 4,
    guaranteeMoney: 1000,
    guaranteeExpiryDate: daysAgo(-300),
    guaranteeRemarks: '关联企业连带责任担保',
  },
  {
    creditVariety: 5,
    customerName: '江予安',
    guaranteeMoney: 500,
    guaranteeExpiryDate: daysAgo(-300),
    guaranteeRemarks: '法定代表人',
  },
]

/** A customer in an application, with the records that support it. `id` is the id of this row, not of the customer. */
export const financedCustomer = (
  id: number,
  { customerId: cstmrId, ...evidence }: Credit['creditList'][number],
  applyMoney: number,
): Customer => ({
  ...evidence,
  id,
  cstmrId,
  applyMoney,
  creditCount: id % 3,
  cstmrLevel: id % 2 ? '5A' : undefined,
  grade: id % 2 ? '5A' : undefined,
  categoryNames: '热轧卷板,螺纹钢',
  goodsList: [{ materialCategoriesName: '热轧卷板', isCredit: '1' }, { materialCategoriesName: '螺纹钢' }],
  serivceRate: 6.5,
})

/** Risk meeting about an application. */
export const riskMeetingOf = (id: number, createBy: { userName?: string }) => ({
  proRiskMeetingOnline: {
    id: meetingIdOf(id),
    node: 100,
    meetingCode: `HY${id}`,
    title: '授信风控会',
    level: 1,
    result: '通过',
    createBy,
    meetingDate: daysAgo(2),
    attendParticipantsNames: '岳启铭、蓝亦辰',
    participantsNames: '陆静宜',
    summary: '同意授信，按月盘点在库货物，货值低于预警线时补货或还款。',
  },
  riskMeetingOnlineRecords: [
    { participantName: '岳启铭', result: '同意', decorateContent: '控制单一品种占比。' },
    { participantName: '蓝亦辰', result: '同意' },
  ],
  riskMeetingAttachFileList: [],
})

/** Finance credits: banks lend money on goods in supervised warehouses. Latest first. */
export function createFinanceCredits(
  credits: Credit[],
  warehouses: Warehouse[],
  people: Person[],
  { investReports, warehouseForms }: Pick<LogisticsRecords, 'investReports' | 'warehouseForms'>,
): FinanceCredit[] {
  // The login name has to exist among the people; otherwise reading a property of the result
  // throws.
  const account = (name: string) => people.find(({ loginName }) => loginName === name)!
  const logistics = account('logistics')
  // Keeps one entry for each customer across all credits, whatever their status. For a duplicate
  // id the Map keeps the position of the first entry but the value of the last.
  const backed = [
    ...new Map(
      credits.flatMap(({ creditList }) => creditList).map((each) => [each.customerId, each]),
    ).values(),
  ]

  return credits
    .filter(({ creditStatus }) => creditStatus === 10)
    .map((credit, index) => {
      // The index counts the filtered credits, so the ids run without gaps from 40,001.
      const id = 40_001 + index
      const createDate = daysAgo(index * 13 + 4)
      const owner = people.find((each) => each.id === credit.createBy.id)!
      const { companyLeader, twoLevelPerson, officeLeader } = leadersOf(people, owner)
      const status = states[index % states.length]!
      const workflow = onlyNewer.includes(status) ? newer : steps
      const placeOf = (step: number) => workflow.findIndex((each) => each.status === step)
      // 90 is in neither chain and needs its own test, while 6 has place -1 and so has no step
      // behind it. Ask only about steps that both chains contain: a missing one would also have
      // place -1 and count as done. For example, status 62 has place 8 in `newer` and CAPITAL has
      // place 6, so CAPITAL is behind.
      const isBehind = (step: number) => status === financeWorkflow.passed || placeOf(status) > placeOf(step)
      const isAdmitted = isBehind(CUSTOMERS)
      const isGranted = isBehind(CAPITAL)
      // In every other application several customers share a bank; in the rest one customer goes to several banks.
      const first = credit.creditList[0]!
      const others = backed.filter(({ customerId }) => customerId !== first.customerId)
      // Index 1 gives the first customer plus others[1] and others[2]. Near the end of the list
      // slice returns fewer, down to the first customer alone.
      const customers = index % 2 ? [first, ...others.slice(index, index + 2)] : [first]
      const creditList = customers.map((customer, customerIndex): Customer => {
        // With index 7 and three customers the amounts are 2400.5, 600 and 1500. Status 50 is past
        // CAPITAL, so 2400.5, 300 and 1500 are approved.
        const applyMoney = [1500, 2400.5, 600][(index + customerIndex) % 3]!
        // Only the first customer of every third application has guarantees, which agrees with
        // isAllNoGuarantee below.
        return {
          ...financedCustomer(id * 10 + customerIndex, customer, applyMoney),
          // The second of several customers gets half of the amount that it has applied for.
          approvedMoney: isGranted ? applyMoney * (customerIndex === 1 ? 0.5 : 1) : undefined,
          admit: isAdmitted ? 1 : undefined,
          admitOpinion: isAdmitted ? '贸易往来稳定，同意准入。' : undefined,
          hasGuarantee: customerIndex || index % 3 ? 0 : 1,
          guaList: customerIndex || index % 3 ? [] : guarantees(first.customerId, backed),
        }
      })
      const cooperationMode = (index % 8) + 1
      const bankList = banks
        .slice(0, customers.length > 1 ? 1 : (index % 3) + 1)
        .map((bankName, bankIndex, all) => {
          // Splits the total evenly among the banks: index 8 has one customer with 600 and three
          // banks, so each gets 200. A missing approvedMoney would turn the sum into NaN, which is
          // why that field is summed only once isGranted holds.
          const shareOf = (field: 'applyMoney' | 'approvedMoney') =>
            creditList.reduce((total, each) => total + Number(each[field]), 0) / all.length
          // Customer rows use the last digits 0 to 2 and banks 5 to 7, so their ids don't collide
          // within an application.
          return {
            id: id * 10 + 5 + bankIndex,
            bankName,
            cooperationMode,
            serivceRate: 4.35,
            applyMoney: shareOf('applyMoney'),
            approvedMoney: isGranted ? shareOf('approvedMoney') : undefined,
            financingRatio: 70,
            warningLine: 85,
            closingLine: 80,
          }
        })
      // Needs at least one report, since the remainder by zero is NaN and finds nothing.
      const report = investReports[index % investReports.length]!
      // One warehouse for an even index and two for an odd one; index 3 takes positions 3 and 4.
      const supervised = warehouses.slice(index % 5, (index % 5) + 1 + (index % 2))
      const application: FinanceCredit = {
        id,
        reqCode: codeOf('JR', id, createDate),
        status,
        createBy: credit.createBy,
        createDate,
        updateDate: createDate,
        reject: 0,
        creditCode: credit.creditCode,
        customerId: first.customerId,
        customerName: first.customerName,
        officeId: credit.officeId,
        companyId: owner.company!.id as number,
        depId: credit.depId,
        companyName: owner.company!.companyName,
        depName: credit.depName,
        depTrusteeName: owner.userName,
        depTrusteeMobile: owner.mobile,
        businessup: '岚衡供应链集团有限公司',
        cooperateDepName: logistics.sysDep!.depName,
        cooperateDepTrusteeName: logistics.userName,
        cooperateDepTrusteeMobile: logistics.mobile,
        riskLevel: (index % 2) + 1,
        applyCstmrTotal: creditList.length,
        approveCstmrTotal: isAdmitted ? creditList.length : undefined,
        creditList,
        warehouseCreditCount: index % 2,
        warehouseList: supervised.map(({ id: warehouseId, warehouseName }, warehouseIndex) => ({
          warehouseId,
          warehouseName,
          countCredit: warehouseIndex ? '' : '1',
          warehouseType: '社会仓库',
          bzType: '存货监管',
          customerName: '苏州启航仓储服务有限公司',
          bigArea: '华东',
          warehouseInfoId: warehouseForms[warehouseIndex]!.id,
          warehouseInfoCode: warehouseForms[warehouseIndex]!.warehouseCode,
        })),
        investReportList: [
          { id: report.id, customerName: first.customerName, reportCode: report.reportCode },
        ],
        bankList,
        riskAnalysis: '货物存放于监管仓库，价格每日盯市；低于预警线时三日内补货或还款。',
        isAllNoGuarantee: index % 3 !== 0,
        ...(isBehind(70) && riskMeetingOf(id, credit.createBy)),
        leader: companyLeader,
        coLeader: account('ouyangzhenhua').id,
        twoLevelPerson: workflow === newer ? (twoLevelPerson ?? companyLeader) : undefined,
        officeLeader,
        logistics: logistics.id,
        riskLeader: account('risk').id,
        generalManager: account('boss').id,
      }
      // The ids of the people have to be on the row by now, because setFinanceStatus looks up
      // operateId there.
      return moveTo(financeWorkflow, application, status)
    })
}
