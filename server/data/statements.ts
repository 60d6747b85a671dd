import type { StatementLine } from '@/api/company-statements'

const today = new Date()
const thisYear = today.getFullYear()
/** Number of quarters of this year that have ended. */
const ended = Math.floor(today.getMonth() / 3)
export const statementYears = Array.from({ length: 12 }, (_, index) => String(thisYear - index))

/** Figures of a year as a part of last year's figures: each earlier year is 4% lower. */
export const growth = (year: number) => 1 - (thisYear - 1 - year) * 0.04

/** Value at the end of each quarter, as a part of the yearly value. Revenue adds up, balances hardly change. */
const flow = [0.24, 0.49, 0.75, 1]
const stock = [0.97, 0.98, 0.99, 1]
const steady = [1, 1, 1, 1]

/** One line of a statement. Quarters that haven't ended yet are `null`. */
const line =
  (Title: string, amount: number, shares: number[], Unit?: string) =>
  (year: number): StatementLine => ({
    Title,
    Unit,
    Values: shares.map((share, period) =>
      year === thisYear && period >= ended
        ? null
        : (amount * share * (Unit === '%' ? 1 : growth(year))).toFixed(2),
    ),
  })

/** Lines from titles and amounts in ten thousand yuan: "货币资金 4620 应收票据 1850". */
const linesOf = (shares: number[], text: string) =>
  Array.from(text.matchAll(/(\S+) (\S+)/g), ([, title, amount]) =>
    line(title!, Number(amount) * 10_000, shares),
  )

const together = (lines: ReturnType<typeof line>[]) => (year: number) => lines.map((lineOf) => lineOf(year))

export const statementKinds = [
  {
    operation: 'getIndicator',
    part: 'MajorIndicator',
    lines: together([
      ...linesOf(flow, '营业总收入 126830 净利润 3164 扣除非经常性损益后的净利润 2812'),
      line('每股收益', 0.42, flow, '元'),
      line('每股净资产', 3.18, stock, '元'),
      line('净资产收益率', 13.2, flow, '%'),
      line('销售毛利率', 6.8, steady, '%'),
      line('资产负债率', 53.76, steady, '%'),
    ]),
  },
  {
    operation: 'getTIpoCompanyBalanceSheet',
    part: 'BalanceSheet',
    lines: together(
      linesOf(
        stock,
        `货币资金 4620 交易性金融资产 600 应收票据 1850 应收账款 9140 应收款项融资 1260 预付款项 3480 其他应收款 520
        存货 11730 合同资产 380 其他流动资产 420 流动资产合计 34000 长期股权投资 1200 投资性房地产 860 固定资产 8640
        在建工程 740 使用权资产 310 无形资产 2180 商誉 120 长期待摊费用 140 递延所得税资产 250 其他非流动资产 180
        非流动资产合计 14620 资产总计 48620 短期借款 9800 应付票据 4200 应付账款 5360 预收款项 90 合同负债 1480
        应付职工薪酬 430 应交税费 360 其他应付款 510 一年内到期的非流动负债 600 其他流动负债 190 流动负债合计 23020
        长期借款 1900 应付债券 500 租赁负债 280 预计负债 60 递延收益 310 递延所得税负债 70 非流动负债合计 3120
        负债合计 26140 实收资本 1000 资本公积 4100 其他综合收益 60 专项储备 40 盈余公积 1180 未分配利润 15520
        归属于母公司所有者权益合计 21900 少数股东权益 580 所有者权益合计 22480 负债和所有者权益总计 48620`,
      ),
    ),
  },
  {
    operation: 'getIncomeStatement',
    part: 'IncomeStatement',
    lines: together(
      linesOf(
        flow,
        `营业总收入 126830 营业收入 126830 营业总成本 122940 营业成本 118200 税金及附加 260 销售费用 1420
        管理费用 1310 研发费用 960 财务费用 790 利息费用 740 利息收入 60 其他收益 180 投资收益 130 信用减值损失 -90
        资产减值损失 -40 营业利润 4070 营业外收入 50 营业外支出 30 利润总额 4090 所得税费用 926 净利润 3164`,
      ),
    ),
  },
  {
    operation: 'getCashFlowStatement',
    part: 'CashFlowStatement',
    lines: together([
      ...linesOf(
        flow,
        `销售商品、提供劳务收到的现金 141600 收到的税费返还 120 收到其他与经营活动有关的现金 860
        经营活动现金流入小计 142580 购买商品、接受劳务支付的现金 135900 支付给职工以及为职工支付的现金 2140
        支付的各项税费 1180 经营活动现金流出小计 139220 经营活动产生的现金流量净额 3360
        投资活动产生的现金流量净额 -1240 取得借款收到的现金 12600 偿还债务支付的现金 13950
        筹资活动产生的现金流量净额 -1350 现金及现金等价物净增加额 770`,
      ),
      ...linesOf(stock, '期末现金及现金等价物余额 4620'),
    ]),
  },
]
