/*
 * Builds the handlers that answer requests about one company's records, as tables from operation
 * name to function. A register definition becomes a list handler and, where it names one, a detail
 * handler; both get their rows from rowsOf, which makes them afresh from the register, the company
 * and an index. As no row is stored, the record id carries what is needed to make the row again.
 * The count operations measure the same rows, so a count agrees with its unfiltered list.
 */
import type { OutsideRecord } from '@/api/company-records'
import { companyOf, outsidePage } from './company-data'
import {
  checks,
  isFailing,
  isUnknown,
  newsCategories,
  rating,
  registers,
  type Register,
} from './data/company-records'
import type { Registration } from './data/registrations'
import { statementKinds, statementYears } from './data/statements'
import type { Ask, Operations } from './operation'
import { pdf } from './pdf'

/**
 * Sent as an ordinary reply with its own Status, not thrown, so the caller has to look at Status
 * to tell it from success.
 */
const failure = { Status: 112, Message: '数据源正在维护，请稍后再试' }
const success = { Status: 200, Message: '查询成功' }

/** Records of a company in a register, as its list shows them. */
export function rowsOf({ list, count = 3, row }: Register, company?: Registration): OutsideRecord[] {
  // An absent, unknown or failing company has no rows, so counts over it come to 0 without a check
  // of their own. Handlers that must report the failure test for it before they call this.
  if (!company || isUnknown(company) || isFailing(company)) return []
  return Array.from({ length: count }, (_, index) => {
    // detailIn cuts this id at the dots and reads the second and third parts, so neither the list
    // name nor the company key may contain a dot. The index is the position before filtering,
    // which keeps the id valid whatever filters the list request had.
    const Id = [list, company.key, index].join('.')
    return { Id, ID: Id, NewsId: Id, ...row(index, company.name) }
  })
}

/** Answers the list request of a register. */
const listIn = (register: Register) => (ask: Ask) => {
  const company = companyOf(ask)
  // Has to come before rowsOf, which would turn a failing company into an empty but successful
  // list.
  if (company && isFailing(company)) return failure
  // An absent or empty emotion or category switches that test off; when both are given, a row must
  // match both.
  const { emotion, category } = ask.fields
  const rows = rowsOf(register, company).filter(
    (row) => (!emotion || row.Emotion === emotion) && (!category || row.Category === category),
  )
  // The default of 50 rows stands before the spread, so a pageSize in the request replaces it.
  // Registers with a part get their list wrapped under that key, others send it bare.
  return outsidePage(rows, { pageSize: '50', ...ask.fields }, (list) =>
    register.part ? { [register.part]: list } : list,
  )
}

/** Answers the request for one record. Its id is list, company and index: "getTJudgementList.qcc-501.2". */
const detailIn = (register: Register) => (ask: Ask) => {
  // For "getTJudgementList.qcc-501.2" this gives key "qcc-501" and index "2". The first part is
  // skipped, since the register is already fixed by the operation.
  const [, key, index] = (ask.fields.id ?? '').split('.')
  // Looks the company up by the key from the id alone; the other fields of the request are left
  // out so that they play no part in the lookup.
  const company = companyOf({ ...ask, fields: { key: key ?? '' } })
  // An id without an index gives NaN, and one past the end gives undefined; both lead to the 201
  // reply below.
  const row = rowsOf(register, company)[Number(index)]
  if (!row) return { Status: 201, Message: '没有查询到这条记录' }
  // A row exists only when rowsOf had a company, which is why `company!` holds from here on.
  // Registers without extra details add nothing.
  const more = Object.entries(register.more?.(Number(index), company!.name) ?? {})
  // Pictures and documents are drawn by this server: their links need its address.
  const complete = more.map(([name, value]) => [
    name,
    String(value).startsWith('/sample/') ? ask.origin + value : value,
  ])
  // The details are spread last, so a detail with the same name as a field of the row replaces it.
  return { ...success, Result: { ...row, ...Object.fromEntries(complete) } }
}

/**
 * Makes one entry for the list and a second one if the register has a detail operation. If two
 * registers shared an operation name, the later would win.
 */
const recordsIn = (family: Register[]): Operations =>
  Object.fromEntries(
    family.flatMap((register) => [
      [register.list, listIn(register)],
      ...(register.detail ? [[register.detail, detailIn(register)]] : []),
    ]),
  )

/**
 * Kept as a separate handler because companyRegisters wraps its reply. listIn merely closes over
 * the register, so a renamed list would show up when news is requested, not when the module loads.
 */
const companyNews = listIn(registers.register.find(({ list }) => list === 'gettNewsinfoList')!)

/** Inspections and liquidation of a company. */
function checksOf(ask: Ask): Partial<typeof checks> {
  // Falls back to an empty object, so callers can read a field such as Liquidation without
  // checking the company first.
  const company = companyOf(ask)
  return company && !isUnknown(company) && !isFailing(company) ? checks : {}
}

/** Answers the request for one kind of financial statement, with the list of available years. */
const statementIn =
  ({ part, lines }: (typeof statementKinds)[number]) =>
  (ask: Ask) => {
    const company = companyOf(ask)
    if (company && isFailing(company)) return failure
    // No company, or an unknown one, is a successful reply with no years, unlike the failure
    // above.
    if (!company || isUnknown(company)) return { ...success, Result: { Years: [] } }
    return {
      ...success,
      Result: { Years: statementYears, CurrentYear: ask.fields.year, [part]: lines(Number(ask.fields.year)) },
    }
  }

/**
 * All families in one array, so that counts can find a list by name in whichever family it sits.
 */
const all = Object.values(registers).flat()

