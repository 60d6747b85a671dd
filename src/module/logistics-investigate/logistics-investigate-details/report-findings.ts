/*
 * Turns an inspection report into titled sections of labelled rows, ready to be drawn. Makers from
 * `rowsOf`, each tied to one type of record, pair labels with fields and an optional formatter,
 * and `part` joins such rows to the record they read from. `reportFindings` is the way in: it
 * picks the topics that the report has and lets `business` and `site` build the two largest.
 * Nothing is loaded or changed here.
 */
import { ask } from '@/host/dialogs'
import type { InvestigationReport } from '@/api/logistics-invest-report'
import { plain } from '@/common/amounts'
import { day, minute } from '@/common/dates'
import { same } from '@/common/types'
import { answered, inWords, orDashes, type FieldRow } from '@/ui/field-rows'
import { numbered, part, rowsOf, type RowPart, type RowSection } from '@/ui/row-parts'
import { contactText } from './texts'

type Report = InvestigationReport
/**
 * Type of a nested record without `undefined` or `null`, since most of them may be missing from a
 * report.
 */
type Of<Name extends keyof Report> = NonNullable<Report[Name]>
/**
 * Type of one item of a nested list; a field that isn't a list gives `never`, so using it by
 * mistake fails to compile.
 */
type EachOf<Name extends keyof Report> = Of<Name> extends (infer Item)[] ? Item : never

/**
 * Codes of `investType`, which name the type of a report and decide whether the cooperation row is
 * shown.
 */
export const PROJECT = 0
export const SUPPLIER = 1

/**
 * Both read 1 as 是. They differ in the other word: 否 denies a statement, 无 says that something
 * doesn't exist.
 */
const isIt = answered({ 1: '是' }, '否')
const hasIt = answered({ 1: '是' }, '无')
const equipment = inWords({ 1: '行车', 2: '龙门吊' })

/** The server stores some empty texts as "null". */
const nullAsEmpty = (text: unknown) => (text === 'null' ? '' : String(text ?? ''))
/** Shows 0 as "0", not as "--": a warehouse may have 0 cranes. */
const nullAsDashes = (text: unknown) => orDashes(nullAsEmpty(text))

/**
 * Fixes the type without calling `rowsOf`, so a misspelled field name is a compile error. The
 * constants like it further down work the same way.
 */
const ofReport = rowsOf<Report>
/**
 * Kept apart from `summary` because the numbered contacts go between the two. A person stored as
 * "null" shows dashes, whereas contact and address stay blank.
 */
const found: FieldRow<Report>[] = [
  { label: '考察时间', value: ({ investDate }) => day(investDate) || '--' },
  ...ofReport({ 考察人员: 'investUserName' }, nullAsDashes),
  ...ofReport({ 考察类型: 'investType' }, inWords({ [PROJECT]: '项目考察', [SUPPLIER]: '供应商考察' }, '')),
  ...ofReport({ 接触人员: 'contactName', 考察地址: 'address' }, nullAsEmpty),
]
const summary: FieldRow<Report>[] = [
  {
    label: '合作模式简述',
    value: 'cooperationDescription',
    as: nullAsDashes,
    // Leaves the row out for an inspection of a supplier.
    when: ({ investType }) => same(investType, PROJECT),
  },
  ...ofReport({ 考察总结: 'investInfo' }, nullAsDashes),
]

const managed = rowsOf<Of<'proLogisticsInvestReportManage'>>
/**
 * Not Vue's `computed`: it makes rows about the information system of a warehouse, and nothing
 * here is reactive.
 */
const computed = rowsOf<Of<'proLogisticsInvestReportSysteminfo'>>

/**
 * Takes the whole report although its rows read the management record, because the information
 * system and the assets are stored beside that record, not in it.
 */
