/*
 * Defines the review workflow of customer visits, creates new drafts and generates 96 sample
 * visits. `draftVisit` looks up the reviewers of the visitor and builds a complete record at
 * status 0. `createVisits` starts from such a draft, overwrites customer, parent and details, and
 * then moves it to its sample status. The status lives in the nested `proCstmrInterviewDetail`, so
 * that object has to exist before `moveTo` is called.
 */
import type { VisitDetail, VisitRecord } from '@/api/visit'
import type { Id } from '@/common/types'
import type { Customer } from './customers'
import { codeOf, daysAgo } from './days'
import { leadersOf, writtenBy, type Person } from './people'
import { moveTo, step, type Stored, type Workflow } from './workflows'

export interface Visit extends Stored<VisitRecord> {
  /** Id that all visits of a department to one customer share. */
  parentId: number
  /** Visit task that this visit answers. */
  taskId?: number
  customerId: number
  customerName: string
  createDate: string
  /** Division of the author. */
  officeId?: Id
  proCstmrInterviewDetail: VisitDetail & { id: number; interviewStatus: number }
}

/**
 * Position counts, not the number: 7 comes after 1, and a pass there ends at 3.
 */
const steps = [
  step<Visit>(0, '待提交', 'createBy', 'submit-to-interview'),
  step<Visit>(1, '待复核', 'companyLeader', 'review-to-interview'),
  step<Visit>(7, '待二级责任人复核', 'twoLevelPerson'),
]

export const visitWorkflow: Workflow<Visit> = {
  busiType: 'pro_cstmr_interview_detail',
  busiName: '走访表',
  // Without a second-level reviewer the list ends at 1, so a pass at 1 leads straight to 3. With
  // one, it leads to 7 first.
  steps: ({ twoLevelPerson }) => (twoLevelPerson ? steps : steps.slice(0, 2)),
  otherStatuses: { 3: '复核通过', 4: '已驳回', 5: '审核通过', 8: '待评分', 9: '已评分' },
  passed: 3,
  rejected: 4,
  statusOf: ({ proCstmrInterviewDetail: { interviewStatus } }) => interviewStatus,
  setStatus: ({ proCstmrInterviewDetail: detail }, interviewStatus, interviewStatusDesc) =>
    Object.assign(detail, { interviewStatus, interviewStatusDesc }),
  // Status 0 sends nothing, since a draft concerns only its author. Status 4 must still return a
  // message, because `sentBack` depends on it.
  message: ({ customerId, customerName, createBy, proCstmrInterviewDetail: { interviewStatus } }) =>
    interviewStatus
      ? { customerId, content: `${createBy.userName}走访了${customerName}，请您复核走访表。` }
      : undefined,
  sentBack: ({ customerName }) => `${customerName}的走访表已驳回，请您修改后重新提交。`,
}

/** Texts by template: the first one is `field1`, the next one `field2` … */
const texts: Record<number, string[]> = {
  1: [
    '自然人股东持股 51%，产业基金持股 49%，民营控股，未上市。',
    '主营热轧卷板加工与配送，月均用钢量约 1800 吨，年营业收入 9.6 亿元。',
    '上游为两家华东钢厂长协，下游以钢结构和工程机械厂为主，账期 30 至 45 天。',
    '二期厂房已封顶，预计明年二季度投产。',
  ],
  2: [
    '客户下月度订单，我司代采并配送到厂，货到 30 天内付款。',
    '应收款周转期限 30 天，单笔不超过 500 万元。',
    '吨钢毛利约 85 元，扣除资金成本后年化收益 11%。',
    '对方要求质量异议期延长至 60 天，已协商改回 15 天。',
    '客户希望同时提供剪切加工。',
  ],
  3: ['在客户公司三楼会议室签署年度购销合同，对方由采购总监和法务经理经办。', '公章与备案印模一致。'],
  4: [
    '客户厂区及成品库',
    '业务经办与部门负责人',
    '采购经理、仓储主管',
    '现场库存约 2300 吨，两条产线满负荷运转。对方反映近期到货及时，希望将月供货量提高到 2000 吨。',
  ],
  5: [
    '下游工程款结算延后，导致本月到期的 186 万元未能按时支付。',
    '本月 25 日前付 100 万元，余款下月 10 日前付清。',
    '款到前暂停新增赊销，改为款到发货；逾期超过 15 天即启动法务催收。',
  ],
  6: [
    '销售环节，货物签收后。',
    '客户反映一批 12 吨带钢表面有划伤，批号与质保书一致。',
    '已会同钢厂现场取样，钢厂同意折让 80 元/吨，客户书面确认。',
  ],
  7: [
    '目前月均供货 900 吨，较去年同期增长 18%。',
    '计划新增镀锌板品种，预计每月 300 吨。',
    '客户对配送时效满意，建议增加周末到货。',
  ],
  8: [
    '客户一名股东的股权被法院冻结，涉及担保纠纷 1200 万元。',
    '生产经营正常，但银行续贷存在不确定性，回款风险上升。',
    '授信额度暂时压缩至 300 万元，每周核对应收款，并要求补充股东担保。',
    '下周再次走访其主要贷款银行。',
  ],
  9: ['客户将在年内新增两条剪切线，年用钢量预计由 2 万吨增加到 3.5 万吨。', '希望签订三年框架协议。'],
}

