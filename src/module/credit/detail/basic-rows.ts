/*
 * Describes four groups of detail rows as plain data, for a credit application, the credit it
 * changes, a temporary line and a main contract. A row takes its value from a field name or from a
 * function of the record, and may add a condition, a tone or a link to another window. The rows
 * hold no state: whatever they show is derived from the one record passed in. Conditions and
 * values are separate functions, so a value often relies on its row's condition to keep out
 * records it could not describe.
 */
import { openPage } from '@/host/windows'
import type { CreditApplication, MainContract } from '@/api/credit'
import type { TemporaryCreditLine } from '@/api/credit-risk'
import { sum, toNumber, wan } from '@/common/amounts'
import { day } from '@/common/dates'
import { same } from '@/common/types'
import { quotaPoolDetail } from '@/module/office/office-detail/pages'
import { quotaTypeList } from '@/records/credit/codes'
import { orDashes, type FieldRow } from '@/ui/field-rows'
import { optionText } from '@/ui/input/fields'
import { openCredit } from '@/records/credit/links'
import { isOverused } from '@/records/credit/texts'
import { creditTempDetail } from '../pages'
import { creditTypeText, money } from '../texts'

/**
 * The position is the level, so the blank first entry makes level 1 land on 一级风控 and level 5 on
 * 额度池调用. Inserting an entry in the middle would shift the later levels.
 */
const riskLevels = [
  '',
  '一级风控',
  '二级风控',
  '经济责任人权限',
  '事业部总经理权限',
  '额度池调用',
  '白名单领用',
]

/** Facts of a credit application, and how much of the credit is used. */
export const factRows: FieldRow<CreditApplication>[] = [
  { label: '额度类型', value: ({ quotaType }) => optionText(quotaTypeList, quotaType) },
  {
    label: '现款占用/信用证',
    // The approved amount only decides whether there is anything to show. When it is zero or
    // missing, the row reads -- even if money was used.
    value: ({ approveMoney, usedMoney, creditOccupyMoney }) =>
      toNumber(approveMoney) ? `${wan(usedMoney)} / ${wan(creditOccupyMoney)}` : '--',
    // Repeats the test of the value, so that the dashes get neither the good nor the bad tone.
    tone: (credit) => (toNumber(credit.approveMoney) ? (isOverused(credit) ? 'bad' : 'good') : undefined),
  },
  {
    label: '风控会级别',
    value: ({ riskCtrlLevel }) => riskLevels[Number(riskCtrlLevel)],
    // Without a level the lookup would give undefined, so the row is left out.
    when: ({ riskCtrlLevel }) => !!riskCtrlLevel,
  },
  {
    label: '额度池',
    value: () => '查看额度池明细>>',
    // Level 5 is 额度池调用 in riskLevels.
    when: ({ riskCtrlLevel }) => same(riskCtrlLevel, 5),
    // Without an office the expression ends at officeId and no window opens.
    open: ({ officeId, customerId, customerName }) =>
      officeId && openPage(quotaPoolDetail, { orgId: officeId, customerId, customerName }),
  },
  { label: '授信有效期', value: 'expiryDate', as: orDashes },
  { label: '当前状态', value: 'creditStatusName', tone: 'state' },
  { label: '授信类型', value: creditTypeText },
]

/**
 * Type 3 turns the sign of the pool amount around and brings in the row 公司回收.
 */
const isDecrease = ({ creditType }: CreditApplication) => same(creditType, 3)

