/*
 * Creates the sample score sheets of customers and defines the workflow that they pass through.
 * Each sheet begins as a draft and is then moved to its final status by `moveTo`, so it takes the
 * same route through the workflow definition as other moves made with that function. Recent and
 * earlier sheets come from one function, and their scores are matched so that the earlier total
 * reappears as the last total of the recent sheet.
 */
import type { ScoreSheet } from '@/api/grade'
import type { Customer } from './customers'
import { ownerOf } from './credits'
import { codeOf, daysAgo } from './days'
import { leadersOf, type Person } from './people'
import { moveTo, step, type Stored, type Workflow } from './workflows'

export interface StoredSheet extends Stored<ScoreSheet> {
  createDate: string
  customerId: number
  gradeStatus: number
  totalScore: number
}

/**
 * The first step names the sheet field that holds its reviewer, which `sheetOf` must fill before
 * the sheet is moved. The second names no field and passes a key instead.
 */
const steps = [
  step<StoredSheet>(2, '一级部门责任人审核', 'companyLeader'),
  step<StoredSheet>(3, '客户部审核', undefined, 'grade-proGradeMain-customer'),
]
export const gradeWorkflow: Workflow<StoredSheet> = {
  busiType: 'pro_grade_main',
  busiName: '客户评分',
  steps: () => steps,
  otherStatuses: { 1: '草稿', 4: '已办结' },
  passed: 4,
  rejected: 1,
  statusOf: ({ gradeStatus }) => gradeStatus,
  // Changes the sheet in place and sets the number and its description together, so the two can't
  // drift apart.
  setStatus: (sheet, gradeStatus, gradeStatusDesc) => Object.assign(sheet, { gradeStatus, gradeStatusDesc }),
  message: ({ customerId, customerName, totalScore }) => ({
    customerId,
    content: `${customerName}评分 ${totalScore} 分，请您审核。`,
  }),
}

/**
 * The coefficients in `sheetOf` are matched to these rows by position, so a new row needs a value
 * in both lists there. An empty unit also sets `scoringType` to 2 instead of 1.
 */
const items: [scoringClass: string, scoringItems: string, options: string, unit: string, criteria: string][] =
  [
    ['企业资质', '成立年限', '12', '年', '按营业执照的成立日期填写整年数。'],
    ['企业资质', '企业性质', '民营企业', '', '按工商登记选择。'],
    ['经营状况', '资产负债率', '58.2', '%', '负债总额除以资产总额。'],
    ['合作情况', '近一年逾期', '无', '', '以应收款日报为准。'],
  ]

/** Two score sheets for each customer: a recent one, and one of last year. */
export function createScoreSheets(people: Person[], customers: Customer[]): StoredSheet[] {
  const sheetOf = ({ id: customerId, customerName }: Customer, index: number, isEarlier: boolean) => {
    // Customer 501 gets sheets 14501 and 24501. The two ranges stay apart as long as customer ids
    // are below 10000.
    const id = (isEarlier ? 24_000 : 14_000) + customerId
    const owner = ownerOf(people, index)
    const createDate = daysAgo(index * 9 + (isEarlier ? 370 : 2))
    // At index 3 the recent total is 70 + 21 = 91 and the earlier one 87, which is also 66 + 21,
    // the recent sheet's `lastTotalScore`. Change these formulas together.
    const sheet: StoredSheet = {
      id,
      gradeCode: codeOf('PF', id, createDate),
      gradeStatus: 1,
      customerId,
      customerName,
      customerClassify: '钢材贸易',
      templeteName: '贸易客户评分模型（二〇二六）',
      createBy: { id: owner.id, userName: owner.userName },
      createDate,
      updateDate: createDate,
      depName: owner.sysDep!.depName,
      companyLeader: leadersOf(people, owner).companyLeader,
      totalScore: 70 + ((index * 7) % 25) - (isEarlier ? 4 : 0),
      lastTotalScore: isEarlier ? undefined : 66 + ((index * 7) % 25),
      dataSource: (index % 6) + 1,
      financialDate: daysAgo(120),
      mainBusinessIncome: 86_420.5,
      mainBusinessCost: 79_310,
      lastyearMainBusinessIncome: 80_115,
      totalAssets: 41_200,
      totalLiabilities: 23_980,
      netAsset: 17_220,
      retainedProfits: 1310.2,
      currentAssets: 28_900,
      inventory: 6400,
      currentLiabilities: 19_750,
      remarks: index % 2 ? '' : '财务数据取自年度审计报告。',
      details: items.map(([scoringClass, scoringItems, options, unit, criteria], itemIndex) => ({
        scoringClass,
        scoringItems,
        options,
        unit,
        criteria,
        scoringType: unit ? 1 : 2,
        scoringCoefficient: [0.9, 0.8, 0.75, 1][itemIndex]!,
        lastScoringCoefficient: isEarlier ? undefined : [0.85, 0.8, 0.7, 1][itemIndex]!,
      })),
    }
    // Earlier sheets are all finished. Recent ones rotate through both review steps, finished and
    // draft, so that lists show each status.
    return moveTo(gradeWorkflow, sheet, isEarlier ? gradeWorkflow.passed : [2, 4, 3, 4, 1][index % 5]!)
  }
  // All recent sheets come before the earlier ones. Both passes use the same customer index, which
  // gives the two sheets of a customer the same owner.
  return [false, true].flatMap((isEarlier) =>
    customers.map((customer, index) => sheetOf(customer, index, isEarlier)),
  )
}
