/*
 * Looks up what an outside register holds about a company, by kind of record. A table gives each
 * kind a request for its list and, for some, one for the details of a single row. Lists come from
 * `companyPages` or, where rows arrive all at once, from `unpaged`, and both answer with the same
 * sort of page. A detail request builds its fields from a row, so the list has to be loaded first.
 * The table is built as the module loads, so the helpers that it calls must stand above it.
 */
import { http, type Fields } from '@/common/http'
import type { PagedAnswer } from '@/common/types'
import { companyPages, found, onlyPage, type CompanyPage, type CompanyQuery } from './company-data'

/**
 * A record as the outside register returns it. Some kinds have field names in upper case, some in lower case.
 */
export type OutsideRecord = Record<string, unknown>

/** Requests for one kind of record. */
interface Source {
  /**
   * Answers with a page for each kind, also where the server knows no pages, so a caller can show
   * all kinds in the same way.
   */
  list(query: CompanyQuery): Promise<CompanyPage<OutsideRecord>>
  /** Loads one record of the list with all its fields. Missing if the list has them already. */
  detail?(row: OutsideRecord): Promise<OutsideRecord>
}

/**
 * The same function with its row type fixed. Nothing is wrapped or called here.
 */
const pages = companyPages<OutsideRecord>

/**
 * Without options, the request carries one field with the customer's name, and the whole result
 * becomes the list.
 */
interface UnpagedOptions {
  /**
   * Sends `qichaCompanyId` in place of the customer's name. The name of the field stays as it is
   * given.
   */
  byKey?: boolean
  /** Send `pageNo` and `pageSize`, although all rows come at once. */
  paged?: boolean
  /** Field of the result that holds the record. */
  part?: string
  /**
   * Handed on to `found`. Of the lists without pages, only `cancellation` sets it.
   */
  anyStatus?: boolean
}

/** A list without pages, or a single record. */
const unpaged =
  (path: string, field: string, { byKey, paged, part, anyStatus }: UnpagedOptions = {}): Source['list'] =>
  async ({ customerName, qichaCompanyId, pageNo, pageSize }): Promise<PagedAnswer<OutsideRecord>> => {
    // There is no fallback from one to the other: with `byKey`, a company without a
    // `qichaCompanyId` gets no rows, even if its name is known.
    const company = byKey ? qichaCompanyId : customerName
    // An empty page instead of a request that names no company.
    if (!company) return { count: 0, list: [] }
    // Spreading `undefined` adds nothing, so the page fields go out only with `paged`. For page 2
    // of 10 rows, `violation` sends `keyWord`, `pageNo: 2` and `pageSize: 10`, while `financing`
    // sends just `searchKey` and so asks for the same rows whatever the page.
    const fields = { [field]: company, ...(paged && { pageNo, pageSize }) }
    // With `part`, one field of the result is taken as the record: `liquidation` and `spotCheck`
    // post to the same path and differ only in this. If the result or the field is missing, `?.`
    // passes on `undefined` instead of throwing. The cast hides that from the compiler, so
    // `onlyPage` has to accept it.
    return onlyPage(
      found<OutsideRecord | OutsideRecord[]>(http.post(path, fields, { stamp: true }), { anyStatus }).then(
        ({ result }) => (part ? ((result as OutsideRecord | undefined)?.[part] as OutsideRecord) : result),
      ),
    )
  }

/**
 * Reads `Id` in exactly this spelling. Kinds whose rows name it otherwise pass their own function,
 * as `trademark` does for `ID` and `news` for `NewsId`. The cast checks nothing: a row without
 * `Id` gives `{ id: undefined }`.
 */
const byId = ({ Id }: OutsideRecord) => ({ id: Id as string })

/**
 * `key` turns a row into the fields of the request and runs anew for each row. `anyStatus` is
 * false unless `detailByResult` sets it.
 */
const detail =
  (path: string, key: (row: OutsideRecord) => Fields = byId, { anyStatus = false } = {}): Source['detail'] =>
  async (row) => {
    // `key` must return at least one field, with the identifying one first, because the next step
    // takes the first name as `needs`.
    const fields = key(row)
    // `Object.keys` also lists a field whose value is `undefined`, so `needs` still names it: `id`
    // for a row without `Id`, or `keyword` for an annual report without `BasicInfoData`.
    const request = http.post<{ Result?: OutsideRecord }>(path, fields, {
      stamp: true,
      needs: Object.keys(fields)[0],
    })
    // A missing result becomes an empty record, so callers can read fields without a check for
    // null, but can't tell it from a record that has no fields. If `found` rejects, the error
    // reaches the caller.
    return (await found(request, { anyStatus })).result ?? {}
  }

