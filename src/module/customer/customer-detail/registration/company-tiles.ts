/*
 * Lists the tiles that lead to the data about a company, in four groups, and works out which of
 * them are highlighted. `counters` holds the requests, and their answers belong in `Counts` under
 * the same names, where the test of each counted tile looks them up. Tiles are made from the
 * subjects and matched to their tests by title. A key that differs from the subject's title by one
 * character is ignored, and that tile is then highlighted whatever the count.
 */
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
import { businessSubjects, permitSubjects, riskSubjects } from '@/records/company-data/subjects'
import { IconBuilding, IconFileText, IconReportAnalytics, IconShieldExclamation } from '@/ui/icons'
import { customerOtherBasicInfo } from '../pages'
import { furtherRegistration, registration } from './registration-subjects'

/** Requests that count a company's entries in the outside register. */
export const counters = {
  // Risk, lawsuit and registration are counted by the company's key, rights and business by its
  // name, so a caller should supply both.
  risk: ({ qichaCompanyId = '' }: CompanyRef) => getBusinessRiskCount(qichaCompanyId),
  lawsuit: ({ qichaCompanyId = '' }: CompanyRef) => getLawsuitCount(qichaCompanyId),
  registration: ({ qichaCompanyId = '' }: CompanyRef) => getTEciCountInfo(qichaCompanyId),
  rights: ({ customerName = '' }: CompanyRef) => getTIntellectualPropertyCount(customerName),
  business: ({ customerName = '' }: CompanyRef) => getTManageCount(customerName),
}
/**
 * Taken from the object above, so the type checker rejects a tile that names a counter without a
 * request.
 */
type Counter = keyof typeof counters
/**
 * Partial because answers may arrive one at a time. A counter without an entry makes its tiles use
 * the assumed count.
 */
export type Counts = Partial<Record<Counter, CompanyCounts>>

type Lit = (counts: Counts) => boolean
/**
 * The index is the subject's own number, for example 8 for 分支机构, and not the position in the
 * group.
 */
type Tile = [title: string, index: number, lit?: Lit]

/** A tile is highlighted if one of its counts is above 0. `before` is the assumed count until the answer arrives. */
const counted =
  (counter: Counter, before: 0 | 1) =>
  (...names: string[]): Lit =>
  (counts) =>
    names.some((name) => Number(counts[counter]?.[name] ?? before) > 0)
/**
 * Highlighted at first: with no answer 1 is assumed, and 1 > 0. An answer with `branchCount` 0
 * then turns that tile off. A name that the answer lacks also counts as 1.
 */
const registered = counted('registration', 1)
/**
 * Works the other way round: these tiles stay plain until a count above 0 arrives.
 */
const business = counted('business', 0)
const lawsuit = counted('lawsuit', 1)
const risk = counted('risk', 1)
const rights = counted('rights', 0)

/** One tile for each subject. Tiles without a count are always highlighted. */
const tilesOf = (subjects: { title?: string; index?: number }[], counts: Record<string, Lit>): Tile[] =>
  subjects.map(({ title = '', index = 0 }) => [title, index, counts[title]])

/** Links to all data about a company in the outside register. */
export const companyTiles: {
  title: string
  icon: typeof IconBuilding
  open(company: CompanyRef, index: number): void
  tiles: Tile[]
}[] = [
  {
    title: '基本信息',
    icon: IconBuilding,
    // `classifyFirst` and `index` come after the spread, so they win over fields of the same name
    // in `company`. The tiles below leave out 十大股东, and 工商信息 and 受益人 have no count.
    open: (company, index) => openPage(customerOtherBasicInfo, { ...company, classifyFirst: -1, index }),
    tiles: tilesOf(
      [...registration, ...furtherRegistration].filter(({ title }) => title !== '十大股东'),
      {
        股东信息: registered('partnerCount'),
        对外投资: registered('investinfoCount'),
        控股企业: registered('holdingCompanyCount'),
        主要人员: registered('employeeCount'),
        分支机构: registered('branchCount'),
        变更记录: registered('changeCount'),
      },
    ),
  },
  {
    title: '经营信息',
    icon: IconReportAnalytics,
    // The target page takes the register key under the name `custId`, so the fields are renamed
    // here and not spread. Among the tiles, 土地信息 adds up nothing: counts of 0, 2 and 0 highlight
    // it because one is above 0.
    open: ({ customerName, qichaCompanyId }, index) =>
      openPage(managementInfo, { customerName, custId: qichaCompanyId, index }),
    tiles: tilesOf(businessSubjects, {
      债券信息: business('bondDetailCount'),
      土地信息: business('landPublishCount', 'landTransferCount', 'landPurchaseCount'),
      税务信用: business('taxcreditCount'),
      进出口: business('importExportCount'),
      招投标: business('tenderCount'),
      新闻舆情: business('newsinfoCount'),
      招聘: business('recruitinfoCount'),
    }),
  },
  {
    title: '风险信息',
    icon: IconShieldExclamation,
    // This group draws on two counters, so its tiles can change at two different moments. 清算信息
    // uses the risk counter with an assumed 0 and starts plain, while the others start
    // highlighted.
    open: (company, index) => openPage(riskBasicInfo, { ...company, index }),
    tiles: tilesOf(riskSubjects, {
      裁判文书: lawsuit('judgementCount'),
      法院公告: lawsuit('courtCount'),
      开庭公告: lawsuit('courtnoticeCount'),
      被执行人: lawsuit('zhixingCount'),
      失信信息: lawsuit('shixinCount'),
      行政处罚: risk('adminPenaltyCount'),
      环保处罚: risk('envPunishmentCount'),
      经营异常: risk('operateexceptionCount'),
      严重违法: risk('seriousviolationCount'),
      司法冻结: lawsuit('assistanceCount'),
      立案信息: lawsuit('registerCount'),
      税收违法: risk('taxIllegalDetailCount'),
      欠税公告: risk('taxOweCount'),
      公示催告: risk('publishNoticeDetailCount'),
      股权出质: risk('pledgeCount'),
      动产抵押: risk('movablespledgeCount'),
      司法拍卖: risk('auctionCount'),
      简易注销: risk('simplecancellationCount'),
      土地抵押: risk('landMortgageDetailsCount'),
      清算信息: counted('risk', 0)('liquidationCount'),
    }),
  },
  {
    title: '资质许可',
    icon: IconFileText,
    // Licences and trademarks are counted by the business request, the other counted tiles by the
    // rights request. Both assume 0 at first.
    open: (company, index) => openPage(qualificationPermitInfo, { ...company, index }),
    tiles: tilesOf(permitSubjects, {
      行政许可: business('adminLicenseCount'),
      商标信息: business('tmCount'),
      专利信息: rights('patentCount'),
      证书信息: rights('certificationCount'),
      作品著作: rights('copyrightsCopyrightCount'),
      软件著作: rights('copyrightsSoftwarecopyrightCount'),
      网站信息: rights('websiteCount'),
    }),
  },
]
