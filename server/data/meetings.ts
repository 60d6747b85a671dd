import type { MeetingCreditItem, MeetingRecord, RiskMeeting, SentRecord } from '@/api/risk-meeting'
import { quotaTypes, type Credit } from './credits'
import { codeOf, daysAgo, now, timeText } from './days'
import type { FinanceCredit, FinancedCredit } from './finance-credits'
import type { LogisticsCredit } from './logistics-credits'
import type { Person } from './people'
import type { SupplyChainCredit } from './supply-chain-credits'
import { step, type Stored, type Workflow } from './workflows'

/** Groups of a meeting in the order of their turns. `node` is the step at which a group has its turn. */
export const groups = [
  { group: 'tradeGroup', node: 30, names: 'appTradeGroupNames', candidates: 'businesslist' },
  { group: 'officeManager', node: 40, names: 'appOfficeManagerNames', candidates: 'officelist' },
  { group: 'expertGroupArray', node: 50, names: 'appExpertGroupNames', candidates: 'expertslist' },
  { group: 'seniorGroupArray', node: 60, names: 'appSeniorGroupNames', candidates: 'leaderlist' },
  { group: 'riskCtrlLeader', node: 70, names: 'appRiskCtrlLeaderNames' },
  { group: 'topManager', node: 80, names: 'appTopManagerNames' },
  { group: 'participantsArray', node: undefined, names: 'appParticipantsNames', candidates: 'otherslist' },
] as const
type Group = (typeof groups)[number]['group']

export interface Meeting extends Stored<RiskMeeting> {
  meetingCode: string
  level: number
  /** 0 draft, 10 to be convened, 20 rejected, 30 to 80 turns of the groups, 90 summary, 100 finished. */
  node: number
  /** 0 not started, 1 running, 2 paused, 3 ended. */
  status: number
  /** Id of the person who convenes and runs the meeting, and writes its summary. */
  managerId: number
  /** Ids of the people whose turn it is, such as "3,12". */
  currentNodeNotVoteIds: string
  creditInfo: MeetingCreditItem[]
  members: Record<Group, number[]>
  records: MeetingRecord[]
  /** The server speaks for members who aren't in the room, so that one person can try a meeting alone. */
  speaksForAbsent?: boolean
}

/** Values of `opType`, which tells a phone which buttons to show. */
const Op = { Resume: 1, Pause: 2, Report: 3, Vote: 4, Talk: 5, None: 6, Veto: 7 }

const membersAt = ({ members }: Meeting, node: number) => {
  const turn = groups.find((each) => each.node === node)
  return turn ? members[turn.group] : []
}
const isVote = ({ type, result }: MeetingRecord) => type === 1 && !!result

/** Ids of all members who still have to vote, in the order of their turns. */
export const toVote = (meeting: Meeting): number[] =>
  groups
    .filter(({ node = 0 }) => node > 30 && node >= meeting.node && meeting.status < 3)
    .flatMap(({ group, node }) =>
      meeting.members[group].filter(
        (id) =>
          !meeting.records.some((each) => isVote(each) && each.node === node && each.participantId === id),
      ),
    )

export function setTurn(meeting: Meeting): void {
  const { node, level, managerId } = meeting
  const waiting = toVote(meeting)
  const turn =
    node === 90 || (node === 10 && level === 1)
      ? [managerId]
      : membersAt(meeting, node).filter((id) => node === 30 || waiting.includes(id))
  meeting.currentNodeNotVoteIds = turn.join()
}
export const hasTurn = ({ currentNodeNotVoteIds }: Meeting, { id }: { id: number }) =>
  currentNodeNotVoteIds.split(',').includes(String(id))

