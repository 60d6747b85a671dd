import { codeOptions } from '@/ui/input/fields'

// Codes of logistics credits that the server's dictionary doesn't contain.

export const creditLogisticsStatusList =
  codeOptions(`1 草稿 3 责任人审核 13 事业部分管总确认 18 法务审核 4 物流部审核
5 物流部经理审核 17 总经理审核 88 风控小组长审核 77 风控中 9 风控已完成 16 物流部内部审核通过 10 已生效`)

export const lgRiskCtrlLevelList = codeOptions('0 物流部权限 6 事业部总经理权限 1 一级风控 2 二级风控')

/**
 * Levels of risk control. A step of the approval can set those of `settableLevels`; an application can also have the
 * others.
 */
export const settableLevels = codeOptions('0 物流部权限 1 一级风控 2 二级风控')
export const SCRAP = 7
export const riskLevels = [...settableLevels, ...codeOptions(`6 事业部总经理权限 ${SCRAP} 废钢基地`)]

/** Ways in which a bank finances logistics. */
export const cooperationModeList =
  codeOptions(`1 存货质押 2 预付款转存货 3 存货质押+预付款转存货 4 农行下游采购非质押融资模式 5 运费融资
6 农行上游非质押融资模式 7 货主端运费融资 8 承运商端运费融资`)

/** Types of customers on the logistics side. */
export const logisticsCustomerTypes =
  codeOptions(`301 仓储类 302 国内货代 303 国际货代 304 国际承运人 305 报关行
306 装卸类 307 道路运输类 308 铁路运输类`)
