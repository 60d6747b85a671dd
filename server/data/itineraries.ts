/*
 * Builds the sample visits that leaders make to customers: the plans, and the applications by
 * which staff ask for a visit. Plans have to be created first, since an approved application looks
 * up a plan of the same leader and stores its id and code. The past special visits feed the plans
 * in turn, so a plan that led to one repeats its dates, leaders and customers. Applications run
 * through leaderVisitWorkflow, whereas plans carry a plain planStatus without a workflow.
 */
import type { VisitApplication, VisitPlan } from '@/api/itinerary'
import type { Customer } from './customers'
import { codeOf, daysAgo } from './days'
import type { Person } from './people'
import { visitLeaders, type SpecialVisit } from './supervisions'
import { moveTo, step, type Stored, type Workflow } from './workflows'

export interface VisitPlanRow extends VisitPlan {
  id: number
  planDateStart: string
  leaders: Person[]
  /** Staff who accompany the leaders. */
  party: Person[]
  address: string
  createBy: { id: number; userName: string }
  createDate: string
  /** Special visit that resulted from the plan. */
  specialVisitId?: number
}

/** A request by staff that a leader visits a customer. */
export type VisitApplicationRow = Stored<VisitApplication> & {
  applicationStatus: number
  interviewLeader: number
  /**
   * createVisitApplications fills in only year and month here, not a full day.
   */
  interviewDate: string
}

const AWAITING = 10
/**
 * Status of an application. VISITED has the same number but belongs to planStatus, so the two must
 * not be mixed up.
 */
export const APPROVED = 20
/**
 * Used for applications and plans alike.
 */
const VOID = 99

const AHEAD = 10
const VISITED = 20

export const leaderVisitWorkflow: Workflow<VisitApplicationRow> = {
  busiType: 'pro_cstmr_interview_application',
  busiName: '领导走访',
  // There is a single decision, taken by the person whose id is in interviewLeader.
  steps: () => [step(AWAITING, '领导审核走访申请', 'interviewLeader')],
  otherStatuses: { [AWAITING]: '待审核', [APPROVED]: '已同意', [VOID]: '已作废' },
  passed: APPROVED,
  rejected: VOID,
  statusOf: ({ applicationStatus }) => applicationStatus,
  setStatus: (application, applicationStatus, applicationStatusDesc) =>
    Object.assign(application, { applicationStatus, applicationStatusDesc }),
  message: ({ customerId, customerName, createBy }) => ({
    customerId,
    content: `${createBy.userName}申请走访${customerName}。`,
  }),
}

const areaNames: [id: number, name: string, cities: string[]][] = [
  [320000, '江苏省', ['苏州市', '南京市', '无锡市', '常州市']],
  [330000, '浙江省', ['杭州市', '宁波市', '嘉兴市']],
  [340000, '安徽省', ['合肥市', '马鞍山市', '芜湖市']],
  [310000, '上海市', ['上海市']],
]
/**
 * City ids count up in hundreds from the id of the province: the second city of 320000 becomes
 * 320200. Reordering the cities therefore changes their ids.
 */
export const provinces = areaNames.map(([id, name, cities]) => ({
  id,
  name,
  cities: cities.map((city, index) => ({ id: id + (index + 1) * 100, name: city })),
}))

const names = (people: Person[]) => people.map(({ userName }) => userName).join('、')
const by = ({ id, userName }: Person) => ({ id, userName })

