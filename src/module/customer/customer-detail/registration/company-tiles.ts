import { openPage } from '@/host/windows'
import {
  getBusinessRiskCount,
  getLawsuitCount,
  getTEciCountInfo,
  getTIntellectualPropertyCount,
  getTManageCount,
  type CompanyCounts,
} from '@/api/company-data'
import { managementInfo } from '@/module/manage/management-info/pages'
import { qualificationPermitInfo } from '@/module/manage/qualification-permit/pages'
import { riskBasicInfo } from '@/module/manage/risk-assessment/pages'
import type { CompanyRef } from '@/api/company-data'
import { IconBuilding, IconFileText, IconReportAnalytics, IconShieldExclamation } from '@/ui/icons'
import { customerOtherBasicInfo } from '../pages'

/** Who counts what there is on a company. */
export const counters = {
  risk: ({ qichaCompanyId = '' }: CompanyRef) => getBusinessRiskCount(qichaCompanyId),
  lawsuit: ({ qichaCompanyId = '' }: CompanyRef) => getLawsuitCount(qichaCompanyId),
  registration: ({ qichaCompanyId = '' }: CompanyRef) => getTEciCountInfo(qichaCompanyId),
  rights: ({ customerName }: CompanyRef) => getTIntellectualPropertyCount(customerName),
  business: ({ customerName }: CompanyRef) => getTManageCount(customerName),
}
type Counter = keyof typeof counters
export type Counts = Partial<Record<Counter, CompanyCounts>>

type Lit = (counts: Counts) => boolean
type Tile = [title: string, index: number, lit?: Lit]

/** A tile is lit when one of its counts is above 0. `before`: how many there are until the counter has answered. */
const counted =
  (counter: Counter, before: 0 | 1) =>
  (...names: string[]): Lit =>
  (counts) =>
    names.some((name) => Number(counts[counter]?.[name] ?? before) > 0)
const registration = counted('registration', 1)
const business = counted('business', 0)
const lawsuit = counted('lawsuit', 1)
const risk = counted('risk', 1)
const rights = counted('rights', 0)

/** The ways into all that the outside service knows of a company. A tile without a count is always lit. */
export const companyTiles: {
  title: string
  icon: typeof IconBuilding
  open(company: CompanyRef, index: number): void
  tiles: Tile[]
}[] = [
  {
    title: '基本信息',
    icon: IconBuilding,
    open: (company, index) => openPage(customerOtherBasicInfo, { ...company, classifyFirst: -1, index }),
    tiles: [
      ['工商信息', 2],
      ['股东信息', 3, registration('partnerCount')],
      ['受益人', 4],
      ['对外投资', 5, registration('investinfoCount')],
      ['控股企业', 6, registration('holdingCompanyCount')],
      ['主要人员', 7, registration('employeeCount')],
      ['分支机构', 8, registration('branchCount')],
      ['变更记录', 9, registration('changeCount')],
    ],
  },
  {
    title: '经营信息',
    icon: IconReportAnalytics,
    open: ({ customerName, qichaCompanyId }, index) =>
      openPage(managementInfo, { customerName, custId: qichaCompanyId, index }),
    tiles: [
      ['财务数据', 1],
      ['债券信息', 3, business('bondDetailCount')],
      ['融资信息', 4],
      ['企业年报', 5],
      ['土地信息', 6, business('landPublishCount', 'landTransferCount', 'landPurchaseCount')],
      ['抽查检查', 7],
      ['税务信用', 8, business('taxcreditCount')],
      ['进出口', 9, business('importExportCount')],
      ['信用评级', 10],
      ['企业业务', 11],
      ['招投标', 12, business('tenderCount')],
      ['客户', 13],
      ['供应商', 14],
      ['微博', 16],
      ['新闻舆情', 17, business('newsinfoCount')],
      ['招聘', 18, business('recruitinfoCount')],
      ['投资机构', 19],
    ],
  },
  {
    title: '风险信息',
    icon: IconShieldExclamation,
    open: (company, index) => openPage(riskBasicInfo, { ...company, index }),
    tiles: [
      ['裁判文书', 0, lawsuit('judgementCount')],
      ['法院公告', 1, lawsuit('courtCount')],
      ['开庭公告', 2, lawsuit('courtnoticeCount')],
      ['被执行人', 3, lawsuit('zhixingCount')],
      ['失信信息', 4, lawsuit('shixinCount')],
      ['行政处罚', 5, risk('adminPenaltyCount')],
      ['环保处罚', 6, risk('envPunishmentCount')],
      ['经营异常', 7, risk('operateexceptionCount')],
      ['严重违法', 8, risk('seriousviolationCount')],
      ['司法冻结', 9, lawsuit('assistanceCount')],
      ['立案信息', 10, lawsuit('registerCount')],
      ['税收违法', 12, risk('taxIllegalDetailCount')],
      ['欠税公告', 13, risk('taxOweCount')],
      ['公示催告', 14, risk('publishNoticeDetailCount')],
      ['股权出质', 15, risk('pledgeCount')],
      ['动产抵押', 16, risk('movablespledgeCount')],
      ['司法拍卖', 17, risk('auctionCount')],
      ['简易注销', 19, risk('simplecancellationCount')],
      ['土地抵押', 20, risk('landMortgageDetailsCount')],
      ['清算信息', 21, counted('risk', 0)('liquidationCount')],
    ],
  },
  {
    title: '资质许可',
    icon: IconFileText,
    open: (company, index) => openPage(qualificationPermitInfo, { ...company, index }),
    tiles: [
      ['行政许可', 0, business('adminLicenseCount')],
      ['电信许可', 1],
      ['建筑资质', 2],
      ['商标信息', 3, business('tmCount')],
      ['专利信息', 4, rights('patentCount')],
      ['证书信息', 5, rights('certificationCount')],
      ['作品著作', 6, rights('copyrightsCopyrightCount')],
      ['软件著作', 7, rights('copyrightsSoftwarecopyrightCount')],
      ['网站信息', 8, rights('websiteCount')],
    ],
  },
]
