/*
 * Describes the content of a steel mill's page as data: rows for the investigation, the plant and
 * each kind of steel, and titles for the written assessments. A row either names a field or
 * computes its text from the record. Only the rows for kinds of steel depend in number on the
 * mill, so they come from a function and the others are constants.
 */
import { dial } from '@/host/dial'
import type { SteelMill, SteelSheet } from '@/api/steel'
import { app } from '@/common/app'
import { day } from '@/common/dates'
import type { FieldRow } from '@/ui/field-rows'

type Investigation = NonNullable<SteelSheet['cstmrInvest']>

export const investigationRows: FieldRow<Investigation>[] = [
  { label: '客户名称', value: 'customerName' },
  { label: '二级部门', value: 'createDepName' },
  { label: '创建人', value: 'investigatorName', tone: 'highlight' },
  {
    label: '联系电话',
    value: 'investigatorMobile',
    // Hides the row when there is no number, which is what allows the assertion in open.
    when: ({ investigatorMobile }) => !!investigatorMobile,
    calls: true,
    open: ({ investigatorMobile }) => dial(investigatorMobile!),
  },
  { label: '创建时间', value: ({ investDate }) => day(investDate) },
  { label: '当前状态', value: 'investStatusDesc', tone: 'state' },
]

/** The server sends empty fields as "" or as the number 0. */
const filled = (value: SteelMill['sinterType']) => (value === '' || value === 0 ? '--' : (value ?? ''))

/**
 * The field names are put together from the kind: "sinter" reads sinterType and sinterQuantity. A
 * new kind therefore needs both fields in SteelMill.
 */
const plant = (label: string, kind: 'sinter' | 'coking' | 'furnace' | 'convertor' | 'mill') => ({
  label,
  value: (mill: SteelMill) =>
    `型号：${filled(mill[`${kind}Type`])}，数量：${filled(mill[`${kind}Quantity`])}`,
})

export const plantRows: FieldRow<SteelMill>[] = [
  plant('烧结', 'sinter'),
  plant('焦化', 'coking'),
  plant('高炉', 'furnace'),
  plant('转炉', 'convertor'),
  plant('轧机', 'mill'),
  {
    label: '设备属性',
    // Computed on display, so the dictionary is not needed when this module loads.
    value: ({ deviceOwnership }) => app.getCrmDictDataLabel('device_ownership', deviceOwnership),
  },
]

/** Capacity and production of the mill for each kind of steel. */
export const loadRows = ({ proCstmrSteelLoadList }: SteelMill): FieldRow<SteelMill>[] =>
  (proCstmrSteelLoadList ?? []).flatMap(({ variety, capacity = '', production = '', workRate = '' }) =>
    variety
      ? { label: variety, value: () => `产能 ${capacity}，产量 ${production}，开工率 ${workRate}` }
      : [],
  )

/**
 * Each title is paired with the field that holds its answer. The type keyof SteelMill makes the
 * compiler reject a field that doesn't exist.
 */
export const assessments: [title: string, field: keyof SteelMill][] = [
  ['原料（焦炭、铁矿石）或钢坯来源及平均到厂物流成本', 'sourceCost'],
  ['建厂投资总额及单吨投资额', 'investmentMoney'],
  ['人均产量', 'preOutput'],
  ['发电自给率', 'electricitySelfRate'],
  ['吨钢现金流', 'cashFlow'],
  ['现有销售物流费用及销售半径', 'saleCostRadius'],
  ['现有产品品牌、市场认可程度（几线品牌）及销价水平', 'brandRecognitionDegree'],
  ['了解钢厂盈亏情况', 'profitLossInfo'],
  ['了解钢厂资金链整体情况', 'capitalChainInfo'],
  ['财务报表（上一年度年终及最新一期）', 'financeReport'],
  ['若现有生产现金流为负，继续生产的动机？', 'motive'],
  ['钢厂可持续性评估？', 'continueEvaluate'],
  ['业务模式相关报告', 'patternReport'],
]