export function opTypeOf(meeting: Meeting, person: Person): number {
  const { status, node, managerId, members } = meeting
  if (status === 2) return person.id === managerId ? Op.Resume : Op.None
  if (status !== 1) return Op.None
  if (hasTurn(meeting, person)) return node === 30 ? Op.Report : Op.Vote
  if (person.grade === 0) return Op.Veto
  if (person.id === managerId) return Op.Pause
  const speaks = groups.some(({ group, node }) => node && members[group].includes(person.id))
  return speaks ? Op.Talk : Op.None
}

/** Returns true if a person with this `opType` may send this record. */
function mayRecord(opType: number, { type, status, result }: SentRecord): boolean {
  if (type === 2) return ![Op.Resume, Op.None].includes(opType)
  if (type === 1) return opType === (result ? Op.Vote : Op.Report)
  const operations: Record<number, string[]> = {
    [Op.Resume]: ['1', '5', '6'],
    [Op.Pause]: ['2'],
    [Op.Veto]: ['7'],
  }
  return type === 4 && !!operations[opType]?.includes(String(status))
}

const plain = (text: string) =>
  text.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/>/g, '&gt;').replace(/\n/g, '<br>')
const operations = [
  '',
  '会议开始',
  '会议暂停',
  '人员变更',
  '补充材料',
  '会议终止，重走风控会',
  '会议终止，授信作废',
  '一票否决',
]

/** HTML that phones show for a record. */
function decorate({ type, status, result, content }: SentRecord): string {
  const text = plain(content)
  if (type === 1 && !result) return `<b>业务汇报</b><br>${text}`
  if (type === 4) return `<b>${operations[Number(status)]}</b><br>${text}`
  return text.replace(/^@\S+/, '<b>$&</b>')
}

function add(meeting: Meeting, record: Omit<MeetingRecord, 'id' | 'node'>): void {
  const { records, id, node } = meeting
  records.push({ id: id * 10_000 + records.length + 1, node, ...record })
}

/** Adds a message of the assistant (会议小助手), which everybody in the room reads. */
export const announce = (meeting: Meeting, text: string, createDate = now(), status?: number) =>
  add(meeting, {
    type: status ? 4 : 3,
    status,
    content: text,
    decorateContent: text,
    participantId: 0,
    participantName: '会议小助手',
    createDate,
  })

const timeOf = (text = '') => Date.parse(text.replace(' ', 'T'))

function end(meeting: Meeting, node: number, result?: string, at?: string): void {
  const minutes = Math.max(1, Math.round((timeOf(at) - timeOf(meeting.records[0]?.createDate)) / 60_000)) || 1
  const hours = Math.floor(minutes / 60)
  Object.assign(meeting, {
    status: 3,
    node,
    result,
    expend: `${hours ? `${hours}小时` : ''}${minutes % 60}分钟`,
  })
}

/** Gives the turn to the next group that has members. After the last group, the summary has to be written. */
function giveNextTurn(meeting: Meeting, people: Person[], at: string): void {
  const next = groups.find(({ node = 0 }) => node > meeting.node && membersAt(meeting, node).length)
  if (!next?.node) {
    end(meeting, 90, undefined, at)
    return announce(meeting, '各组表决完毕，请维护会议纪要。', at)
  }
  meeting.node = next.node
  announce(meeting, `请${namesOf(people, meeting.members[next.group])}发表表决意见。`, at)
}

/** Starts a meeting. The business group reports first. */
export function begin(meeting: Meeting, at = now()): void {
  Object.assign(meeting, { node: 30, status: 1 })
  announce(meeting, '会议开始，请业务组汇报。授信材料请点击基本信息页面查看。', at)
  setTurn(meeting)
}

/** Sets whose turn it is after a vote or a change of members. Groups with nobody left to vote are skipped. */
export function updateTurn(meeting: Meeting, people: Person[], at = now()): void {
  setTurn(meeting)
  while (meeting.status === 1 && !meeting.currentNodeNotVoteIds) {
    giveNextTurn(meeting, people, at)
    setTurn(meeting)
  }
}

