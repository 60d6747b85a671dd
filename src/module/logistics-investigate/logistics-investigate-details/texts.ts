/*
 * Joins details with slashes and keeps the place of a missing one empty, so a contact with just
 * the position 仓储部经理 reads " / 仓储部经理 / ".
 */
import { day } from '@/common/dates'
import type { FieldRow } from '@/ui/field-rows'

/** "钱雨泽 / 仓储部经理 / 13800023451" */
export const contactText = (contact: {
  contactName?: string
  contactPosition?: string
  contactPhone?: string
}) =>
  [contact.contactName, contact.contactPosition, contact.contactPhone].map((text) => text ?? '').join(' / ')

/** "韩立群 / 2026-12-01" */
export const writtenRow = <Item extends { createDate?: string }>(
  writer: (record: Item) => string | undefined,
): FieldRow<Item> => ({
  label: '创建人/日期',
  // Without a writer the text starts with the slash.
  value: (record) => `${writer(record) ?? ''} / ${day(record.createDate)}`,
})
