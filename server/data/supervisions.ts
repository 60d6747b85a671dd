/*
 * Creates sample special visits by leaders, the matters that leaders supervise, and the matters
 * that logistics staff supervises in warehouses. Visits are made before matters, since every other
 * matter takes its customer, status and leaders from a visit. Both kinds of matter share the same
 * core of status, people in charge and reports, and both get their reports from one helper. All
 * variety comes from the index of a record, and several people and customers are picked by fixed
 * position, so the order and length of the lists passed in matter.
 */
import type { SpecialVisitRecord } from '@/api/special-visit'
import type { LogisticsSupervision, SupervisionRecord, SupervisionTrack } from '@/api/supervision'
import type { Customer } from './customers'
import { codeOf, daysAgo } from './days'
import type { Inventory } from './inventories'
import type { Person } from './people'

/**
 * Shared by matters and special visits. A visit can also have status 0, a draft.
 */
export const OPEN = 10
export const FINISHED = 20

/** A supervised matter with the people in charge and their reports, latest report first. */
interface Followed {
  id: number
  superviseStatus: number
  chargers: Person[]
  createBy: { id: number; userName: string }
  createDate: string
  updateDate: string
  /**
   * Latest first is a rule that other code here relies on: `updateDate` is taken from the first
   * entry.
   */
  tracks: (SupervisionTrack & { id: number; writerId: number; createDate: string })[]
}

/**
 * Fields that `Followed` also declares are removed from the API type first, so that the stricter
 * versions here replace them instead of being merged with them.
 */
export interface Supervision extends Omit<SupervisionRecord, keyof Followed>, Followed {
  superviseType: number
  customerId: number
  customerName: string
  leaders: Person[]
  contactors: { contact_name: string; contact_phone: string }[]
}

export interface LogisticsMatter extends Omit<LogisticsSupervision, keyof Followed>, Followed {
  superviseCode: string
  followers: Person[]
  supervisers: Person[]
}

export interface SpecialVisit extends SpecialVisitRecord {
  id: number
  interviewType: number
  interviewStatus: number
  interviewCstmrinfos: { customerId: number; customerName: string }[]
  interviewDateStart: string
  leaders: Person[]
  createBy: { id: number; userName: string }
  updateDate: string
}

const matters: [theme: string, specificMatters: string][] = [
  [
    '逾期货款回收',
    '1、核对截至上月末的应收余额；<br/>2、与客户签订分期还款计划；<br/>3、每周五反馈回款进度。',
  ],
  ['年度框架协议续签', '确认明年冷轧与镀锌板的框架数量，<br/>价格机制按月均价下浮20元/吨。'],
  ['增加担保措施', '落实实际控制人连带责任担保，补充厂房抵押评估报告。'],
  ['新厂区供货方案', '新厂区预计三季度投产，完成库存前移方案并报价。'],
  ['质量异议处理', '4月到货的中厚板探伤不合格12.6吨，<br/>协调钢厂换货并确认赔付。'],
  ['提升直供比例', '梳理现有中间环节，年内直供比例提高到60%。'],
]
const reports = [
  '已与客户财务负责人对账，双方余额一致。<br/>还款计划待客户总经理签字。',
  '拜访客户采购部，对方同意原则方案，细节下周继续商谈。',
  '材料已收齐，提交法务审核。',
  '钢厂已派人到现场复检，结果三日内出具。',
]

/**
 * Gives an empty string for an empty list. The joined names are stored beside the people, so a
 * change of people has to renew them too.
 */
const names = (people: { userName?: string }[]) => people.map(({ userName }) => userName).join('、')

/** Reports of the people in charge, latest first. */
function tracksOf(id: number, chargers: Person[], count: number, since: number): Followed['tracks'] {
  // Index 0 is the latest report and has the highest id: for matter 58009 with three reports the
  // ids are 5800903, 5800902 and 5800901. Reports lie three days apart, counted from the creation
  // of the matter `since` days ago, and `Math.max` keeps them from being dated after today.
  return Array.from({ length: count }, (_, index) => {
    // The people in charge take turns. `chargers` may be empty only if `count` is 0, as this
    // callback then never runs.
    const writer = chargers[index % chargers.length]!
    return {
      id: id * 100 + count - index,
      writerId: writer.id,
      createBy: { userName: writer.userName },
      createDate: daysAgo(Math.max(0, since - (count - index) * 3), 15, 7 * (index + 1)),
      dataSource: index % 3 ? 'web' : undefined,
      situation: reports[(id + index) % reports.length]!,
    }
  })
}