/** Planned and past visits of leaders, latest first. */
export function createVisitPlans(
  people: Person[],
  customers: Customer[],
  specialVisits: SpecialVisit[],
): VisitPlanRow[] {
  const leaders = visitLeaders(people)
  const managers = people.filter(({ role }) => role === 'manager')
  const visitsMade = specialVisits.filter(({ interviewStatus }) => interviewStatus)
  // Visits from six weeks ahead to six weeks ago. Those after the first 28 have led to special visits.
  const WITHOUT_VISIT = 28
  const plans = Array.from({ length: WITHOUT_VISIT + visitsMade.length }, (_, index) => {
    // The first 28 indexes give a negative position, which reads as undefined, so those plans have
    // no special visit. Index 28 takes the first visit made.
    const special = visitsMade[index - WITHOUT_VISIT]
    // Counts days back from today, so negative values lie ahead: index 0 is 41 days ahead, 13 is 2
    // days ahead, 14 is 1 day ago and 27 is 40 days ago.
    const days = index * 3 - 41
    // Without a special visit, every fourth plan covers two customers: index 4 takes positions 28
    // and 2. The assertions need at least 30 customers in the list.
    const visited = special?.interviewCstmrinfos ?? [
      ...[customers[(index * 7) % 30]!, ...(index % 4 ? [] : [customers[(index * 7 + 4) % 30]!])].map(
        ({ id: customerId, customerName }) => ({ customerId, customerName }),
      ),
    ]
    const { name, cities } = provinces[index % provinces.length]!
    const city = cities[index % cities.length]!.name
    // A municipality is its own only city, so its name is not doubled.
    const area = city === name ? name : name + city
    const party = special?.leaders ?? [leaders[index % leaders.length]!]
    // Every third plan goes to the first manager; the others rotate through the list. The same
    // person also becomes the plan's creator.
    const along = [managers[index % 3 ? index % managers.length : 0]!]
    const planDateStart = special?.interviewDateStart ?? daysAgo(days).slice(0, 10)
    // A special visit settles the status as visited. Otherwise indexes 3, 14 and 25 are void, and
    // the sign of days separates past from future. Creation lies 12 days before a past visit, but
    // 12 days before today for one still ahead, so that it never falls in the future.
    return {
      id: 65_001 + index,
      planStatus: special ? VISITED : index % 11 === 3 ? VOID : days > 0 ? VISITED : AHEAD,
      planDateStart,
      planDateEnd: special?.interviewDateEnd ?? daysAgo(days - 1).slice(0, 10),
      leaders: party,
      interviewLeaderNames: names(party),
      party: along,
      interviewerNames: names(along),
      customerIds: visited.map(({ customerId }) => customerId).join(),
      customerNames: visited.map(({ customerName }) => customerName).join(),
      areas: area,
      address: `${area}客户会议室`,
      createBy: by(along[0]!),
      createDate: daysAgo(Math.max(0, days) + 12, 14),
      specialVisitId: special?.id,
    }
  })
  // The code needs the finished id and creation date, so it is added in a second pass.
  return plans
    .map((plan) => ({ ...plan, planCode: codeOf('JH', plan.id, plan.createDate) }))
    .sort((one, other) => other.planDateStart.localeCompare(one.planDateStart))
}

/** New application for a visit by a leader. */
export const writeApplication = (
  application: Omit<VisitApplicationRow, 'applicationStatus'>,
  status = AWAITING,
): VisitApplicationRow => moveTo(leaderVisitWorkflow, { ...application, applicationStatus: status }, status)

const matters = [
  '商谈明年热轧卷板框架协议的数量与账期。',
  '1、回顾本年度合作；<br/>2、落实实际控制人担保；<br/>3、了解二期厂房投产进度。',
  '协调逾期货款的还款计划。',
]

/** Applications for visits by leaders, latest first. */
export function createVisitApplications(
  people: Person[],
  customers: Customer[],
  plans: VisitPlanRow[],
): VisitApplicationRow[] {
  const leaders = visitLeaders(people)
  const managers = people.filter(({ role }) => role === 'manager')
  const now = new Date()
  return Array.from({ length: 24 }, (_, index) => {
    const createDate = daysAgo(index * 3 + 1, 16, 5)
    // Eight applications each for next month, this month and last month.
    const month = new Date(now.getFullYear(), now.getMonth() + 1 - Math.floor(index / 8), 2, 12)
    // The month is taken from the 2nd at noon local time, so the conversion to UTC cannot slip
    // into a neighbouring month. A month number of 12 or -1 rolls over into the next or previous
    // year.
    const interviewDate = month.toISOString().slice(0, 7)
    const writer = managers[index % 3 ? index % managers.length : 0]!
    const leader = leaders[index % leaders.length]!
    // Of the first twelve, indexes 3, 7 and 11 are approved and the rest wait. Among the later
    // ones, 14 and 19 are void and the others approved.
    const status = index < 12 && index % 4 !== 3 ? AWAITING : index % 5 === 4 ? VOID : APPROVED
    // Compares object identity, so a copied Person would not match. With the plans sorted latest
    // first, the match is the leader's latest plan; if there is none, the plan fields stay
    // undefined.
    const plan = status === APPROVED ? plans.find(({ leaders: [first] }) => first === leader) : undefined
    // The step of 5 within 30 repeats after six applications, so only positions 5, 10, 15, 20, 25
    // and 0 are used.
    const customer = customers[(index * 5 + 5) % 30]!
    const province = provinces[index % provinces.length]!
    const city = province.cities[index % province.cities.length]!
    const along = managers.slice(index % 4, (index % 4) + 2)
    return writeApplication(
      {
        id: 66_001 + index,
        interviewLeader: leader.id,
        interviewLeaderName: leader.userName,
        interviewDate,
        monthPeriod: [10, 20, 30][index % 3],
        interviewerIds: along.map(({ id }) => id).join(),
        interviewerNames: names(along),
        customerId: customer.id,
        customerName: customer.customerName,
        province: province.id,
        provinceName: province.name,
        city: city.id,
        cityName: city.name,
        depId: writer.sysDep?.id,
        depName: writer.sysDep?.depName,
        negotiationMatters: matters[index % matters.length],
        interviewPlanId: plan?.id,
        interviewPlanCode: plan?.planCode,
        createBy: by(writer),
        createDate,
        dataSource: index % 3 ? undefined : 'WEB',
        updateDate: createDate,
      },
      status,
    )
  })
}
