/*
 * Produces records of companies as an outside register would give them, computed from an index and
 * the company name instead of stored. Each entry in `registers` describes one kind: `row` builds
 * the list entry and `more` adds what the detail page needs. Both get the same index and draw on
 * the same small lists through `pick`, so a detail agrees with its list row. Dates count back from
 * today through `day`. `recordIn` joins both parts for the first record of a kind.
 */
import type { OutsideRecord } from '@/api/company-records'
import { daysAgo } from './days'
import type { Registration } from './registrations'
import { growth } from './statements'

/** Sample records of one kind in the outside register. */
export interface Register {
  /**
   * Also the key by which `recordIn` searches across the groups, where the first match wins, so a
   * name must not occur twice.
   */
  list: string
  /**
   * Can be set without `more`, as for the annual reports, whose row already holds the full record.
   */
  detail?: string
  /** Number of records per company, 3 by default. */
  count?: number
  /** Field of `Result` that contains the rows; without it `Result` is the list itself. */
  part?: string
  /** Creates the list row of the company `name` with this index. */
  row(index: number, name: string): OutsideRecord
  /** Adds the fields that only the detail page shows. */
  more?(index: number, name: string): OutsideRecord
}

/**
 * Starts again at the end of the list: index 4 of three items gives the second. The list must not
 * be empty and the index not negative, or the result is undefined despite the assertion.
 */
const pick = <Item>(items: Item[], index: number) => items[index % items.length]!
/**
 * Keeps the date and sets the time to midnight. Negative arguments stand for days ahead, as in
 * expiry dates.
 */
const day = (days: number) => `${daysAgo(days).slice(0, 10)} 00:00:00`
/**
 * Read once when the module loads, while `day` is worked out at each call from `row` or `more`.
 */
const year = new Date().getFullYear()

const partners = [
  '无锡承屿钢结构有限公司',
  '江苏沐川金属制品有限公司',
  '上海泊宁供应链管理有限公司',
  '浙江砺行钢结构有限公司',
]
/**
 * With four names in the list, `partner(index)` and `partner(index + 1)` always differ.
 */
const partner = (index: number) => pick(partners, index)
const people = ['顾明川', '方立群', '许安平', '洪书远']
const courts = ['无锡市锡山区人民法院', '上海市宝山区人民法院', '杭州市萧山区人民法院', '宁波海事法院']
const court = (index: number) => pick(courts, index)
const reasons = ['买卖合同纠纷', '承揽合同纠纷', '运输合同纠纷', '票据追索权纠纷']
const reason = (index: number) => pick(reasons, index)
/**
 * The year cycles over three values, but the number grows by 37 with each index, so it stays
 * unique within a register. Index 4 gives last year and 2010, as 1862 + 4 * 37.
 */
const caseNo = (index: number, word = '民初') =>
  `（${year - (index % 3)}）苏0205${word}${1862 + index * 37}号`
/**
 * Records with an odd index have a second defendant. It is the next partner, so it can't be the
 * plaintiff as well.
 */
const parties = (index: number, name: string) => ({
  ProsecutorList: [{ Name: partner(index) }],
  DefendantList: [{ Name: name }, ...(index % 2 ? [{ Name: partner(index + 1) }] : [])],
})
const plots = ['锡山区东港镇港下路南侧', '惠山区钱桥街道晓陆路西侧', '江阴市临港街道滨江西路北侧']
/**
 * Registers of land shift the index by 0, 1 or 2, so their first records show different plots.
 */
const plot = (index: number) => ({
  Address: pick(plots, index),
  AdminArea: '江苏省无锡市',
  LandUse: '工业用地',
})
/**
 * The texts go in as markup, which notices and tenders rely on for bold type and tables.
 */
export const paragraphs = (...texts: string[]) => texts.map((text) => `<p>${text}</p>`).join('')

