import { http } from '@/common/http'
import type { Code } from '@/common/types'
import { found } from './company-data'

/** A line of a financial statement. `Values`: at the end of the first quarter, half-year, third quarter and year. */
export interface StatementLine {
  Title?: string
  /** Missing for amounts in yuan. */
  Unit?: string
  Values?: (number | string | null)[]
}

export interface Statement {
  /** Years that have statements, latest first. */
  years: Code[]
  /** The year of this statement. */
  year?: Code
  lines: StatementLine[]
}

type Answer = { Years?: Code[]; CurrentYear?: Code } & Record<string, StatementLine[] | undefined>

const statement = (text: string, path: string, part: string) => ({
  text,
  async load(stockCode: string, year: Code): Promise<Statement> {
    const { result } = await found(http.post<{ Result?: Answer }>(path, { stockCode, year }, { stamp: true }))
    return { years: result?.Years ?? [], year: result?.CurrentYear, lines: result?.[part] ?? [] }
  },
})

/** Financial statements of a listed company, each for one year. `stockCode` is the company's name. */
export const statements = {
  1: statement('主要指标', 'api/crm/qichaSituation/getIndicator', 'MajorIndicator'),
  2: statement('资产负债表', 'api/crm/qichaSituation/getTIpoCompanyBalanceSheet', 'BalanceSheet'),
  3: statement('利润表', 'api/crm/qichaSituation/getIncomeStatement', 'IncomeStatement'),
  4: statement('现金流量表', 'api/crm/qichaSituation/getCashFlowStatement', 'CashFlowStatement'),
}
