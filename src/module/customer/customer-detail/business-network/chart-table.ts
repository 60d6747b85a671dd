import type { Code } from '@/common/types'
import type { ChartOption } from '@/ui/charts/echarts'
import type { Option } from '@/ui/input/fields'
import type { ValueColumn } from '@/ui/table/columns'

/** What the user has chosen, by the names of the choices; with `start` and `end` also the months, "2025-03". */
export type Chosen = Record<string, Code>

/** An empty value stands for all, and shows the label. */
export interface Choice {
  field: string
  label: string
  options: Option[]
  /** The choice that this one depends on: when that changes, this one is emptied. */
  below?: string
}

/** A chart over its table. Each load brings both, with the titles that belong to what was asked. */
export interface ChartTable<Row> {
  title?: string
  start: Chosen
  choices(): Choice[]
  load(chosen: Chosen, isFirst: boolean): Promise<Loaded<Row>>
}

interface Loaded<Row> {
  /** Stands above the chart. */
  text?: string
  chart: ChartOption
  columns: ValueColumn<Row>[]
  rows: Row[]
}
