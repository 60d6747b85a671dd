import { codeOptions } from '@/ui/input/fields'

/**
 * Types of investigated customers. The server's dictionary also has suppliers of scrap steel, which can't be chosen on
 * the phone.
 */
export const investTypeList =
  codeOptions(`01 钢铁生产类 02 工业制造类 03 地产开发类 04 公共建设类 05 建筑施工类
06 市场贸易类`)

/** Types that the filter of a division's list offers. */
export const officeInvestTypeList = [...investTypeList, { value: 7, text: '关系维护' }]

export const investStatusList = codeOptions(
  '0 待提交 1 待复核 3 复核通过 5 审核通过 7 待二级责任人复核 4 已驳回',
)