/** The existing credit that an application changes. */
export const adjustedRows: FieldRow<CreditApplication>[] = [
  { label: '授信单号', value: 'originalCreditCode', open: ({ creditId }) => openCredit({ id: creditId }) },
  {
    label: '原授信额度',
    value: ({ originalApproveMoney }) => money(originalApproveMoney),
    tone: 'highlight',
  },
  {
    label: '额度池额度',
    // The minus is put in front as text, so a pool amount of 20 reads as a deduction, except on a
    // decrease.
    value: (credit) => `${isDecrease(credit) ? '' : '-'}${money(credit.quotaPool)}`,
    // A pool amount of zero hides the row. Otherwise a decrease shows it at any level, other types
    // only at level 5.
    when: (credit) => !!toNumber(credit.quotaPool) && (isDecrease(credit) || same(credit.riskCtrlLevel, 5)),
  },
  {
    label: '公司回收',
    // What remains of the original credit after the new amount and the pool's share: 500
    // originally, 300 applied for and 50 for the pool give 150. toNumber comes before the minus,
    // because negating undefined would give NaN.
    value: ({ originalApproveMoney, applyMoney, quotaPool }) =>
      money(sum([originalApproveMoney, -toNumber(applyMoney), -toNumber(quotaPool)])),
    when: (credit) => isDecrease(credit) && !!toNumber(credit.quotaPool),
  },
]

export const temporaryRows: FieldRow<TemporaryCreditLine>[] = [
  {
    label: '临额申请单',
    value: 'temporaryCode',
    open: ({ id }) => openPage(creditTempDetail, { bussId: id }),
  },
  { label: '借入授信', value: 'creditCode', open: ({ creditId }) => openCredit({ id: creditId }) },
  { label: '原额度', value: ({ creditMoney }) => money(creditMoney) },
  { label: '临时额度', value: ({ temporaryMoney }) => money(temporaryMoney) },
  { label: '额度来源', value: ({ quotaSource }) => (same(quotaSource, 1) ? '阶段性超额' : '外借额度') },
  {
    label: '借出授信',
    value: 'outborrowCreditCode',
    // This row and the next test the same code, so the lender's amount appears only together with
    // its number.
    when: ({ outborrowCreditCode }) => !!outborrowCreditCode,
    open: ({ outborrowCreditId }) => openCredit({ id: outborrowCreditId }),
  },
  {
    label: '借出原额度',
    value: ({ outborrowCreditMoney }) => money(outborrowCreditMoney),
    when: ({ outborrowCreditCode }) => !!outborrowCreditCode,
  },
  { label: '临额有效期', value: ({ expireDate }) => day(expireDate) || '--' },
  { label: '状态', value: 'temporaryStatusDesc', tone: 'state' },
]

/**
 * Each side falls back on its own: a start of 2024-01-01 without an end reads "2024-01-01 至 --".
 */
const span = (start?: string, end?: string) => `${start || '--'} 至 ${end || '--'}`

export const contractRows: FieldRow<MainContract>[] = [
  { label: '主合同编号', value: 'mainContractNo' },
  { label: '主合同名称', value: 'mainContractName' },
  {
    label: '主合同有效期',
    value: ({ mainContractValidityStart: start, mainContractValidityEnd: end }) => span(start, end),
    when: ({ mainContractValidityStart: start, mainContractValidityEnd: end }) => !!(start || end),
  },
  {
    label: '担保方式',
    value: ({ guaranteeCreditType }) => ['抵押', '质押', '保证'][Number(guaranteeCreditType)],
    // Zero is a real choice here, 抵押, so a plain truth test would hide it. An empty value must
    // stay out, because Number('') is 0 and would also read 抵押.
    when: ({ guaranteeCreditType }) => (guaranteeCreditType ?? '') !== '',
  },
  { label: '抵质押合同编号', value: 'dzyContractNo', when: ({ dzyContractNo }) => !!dzyContractNo },
  {
    label: '抵质押/担保期限',
    value: ({ pledgeStart, pledgeEnd }) => span(pledgeStart, pledgeEnd),
    when: ({ pledgeStart, pledgeEnd }) => !!(pledgeStart || pledgeEnd),
  },
  {
    label: '抵质押登记',
    value: ({ pledgeRegister }) => (same(pledgeRegister, 1) ? '是' : '否'),
    // A value of 0 shows 否, while a missing one hides the row instead of claiming that nothing was
    // registered.
    when: ({ pledgeRegister }) => (pledgeRegister ?? '') !== '',
  },
  { label: '保证期间', value: 'guarantyPeriod', when: ({ guarantyPeriod }) => !!guarantyPeriod },
  { label: '备注', value: 'remarks', when: ({ remarks }) => !!remarks },
]
