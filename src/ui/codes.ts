import type { Option } from './input/fields'

/*
 * Codes that the dictionary doesn't hold, with their texts, in the order in which filters offer them.
 */

/** "1 草稿 6 已驳回" as options. */
const codes = (texts: string): Option[] =>
  [...texts.matchAll(/(\S+)\s+(\S+)/g)].map(([, value, text]) => ({ value: value!, text: text! }))

/** A value like 2317 stands for several states of an application; the server takes it as it is. */
export const creditStatusList =
  codes(`1 草稿 2317 待内部确认 4518 待审核 19 待法务审核 78 风控中 13 事业部分管总确认
14 风控小组长审核 9 风控已完成 6 已驳回 10 已生效 12 已失效 15 事业部分管副总确认 16 总经理审核`)

export const creditLogisticsStatusList =
  codes(`1 草稿 3 责任人审核 13 事业部分管总确认 18 法务审核 4 物流部审核
5 物流部经理审核 17 总经理审核 88 风控小组长审核 77 风控中 9 风控已完成 16 物流部内部审核通过 10 已生效`)

export const lgRiskCtrlLevelList = codes('0 物流部权限 6 事业部总经理权限 1 一级风控 2 二级风控')

export const customerTypeList = codes('1 客户 2 供应商 3 客商')
/** Some lists tell storage and transport companies apart, by codes of their own. */
export const customerSupplyTypeList = codes('1 客户 2 供应商 30 物流供应商 40 客商')

/** The visit types that filters offer; a record may also be of type 10, written for a task. */
export const interviewTypeList =
  codes(`1 前期拜访 2 合作洽谈 3 协议签订 4 日常走访 5 催款管理 6 异议处理 7 关系维护
8 风险预警 9 合作升级`)

export const interviewStatusList = codes(
  '0 待提交 1 待复核 3 复核通过 5 审核通过 7 待二级责任人复核 8 待评分 9 已评分',
)

export const quotaTypeList = codes('0 赊销 1 预付 2 共用')

export const enterpriseNatureList = codes('1 国有控股 2 民营控股 3 外资控股 4 个体经营 5 其他')

/** How a bank finances logistics. */
export const cooperationModeList =
  codes(`1 存货质押 2 预付款转存货 3 存货质押+预付款转存货 4 农行下游采购非质押融资模式 5 运费融资
6 农行上游非质押融资模式 7 货主端运费融资 8 承运商端运费融资`)