/** Adds a record that a person sends. Returns false if he may not send it now. */
export function say(
  meeting: Meeting,
  people: Person[],
  person: Person,
  said: SentRecord,
  at = now(),
): boolean {
  if (!mayRecord(opTypeOf(meeting, person), said)) return false
  const { id: participantId, userName: participantName, mobile: participantPhone } = person
  add(meeting, {
    ...said,
    decorateContent: decorate(said),
    participantId,
    participantName,
    participantPhone,
    createDate: at,
  })
  const status = said.type === 4 ? Number(said.status) : 0
  if (status === 1 || status === 2) meeting.status = status
  if (status === 5 || status === 6) end(meeting, 100, '终止', at)
  if (status === 7) end(meeting, 100, '一票否决', at)
  if (said.type === 1 && !said.result) giveNextTurn(meeting, people, at)
  updateTurn(meeting, people, at)
  meeting.updateDate = at
  return true
}

export const namesOf = (people: Person[], ids: number[]) =>
  ids.map((id) => people.find((person) => person.id === id)?.userName ?? '').join('、')

/* Workflow of a meeting */

const turn = (node: number, name: string) => step<Meeting>(node, name, 'currentNodeNotVoteIds')
const turns = [
  turn(10, '召集风控会'),
  turn(30, '业务组汇报'),
  ...[40, 50, 60, 70, 80].map((node) => turn(node, '风控会表决')),
  turn(90, '维护风控纪要'),
]
export const meetingWorkflow: Workflow<Meeting> = {
  busiType: 'pro_risk_meeting_online',
  busiName: '风控会',
  steps: () => turns,
  otherStatuses: { 0: '草稿', 20: '已驳回', 100: '已完成' },
  passed: 100,
  statusOf: ({ node }) => node,
  setStatus: (meeting, node) => (meeting.node = node),
  message: ({ title, creditInfo: [credit] }) => ({
    customerId: credit?.customerId ?? credit?.creditList?.[0]?.customerId,
    content: `${title}，请您处理。`,
  }),
}

/* Sample meetings */

const report = `本次申请用于苏州地铁配套钢结构订单，预计月均采购 1,800 吨，账期 45 天。
客户近三年无逾期，去年销售额 6.2 亿元；担保方为其控股股东，已提供近三年审计报告。`
const talks = ['请补充担保方今年的资产负债情况。', '已补充，在会议材料里，资产负债率 52%。']
const opinions = ['同意，按月核对货权。', '', '同意，担保落实后生效。', '控制单一品种占比。', '同意。']

/** Record that the server sends for an absent member who has the turn. */
export const recordForAbsent = ({ node, records }: Meeting): SentRecord =>
  node === 30
    ? { type: 1, content: report }
    : { type: 1, result: '同意', content: opinions[records.length % opinions.length]! }

/** Runs a meeting up to a step, with a record of each member. */
function runTo(meeting: Meeting, people: Person[], node: number): void {
  let minutes = 0
  const time = () => timeText(new Date(timeOf(meeting.meetingDate) + 120_000 * ++minutes))
  const person = (id: number) => people.find((each) => each.id === id)!
  begin(meeting, time())
  while (meeting.node < node) {
    const first = person(Number(meeting.currentNodeNotVoteIds.split(',')[0]))
    say(meeting, people, first, recordForAbsent(meeting), time())
    if (meeting.node !== 40 || meeting.records.length > 4) continue
    const { tradeGroup, expertGroupArray } = meeting.members
    say(meeting, people, person(expertGroupArray[0]!), { type: 2, content: talks[0]! }, time())
    const asker = person(expertGroupArray[0]!)
    const answer = { type: 2, content: `@${asker.userName} ${talks[1]}`, focusId: asker.id }
    say(meeting, people, person(tradeGroup[0]!), answer, time())
  }
}

