import type { StatementLine } from '@/api/company-statements'

const today = new Date()
const thisYear = today.getFullYear()
/** How many periods of this year have ended. */
const ended = Math.floor(today.getMonth() / 3)
export const statementYears = Array.from({ length: 12 }, (_, index) => String(thisYear - index))

/** The year grows by its four periods; one that hasn't ended has no figures yet. */
const line =
  (Title: string, amount: number, Unit?: string) =>
  (year: number): StatementLine => ({
    Title,
    Unit,
    Values: [0.24, 0.49, 0.75, 1].map((share, period) =>
      year === thisYear && period >= ended
        ? null
        : (amount * (Unit ? 1 : share) * (1 - (thisYear - year) * 0.04)).toFixed(2),
    ),
  })

/** Amounts in yuan, in the order of the statement. */
const linesOf = (start: number, titles: string) => {
  const lines = titles.split(' ').map((title, index) => line(title, (start * (7 + ((index * 5) % 11))) / 10))
  return (year: number) => lines.map((of) => of(year))
}

export const statementKinds = [
  {
    operation: 'getIndicator',
    part: 'MajorIndicator',
    lines: (year: number) =>
      [
        line('营业总收入', 1_268_300_000),
        line('净利润', 31_640_000),
        line('扣除非经常性损益后的净利润', 28_120_000),
        line('每股收益', 0.42, '元'),
        line('每股净资产', 3.18, '元'),
        line('净资产收益率', 13.2, '%'),
        line('销售毛利率', 6.8, '%'),
        line('资产负债率', 53.76, '%'),
      ].map((of) => of(year)),
  },
  {
    operation: 'getTIpoCompanyBalanceSheet',
    part: 'BalanceSheet',
    lines: linesOf(
      46_200_000,
      '货币资金 交易性金融资产 应收票据 应收账款 应收款项融资 预付款项 其他应收款 存货 合同资产 其他流动资产 流动资产合计 长期股权投资 投资性房地产 固定资产 在建工程 使用权资产 无形资产 商誉 长期待摊费用 递延所得税资产 其他非流动资产 非流动资产合计 资产总计 短期借款 应付票据 应付账款 预收款项 合同负债 应付职工薪酬 应交税费 其他应付款 一年内到期的非流动负债 其他流动负债 流动负债合计 长期借款 应付债券 租赁负债 预计负债 递延收益 递延所得税负债 非流动负债合计 负债合计 实收资本 资本公积 其他综合收益 专项储备 盈余公积 未分配利润 归属于母公司所有者权益合计 少数股东权益 所有者权益合计 负债和所有者权益总计',
    ),
  },
  {
    operation: 'getIncomeStatement',
    part: 'IncomeStatement',
    lines: linesOf(
      9_400_000,
      '营业总收入 营业收入 营业总成本 营业成本 税金及附加 销售费用 管理费用 研发费用 财务费用 利息费用 利息收入 其他收益 投资收益 信用减值损失 资产减值损失 营业利润 营业外收入 营业外支出 利润总额 所得税费用 净利润',
    ),
  },
  {
    operation: 'getCashFlowStatement',
    part: 'CashFlowStatement',
    lines: linesOf(
      18_700_000,
      '销售商品、提供劳务收到的现金 收到的税费返还 收到其他与经营活动有关的现金 经营活动现金流入小计 购买商品、接受劳务支付的现金 支付给职工以及为职工支付的现金 支付的各项税费 经营活动现金流出小计 经营活动产生的现金流量净额 投资活动产生的现金流量净额 取得借款收到的现金 偿还债务支付的现金 筹资活动产生的现金流量净额 现金及现金等价物净增加额 期末现金及现金等价物余额',
    ),
  },
]