/** Leaders who visit customers for the group. */
export const visitLeaders = (people: Person[]) =>
  people.filter(({ loginName, grade }) => loginName === 'leader' || Number(grade) < 2)

/** Special visits of leaders, and the matters that leaders supervise, latest first. */
export function createSupervisions(people: Person[], customers: Customer[]) {
  const leaders = visitLeaders(people)
  const managers = people.filter(({ role }) => role === 'manager')
  // Copies just the two fields, so that the other data of a person doesn't end up in `createBy`.
  const by = ({ id, userName }: Person) => ({ id, userName })

  const specialVisits = Array.from({ length: 12 }, (_, index): SpecialVisit => {
    const id = 56_001 + index
    const days = index * 41 + 4
    // Every third visit, beginning with the first, has a second leader, the next one in the list.
    // That takes at least two leaders, or the same person would appear twice.
    const party = [
      leaders[index % leaders.length]!,
      ...(index % 3 ? [] : [leaders[(index + 1) % leaders.length]!]),
    ]
    // The visit starts two days and ends one day before this date, so the record is always written
    // after the visit.
    const createDate = daysAgo(days, 17)
    // Index 0 is the draft, 1 to 5 are open and 6 to 11 are finished. Customers are taken from the
    // first 30, so at least that many must exist.
    return {
      id,
      interviewCode: codeOf('ZF', id, createDate),
      interviewType: index % 4 === 2 ? 2 : 1,
      interviewStatus: index ? (index < 6 ? OPEN : FINISHED) : 0,
      interviewCstmrinfos: [
        customers[(index * 5) % 30]!,
        ...(index % 3 === 1 ? [customers[(index * 5 + 2) % 30]!] : []),
      ].map(({ id: customerId, customerName }) => ({ customerId, customerName })),
      interviewDateStart: daysAgo(days + 2).slice(0, 10),
      interviewDateEnd: daysAgo(days + 1).slice(0, 10),
      leaders: party,
      interviewLeaderNames: names(party),
      interviewerNames: index % 5 === 3 ? '' : names(managers.slice(index % 6, (index % 6) + 2)),
      negotiationMatters: '1、回顾上半年合作情况；<br/>2、商谈下半年供货计划与结算方式。',
      createBy: by(people[index % 2 ? 4 : 1]!),
      createDate,
      updateDate: createDate,
    }
  })

  const supervisions = Array.from({ length: 26 }, (_, index): Supervision => {
    const id = 57_001 + index
    // Odd indexes give whole numbers here: index 1 takes visit 1, index 19 takes visit 10, and
    // index 21 takes visit 1 again. The leading `1 +` skips the draft at position 0.
    const days = index * 13 + 1
    // Every other matter results from a special visit. Visits that are still drafts have no matters.
    const visit = index % 2 ? specialVisits[1 + (((index - 1) / 2) % 10)]! : undefined
    // A visit may have two customers, but the matter takes only the first. Both branches have the
    // same two fields, because they are spread into the matter below.
    const customer = visit?.interviewCstmrinfos[0] ?? {
      customerId: customers[(index * 3 + 1) % 30]!.id,
      customerName: customers[(index * 3 + 1) % 30]!.customerName,
    }
    // A matter from a visit follows the status of that visit as it is now; later changes to one
    // don't reach the other.
    const status = visit ? visit.interviewStatus : index < 14 ? OPEN : FINISHED
    // Every fourth matter goes to the first manager, who therefore has more of them than a plain
    // rotation would give. Every fifth one adds the person at position 1, so index 0 has two
    // people in charge.
    const chargers = [managers[index % 4 ? index % managers.length : 0]!, ...(index % 5 ? [] : [people[1]!])]
    // This is the same array as in the visit, not a copy, so changing it in place would change
    // both records.
    const own = visit?.leaders ?? [leaders[index % leaders.length]!]
    const creator = people[index % 3 ? 4 : 1]!
    const createDate = daysAgo(days, 9, 30)
    // Finished matters have four reports. Open ones have 0 to 4, so at index 0, 5 or 10 an open
    // matter has none and `updateDate` falls back to the creation date.
    const tracks = tracksOf(id, chargers, status === FINISHED ? 4 : index % 5, days)
    const [theme, specificMatters] = matters[index % matters.length]!
    // Slicing the only entry from 1 leaves an empty list, so every fourth matter has no contact
    // and an empty `contactorNames`.
    const contactors = [{ contact_name: '江予安', contact_phone: '13951230086' }].slice(
      index % 4 === 3 ? 1 : 0,
    )
    return {
      id,
      superviseCode: codeOf('DB', id, createDate),
      superviseType: visit ? 1 : 2,
      superviseStatus: status,
      theme,
      specificMatters,
      ...customer,
      leaders: own,
      contactLeaderNames: names(own),
      chargers,
      contactors,
      contactorNames: contactors.map(({ contact_name }) => contact_name).join('、'),
      createBy: by(creator),
      createDate,
      updateDate: tracks[0]?.createDate ?? createDate,
      interviewId: visit?.id,
      interviewCode: visit?.interviewCode,
      tracks,
    }
  })
  return { specialVisits, supervisions }
}