/** Counts the records of several registers: `{ patentCount: 'getTPatentList' }`. */
const counts = (lists: Record<string, string>) => (ask: Ask) =>
  Object.fromEntries(
    Object.entries(lists).map(([name, list]) => [
      name,
      rowsOf(
        all.find((register) => register.list === list)!,
        companyOf(ask),
      ).length,
    ]),
  )

export const companyRisks: Operations = {
  ...recordsIn(registers.risk),
  // counts returns a handler, which is called at once here so that the liquidation count can be
  // merged in. That one comes from checksOf, not from a register, and is therefore 0 or 1.
  getBusinessRiskCount: (ask) => ({
    ...counts({
      adminPenaltyCount: 'getEciPenaltyList',
      envPunishmentCount: 'getNewTEnvPunishmentList',
      operateexceptionCount: 'getTEciOperateexceptionList',
      seriousviolationCount: 'getTEciViolationLawList',
      taxIllegalDetailCount: 'getTaxIllegalList',
      taxOweCount: 'getTTaxOweList',
      publishNoticeDetailCount: 'getTTPublishNoticeList',
      pledgeCount: 'getTTEciPledgeList',
      movablespledgeCount: 'getTTEciMpledgePledgeList',
      auctionCount: 'getTTAuctionList',
      simplecancellationCount: 'getTTSimplecancellationList',
      landMortgageDetailsCount: 'getTLandMortgageList',
    })(ask),
    liquidationCount: checksOf(ask).Liquidation ? 1 : 0,
  }),
  getLawsuitCount: counts({
    judgementCount: 'getTJudgementList',
    courtCount: 'getTCourtAnnouncementList',
    courtnoticeCount: 'getTCourtNoticeList',
    zhixingCount: 'getTzhixingList',
    shixinCount: 'getTshixinList',
    assistanceCount: 'getTEciJudicialAssistanceList',
    registerCount: 'getTRegisterList',
  }),
}

export const companyRegisters: Operations = {
  ...recordsIn(registers.register),
  // Must stay below the spread: recordsIn already supplies this name, and the later entry wins. It
  // adds the category choices to the plain list reply.
  gettNewsinfoList: (ask) => ({
    ...(companyNews(ask) as object),
    GroupItems: [{ Key: 'category', Items: newsCategories }],
  }),
  getTIntellectualPropertyCount: counts({
    patentCount: 'getTPatentList',
    certificationCount: 'getCertificationList',
    copyrightsCopyrightCount: 'getCopyRightList',
    copyrightsSoftwarecopyrightCount: 'getSoftwareCrList',
    websiteCount: 'getTwebInfornationList',
  }),
  getTManageCount: counts({
    bondDetailCount: 'getTBondInformationList',
    landPublishCount: 'getTLandPublishList',
    landTransferCount: 'getTLandTransferList',
    landPurchaseCount: 'getTLandPurchaseList',
    taxcreditCount: 'getTaxcreditList',
    importExportCount: 'getTImportExportList',
    tenderCount: 'getTenderList',
    newsinfoCount: 'gettNewsinfoList',
    recruitinfoCount: 'getRecruitmentList',
    adminLicenseCount: 'getTEciLicensList',
    tmCount: 'getApplicantList',
  }),
  /** Codes with their texts. */
  getQichaArea: () => ({ JS: '江苏', ZJ: '浙江', SH: '上海', AH: '安徽' }),
  // A type other than C_9 gets an empty table, not an error.
  qichaMap: ({ fields: { type } }) =>
    type === 'C_9' ? { '0101': '质量管理', '0102': '环境管理', '0103': '职业健康安全管理' } : {},
}

/**
 * The statement operations are spread in last, so a statement kind named like an entry above would
 * replace it.
 */
export const companySituation: Operations = {
  ...recordsIn(registers.situation),
  getTEciSpotcheck(ask) {
    const company = companyOf(ask)
    // An unknown or absent company still succeeds, with an empty Result.
    return company && isFailing(company) ? failure : { ...success, Result: checksOf(ask) }
  },
  getBasicDetailsByName(ask) {
    const company = companyOf(ask)
    // Tests just for an absent company; unknown and failing ones are answered from their data like
    // the rest. The company needs at least one person, since the first is read without a check.
    if (!company) return { Status: 201, Message: '没有查询到这条记录' }
    const { name, info, people } = company
    const { registCapi, termStart, address } = info
    return {
      ...success,
      Result: {
        Name: name,
        OperName: people[0]!.name,
        RegistCapi: registCapi,
        Status: '存续',
        StartDate: termStart,
        Address: address,
      },
    }
  },
  getOrgAllRatingsList(ask) {
    // Takes the number after the first hyphen: a keyword "x-2" gives agency 2.
    const agency = Number(ask.fields.orgKeyword?.split('-')[1])
    // `before` counts back from the latest rating, 0 being the newest. The same index later picks
    // the reports of that row, so the two arrays of three must stay in step.
    const rows = companyOf(ask) ? [0, 1, 2].map((before) => rating(agency, before)) : []
    const reportOf = (part: number) => `${ask.origin}/api/crm/qichaSituation/report.pdf?part=${part}`
    // The latest rating of an agency has three reports, the one before it has one, the oldest none.
    return outsidePage(
      rows.map((row, before) => ({ ...row, ReportUrlList: [[1, 2, 3], [1], []][before]!.map(reportOf) })),
      ask.fields,
    )
  },
  'report.pdf': ({ fields: { part } }) =>
    pdf(
      ['评级结论', '经营分析', '财务分析'].map((title) => ({
        title: `信用评级报告 ${part} ${title}`,
        lines: ['主体信用等级：AA+', '评级展望：稳定', '本页为示例数据，供演示使用。'],
      })),
    ),
  ...Object.fromEntries(statementKinds.map((kind) => [kind.operation, statementIn(kind)])),
}
