/*
 * Turns a report's year-and-month code into its Chinese title.
 */
import type { Code } from '@/common/types'

/** "201811" is 2018年11月管理报告. */
export function reportTitle(reportTime: Code): string {
  const text = String(reportTime)
  return `${text.slice(0, 4)}年${text.slice(4, 6)}月管理报告`
}