/**
 * The requirements may be empty, as in the third entry.
 */
const logisticsMatters: [theme: string, description: string, requirements: string][] = [
  [
    '库存账实不符',
    '盘点发现螺纹钢实物比系统少2件，合计2.5吨。',
    '三日内查明原因并调整台账。<br/>补充出入库签字记录。',
  ],
  ['货物标识缺失', '3号库部分卷板无标识，无法对应提单。', '重新张贴标识并拍照上传。'],
  ['库区消防整改', '消防通道被货物占用。', ''],
  ['监管人员到岗', '夜班监管人员连续两周缺岗。', '调整排班，每日上传签到照片。'],
]

/** Matters that logistics staff supervises in warehouses, latest first. */
export function createLogisticsMatters(people: Person[], inventories: Inventory[]): LogisticsMatter[] {
  // At least three people with this role are needed, because positions 0 to 2 are read directly
  // below.
  const staff = people.filter(({ role }) => role === 'logistics')
  return Array.from({ length: 14 }, (_, index) => {
    const id = 58_001 + index
    const days = index * 9 + 2
    // Goes through the inventories in steps of two and wraps at the end, so the list must not be
    // empty.
    const inventory = inventories[(index * 2) % inventories.length]!
    const status = index < 8 ? OPEN : FINISHED
    // Every third matter is in the hands of two logistics people; the others pair one of them with
    // the person at position 0.
    const chargers = index % 3 ? [staff[1]!, people[0]!] : [staff[0]!, staff[2]!]
    const creator = staff[index % staff.length]!
    const createDate = daysAgo(days, 11)
    const tracks = tracksOf(id, chargers, status === FINISHED ? 3 : index % 4, days)
    // The same remainder decides more than the text: the fourth entry, about staff on duty, gets
    // type '2' and no link to an inventory. Spreading `false` adds no fields, so the link is
    // absent rather than `undefined`. Reordering the entries would break this match.
    const [theme, themeDescprition, rectificationRequirements] = logisticsMatters[index % 4]!
    return {
      id,
      superviseCode: codeOf('WD', id, createDate),
      supplierList: [{ id: inventory.customerId!, name: inventory.customerName! }],
      superviseLevel: ['一般', '重要', '紧急'][index % 3],
      superviseType: index % 4 === 3 ? '2' : '1',
      theme,
      themeDescprition,
      rectificationRequirements,
      depWarehouserNames: `${creator.sysDep?.depName ?? '储运管理部'}-${inventory.warehouseName}`,
      ...(index % 4 !== 3 && { relationInventoryCode: inventory.inventoryCode, inventoryId: inventory.id }),
      superviseFrequency: ['每天', '每周', '每月'][index % 3],
      superviseStatus: status,
      followers: [staff[0]!],
      followerNames: names([staff[0]!]),
      supervisers: [people[4]!, staff[2]!],
      superviserNames: names([people[4]!, staff[2]!]),
      chargers,
      createBy: { id: creator.id, userName: creator.userName },
      createDate,
      updateDate: tracks[0]?.createDate ?? createDate,
      tracks,
    }
  })
}