/** Registers by the group of their paths. Every company in the outside register has records of all kinds. */
export const registers: Record<'risk' | 'situation' | 'register', Register[]> = {
  risk: [
    {
      list: 'getTJudgementList',
      detail: 'getTJudgementDetail',
      count: 23,
      // Judgements lie 21 days apart, latest first, and are submitted 28 days after the judgement:
      // index 1 was judged 79 days ago and submitted 51 days ago.
      row: (index, name) => ({
        CaseName: `${partner(index)}与${name}${reason(index)}一审民事判决书`,
        CaseNo: caseNo(index),
        CaseReason: reason(index),
        CaseType: '民事案件',
        Court: court(index),
        JudgeDate: day(58 + index * 21),
        SubmitDate: day(30 + index * 21),
      }),
      // Uses the same partner and reason as the row with this index, so the parties and the text
      // match the title in the list. The amount grows with the index, to 349,900 at index 2.
      more: (index, name) => ({
        ...parties(index, name),
        Amount: 286_400 + index * 31_750,
        TrialProcedure: paragraphs(
          `原告${partner(index)}与被告${name}${reason(index)}一案，本院立案后依法适用普通程序公开开庭进行了审理。`,
          '双方的委托诉讼代理人到庭参加诉讼，本案现已审理终结。',
        ),
        PlaintiffRequest: paragraphs('1. 判令被告支付货款及逾期付款利息；', '2. 本案诉讼费由被告承担。'),
        DefendantReply: paragraphs('对所欠货款的数额无异议，但原告交付的部分货物规格与约定不符。'),
        CourtInspect: paragraphs(
          '双方签订钢材购销合同，约定货到三十日内付清货款。原告已按约供货并开具发票。',
        ),
        CourtConsider: paragraphs('依法成立的合同受法律保护。被告未按约付款，应当承担违约责任。'),
        JudgeResult: paragraphs('被告于判决生效之日起十日内支付货款及利息。驳回原告的其他诉讼请求。'),
      }),
    },
    {
      list: 'getTCourtAnnouncementList',
      row: (index, name) => ({
        Category: pick(['起诉状副本及开庭传票', '裁判文书'], index),
        Court: court(index),
        PublishDate: day(40 + index * 60),
        SubmitDate: day(38 + index * 60),
        PublishPage: 'G12',
        Party: `${partner(index)},${name}`,
        Content: paragraphs(
          `<b>${name}</b>：本院受理${partner(index)}诉你公司${reason(index)}一案，现依法向你公司公告送达起诉状副本及开庭传票。`,
          '自公告之日起经过三十日即视为送达。',
        ),
      }),
    },
    {
      list: 'getTCourtNoticeList',
      detail: 'getCourtNoticeDetail',
      count: 12,
      // Only the first hearing lies ahead, by 12 days; index 1 was 6 days ago. The time is set to
      // 09:30, which the text of the detail repeats in words, so change both together.
      row: (index) => ({
        CaseReason: reason(index),
        CaseNo: caseNo(index),
        OpenTime: `${daysAgo(index * 18 - 12).slice(0, 10)} 09:30:00`,
        ExecuteGov: court(index),
      }),
      more: (index, name) => ({
        ...parties(index, name),
        Province: 'JS',
        UndertakeDepartment: '民事审判第二庭',
        ChiefJudge: pick(people, index),
        ExecuteUnite: `第${pick(['三', '五', '九'], index)}法庭`,
        Content: paragraphs(`定于上午九时三十分公开开庭审理${partner(index)}诉${name}${reason(index)}一案。`),
      }),
    },
    {
      list: 'getTzhixingList',
      detail: 'getZhiXingDetail',
      // The amount is sent as text: '1286400' for index 0 and '1703750' for index 1.
      row: (index, name) => ({
        Name: name,
        AnNo: caseNo(index, '执'),
        BiaoDi: String(1_286_400 + index * 417_350),
        ExecuteGov: court(index),
        LianDate: day(90 + index * 77),
      }),
      more: () => ({ PartyCardNum: '91320205****419X' }),
    },
    {
      list: 'getTshixinList',
      detail: 'getShixinDetail',
      count: 2,
      // The shift by 3 keeps these case numbers apart from those of `getTzhixingList`, which uses
      // the same word with indexes 0 to 2.
      row: (index, name) => ({
        Name: name,
        AnNo: caseNo(index + 3, '执'),
        ExecuteGov: court(index),
        ActionRemark: '有履行能力而拒不履行生效法律文书确定义务',
        ExecuteStatus: pick(['全部未履行', '部分履行'], index),
        PublicDate: day(61 + index * 90),
      }),
      // `ExecuteNo` leaves out the shift and the word, and so equals the number of the judgement
      // with this index. The case was filed 31 days before its publication.
      more: (index) => ({
        OrgNo: '67419****-X',
        Province: 'JS',
        ExecuteUnite: court(index),
        ExecuteNo: caseNo(index),
        LianDate: day(92 + index * 90),
        YiWu: '支付货款 1,286,400 元及逾期付款利息，并承担案件受理费。',
      }),
    },
    ...['getEciPenaltyList', 'gettCreditChinaPenaltyList'].map((list, source): Register => ({
      list,
      count: 2 + source,
      // `source` is 0 for the first list and 1 for the second, and picks the wording of one office
      // or the other. It also sets the count, giving 2 and 3 records.
      row: (index) => ({
        DocNo: `${source ? '锡应急罚' : '锡市监处罚'}〔${year - index}〕${118 + index * 23}号`,
        PenaltyType: source ? '未按规定组织应急演练' : '计量器具未经检定',
        Content: `罚款 ${fineOf(index)} 元`,
        OfficeName: source ? '无锡市应急管理局' : '无锡市市场监督管理局',
        PenaltyDate: day(120 + index * 200),
        PublicDate: day(112 + index * 200),
        Basis: source ? '《中华人民共和国安全生产法》第九十七条' : '《中华人民共和国计量法》第二十五条',
      }),
    })),
    {
      list: 'getNewTEnvPunishmentList',
      detail: 'getEnvPunishDetail',
      count: 1,
      row: (index) => ({
        CaseNo: `锡环罚决〔${year - 1}〕${64 + index}号`,
        IllegalType: '大气污染防治',
        PunishGov: '无锡市生态环境局',
        PunishDate: day(260),
      }),
      more: () => ({
        Implementation: '已缴纳',
        PunishReason: '喷漆工序未在密闭空间内进行，废气未经收集直接排放。',
        PunishBasis: '《中华人民共和国大气污染防治法》第一百零八条',
        PunishmentResult: '责令改正，罚款 50,000 元。',
      }),
    },
    {
      list: 'getTEciOperateexceptionList',
      count: 1,
      // The entry was removed 60 days after it was made, so the company is listed here with a
      // closed exception.
      row: () => ({
        AddReason: '通过登记的住所或者经营场所无法联系',
        AddDate: day(700),
        DecisionOffice: '无锡市锡山区市场监督管理局',
        RemoveReason: '已办理住所变更登记',
        RemoveDate: day(640),
        RemoveDecisionOffice: '无锡市锡山区市场监督管理局',
      }),
    },
  ],
  register: [
    {
      list: 'getTEciViolationLawList',
      count: 1,
      row: () => ({
        Type: '严重违法失信企业名单',
        AddReason: '被列入经营异常名录届满三年仍未履行相关义务',
        AddDate: day(900),
        AddOffice: '无锡市市场监督管理局',
        RemoveReason: '已依法履行公示义务',
        RemoveDate: day(610),
      }),
    },
    {
      list: 'getTEciJudicialAssistanceList',
      count: 2,
      // The first share is frozen and the second released, with amounts of 300 and 420.
      row: (index, name) => ({
        ExecutionNoticeNum: caseNo(index, '执保'),
        ExecutedBy: name,
        EquityAmount: `${300 + index * 120}万元人民币`,
        EnforcementCourt: court(index),
        Status: pick(['股权冻结 | 冻结', '股权冻结 | 解除冻结'], index),
      }),
    },
    {
      list: 'getTRegisterList',
      detail: 'getTRegisterDetail',
      // Filed 42 days before the hearing in `HoldDate`. For index 0 that is 22 days ago and 20
      // days ahead; for index 1, 56 and 14 days ago.
      row: (index) => ({
        CaseReason: reason(index),
        CaseNo: caseNo(index + 5),
        PunishDate: day(22 + index * 34),
        CourtName: court(index),
      }),
      more: (index, name) => ({
        ...parties(index, name),
        CaseStatus: '已立案',
        HoldDate: day(index * 34 - 20),
        Undertaker: pick(people, index),
      }),
    },
    {
      list: 'getTaxIllegalList',
      detail: 'getTaxIllegalDetail',
      count: 1,
      row: () => ({
        CaseNature: '接受虚开增值税专用发票',
        TaxGov: '国家税务总局无锡市税务局稽查局',
        PublishDate: day(410),
      }),
      more: (_, name) => ({
        TaxpayerName: name,
        TaxpayerNumber: '91320205967419X',
        OrgCode: '67419****-X',
        Address: '无锡市锡山区',
        OperInfo: { OperName: pick(people, 0), OperGender: '男' },
        IllegalContent: '接受虚开的增值税专用发票 3 份，已依法追缴税款并处罚款。',
      }),
    },
    {
      list: 'getTTaxOweList',
      count: 2,
      // `NewBal` is the part of `Balance` above 186,420. Index 0 has '0' and index 1 has '9300' of
      // '195720'.
      row: (index, name) => ({
        CompanyName: name,
        Type: '企业',
        IdentifyNo: '91320205967419X',
        Oper: { Name: pick(people, 0) },
        Addr: '无锡市锡山区',
        Category: pick(['增值税', '城镇土地使用税'], index),
        Balance: String(186_420 + index * 9_300),
        NewBal: String(index * 9_300),
        IssuedBy: '国家税务总局无锡市锡山区税务局',
        PublishDate: day(75 + index * 90),
      }),
    },
    {
      list: 'getTTPublishNoticeList',
      detail: 'getTPublishNoticeDetail',
      count: 2,
      row: (index) => ({
        BillNo: `10200052 2${6_418_200 + index * 91}`,
        Amount: String(500_000 + index * 300_000),
        Applicant: partner(index),
        PublishDate: day(48 + index * 80),
      }),
      // The bill runs for 180 days at either index: the first from 150 days ago to 30 days ahead.
      more: (index, name) => ({
        BillType: '银行承兑汇票',
        Drawer: name,
        Holder: partner(index),
        PayBank: '工商银行无锡锡山支行',
        StartDate: day(150 + index * 80),
        EndDate: day(index * 80 - 30),
        Content: paragraphs('申请人因持有的银行承兑汇票遗失，向本院申请公示催告，本院决定受理。'),
      }),
    },
    {
      list: 'getTTEciPledgeList',
      row: (index, name) => ({
        RegistNo: `3202${year - index}00${41 + index}`,
        Status: pick(['有效', '无效'], index),
        PledgorInfo: { Name: pick(people, index), No: '3202**********31' },
        PledgeeInfo: { Name: '江苏银行无锡分行', No: '9132****0H' },
        RelatedCompanyInfo: { Name: name },
        PledgedAmount: String(600 + index * 250),
        RegDate: day(130 + index * 210),
      }),
    },
    {
      list: 'getTTEciMpledgePledgeList',
      count: 2,
      // The debt starts on the day of registration and runs for 365 days. The inner `index` hides
      // the outer one, so the pledged goods are numbered 1 to 3 in both records.
      row: (index, name) => ({
        RegisterNo: `锡动抵${year - index}0${312 + index}`,
        Status: '有效',
        RegisterDate: day(200 + index * 150),
        RegisterOffice: '无锡市锡山区市场监督管理局',
        DebtType: '借款合同',
        DebtAmount: String(12_000_000 + index * 3_000_000),
        DebtPeriod: `${day(200 + index * 150).slice(0, 10)} 至 ${day(index * 150 - 165).slice(0, 10)}`,
        AssuranceScope: '借款本金、利息及实现债权的费用',
        MortgageeList: [
          { Name: '江苏银行无锡分行', CertificateType: '营业执照', CertificateNo: '91320200****0H' },
        ],
        GuaranteeList: ['冷轧开平机组', '纵剪分条机组', '桥式起重机'].map((goods, index) => ({
          Name: goods,
          Ownership: name,
          Other: `${index + 1} 台，九成新，存放于厂区 ${index + 1} 号车间`,
        })),
      }),
    },
    {
      list: 'getTTAuctionList',
      detail: 'getTauctionDetail',
      count: 2,
      // `YiWu` holds a price here, '18600000' and then '21000000', whereas `getTshixinList` has an
      // obligation in words under the same name.
      row: (index, name) => ({
        Name: `${name}名下位于${pick(plots, index)}的工业厂房及附属设施`,
        ExecuteGov: court(index),
        ActionRemark: `${day(20 + index * 70).slice(0, 10)} 10时`,
        YiWu: String(18_600_000 + index * 2_400_000),
      }),
      more: () => ({
        Evaluation: '26500000',
        Content: paragraphs(
          '本院将在网络司法拍卖平台上进行公开拍卖活动。',
          '<b>特别提醒：</b>标的物以现状拍卖。',
        ),
      }),
    },
    {
      list: 'getTTSimplecancellationList',
      count: 1,
      // The notice ran for 20 days, from 60 to 40 days ago.
      row: (_, name) => ({
        CompanyName: `${name}（钱桥加工点）`,
        CreditCode: '91320206MA1****37K',
        Registration: '无锡市惠山区市场监督管理局',
        PublicDate: `${day(60).slice(0, 10)} 至 ${day(40).slice(0, 10)}`,
        Phone: '0510-83****06',
        CancellationResultList: [{ ResultContent: '准予注销' }],
        DissentList: [],
      }),
    },
    {
      list: 'getTLandMortgageList',
      detail: 'getlandMortgageDetail',
      count: 2,
      // The mortgage spans 730 days, from 400 days ago to 330 days ahead. The area keeps two
      // decimals as text: '1.86', then '2.26'.
      row: (index) => ({
        Address: pick(plots, index),
        MortgagePeople: { Name: '江苏银行无锡分行' },
        MortgageAcreage: (1.86 + index * 0.4).toFixed(2),
        Period: `${day(400).slice(0, 10)} 至 ${day(-330).slice(0, 10)}`,
      }),
      more: (index, name) => ({
        MortgagePurpose: '工业用地',
        LandNo: `锡锡国用第 00${418 + index} 号`,
        MortgagorName: { Name: name },
        AssessmentPrice: '3620',
        MortgagePrice: '2400',
      }),
    },
    {
      list: 'getTBondInformationList',
      detail: 'getTBondInformationDetail',
      // One note per year, going back from the current one. The year here has to agree with the
      // two digits that start `ShortName` in the detail.
      row: (index, name) => ({
        FullName: `${name}${year - index}年度第${pick(['一', '二', '三'], index)}期中期票据`,
        BondCode: `10${2_380_412 + index}`,
        BondType: '中期票据',
        ReleaseDate: day(160 + index * 365),
        LatestRating: 'AA+',
      }),
      // The short name takes the third and fourth characters of the company name, which assumes a
      // place name of two characters in front. The term is 1095 days, three years of 365.
      more: (index, name) => ({
        ShortName: `${String(year - index).slice(2)}${name.slice(2, 4)}MTN00${index + 1}`,
        LaunchDate: day(158 + index * 365),
        EndDate: day(158 + index * 365 - 1095),
        PlanTotal: '5.00',
        InterestRate: (3.2 + index * 0.35).toFixed(2),
        PayType: '按年付息',
        CreditOrg: '华诚资信评估有限公司',
      }),
    },
    {
      list: 'getTaxcreditList',
      // The latest entry is for last year, not the current one.
      row: (index) => ({
        Year: `${year - 1 - index}年度`,
        Level: pick(['A', 'A', 'B'], index),
        No: '91320205967419X',
        Org: '国家税务总局无锡市税务局',
      }),
    },
    {
      list: 'getTenderList',
      detail: 'getTenderDetail',
      count: 14,
      // The kind of notice in the title and `ChannelName` both alternate with the index, so they
      // stay in step: even is a call for tenders, odd an award.
      row: (index) => ({
        Title: `${pick(['无锡地铁 5 号线车辆段', '锡澄运河大桥改造工程', '惠山体育中心'], index)}钢材采购项目${pick(['招标公告', '中标结果公示'], index)}`,
        ChannelName: pick(['招标公告', '中标公告'], index),
        Province: '江苏',
        PubDate: day(12 + index * 19),
      }),
      // Only awards, at odd indexes, name a winner. At even ones the expression is 0, and
      // spreading it adds no fields.
      more: (index, name) => ({
        BidUnit: '无锡市交通建设集团有限公司',
        ...(index % 2 && { WinUnit: name, WinAmount: '1286.40' }),
        Content: paragraphs(
          '采购内容：螺纹钢、热轧卷板及配套加工服务。',
          '<table><tr><th>品名</th><th>数量(吨)</th></tr><tr><td>螺纹钢 HRB400E</td><td>3200</td></tr></table>',
        ),
        // Some documents are missing.
        ContentUrl: index % 4 === 3 ? '' : '/sample/picture/%E6%8B%9B%E6%A0%87%E5%85%AC%E5%91%8A?page',
      }),
    },
    {
      list: 'gettNewsinfoList',
      detail: 'getTNewsinfoDetail',
      count: 18,
      // The title, both emotion fields, the category and the tags share one index over three
      // items, so their lists must keep the same order. Index 1 is the lawsuit: '1', negative,
      // category '20'. The category values are those of `newsCategories`. The source has only two
      // items and shifts against them.
      row: (index, name) => ({
        Title: `${name}${pick(['与本地车企签订年度供货协议', '因合同纠纷被起诉', '新建加工配送中心投产'], index)}`,
        Source: pick(['钢铁资讯网', '锡城商报'], index),
        Emotion: pick(['3', '1', '2'], index),
        EmotionDesc: pick(['积极', '消极', '中立'], index),
        Category: pick(['10', '20', '30'], index),
        NewsTags: pick(['经营合作,钢铁', '法律纠纷,买卖合同,钢铁', '产能布局'], index),
        PublishTime: day(3 + index * 11),
      }),
      more: (_, name) => ({
        Content: paragraphs(
          `本报讯 <b>${name}</b>近日发布消息称，公司生产经营一切正常。`,
          '记者将继续关注。',
        ),
      }),
    },
    {
      list: 'getTEciLicensList',
      count: 4,
      // Valid for 1460 days, four years of 365; the first licence began 500 days ago and ends 960
      // days ahead.
      row: (index) => ({
        LicensName: pick(['道路运输经营许可证', '食品经营许可证'], index),
        LicensDocNo: `苏交运管许可锡字 3202${118 + index} 号`,
        LicensContent: pick(['道路普通货物运输', '预包装食品销售'], index),
        LicensOffice: '无锡市行政审批局',
        ValidityFrom: day(500 + index * 30),
        ValidityTo: day(index * 30 - 960),
      }),
    },
    {
      list: 'getTCreditChinaEciLicensList',
      detail: 'getTCreditChinaLicenseDetail',
      count: 12,
      // The year in the number cycles over four values, but the number itself keeps rising from
      // 203.
      row: (index) => ({
        Name: pick(['排污许可', '城镇污水排入排水管网许可', '建设工程施工许可'], index),
        CaseNo: `锡行审〔${year - (index % 4)}〕${203 + index}号`,
        Office: '无锡市行政审批局',
        LianDate: day(60 + index * 48),
      }),
      // Expires 1095 days after the `LianDate` of the row, so both offsets must use the same base
      // of 60 and step of 48.
      more: (index) => ({
        LicenceNo: `XK${320_205 + index}`,
        Type: '普通',
        ExpireDate: day(60 + index * 48 - 1095),
        Province: '江苏',
        Content: paragraphs('准予按申请内容实施。'),
      }),
    },
    {
      list: 'getTelecomLicenseList',
      detail: 'getTelecomLicenseDetail',
      count: 1,
      row: () => ({ LicenseNo: '苏B2-20210418', Scope: '信息服务业务（仅限互联网信息服务）', IsValid: '是' }),
      // Issued 900 days ago and valid for 925 more, which makes 1825 days or five years of 365.
      more: () => ({ Coverage: '江苏省', AnnualReport: '已报', IssueDate: day(900), ValidityTo: day(-925) }),
    },
    {
      list: 'getQualificationList',
      detail: 'getQualificationDetail',
      count: 2,
      // The index makes the expiry later, not earlier: 400 days ahead for the first and 600 for
      // the second.
      row: (index) => ({
        QualificationName: pick(['钢结构工程专业承包二级', '建筑工程施工总承包三级'], index),
        Category: '建筑业企业资质',
        CertificateNo: `D2320${41_862 + index}`,
        ValidityTo: day(-400 - index * 200),
      }),
      more: () => ({
        Scope: '可承担单体建筑面积一万二千平方米以下的钢结构工程',
        SignOrg: '江苏省住房和城乡建设厅',
        SignDate: day(1400),
      }),
    },
    {
      list: 'getApplicantList',
      detail: 'getApplicantDetail',
      // The name is the third and fourth characters of the company name, bare for index 0 and with
      // a suffix for the other two. Two marks are registered and the third is still being
      // examined.
      row: (index, name) => ({
        Name: `${name.slice(2, 4)}${pick(['', '优选', '云仓'], index)}`,
        RegNo: `${31_864_207 + index * 913}`,
        IntCls: pick(['第 6 类 金属材料', '第 35 类 广告销售', '第 39 类 运输贮藏'], index),
        FlowStatusDesc: pick(['已注册', '已注册', '实质审查'], index),
        AppDate: day(1500 + index * 40),
      }),
      // Registration follows the announcement by 90 days and lasts 3650 days, ten years of 365.
      // The image is addressed by the short name, encoded because it has characters that a URL
      // can't hold as they are.
      more: (_, name) => ({
        ApplicantCn: name,
        Agent: '无锡知桥商标事务所',
        AnnouncementDate: day(1320),
        RegDate: day(1230),
        ValidPeriod: `${day(1230).slice(0, 10)} 至 ${day(-2420).slice(0, 10)}`,
        ImageUrl: `/sample/picture/${encodeURIComponent(name.slice(2, 4))}`,
        ListGroupItems: '钢板；钢管；金属建筑材料',
      }),
    },
    {
      list: 'getTPatentList',
      count: 12,
      // Two neighbours in `people` are the inventors; with four names they are never the same
      // person. Publication comes 190 days after the application.
      row: (index, name) => ({
        Title: pick(
          ['一种钢卷开平用自动纠偏装置', '一种带钢分条机的压紧机构', '一种钢材仓储的防锈货架'],
          index,
        ),
        KindCodeDesc: pick(['实用新型', '发明公布'], index),
        LegalStatusDesc: pick(['授权', '实质审查'], index),
        ApplicationNumber: `CN2023${2_186_403 + index * 71}.X`,
        PublicationNumber: `CN21${9_640_318 + index * 19}U`,
        ApplicationDate: day(500 + index * 31),
        PublicationDate: day(310 + index * 31),
        InventorList: [pick(people, index), pick(people, index + 1)],
        AssigneeList: [name],
        Abstract: '本装置结构简单，可减少停机调整的时间，提高板材的平整度。',
      }),
    },
    {
      list: 'getCertificationList',
      // Name and type are matched by position, so their lists have to change together. The
      // certificates run for 1095 days.
      row: (index) => ({
        Name: pick(['质量管理体系认证', '环境管理体系认证', '职业健康安全管理体系认证'], index),
        Type: pick(['0101', '0102', '0103'], index),
        No: `016${23}Q3${1_862 + index}R1M`,
        Status: '有效',
        StartDate: day(420),
        EndDate: day(-675),
      }),
    },
    {
      list: 'getCopyRightList',
      count: 1,
      row: () => ({
        Name: '企业形象标识图',
        RegisterNo: '苏作登字-2022-F-00218640',
        Category: '美术作品',
        FinishDate: day(1300),
        RegisterDate: day(1240),
      }),
    },
    {
      list: 'getSoftwareCrList',
      count: 2,
      row: (index) => ({
        Name: pick(['钢材加工订单跟踪系统', '仓储出入库管理软件'], index),
        RegisterNo: `2023SR0${418_620 + index}`,
        VersionNo: 'V1.0',
        ShortName: pick(['订单跟踪', '仓储管理'], index),
        PublishDate: day(800),
        RegisterAperDate: day(760),
      }),
    },
    {
      list: 'getTwebInfornationList',
      count: 1,
      row: (_, name) => ({
        Title: name,
        HomeSite: 'https://www.example.com',
        YuMing: 'example.com',
        BeiAn: '苏ICP备19041862号-1',
        SDate: day(620),
      }),
    },
  ],
  situation: [
    {
      list: 'getTFinancingList',
      count: 2,
      // The later round comes first: B 300 days ago, then A 720 days ago.
      row: (index, name) => ({
        ProductName: `${name.slice(2, 4)}云仓`,
        Round: pick(['B 轮', 'A 轮'], index),
        Amount: pick(['8000万元人民币', '2000万元人民币'], index),
        Investment: pick(['沪江产业基金', '锡山创业投资有限公司'], index),
        Date: day(300 + index * 420),
      }),
    },
    {
      list: 'getAnnualReport',
      detail: 'getBasicDetailsByName',
      // The figures are scaled by `growth` for the year in the title, so they change with the
      // report. Assets equal liabilities plus equity, 486.2 = 261.4 + 224.8 million, and one
      // common factor keeps that true apart from rounding. The partners' capital adds up to 1000.
      // The number of employees falls by 12 with each older report.
      row: (index, name) => ({
        Year: `${year - 1 - index}年度报告`,
        PublishDate: day(120 + index * 365),
        BasicInfoData: {
          CompanyName: name,
          PhoneNumber: '0510-88012306',
          EmailAddress: 'office@example.com',
          Address: '无锡市锡山区东港镇港下路 18 号',
          Status: '开业',
          EmployeeCount: `${186 - index * 12}人`,
        },
        AssetsData: {
          TotalAssets: (486_200_000 * growth(year - 1 - index)).toFixed(2),
          TotalLiabilities: (261_400_000 * growth(year - 1 - index)).toFixed(2),
          TotalOwnersEquity: (224_800_000 * growth(year - 1 - index)).toFixed(2),
          GrossTradingIncome: (1_268_300_000 * growth(year - 1 - index)).toFixed(2),
          NetProfit: (31_640_000 * growth(year - 1 - index)).toFixed(2),
          TotalTaxAmount: '企业选择不公示',
        },
        PartnerList: [
          { Name: '钱伯雍', ShouldCapi: '510', RealCapi: '510' },
          { Name: '褚云舟', ShouldCapi: '333', RealCapi: '333' },
          { Name: `${name.slice(0, 4)}投资合伙企业（有限合伙）`, ShouldCapi: '157', RealCapi: '157' },
        ].map((holder) => ({
          ...holder,
          ShouldDate: '2019-04-16',
          RealDate: '2018-12-20',
        })),
      }),
    },
    {
      list: 'getTLandPurchaseList',
      detail: 'getTLandPurchaseDetail',
      count: 2,
      row: (index) => ({
        ...plot(index),
        Area: (2.4 + index).toFixed(2),
        DealPrice: String(1860 + index * 400),
        SignTime: day(900 + index * 200),
      }),
      // The dates suit the first purchase, signed 900 days ago: delivery after 40 days, start of
      // building 220 days after signing and completion 40 days ago.
      more: (_, name) => ({
        ElecSupervisorNo: '3202052021B00418',
        LandLevel: '四级',
        LandSource: '新增建设用地',
        SupplyWay: '挂牌出让',
        UseYears: '50',
        LandUser: name,
        ApproveOrg: '无锡市人民政府',
        VolumeRate: '1.2 至 2.0',
        DeliveryDate: day(860),
        StartDate: day(680),
        FinishDate: day(40),
      }),
    },
    {
      list: 'getTLandPublishList',
      detail: 'getTLandPublishDetail',
      count: 1,
      row: (index) => ({ ...plot(index + 1), PublishDate: day(960) }),
      more: (_, name) => ({
        PublishGov: '无锡市自然资源和规划局',
        PublicTerm: '自公示之日起 10 个工作日',
        Area: '2.40',
        UserRight: name,
        ProjectName: '钢材加工配送中心',
        Feedback: '书面意见送交地籍管理处',
        Phone: '0510-81820418',
      }),
    },
    {
      list: 'getTLandTransferList',
      detail: 'getTLandTransferDetail',
      count: 1,
      // The company is the buyer here, and a partner the former user.
      row: (index, name) => ({
        ...plot(index + 2),
        OldUser: { Name: partner(index) },
        NewUser: { Name: name },
        TransferPrice: '2140',
        TransferDate: day(1300),
      }),
      more: () => ({ RightType: '出让', Area: '1.86', UseYears: '42', TransferWay: '买卖' }),
    },
    {
      list: 'getTImportExportList',
      detail: 'getTImportExportDetail',
      count: 1,
      row: () => ({
        CustomsCode: '3202967419',
        RegGov: '无锡海关',
        TradeType: '进出口货物收发货人',
        RegDate: day(2600),
      }),
      more: () => ({
        AdminDivision: '江苏省无锡市锡山区',
        EconomicDivision: '一般经济区域',
        IndustryType: '金属及金属矿批发',
        ValidityDate: '长期',
        Status: '正常',
        AnnualReportStatus: '已报送',
        CreditList: [
          {
            IdentificationTime: '2021-06-18',
            AuthenticationCode: 'AEO32020418',
            CreditRating: '一般认证企业',
          },
        ],
      }),
    },
    {
      list: 'getTcreditRatingList',
      count: 3,
      // Three records, one for each agency, with the latest rating of each.
      row: (index) => rating(index, 0),
    },
    {
      list: 'getCompanyProductsList',
      count: 2,
      row: (index, name) => ({
        Name: `${name.slice(2, 4)}${pick(['云仓', '加工'], index)}`,
        Domain: '企业服务',
        Tags: pick(['钢材仓储,供应链', '开平分条,配送'], index),
        StartDate: day(2000),
        Location: '江苏省无锡市',
        Description: '为长三角的制造企业提供钢材的仓储、加工与配送。',
      }),
    },
    ...[
      { list: 'getCustomerList', part: 'ClientList', named: 'ClientName' },
      { list: 'getSupplierList', part: 'DistributorList', named: 'DistributorName' },
    ].map(({ named, ...register }): Register => ({
      ...register,
      count: 4,
      // `named` is taken out before the spread, so it doesn't end up in the register, and becomes
      // the key for the partner's name: `ClientName` or `DistributorName`. The four records cover
      // the four partners once each. Both figures fall with the index: the share goes from '21.60'
      // to '9.15' and the quota from '26840.00' to '11480.00'.
      row: (index) => ({
        [named]: partner(index),
        Proportion: (21.6 - index * 4.15).toFixed(2),
        Quota: (26_840 - index * 5_120).toFixed(2),
        Relationship: '无关联关系',
        Source: '公开转让说明书',
      }),
    })),
    {
      list: 'getTMicroblogList',
      count: 2,
      row: (index, name) => ({
        Name: `${name.slice(0, 4)}官微`,
        Tags: '钢铁,加工配送',
        FansCount: 1860,
        Content: pick(['本周现货资源已更新，欢迎来电垂询。', '新建开平线正式投产。'], index),
        PublishDate: day(9 + index * 25),
      }),
    },
    {
      list: 'getRecruitmentList',
      count: 11,
      // Salary, experience and education belong to the title at the same position. Eleven openings
      // repeat the three jobs with dates nine days apart.
      row: (index) => ({
        Title: pick(['钢材销售经理', '仓库调度员', '数控操作工'], index),
        Salary: pick(['8000-12000元', '6000-8000元', '面议'], index),
        ProvinceDesc: '江苏省无锡市',
        Experience: pick(['3-5年', '1-3年', '不限'], index),
        Education: pick(['大专', '中专', '不限'], index),
        PublishDate: day(4 + index * 9),
      }),
    },
    {
      list: 'getInvestAgencyList',
      count: 1,
      row: () => ({
        Name: '沪江产业基金',
        StartDate: day(3600),
        Location: '上海市',
        Domain: '先进制造,物流',
        Round: 'A 轮,B 轮',
        Description: '专注长三角先进制造与供应链服务的产业投资机构。',
      }),
    },
  ],
}

