import { computed, shallowRef, watch } from 'vue'
import { useWindow } from '@/host/use-window'
import { sum } from '@/common/amounts'
import type { Code, TableState } from '@/common/types'
import { emptyEntry, optionText, valuesToSend } from '../input/fields'
import { useEntry } from '../input/use-entry'
import { leaves } from '../table/columns'
import { useServerOrder, useSort } from '../table/use-sort'
import { useRecord } from '../data/use-record'
import type { Report, ReportAnswer, Shown } from './report'

interface ReportOptions {
  /** Shows no waiting dialog for the first request, for instance because other reports of the page load too. */
  silentAtFirst?: boolean
  /** Rows and order of the portrait page, if this is its landscape page. They are shown without a request. */
  preloaded?: TableState
}

/**
 * Loads a report at once, and again after every choice of the user. Title, sums and chart change together with the
 * rows: only when the answer arrives, and not if the request fails. His choices then stay in the fields, and
 * "重新加载" asks for them.
 */
export function useReport<Row, Query extends object>(
  report: Report<Row, Query>,
  { silentAtFirst, preloaded }: ReportOptions = {},
) {
  const { isLandscape } = useWindow()
  const fields = [...(report.choices ?? []), ...(report.filter?.fields ?? [])]
  const choices = useEntry(report.choices ?? [], emptyEntry(fields, report.start), { lazy: true })
  const query = choices.entry
  // An initial choice is only a code until the field's options are loaded, so load them to show its text.
  const lacksText = (field: (typeof fields)[number]) =>
    field.control === 'choice' &&
    !choices.options[field.field] &&
    (field.start !== undefined || !!choices.valueOf(field.field))
  function askForTexts() {
    if (report.choices?.some(lacksText)) choices.loadMissingOptions()
  }
  askForTexts()

  const order = shallowRef(report.order)
  let first = preloaded as ReportAnswer<Row, Query> | undefined
  async function load() {
    const asked = { ...query }
    const by = order.value
    const answer =
      first ?? (await report.load(valuesToSend(fields, asked) as Query, { entry: asked, order: by }))
    first = undefined
    const found = Array.isArray(answer) ? { rows: answer } : answer
    return { ...found, query: { ...asked, ...found.query }, chosen: found.query, order: by }
  }
  const loaded = useRecord(load, { wait: '加载中...', silentAtFirst, fail: report.fail })
  const answer = computed(() => loaded.record.value)
  // The server may have chosen some values itself, such as the day of its latest figures.
  watch(answer, (now) => Object.assign(query, now?.chosen), { flush: 'sync' })

  const rows = computed((): readonly Row[] => answer.value?.rows ?? [])
  /** Sums by field. Each is computed once, however many cells need it; new rows start with an empty map. */
  const sums = computed(() => ({ of: rows.value, found: new Map<keyof Row, number>() }))
  function sumOf(value: keyof Row): number {
    const { of, found } = sums.value
    if (!found.has(value)) found.set(value, sum(of.map((row) => row[value] as number)))
    return found.get(value)!
  }
  const shown: Shown<Row, Query> = {
    get query() {
      return answer.value?.query ?? query
    },
    get rows() {
      return sorted.value
    },
    sumOf,
  }
  const fixed = report.columns(shown)
  const columns = computed(() => [...fixed, ...(report.extraColumns?.(rows.value) ?? [])])
  const columnOf = (value?: string) => leaves(fixed).find((column) => column.value === value)

  const { sorted, unsorted, sort: ownSort } = useSort(() => rows.value, columnOf(report.sortedBy))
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
  if (preloaded?.order) {
    const { index, direction } = preloaded.order
    watch(answer, () => sort.by(leaves(columns.value)[index]!, direction), { once: true, flush: 'sync' })
  }

  return {
    /** The report as it was declared. */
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

    /** Sets a field that the user has chosen above the table, and reloads. */
    async choose(field: keyof Query & string, value: Code): Promise<void> {
      if (String(value) === String(query[field])) return
      choices.set(field, value)
      const chosen = fields.find((each) => each.field === field)
      if (chosen?.control === 'choice' && chosen.text)
        choices.set(chosen.text, value && (optionText(choices.options[field], value) ?? ''))
      await loaded.reload()
    },
    /** Adds values to the query, such as those of the filter panel, and reloads. */
    async applyFilter(by: Partial<Query>): Promise<void> {
      Object.assign(query, by)
      askForTexts()
      await loaded.reload()
    },
    openLandscape(): void {
      const index = leaves(columns.value).findIndex((column) => column === sort.column)
      const direction = sort.column && sort.directionOf(sort.column)
      report.openLandscape?.(shown.query, {
        rows: [...sorted.value] as object[],
        totals: answer.value?.totals as object[] | undefined,
        order: direction && { index, direction },
      })
    },
  }
}

export type LoadedReport<Row, Query extends object> = ReturnType<typeof useReport<Row, Query>>