const customerItem = ({
  id,
  creditCode,
  creditList,
  depName,
  applyMoney,
  hasGuarantee,
  quotaType,
}: Credit): MeetingCreditItem => ({
  creditVariety: 0,
  creditId: id,
  creditCode,
  creditList: creditList.map(({ customerId, customerName }) => ({ customerId, customerName })),
  hasGuarantee,
  quotaType: quotaTypes[Number(quotaType)],
  creditNum: applyMoney,
  cloudWarehouseLimit: id % 2 ? 200 : 0,
  depName,
})
const logisticsItem = (credit: LogisticsCredit): MeetingCreditItem => ({
  creditVariety: 1,
  creditId: credit.id,
  creditCode: credit.creditCode,
  customerId: credit.customerId,
  customerName: credit.customerName,
  quotaType: '库存额度',
  creditNum: `${credit.applyMoney}`,
  temporaryMoney: credit.id % 2 ? 300 : undefined,
  temporaryWeight: credit.id % 2 ? 0.2 : undefined,
  expiryDate: credit.id % 2 ? daysAgo(-90) : undefined,
  depName: credit.depName as string | undefined,
})
const financeItem = (credit: FinanceCredit): MeetingCreditItem => ({
  creditId: credit.id,
  creditCode: credit.reqCode,
  hasGuarantee: credit.isAllNoGuarantee ? 0 : 1,
  jrsxApproveMoney: credit.creditList.reduce((total, { applyMoney }) => total + applyMoney, 0),
  businessup: credit.businessup,
  jrsxApproveCstmrTotal: credit.creditList.length,
  jrsxCustomerList: credit.creditList.map((each) => ({ ...each, admit: 1, approvedMoney: each.applyMoney })),
  depName: credit.depName,
})
const chainItem = (credit: SupplyChainCredit): MeetingCreditItem => ({
  creditVariety: 3,
  creditId: credit.id,
  creditCode: credit.reqCode,
  customerId: credit.customerId,
  customerName: credit.customerName,
  creditNum: credit.applyTotalMoney,
  depName: credit.depName,
})

interface Sources {
  credits: Credit[]
  logisticsCredits: LogisticsCredit[]
  financeCredits: FinanceCredit[]
  supplyChainCredits: SupplyChainCredit[]
}