/**
 * Gives '20,000', '40,000', '60,000'. `row` may use this constant, declared after `registers`,
 * because it runs only once the module has loaded; calling a row during loading would throw.
 */
const fineOf = (index: number) => `${(index + 1) * 20},000`

/**
 * The index of an agency is also part of its `OrgKeyNo`, so the order matters. In `rating`, the
 * two latest grades are 'AA+' and older ones 'AA'. Each step back adds 365 days and each agency
 * 20: agency 1 with `before` 1 was published 475 days ago.
 */
const agencies = ['华诚资信评估有限公司', '沪信评级有限公司', '中衡资信评估有限公司']

/** A rating by one of three agencies. `before` is 0 for the latest, 1 for the one before it. */
export const rating = (agency: number, before: number): OutsideRecord => ({
  OrgKeyNo: `agency-${agency}`,
  OrgName: pick(agencies, agency),
  SubjectLevel: before > 1 ? 'AA' : 'AA+',
  Outlook: '稳定',
  BondLevel: 'AA+',
  PublishDate: day(90 + agency * 20 + before * 365),
})

/** Faults to try out: one company has no records, and requests for another one fail. */
export const isUnknown = ({ key }: Registration) => key === 'qcc-503'
export const isFailing = ({ key }: Registration) => key === 'qcc-504'