const business = (report: Report): FieldRow<Of<'proLogisticsInvestReportManage'>>[] => {
  // Decides over `isHasSysteminfo`: without this record the row 信息系统 says 无, whatever the flag
  // holds, and the rows about the system are left out.
  const system = report.proLogisticsInvestReportSysteminfo
  // These rows read the system's record, but `part` will hand them the management record. That is
  // why they go through `within` before they join the others.
  const systemRows = [
    ...computed({ 系统名称: 'systemName', 开发商: 'systemDeveloper' }, nullAsDashes),
    ...computed({ 支持远程查询: 'isSupportRemote' }, isIt),
    ...computed({ 软件对外接口: 'isExternalInterface', 监控系统: 'isMonitorSystem' }, hasIt),
    ...computed({ 系统内否外接: 'isExternalConnect' }, isIt),
  ]
  // An asset becomes one line joined by slashes, and an empty piece keeps its place: name 叉车,
  // amount 2, no value and pledge 1 give "叉车 / 2 /  / 是（备注）". Its remarks are too long for the
  // line and are shown in a dialog.
  return [
    ...managed(
      { 管理类型: 'manageType' },
      inWords({ 1: '自有土地运营类', 2: '租赁土地运营类', 3: '合作输出管理类' }),
    ),
    ...managed({ 仓库发展历程: 'developHistory' }, nullAsDashes),
    ...managed({ '员工总数（人）': 'staffNumber', 人员情况: 'staffInfo' }),
    {
      label: '上班时间',
      // Each end is formatted by itself, so a missing start doesn't hide the end of work. `?? ''`
      // keeps the words "undefined" and "null" out of the text.
      value: ({ workStartTime, workEndTime }) =>
        [workStartTime, workEndTime].map((time) => orDashes(minute(String(time ?? '')))).join(' - '),
    },
    ...managed({ 是否支持加班: 'isSupportOverwork', 是否支持电子提单: 'isSupportLadingbill' }, isIt),
    { label: '信息系统', value: ({ isHasSysteminfo }) => (system ? hasIt(isHasSysteminfo) : '无') },
    ...(system ? within(system, systemRows) : []),
    ...managed({ 当前库存量: 'currentStorage' }, nullAsDashes),
    ...managed({ 主要厂家: 'mainFactory', 月吞吐量: 'monthThroughput' }),
    ...managed({ 费用情况: 'priceInfo' }, nullAsDashes),
    ...managed({ 免堆期: 'freeDays' }, answered({ 1: '30天以上' }, '无')),
    ...managed(
      { 管理水平: 'manageStandard' },
      inWords({ 1: '差', 2: '较差', 3: '一般', 4: '较好', 5: '好' }, ''),
    ),
    ...managed({ 现场管理情况: 'manageInfo' }),
    ...numbered(
      '资产',
      report.proLogisticsInvestReportProperty,
      ({ propertyName = '', propertyAmount = '', propertyValue = '', isPropertyPledge }) =>
        `${[propertyName, propertyAmount, propertyValue && plain(propertyValue), isIt(isPropertyPledge)].join(' / ')}（备注）`,
      ({ propertyRemarks = '' }) =>
        void ask({ title: '资产备注', text: String(propertyRemarks), buttons: ['确定'] }),
    ),
    ...managed({ 其他配套服务: 'otherService' }),
    ...managed({ 备注: 'otherServiceRemarks' }, nullAsDashes),
  ]
}

/** Rows about a nested record, such as the information system of a warehouse. */
const within = <Item>(record: Item, rows: FieldRow<Item>[]): FieldRow<object>[] =>
  rows.map(({ label, value, as }) => ({
    label,
    // Ignores the record it is called with and reads the bound `record` instead, through the
    // function or by field name. Only label, value and `as` are passed on, so rows given to
    // `within` can't depend on `when`.
    value: () => (typeof value === 'function' ? value(record) : (record[value] as string | undefined)),
    as,
  }))

/** A group of rows for each record of a list. Records without a name get only the row "无". */
const listed = <Item extends object>(
  label: string,
  records: Item[] = [],
  name: keyof Item,
  rows: FieldRow<Item>[],
  says = (_: Item): string => '有',
): RowPart[] =>
  records.map((record, index) =>
    part<Item>(
      record,
      record[name]
        ? [{ label: `${label}${index + 1}`, value: says }, ...rows]
        : [{ label, value: () => '无' }],
    ),
  )

/**
 * Row makers for single items of the lists in `site`: a hall, a processing line, a wharf and a
 * railway line.
 */
const hall = rowsOf<EachOf<'proLogisticsInvestReportWarehouse'>>
const line = rowsOf<EachOf<'proLogisticsInvestReportEquipment'>>
const wharf = rowsOf<EachOf<'proLogisticsInvestReportWharf'>>
const railway = rowsOf<EachOf<'proLogisticsInvestReportRailwayLine'>>

/**
 * Starts with the location itself, followed by one group per listed item. The field name given to
 * `listed` decides whether an item counts: two named warehouses are headed 仓库1 and 仓库2, while one
 * without `warehouseName` shrinks to the single row 仓库 with 无. A warehouse shows its name in the
 * heading row, the other kinds just 有. A list that is undefined adds nothing.
 */
