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
  types: Option[]
  /** "全部" and the units of a type. */
  unitsOf(type: Code): Option[]
  /** Asks once more for the units that didn't come. */
  askAgain(): void
}

/** A report on the units of one level: a chart of the first ten, and a table of all with their total. */
export interface UnitReportSetting<Row> {
  title: string
  /** What the units are called, and where a row has their names. */
  unit: string
  name: keyof Row & string
  /** Without it the report knows no period. */
  period?: {
    start: string
    month: boolean
    /** How its field writes it. */
    text(period: string): string
  }
  /** Lets the user narrow the report to the departments of one unit. */
  parents?: ParentUnits
  load(filter: ReportFilter): Promise<Row[]>
  /** All rows as one. */
  totalOf(rows: readonly Row[]): Row
  /** What stands beside the names. */
  columns(around: { readonly total: Row; readonly filter: ReportFilter }): ValueColumn<Row>[]
  chart(names: string[], rows: readonly Row[]): ChartOption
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
    parentType: '1',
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

  const columns: ValueColumn<Row>[] = [
    { label: setting.unit, value: setting.name, text: true, total: '合计' },
    ...setting.columns({
      get total() {
        return total.value
      },
      filter,
    }),
  ]
  /** None without rows. */
  const chart = computed(() => {
    const first = rows.value.slice(0, 10)
    const names = first.map((row) => String(row[setting.name] ?? '').slice(0, 4) || ' ')
    return first.length ? setting.chart(names, first) : undefined
  })

  return {
    setting,
    filter,
    choose,
    loaded,
    total,
    columns,
    chart,
    ...useSort(() => rows.value),
  }
}