/** First record of a company in a register, with the fields of list and detail. */
export function recordIn(list: string, name: string): OutsideRecord {
  // Searches the groups as one list. An unknown name leaves undefined behind the assertion, and
  // the next line throws.
  const register = Object.values(registers)
    .flat()
    .find((each) => each.list === list)!
  // Index 0 goes to both parts, so they describe the same record. Fields of `more` would win over
  // equal ones of `row`, and a register without `more` gives just the row.
  return { ...register.row(0, name), ...register.more?.(0, name) }
}

/**
 * The values are the ones that `getNewTEnvPunishmentList` doesn't use but `gettNewsinfoList` puts
 * into `Category`; a category added there needs an entry here.
 */
export const newsCategories = [
  { Value: '10', Desc: '经营合作' },
  { Value: '20', Desc: '法律纠纷' },
  { Value: '30', Desc: '产能布局' },
]

/**
 * Built once at loading, so its dates stay fixed while the server runs, unlike those in the
 * registers. The first of `people` leads the liquidation and the rest are members, so nobody has
 * both roles.
 */
export const checks = {
  SpotCheck: [
    {
      No: `锡市监抽〔${year - 1}〕418号`,
      Type: '抽查',
      ExecutiveOrg: '无锡市锡山区市场监督管理局',
      Date: day(210),
      Consequence: '未发现问题',
      Remark: '即时信息公示检查',
    },
  ],
  Liquidation: {
    Status: '清算组备案',
    Leader: pick(people, 0),
    Members: people.slice(1).map((Name) => ({ Name })),
    Phone: '0510-88012306',
    PublishDate: day(30),
  },
}
