import { codeOptions } from '@/ui/input/fields'

/** What an investigated customer does. The dictionary also knows suppliers of scrap steel, whom phones can't choose. */
export const investTypeList =
  codeOptions(`01 钢铁生产类 02 工业制造类 03 地产开发类 04 公共建设类 05 建筑施工类
06 市场贸易类`)

/** What lists of a division offer. */
export const officeInvestTypeList = [...investTypeList, { value: 7, text: '关系维护' }]

export const investStatusList = codeOptions(
  '0 待提交 1 待复核 3 复核通过 5 审核通过 7 待二级责任人复核 4 已驳回',
)
