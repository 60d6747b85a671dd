import { computed, shallowRef, watch } from 'vue'
import { useWindow } from '@/host/use-window'
import { sum } from '@/common/amounts'
import type { Code, TableState } from '@/common/types'
import { emptyEntry, optionText, sentOf } from '../input/fields'
import { useEntry } from '../input/use-entry'
import { leaves } from '../table/columns'
import { useServerOrder, useSort } from '../table/use-sort'
import { useRecord } from '../data/use-record'
import type { Report, ReportAnswer, Shown } from './report'

interface ReportOptions {
  /** The first answer comes without the waiting dialog, as where other reports of the page load too. */
  quiet?: boolean
  /** The table as it stood before it was turned; nothing is asked for then. */
  given?: TableState
}

/**
 * Loads a report at once, and again with every choice of the user's. Whatever is said of its rows, title, sums and chart,
 * changes with them: not before they come, and not when they don't.
 */
export function useReport<Row, Query extends object>(
  report: Report<Row, Query>,
  { quiet, given }: ReportOptions = {},
) {
  const { isLandscape } = useWindow()
  const fields = [...(report.choices ?? []), ...(report.filter?.fields ?? [])]
  const choices = useEntry(report.choices ?? [], emptyEntry(fields, report.start), { lazy: true })
  const query = choices.entry
  // What holds from the start shows its text only with its options.
  const lacksText = (field: (typeof fields)[number]) =>
    field.control === 'choice' &&
    !choices.options[field.field] &&
    (field.start !== undefined || !!choices.valueOf(field.field))
  function askForTexts() {
    if (report.choices?.some(lacksText)) choices.askAgain()
  }
  askForTexts()

  const order = shallowRef(report.order)
  let first = given as ReportAnswer<Row, Query> | undefined
  async function load() {
    const asked = { ...query }
    const by = order.value
    const answer = first ?? (await report.load(sentOf(fields, asked) as Query, { entry: asked, order: by }))
    first = undefined
    const found = Array.isArray(answer) ? { rows: answer } : answer
    Object.assign(query, found.query)
    return { ...found, query: { ...asked, ...found.query }, order: by }
  }
  const loaded = useRecord(load, { wait: '加载中...', quiet, fail: report.fail })
  const answer = computed(() => loaded.record.value)
  watch(loaded.state, (state) => {
    if (state !== 'failed' || !answer.value) return
    Object.assign(query, answer.value.query)
    order.value = answer.value.order
  })

  const rows = computed((): readonly Row[] => answer.value?.rows ?? [])
  /** Each is added up once, however many cells ask for it. */
  const sums = computed(() => {
    const found = new Map<keyof Row, number>()
    return (value: keyof Row) => {
      if (!found.has(value)) found.set(value, sum(rows.value.map((row) => row[value] as number)))
      return found.get(value)!
    }
  })
  const shown: Shown<Row, Query> = {
    get query() {
      return answer.value?.query ?? query
    },
    get rows() {
      return sorted.value
    },
    sumOf: (value) => sums.value(value),
  }
  const fixed = report.columns(shown)
  const columns = computed(() => [...fixed, ...(report.further?.(rows.value) ?? [])])
  const columnOf = (value?: string) => leaves(fixed).find((column) => column.value === value)

  const { sorted, unsorted, sort: ownSort } = useSort(() => rows.value, columnOf(report.leading))
  const serverSort = useServerOrder<Row>(
    () => {
      const shown = answer.value?.order ?? report.order
      return shown && { column: columnOf(shown.value), direction: shown.direction }
    },
    ({ value }, direction) => {
      order.value = { value: value as keyof Row & string, direction }
      void loaded.reload()
    },
  )
  const sort = report.order ? serverSort : ownSort
  if (given?.order) {
    const { place, direction } = given.order
    watch(answer, () => sort.by(leaves(columns.value)[place]!, direction), { once: true, flush: 'sync' })
  }

  return {
    /** What the report is made of. */
    definition: report,
    query,
    choices,
    loaded,
    shown,
    rows: sorted,
    totals: computed(() => answer.value?.totals ?? []),
    columns,
    sort,
    title: computed(() => (typeof report.title === 'function' ? report.title(shown.query) : report.title)),
    chart: computed(() =>
      !isLandscape && unsorted.value.length ? report.chart?.(unsorted.value, shown.query) : undefined,
    ),

    /** Takes a choice of the user's. */
    async choose(field: keyof Query & string, value: Code): Promise<void> {
      if (String(value) === String(query[field])) return
      choices.set(field, value)
      const chosen = fields.find((each) => each.field === field)
      if (chosen?.control === 'choice' && chosen.text)
        choices.set(chosen.text, value && (optionText(choices.options[field], value) ?? ''))
      await loaded.reload()
    },
    /** Takes several, as from a panel. */
    async applyFilter(by: Partial<Query>): Promise<void> {
      Object.assign(query, by)
      askForTexts()
      await loaded.reload()
    },
    openLandscape(): void {
      const place = leaves(columns.value).findIndex((column) => column === sort.column)
      const direction = sort.column && sort.directionOf(sort.column)
      report.openLandscape?.(shown.query, {
        rows: [...sorted.value] as object[],
        totals: answer.value?.totals as object[] | undefined,
        order: direction && { place, direction },
      })
    },
  }
}

export type LoadedReport<Row, Query extends object> = ReturnType<typeof useReport<Row, Query>>
