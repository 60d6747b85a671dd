/*
 * Produces the list of stored sample files, each linked to a record by `busiType` and `busiId`.
 * Short tuples come from two sources: a fixed list for single records, and functions that derive
 * files from the visits, investigations, logistics records, comments and meetings passed in.
 * `createFiles` joins them and turns each tuple into a full entry, taking id, size and document id
 * from its position. The order of the sources therefore decides the ids, and adding a tuple
 * renumbers all files after it.
 */
import type { AttachFile } from '@/api/file'
import type { Comment } from './comments'
import { daysAgo } from './days'
import type { Investigation } from './investigations'
import type { Meeting } from './meetings'
import type { Records } from './records'
import type { Visit } from './visits'

/**
 * `createFiles` leaves `content`, `lines` and `convertedAt` unset, so code that reads an entry has
 * to cope with their absence.
 */
export interface StoredFile extends AttachFile {
  id: number
  fileName: string
  busiType: string
  /**
   * Text even for a plain record id, because a group may follow after "#". A lookup for "16001"
   * must therefore not expect to equal "16001#2".
   */
  busiId: string
  /** Uploaded content. Sample files have none: the server draws them. */
  content?: Blob
  /** Lines of a document that this server has written, and the time when its pages are ready. */
  lines?: string[]
  convertedAt?: number
}

/**
 * `busiId` is the id of a record and, if it has several groups of files, the number of the group: "16001#2". With `record`,
 * the file has the author and the date of that record.
 */
type SampleFile = [
  fileName: string,
  busiType: string,
  busiId: string,
  converted: boolean,
  record?: Visit | Investigation,
]

/**
 * Tuples with the same `busiType` and `busiId` belong together: notice 601 has three files. The
 * ids are written out by hand and must match those that the other sample data generates, or a file
 * hangs on no record. For `pro_cstmr_basic_info` they are ids of sides, so "303" means the
 * logistics side of customer 503. None of these tuples names a record, so they all get the default
 * author and date.
 */
const files: SampleFile[] = [
  ['清理工作安排.docx', 'pro_announcement', '601', true],
  ['逾期应收明细.xlsx', 'pro_announcement', '601', false],
  ['会议现场.jpg', 'pro_announcement', '601', false],
  ['客户授信管理办法（二〇二六年修订版）全文.pdf', 'pro_announcement', '602', true],
  ['厂区大门.jpg', 'pro_cstmr_steel', '16001#2', false],
  ['业务模式说明.docx', 'pro_cstmr_steel', '16001#2', true],
  ['全国工业产品生产许可证.jpg', 'pro_cstmr_steel', '16001#3', false],
  ['排污许可证.pdf', 'pro_cstmr_steel', '16001#3', true],
  ['营业执照.jpg', 'pro_cstmr_basic_info', '507', false],
  ['变更申请表.pdf', 'pro_cstmr_basic_info', '507', true],
  ['一般纳税人证明.png', 'pro_cstmr_basic_info', '303', false],
  ['2025年完税证明.pdf', 'pro_cstmr_basic_info', '309#11', true],
  ['园区税收返还政策.docx', 'pro_cstmr_basic_info', '309#12', false],
  ['江予安名片.jpg', 'pro_contacts', '12061', false],
  ['项目供货计划.pdf', 'pro_credit_temporary_quota', '18001', true],
  ['付款回单.jpg', 'pro_credit_temporary_quota', '18001', false],
  ['货权确认函.pdf', 'pro_credit_logistics_info', '3501#1', true],
  ['库区全景.jpg', 'pro_credit_logistics_info', '3501#1', false],
  ['云仓业务预测.pdf', 'pro_credit_logistics_cloud', '3503', true],
  ['云仓库区.jpg', 'pro_credit_logistics_cloud', '3503', false],
  ['合同正本扫描件.pdf', 'pro_logistics_contract_supplier', '52001', true],
  ['库位平面图.jpg', 'pro_logistics_oa_contract', '53001', false],
  ['仓储合同.pdf', 'pro_credit_logistics_contract', '51001#1', true],
  ['盖章页.jpg', 'pro_credit_logistics_contract', '51001#2', false],
  ['考察计划.pdf', 'pro_logistics_invest_apply', '24004', true],
  ['库区大门.jpg', 'pro_logistics_invest_apply', '24004', false],
  ['厂区走访.jpg', 'pro_cstmr_interview', '59001', false],
  ['走访纪要.docx', 'pro_cstmr_interview', '59001', true],
  ['质押监管方案.pdf', 'pro_logistics_finance_credit', '40001#1', true],
  ['三方合作协议.pdf', 'pro_logistics_finance_credit', '40001#2', true],
  ['监管库区.jpg', 'pro_logistics_finance_credit', '40001#3', false],
  ['年度审计报告.pdf', 'pro_grade_main', '14501', true],
  ['个人资产清单.pdf', 'pro_credit_guarantee', '20001', true],
  ['房产证.jpg', 'pro_credit_guarantee', '20001', false],
  ['标识已补贴.jpg', 'pro_logistics_inventory_reply', '62001', false],
  ['分期还款协议.pdf', 'pro_cstmr_interview_supervise', '5700202', true],
  ['客户签字页.jpg', 'pro_cstmr_interview_supervise', '5700202', false],
  ['专访纪要.docx', 'pro_cstmr_interview_special', '56002#1', true],
  ['会谈现场.jpg', 'pro_cstmr_interview_special', '56002#2', false],
  ['厂区参观.jpg', 'pro_cstmr_interview_special', '56002#2', false],
  ['盘点差异表.xlsx', 'pro_logistics_interview_supervise', '58001', false],
  ['库区现场.jpg', 'pro_logistics_interview_supervise', '58001', false],
  ['钢结构订单合同.pdf', 'pro_credit_risk_requisition', '15500', true],
  ['客户厂区.jpg', 'pro_credit_risk_requisition', '15500', false],
  ['会议纪要签字页.jpg', 'pro_credit_risk_ctrl', '16500', false],
  ['风控会材料.docx', 'pro_credit_risk_meeting', '73001', true],
  ['会议现场.jpg', 'pro_credit_risk_meeting', '73001', false],
  ['经营分析表.xlsx', 'pro_management_meeting', '74001', false],
  ['会议现场.jpg', 'pro_management_meeting', '74001', false],
  ['出库单补录说明.docx', 'pro_logistics_inventory_reply', '62001', true],
  ['走访议程.pdf', 'pro_cstmr_interview_plan', '65029', true],
]