const site = (report: Report): RowPart[] => [
  part(
    report.proLogisticsInvestReportLocation,
    rowsOf<Of<'proLogisticsInvestReportLocation'>>(
      { 入库方式: 'instockWay', 出库方式: 'outstockWay', 过磅方式: 'weighingWay', 门岗信息: 'stationInfo' },
      nullAsDashes,
    ),
  ),
  ...listed(
    '仓库',
    report.proLogisticsInvestReportWarehouse,
    'warehouseName',
    [
      ...hall({ 仓库名称: 'warehouseName' }),
      ...hall({ 场地类型: 'locationType' }, inWords({ 1: '室内库', 2: '室外库' })),
      ...hall(
        { '场地面积（平米）': 'locationSize', 货物品种: 'goodsKind', '最大库容（万吨）': 'maxCapacity' },
        nullAsDashes,
      ),
      ...hall({ 装卸设备: 'loadEquipment' }, equipment),
      ...hall({ '设备数量（台）': 'equipmentAmount', '最大吨位（吨）': 'maxTon' }, nullAsDashes),
    ],
    ({ warehouseName }) => String(warehouseName || '--'),
  ),
  ...listed(
    '加工设备',
    report.proLogisticsInvestReportEquipment,
    'processType',
    line(
      {
        加工类型: 'processType',
        加工品种: 'processKind',
        '加工线数量（条）': 'processLineAmount',
        '加工能力（吨/月）': 'processAbility',
        '加工时间（小时）': 'processTimes',
        其他: 'otherInfo',
      },
      nullAsDashes,
    ),
  ),
  ...listed('码头', report.proLogisticsInvestReportWharf, 'wharfName', [
    ...wharf(
      {
        码头名称: 'wharfName',
        岸线长度: 'wharfLength',
        泊位数量: 'wharfParkAmount',
        '场地面积（平米）': 'wharfSize',
        '最大靠泊吨位（吨）': 'wharfMaxCapacity',
        '最大吃水深度（米）': 'wharfMaxDepth',
      },
      nullAsDashes,
    ),
    ...wharf({ 装卸设备: 'loadEquipment' }, equipment),
    ...wharf(
      {
        '设备数量（台）': 'equipmentAmount',
        '最大吨位（吨）': 'maxTon',
        卸货速度: 'loadRate',
        '短驳距离（千米）': 'shortDistance',
        '主要合作船/货代': 'cooperatation',
      },
      nullAsDashes,
    ),
  ]),
  ...listed('铁路线', report.proLogisticsInvestReportRailwayLine, 'railwayStation', [
    ...railway(
      { 铁路站名: 'railwayStation', 专用线名: 'railwaySpecialLine', '长度（米）': 'railwayLength' },
      nullAsDashes,
    ),
    ...railway({ 装卸设备: 'loadEquipment' }, equipment),
    ...railway({ '设备数量（台）': 'equipmentAmount', '最大吨位（吨）': 'maxTon' }, nullAsDashes),
  ]),
]

/** Findings of an inspection. Topics that weren't looked into are left out. */
export function reportFindings(report: Report): RowSection[] {
  // These three records decide which sections exist. `location` stands for the whole site:
  // warehouses, equipment, wharves and railway lines are shown only together with it.
  const {
    proLogisticsInvestReportManage: management,
    proLogisticsInvestReportRisk: risk,
    proLogisticsInvestReportLocation: location,
  } = report
  const risks = rowsOf<Of<'proLogisticsInvestReportRisk'>>
  // The order here is the order on the page. 考察信息 is there for every report; a missing record
  // spreads an empty list, so a report with only a management record gives two sections, 考察信息 and
  // 经营信息.
  return [
    {
      title: '考察信息',
      parts: [part(report, [...found, ...numbered('联系人', report.proContacts, contactText), ...summary])],
    },
    ...(management ? [{ title: '经营信息', parts: [part(management, business(report))] }] : []),
    ...(risk
      ? [
          {
            title: '风险信息',
            parts: [
              part(risk, [
                ...risks({ 是否涉贸: 'isRelateTrade', 仓储区域是否独立: 'isAreaUnique' }, isIt),
                ...risks({ 其他信息: 'otherInfo' }),
              ]),
            ],
          },
        ]
      : []),
    ...(location ? [{ title: '场地信息', parts: site(report) }] : []),
  ]
}