/** Sample meetings: one in each state, the first to be tried alone, then finished ones about decided credits. */
export function createMeetings(
  people: Person[],
  { credits, logisticsCredits, financeCredits, supplyChainCredits }: Sources,
): Meeting[] {
  const id = (name: string) => people.find(({ loginName }) => loginName === name)!.id
  const demo = id('demo')
  const members = (): Meeting['members'] => ({
    tradeGroup: [demo, id('zhouyining')],
    officeManager: [id('hezhixing')],
    expertGroupArray: [id('leader'), id('logistics'), id('meiqingyang')],
    seniorGroupArray: [id('ningzhihe'), id('luoyuanzhou')],
    riskCtrlLeader: [id('risk'), id('lanyichen')],
    topManager: [id('boss')],
    participantsArray: [id('shibonian'), id('wenruyu')],
  })

  function create(
    id: number,
    creditType: number,
    creditInfo: MeetingCreditItem[],
    { days, level }: { days: number; level: number },
  ): Meeting {
    const [credit] = creditInfo
    const customer =
      credit!.customerName ?? (credit!.creditList ?? credit!.jrsxCustomerList)![0]!.customerName
    // A meeting of today began an hour ago, whatever the time is now.
    const meetingDate = days ? daysAgo(days, 10, 0) : timeText(new Date(Date.now() - 3_600_000))
    const all = members()
    if (level === 2) all.topManager = []
    return {
      id,
      meetingCode: codeOf('FKH', id, meetingDate),
      title: `${customer}授信风控会`,
      level,
      meetingDate,
      node: 0,
      status: 0,
      content: '审议授信额度与担保方式，请各位提前阅读会议材料。',
      managerId: people.find(({ loginName }) => loginName === 'risk')!.id,
      creditType,
      creditInfo,
      createBy: { id: demo },
      userName: people.find((person) => person.id === demo)!.userName,
      depName: credit!.depName,
      updateDate: meetingDate,
      currentNodeNotVoteIds: '',
      members: all,
      records: [],
    }
  }

  // Open meetings are about applications that are almost approved.
  const pending = credits.filter(({ creditStatus }) => [4, 5, 14, 16].includes(creditStatus))
  const subjects = [0, 1, 2, 3, 4, 5].map((index) => customerItem(pending[index % pending.length]!))
  const logistics = logisticsCredits.filter(({ creditStatus }) => creditStatus === 77).map(logisticsItem)
  const kinds: [creditType: number, items: MeetingCreditItem[]][] = [
    [-1, subjects.slice(0, 1)],
    [-1, subjects.slice(1, 2)],
    [1, logistics.slice(0, 1)],
    [0, [subjects[2]!, logistics[logistics.length - 1]!]],
    [-1, subjects.slice(3, 4)],
    [2, [financeItem(financeCredits[1]!)]],
    [3, [chainItem(supplyChainCredits[1]!)]],
  ]
  const states: [level: number, node: number, then?: (meeting: Meeting) => void][] = [
    [1, 30, (meeting) => Object.assign(meeting, { speaksForAbsent: true, managerId: demo })],
    [1, 10],
    [2, 10],
    [2, 0],
    [1, 20],
    [2, 30],
    [1, 40],
    [1, 50],
    [2, 60],
    [2, 70],
    [1, 80],
    [1, 50, (meeting) => operate(meeting, 'risk', 2, '等待补充担保方材料，半小时后继续。')],
    [2, 90],
    [
      2,
      90,
      (meeting) => Object.assign(meeting, { node: 100, result: '否决', summary: '担保不足，暂不授信。' }),
    ],
    [
      1,
      50,
      (meeting) => {
        operate(meeting, 'risk', 2, '客户撤回申请。')
        operate(meeting, 'risk', 6, '客户撤回申请，授信作废。')
      },
    ],
    [1, 60, (meeting) => operate(meeting, 'boss', 7, '客户所在行业风险过高。')],
  ]
  function operate(meeting: Meeting, account: string, status: number, content: string) {
    const person = people.find(({ loginName }) => loginName === account)!
    say(
      meeting,
      people,
      person,
      { type: 4, status, content },
      meeting.records[meeting.records.length - 1]!.createDate,
    )
  }

  const samples = states.map(([level, node, then], index) => {
    const days = index < 13 ? 0 : index - 10
    const meeting = create(100_001 + index, ...kinds[index % kinds.length]!, { days, level })
    if (index === 0) meeting.members.expertGroupArray.push(demo)
    if (node >= 30) runTo(meeting, people, node)
    else meeting.node = node
    then?.(meeting)
    setTurn(meeting)
    return meeting
  })

  /** A finished meeting that matches the data in its credit. */
  function held(
    creditType: number,
    item: MeetingCreditItem,
    { proRiskMeetingOnline: shown }: Pick<FinancedCredit, 'proRiskMeetingOnline'>,
  ) {
    const meeting = create(shown!.id as number, creditType, [item], { days: 3, level: Number(shown!.level) })
    runTo(meeting, people, 90)
    const { meetingCode = '', meetingDate, result, summary } = shown!
    shown!.title = meeting.title
    return Object.assign(meeting, {
      meetingCode,
      meetingDate,
      result,
      summary,
      node: 100,
      currentNodeNotVoteIds: '',
    })
  }
  const hasMet = ({ proRiskMeetingOnline }: FinancedCredit) => !!proRiskMeetingOnline
  return [
    ...samples,
    ...logisticsCredits.flatMap((credit) => (credit.map ? held(1, logisticsItem(credit), credit.map) : [])),
    ...financeCredits.filter(hasMet).map((credit) => held(2, financeItem(credit), credit)),
    ...supplyChainCredits.filter(hasMet).map((credit) => held(3, chainItem(credit), credit)),
  ]
}