/** Like `detail`, for requests whose status says nothing: they have failed only if the result is empty. */
const detailByResult = (path: string, key = byId as (row: OutsideRecord) => Fields) =>
  detail(path, key, { anyStatus: true })

/**
 * Returns its argument unchanged and serves only the types. `Kind` is inferred from the keys, so a
 * misspelled kind is a compile error, which a plain `Record<string, Source>` would let through.
 * Each entry is typed as a `Source`, however, so `detail` counts as optional even for kinds that
 * have it, and callers must test for it.
 */
const kinds = <Kind extends string>(sources: Record<Kind, Source>) => sources

/**
 * Paths and field names are spelled in many ways (`searchKey`, `keyWord`, `keyword`): the server wants them like
 * this.
 */
export const companyRecords = kinds({
  /* Risks */
  judgment: {
    list: pages('api/crm/qichaRisk/getTJudgementList', 'searchKey'),
    detail: detailByResult('api/crm/qichaRisk/getTJudgementDetail'),
  },
  courtNotice: { list: pages('api/crm/qichaRisk/getTCourtAnnouncementList', 'companyName') },
  hearing: {
    list: pages('api/crm/qichaRisk/getTCourtNoticeList', 'searchKey'),
    detail: detailByResult('api/crm/qichaRisk/getCourtNoticeDetail'),
  },
  enforcement: {
    list: pages('api/crm/qichaRisk/getTzhixingList', 'searchKey'),
    detail: detail('api/crm/qichaRisk/getZhiXingDetail'),
  },
  dishonesty: {
    list: pages('api/crm/qichaRisk/getTshixinList', 'searchKey'),
    detail: detail('api/crm/qichaRisk/getShixinDetail'),
  },
  penalty: { list: pages('api/crm/qichaRisk/getEciPenaltyList', 'searchKey', { stamp: false }) },
  publishedPenalty: {
    list: pages('api/crm/qichaRisk/gettCreditChinaPenaltyList', 'searchKey', { stamp: false }),
  },
  environmentPenalty: {
    list: pages('api/crm/qichaRisk/getNewTEnvPunishmentList', 'searchKey', { byKey: true }),
    detail: detail('api/crm/qichaRisk/getEnvPunishDetail'),
  },
  abnormality: {
    list: unpaged('api/crm/qichaRisk/getTEciOperateexceptionList', 'searchKey', { byKey: true, paged: true }),
  },
  violation: { list: unpaged('api/crm/tbzinf/getTEciViolationLawList', 'keyWord', { paged: true }) },
  freeze: { list: unpaged('api/crm/tbzinf/getTEciJudicialAssistanceList', 'keyWord', { paged: true }) },
  filing: {
    list: pages('api/crm/tbzinf/getTRegisterList', 'keyWord'),
    detail: detailByResult('api/crm/tbzinf/getTRegisterDetail'),
  },
  taxViolation: {
    list: pages('api/crm/tbzinf/getTaxIllegalList', 'keyWord'),
    detail: detailByResult('api/crm/tbzinf/getTaxIllegalDetail'),
  },
  taxArrears: { list: pages('api/crm/tbzinf/getTTaxOweList', 'keyWord') },
  summons: {
    list: pages('api/crm/tbzinf/getTTPublishNoticeList', 'keyWord'),
    detail: detail('api/crm/tbzinf/getTPublishNoticeDetail'),
  },
  equityPledge: { list: pages('api/crm/tbzinf/getTTEciPledgeList', 'searchKey') },
  chattelMortgage: { list: pages('api/crm/tbzinf/getTTEciMpledgePledgeList', 'keyWord') },
  auction: {
    list: pages('api/crm/tbzinf/getTTAuctionList', 'keyWord'),
    detail: detail('api/crm/tbzinf/getTauctionDetail'),
  },
  cancellation: {
    list: unpaged('api/crm/tbzinf/getTTSimplecancellationList', 'keyWord', { anyStatus: true }),
  },
  landMortgage: {
    list: pages('api/crm/tbzinf/getTLandMortgageList', 'keyWord'),
    detail: detail('api/crm/tbzinf/getlandMortgageDetail'),
  },
  liquidation: {
    list: unpaged('api/crm/qichaSituation/getTEciSpotcheck', 'keyWord', { part: 'Liquidation' }),
  },

  /* Business */
  bond: {
    list: pages('api/crm/tbzinf/getTBondInformationList', 'searchKey'),
    detail: detailByResult('api/crm/tbzinf/getTBondInformationDetail'),
  },
  financing: { list: unpaged('api/crm/qichaSituation/getTFinancingList', 'searchKey') },
  annualReport: {
    list: unpaged('api/crm/qichaSituation/getAnnualReport', 'keyNo'),
    detail: detailByResult('api/crm/qichaSituation/getBasicDetailsByName', ({ BasicInfoData }) => ({
      keyword: (BasicInfoData as { CompanyName?: string } | undefined)?.CompanyName,
    })),
  },
  landPurchase: {
    list: pages('api/crm/qichaSituation/getTLandPurchaseList', 'searchKey'),
    detail: detailByResult('api/crm/qichaSituation/getTLandPurchaseDetail'),
  },
  landPublication: {
    list: pages('api/crm/qichaSituation/getTLandPublishList', 'searchKey'),
    detail: detailByResult('api/crm/qichaSituation/getTLandPublishDetail'),
  },
  landTransfer: {
    list: pages('api/crm/qichaSituation/getTLandTransferList', 'searchKey'),
    detail: detailByResult('api/crm/qichaSituation/getTLandTransferDetail'),
  },
  spotCheck: { list: unpaged('api/crm/qichaSituation/getTEciSpotcheck', 'keyWord', { part: 'SpotCheck' }) },
  taxCredit: { list: unpaged('api/crm/tbzinf/getTaxcreditList', 'keyWord') },
  customs: {
    list: pages('api/crm/qichaSituation/getTImportExportList', 'searchKey'),
    detail: detailByResult('api/crm/qichaSituation/getTImportExportDetail'),
  },
  rating: { list: unpaged('api/crm/qichaSituation/getTcreditRatingList', 'searchKey') },
  product: { list: pages('api/crm/qichaSituation/getCompanyProductsList', 'searchKey') },
  tender: {
    list: pages('api/crm/tbzinf/getTenderList', 'searchKey'),
    detail: detailByResult('api/crm/tbzinf/getTenderDetail'),
  },
  client: { list: pages('api/crm/qichaSituation/getCustomerList', 'searchKey', { part: 'ClientList' }) },
  supplier: {
    list: pages('api/crm/qichaSituation/getSupplierList', 'searchKey', { part: 'DistributorList' }),
  },
  microblog: { list: pages('api/crm/qichaSituation/getTMicroblogList', 'searchKey') },
  news: {
    list: pages('api/crm/tbzinf/gettNewsinfoList', 'searchKey'),
    detail: detail('api/crm/tbzinf/getTNewsinfoDetail', ({ NewsId }) => ({ id: NewsId as string })),
  },
  /** News without a detail page. */
  headline: { list: pages('api/crm/tbzinf/gettNewsinfoList', 'searchKey') },
  job: { list: pages('api/crm/qichaSituation/getRecruitmentList', 'searchKey') },
  investor: { list: pages('api/crm/qichaSituation/getInvestAgencyList', 'searchKey') },

  /* Permits and rights */
  licence: { list: pages('api/crm/tbzinf/getTEciLicensList', 'searchKey', { stamp: false }) },
  publishedLicence: {
    list: pages('api/crm/tbzinf/getTCreditChinaEciLicensList', 'searchKey', { stamp: false }),
    detail: detailByResult('api/crm/tbzinf/getTCreditChinaLicenseDetail'),
  },
  telecomLicence: {
    list: pages('api/crm/tbzinf/getTelecomLicenseList', 'searchKey'),
    detail: detail('api/crm/tbzinf/getTelecomLicenseDetail'),
  },
  qualification: {
    list: pages('api/crm/tbzinf/getQualificationList', 'searchKey'),
    detail: detail('api/crm/tbzinf/getQualificationDetail'),
  },
  trademark: {
    list: pages('api/crm/tbzinf/getApplicantList', 'keyword'),
    detail: detail('api/crm/tbzinf/getApplicantDetail', ({ ID }) => ({ id: ID as string })),
  },
  patent: { list: pages('api/crm/tbzinf/getTPatentList', 'searchKey') },
  certificate: { list: pages('api/crm/tbzinf/getCertificationList', 'searchKey') },
  work: { list: pages('api/crm/tbzinf/getCopyRightList', 'searchKey') },
  software: { list: pages('api/crm/tbzinf/getSoftwareCrList', 'searchKey') },
  website: { list: pages('api/crm/tbzinf/getTwebInfornationList', 'keyWord') },
})

/** Texts for the codes in records: for areas, and for types such as "C_9". */
export const getQichaArea = () =>
  http.post<Record<string, string> | null>('api/crm/tbzinf/getQichaArea', {}, { stamp: true })
/**
 * Gives the answer as `http.post` delivers it, without `found`, so there is no `result` to unwrap.
 * It may be null, which callers must handle before they look up a code.
 */
export const qichaMap = (type: string) =>
  http.post<Record<string, string> | null>('api/crm/tbzinf/qichaMap', { type })

/** All ratings of a company by one agency. `ReportUrlList` has the links to their documents. */
export const getOrgAllRatingsList = pages('api/crm/qichaSituation/getOrgAllRatingsList', 'searchKey')
