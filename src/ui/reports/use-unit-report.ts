import { computed, reactive } from 'vue'
import { showWaiting } from '@/host/dialogs'
import type { Code, Id } from '@/common/types'
import type { ChartOption } from '../charts/echarts'
import type { Option } from '../input/fields'
import type { ValueColumn } from '../table/columns'
import { useSort } from '../table/use-sort'
import { useRecord } from '../use-record'

/** What a report is narrowed by. */
export interface ReportFilter {
  /** A month as "yyyy-MM", or a day as "yyyy-MM-dd". */
  period: string
  /** 1: the departments of a division, 2: those of a company. */
  parentType: Code
  /** Empty for all. */
  parentId: Id
}

/** The units that a report can be narrowed to. */
export interface ParentUnits {
  /** With a single one the user chooses just the unit. */
  types: Option[]
  /** "全部" and the units of a type. */
  unitsOf(type: Code): Option[]
  /** Asks once more for the units that didn't come. */
  askAgain(): void
}

/** A report on units, or on what they have done: a table with its total, and as a rule a chart above it. */
export interface UnitReportSetting<Row> {
  title: string
  /** Without it the report knows no period. */
  period?: {
    start: string
    month: boolean
    /** How its field writes it. */
    text(period: string): string
  }
  /** Lets the user narrow the report to one unit. */
  parents?: ParentUnits
  load(filter: ReportFilter): Promise<Row[]>
  /** All rows as one. */
  totalOf(rows: readonly Row[]): Row
  columns(around: { readonly total: Row; readonly filter: ReportFilter }): ValueColumn<Row>[]
  /** The value whose highest rows stand first until the user sorts; without it rows stand as they come. */
  leading?: keyof Row & string
  /** Drawn of the rows before the user sorts them, and not without any. */
  chart?(rows: readonly Row[]): ChartOption
  /** The chart's height in pixels; 220 without it. */
  chartHeight?: number
}

/** The first ten rows, with names short enough to stand below a chart. */
export function firstTen<Row>(rows: readonly Row[], name: keyof Row, letters = 4) {
  const first = rows.slice(0, 10)
  return { first, names: first.map((row) => String(row[name] ?? '').slice(0, letters) || ' ') }
}

/** The fields that say which unit's departments are meant. */
export const parentIds = ({ parentType, parentId }: ReportFilter) => ({
  officeId: parentType === '1' ? parentId : '',
  companyId: parentType === '2' ? parentId : '',
})

/** Loads a report at once, and again with every choice of the user's. `<UnitReport>` draws it. */
export function useUnitReport<Row>(setting: UnitReportSetting<Row>, { wait }: { wait?: string } = {}) {
  const filter = reactive<ReportFilter>({
    period: setting.period?.start ?? '',
    parentType: setting.parents?.types[0]?.value ?? '',
    parentId: '',
  })
  const loaded = useRecord(() => setting.load(filter), { wait, filter })
  const rows = computed(() => loaded.record.value ?? [])
  const total = computed(() => setting.totalOf(rows.value))

  async function choose(field: keyof ReportFilter, value: Code) {
    if (String(value) === String(filter[field])) return
    Object.assign(filter, { [field]: value }, field === 'parentType' && { parentId: '' })
    const done = showWaiting('加载中...')
    await loaded.reload()
    done()
  }

  const columns = setting.columns({
    get total() {
      return total.value
    },
    filter,
  })
  const { unsorted, ...table } = useSort(
    () => rows.value,
    columns.find(({ value }) => value === setting.leading),
  )

  return {
    setting,
    filter,
    choose,
    loaded,
    total,
    columns,
    chart: computed(() => (unsorted.value.length ? setting.chart?.(unsorted.value) : undefined)),
    ...table,
  }
}
