import { codeOptions } from '@/ui/input/fields'

// Codes of credits that the server's dictionary doesn't contain.

/** A value like 2317 covers several states of an application; the server accepts it in filters. */
export const creditStatusList =
  codeOptions(`1 草稿 2317 待内部确认 4518 待审核 19 待法务审核 78 风控中 13 事业部分管总确认
14 风控小组长审核 9 风控已完成 6 已驳回 10 已生效 12 已失效 15 事业部分管副总确认 16 总经理审核`)

export const quotaTypeList = codeOptions('0 赊销 1 预付 2 共用')
