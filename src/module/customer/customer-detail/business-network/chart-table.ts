import type { Code } from '@/common/types'
import type { ChartOption } from '@/ui/charts/echarts'
import type { Option } from '@/ui/input/fields'
import type { ValueColumn } from '@/ui/table/columns'

/** Values of the filters, by `field`. `start` and `end` are months: "2025-03". */
export type Chosen = Record<string, Code>

/** Filter of a chart. An empty value means all, and the button then shows the label. */
export interface Choice {
  field: string
  label: string
  options: Option[]
  /** `field` of the filter above this one. When that changes, this one is cleared. */
  dependsOn?: string
}

/** Chart with its table below. Each load returns both, with the column titles that fit the filters. */
export interface ChartTable<Row> {
  title?: string
  start: Chosen
  choices(): Choice[]
  load(chosen: Chosen, isFirst: boolean): Promise<Loaded<Row>>
}

interface Loaded<Row> {
  /** Shown above the chart. */
  text?: string
  chart: ChartOption
  columns: ValueColumn<Row>[]
  rows: Row[]
}