/** Files of a visit. Visits for signing a contract (type 3) also have a photo of the signing. */
function filesOfVisit(visit: Visit): SampleFile[] {
  // The files hang on the id of the nested detail, not on that of the visit around it.
  const { id, interviewType } = visit.proCstmrInterviewDetail
  const type = 'pro_cstmr_interview_detail'
  // The minutes are in group 1 for each visit. The photo joins them there for type 10 alone and
  // otherwise uses the plain id. A visit 700 of type 3 would thus have files under "700", "700#1"
  // and "700#2"; one of type 10 would have two under "700#1".
  return [
    ['客户厂区.jpg', type, interviewType === 10 ? `${id}#1` : `${id}`, false, visit],
    ['走访纪要.docx', type, `${id}#1`, true, visit],
    ...(interviewType === 3 ? [['面签现场.jpg', type, `${id}#2`, false, visit] satisfies SampleFile] : []),
  ]
}

/**
 * Forms whose id is a multiple of three get an empty array, which `flatMap` drops, so they show
 * the case without files. The others have a photo and a document in group 1, both with the author
 * and date of the form.
 */
const filesOfInvestigation = (form: Investigation): SampleFile[] =>
  form.id % 3
    ? [
        ['考察现场.jpg', 'pro_cstmr_invest', `${form.id}#1`, false, form],
        ['近三年财务报表.pdf', 'pro_cstmr_invest', `${form.id}#1`, true, form],
      ]
    : []

/** Each logistics record has a photo and a document. Visits for signing a contract also have a photo of the signing. */
const filesOfLogistics = ({ logisticsVisits, ...kinds }: Records): SampleFile[] => [
  ...Object.entries({
    pro_logistics_invest: kinds.logisticsInvests,
    pro_logistics_invest_report: kinds.investReports,
    pro_logistics_warehouse: kinds.warehouseForms,
    pro_logistics_daily_track: kinds.dailyTracks,
    pro_logistics_inventory: kinds.inventories,
    pro_logistics_interview_detail: logisticsVisits,
  }).flatMap(([busiType, records]) =>
    records.flatMap(({ id }): SampleFile[] => [
      ['库区现场.jpg', busiType, `${id}#1`, false],
      ['现场记录.docx', busiType, `${id}#1`, true],
    ]),
  ),
  ...kinds.warehousePictures.flatMap(({ id }) =>
    ['垛位全景', '卷板标识', '露天货场', '地磅单', '库门铅封']
      .slice(id % 4)
      .map((name): SampleFile => [`${name}.jpg`, 'pro_logistics_inventory_picture', `${id}`, false]),
  ),
  ...logisticsVisits
    .filter(({ proLogisticsInterviewDetail: { interviewType } }) => interviewType === 3)
    .map(({ id }): SampleFile => ['面签现场.jpg', 'pro_logistics_interview_detail', `${id}#2`, false]),
]

/** Photos of a check-in. Only check-ins have a position in `ext3`. */
const filesOfComment = ({ id, ext3 }: Comment): SampleFile[] =>
  ext3
    ? [
        ['厂区大门.jpg', 'pro_comment', `${id}`, false],
        ['新货场.jpg', 'pro_comment', `${id}`, false],
      ]
    : []

/**
 * Meetings have a single group of files, so the plain id is used without "#". No record is passed
 * on, which leaves these files with the default author and date.
 */
const filesOfMeeting = ({ id }: Meeting): SampleFile[] => [
  ['业务汇报材料.docx', 'pro_risk_meeting_online', `${id}`, true],
  ['担保方近三年审计报告.pdf', 'pro_risk_meeting_online', `${id}`, true],
  ['监管库区现场.jpg', 'pro_risk_meeting_online', `${id}`, false],
]

/**
 * The fixed list comes first, so its ids stay the same however many records there are; those of
 * the derived files shift with the number of files before them. The first file gets id 901 and, if
 * converted, "doc-0". Sizes repeat every four files: 12,340, 123,400, 1,234,000 and 12,340,000.
 * The extension is whatever follows the last dot, so each name needs one. Files without a record
 * are dated five days back, counted from the time of the call.
 */
export const createFiles = (records: Records): StoredFile[] =>
  [
    ...files,
    ...records.visits.flatMap(filesOfVisit),
    ...records.investigations.flatMap(filesOfInvestigation),
    ...filesOfLogistics(records),
    ...records.comments.flatMap(filesOfComment),
    ...records.meetings.flatMap(filesOfMeeting),
  ].map(([fileName, busiType, busiId, converted, record], index) => ({
    id: 901 + index,
    fileName,
    fileExt: fileName.split('.').pop()!,
    fileSize: 1234 * 10 ** ((index % 4) + 1),
    baidudocId: converted ? `doc-${index}` : undefined,
    createDate: record?.createDate ?? daysAgo(5),
    userName: record?.createBy.userName ?? '温如玉',
    busiType,
    busiId,
  }))
