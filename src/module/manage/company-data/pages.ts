/*
 * Builds the pages for single records from tables of kind and address. They share one component
 * file, and the kind, passed as `setting`, tells it which record to show. For example, `judgment`
 * becomes the page `manage/risk-assessment/judgment-detail` with the setting `judgment`.
 */
import { page, type Page } from '@/host/pages'

/** Pages for single records of the outside register, one for each kind. `data` is the row of a list. */
const pagesOf = <Kind extends string>(addresses: Record<Kind, string>) =>
  Object.fromEntries(
    Object.entries<string>(addresses).map(([kind, address]) => [
      kind,
      page<{ data: object }>(`manage/${address}`, {
        file: 'manage/company-data/company-record',
        setting: kind,
      }),
    ]),
  ) as Record<Kind, Page<{ data: object }>>

/**
 * The keys are more than labels: they reach the component as its setting, and the examples look up
 * `companyRecords` with them. A renamed key must therefore change there too, while an address can
 * change by itself. `bond` and `tender` occur again in `recordCopies`, with the same setting but
 * another address, so the two tables can't be merged into one object.
 */
export const recordPages = pagesOf({
  judgment: 'risk-assessment/judgment-detail',
  courtNotice: 'risk-assessment/courtAnn-detail',
  hearing: 'risk-assessment/court-notice-detail',
  enforcement: 'risk-assessment/executee-detail',
  dishonesty: 'risk-assessment/shixin-detail',
  penalty: 'risk-assessment/penalty-detail',
  environmentPenalty: 'risk-assessment/env-punish-detail',
  abnormality: 'risk-assessment/tEciOperate-detail',
  filing: 'risk-assessment/register-detail',
  taxViolation: 'risk-assessment/taxIllegal-detail',
  summons: 'risk-assessment/publishNotice-detail',
  chattelMortgage: 'risk-assessment/eciMpledgePledge-detail',
  auction: 'risk-assessment/auction-detail',
  landMortgage: 'risk-assessment/landMortgage-detail',

  bond: 'management-info/bond-detail',
  annualReport: 'management-info/annual-report-detail',
  landPurchase: 'management-info/landPurchase-detail',
  landPublication: 'management-info/landPublish-detail',
  landTransfer: 'management-info/landTransfer-detail',
  customs: 'management-info/importExport-detail',
  tender: 'management-info/tender-detail',
  news: 'management-info/new-detail',

  publishedLicence: 'qualification-permit/eciLicens-detail',
  telecomLicence: 'qualification-permit/telecomLicense-detail',
  qualification: 'qualification-permit/qualification-detail',
  trademark: 'qualification-permit/brand-detail',
  patent: 'qualification-permit/patent-detail',
})

/** Further addresses for the same records, opened from `businessNews`. */
export const recordCopies = pagesOf({
  bond: 'qualification-permit/bond-detail',
  tender: 'qualification-permit/tender-detail',
  headline: 'qualification-permit/new-detail',
})