/** New visit of a person, as a draft. */
export function draftVisit(id: number, visitor: Person, people: Person[], createDate: string): Visit {
  // A missing second-level reviewer becomes an empty text, which is falsy and so leaves out step
  // 7. Without the `??`, `String` would yield "undefined" and add a step that nobody can take.
  const { companyLeader, twoLevelPerson } = leadersOf(people, visitor)
  const author = writtenBy(visitor)
  // Visit and detail share one id. Parent and customer are placeholders for the caller to replace.
  const visit: Visit = {
    ...author,
    officeId: visitor.officeidforapp,
    id,
    parentId: 0,
    customerId: 0,
    customerName: '',
    createDate,
    updateDate: createDate,
    companyLeader,
    twoLevelPerson: String(twoLevelPerson ?? ''),
    proCstmrInterviewDetail: {
      id,
      interviewCode: codeOf('ZF', id, createDate),
      interviewType: 1,
      interviewStatus: 0,
      createDate,
      createBy: author.createBy,
    },
  }
  return moveTo(visitWorkflow, visit, 0)
}

/** Statuses of the sample visits in turn. There are eleven, so that every visitor gets each of them. */
const states = [3, 1, 5, 9, 8, 0, 3, 7, 5, 4, 1]
/** Type of a visit for a task (走访任务). It is the last of the types, which begin at 1. */
export const TASK = 10

/** Sample visits, latest first. */
export function createVisits(people: Person[], customers: Customer[]): Visit[] {
  const visitors = people.filter(({ role, sysDep }) => sysDep && (role === 'manager' || role === 'leader'))
  // Pairs of customer and department seen so far; the position of a pair determines its
  // `parentId`.
  const collections: string[] = []
  return Array.from({ length: 96 }, (_, index) => {
    const id = 5001 + index
    // Every other visit belongs to the first manager, `demo`.
    const visitor = index % 2 ? visitors[index % visitors.length]! : people[0]!
    const { id: customerId, customerName } = customers[(index * 7) % customers.length]!
    // Several visits a day recently, fewer in the past.
    const interviewDate = daysAgo(Math.floor(index ** 2 / 24), 8, 30)
    const visit = draftVisit(id, visitor, people, interviewDate)
    const leader = people.find((person) => person.id === visit.companyLeader)!
    // Two neighbouring visits share a type, so both the first manager and the other visitors get
    // all ten. Indexes 18 and 19 give 10, and 20 begins again at 1.
    const interviewType = (Math.floor(index / 2) % TASK) + 1
    const state = states[index % states.length]!
    // Without a second-level reviewer the workflow has no step 7, and `moveTo` would store an
    // empty name. Such a visit waits at 1 instead.
    const interviewStatus = state === 7 && !visit.twoLevelPerson ? 1 : state
    const party = index % 3 ? [visitor] : [visitor, leader]
    const collection = `${customerId} ${visit.createDepId}`
    // Has to run before `indexOf` below, which would return -1 for a new pair and give 5500. The
    // third distinct pair gets 5503.
    if (!collections.includes(collection)) collections.push(collection)

    Object.assign(visit, { parentId: 5501 + collections.indexOf(collection), customerId, customerName })
    // The score depends on the final status: index 3 has status 9 and gets 82 + 3 = 85. Type 10
    // has no entry in `texts`, so it adds no fields here.
    Object.assign(visit.proCstmrInterviewDetail, {
      interviewType,
      interviewDate,
      interviewUserIds: party.map((person) => person.id).join(),
      interviewUserNames: party.map(({ userName }) => userName).join('、'),
      score: interviewStatus === 9 ? 82 + (index % 15) : undefined,
      reviewRefuseRemarks: interviewStatus === 4 ? '请补充对方接待人员和现场照片。' : undefined,
      ...Object.fromEntries((texts[interviewType] ?? []).map((text, slot) => [`field${slot + 1}`, text])),
    })
    // Visits for a task take their fields from the leader, visitor and customer instead of
    // `texts`.
    if (interviewType === TASK) {
      visit.interviewTask = `了解${customerName}下半年的用钢计划，并确认回款安排。`
      visit.interviewLeaderName = leader.userName
      visit.interviewLeaderMobile = leader.mobile
      visit.interviewPeopleMobile = visitor.mobile
      Object.assign(visit.proCstmrInterviewDetail, {
        field1: `${leader.id}`,
        field3: '客户公司二楼会议室',
        field4: `0510-8${1_000_000 + customerId * 101}`,
        field5: party.map(({ userName }) => userName).join('、'),
        field6: '总经理、采购经理',
        field7: '下半年计划采购 9000 吨，款项按月结清；客户同意每月 20 日前提交下月计划。',
      })
    }
    // Replaces the draft status and its name, which `draftVisit` had set.
    return moveTo(visitWorkflow, visit, interviewStatus)
  })
}
