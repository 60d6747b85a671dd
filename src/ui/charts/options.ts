import { plain } from '@/common/amounts'
import { fitLabels, isTime } from './category-labels'
import type { ChartOption, PlainOption } from './echarts'

/** Reads a colour of `style.css`: `cssColor('ink-3')` is the value of `--ink-3`. */
export const cssColor = (name: string) =>
  getComputedStyle(document.documentElement).getPropertyValue(`--${name}`).trim()

const textStyle = () => ({ color: cssColor('ink-3'), fontSize: 12 })
const baseLegend = () => ({
  itemWidth: 18,
  itemHeight: 10,
  textStyle: { ...textStyle(), color: cssColor('ink-2') },
})

export interface RadarAxis {
  name: string
  value: number
  max: number
}

export function radarChart(axes: RadarAxis[], name: string): ChartOption {
  const value = axes.map((axis) => axis.value)
  return {
    tooltip: { confine: true, valueFormatter: (score) => Number(score).toFixed(2) },
    radar: {
      center: ['50%', '55%'],
      radius: '68%',
      splitNumber: 4,
      axisNameGap: 5,
      axisName: { ...textStyle(), color: cssColor('ink-2') },
      indicator: axes.map((axis) => ({ name: `${axis.name}(${axis.max.toFixed(2)})`, max: axis.max })),
      splitArea: { show: false },
      splitLine: { lineStyle: { color: cssColor('chart-grid') } },
      axisLine: { lineStyle: { color: cssColor('chart-grid') } },
    },
    series: [
      {
        type: 'radar',
        data: [{ value, name }],
        symbolSize: 5,
        color: cssColor('chart-1'),
        areaStyle: { opacity: 0.12 },
      },
    ],
  }
}

const chartColor = (number: number, opacity = '') => cssColor(`chart-${number}`) + opacity
/** Colours for ten series: the five of `style.css`, then paler tones of them. ECharts repeats them if there are more. */
const seriesColors = () => [
  ...[1, 2, 3, 4, 5].map((number) => chartColor(number)),
  ...[3, 4, 5].map((number) => chartColor(number, '80')),
  ...[3, 4].map((number) => chartColor(number, '40')),
]

export interface Series {
  name: string
  /** Title of its axis, by default `name`. */
  axis?: string
  values: number[]
}

export interface LineAndBars {
  categories: string[]
  line: Series
  bars: Series
  /** Title of a common axis, if line and bars have the same unit ("千吨"). By default each has its own axis. */
  shared?: string
}

/** Room for the numbers beside an axis, in pixels. */
const GRID_LEFT = 50

/** An axis for values. If all of them are whole numbers, so are the steps of the axis. */
const valueAxis = (name: string, align: 'center' | 'right', hasGrid: boolean, values: number[] = []) => ({
  type: 'value' as const,
  name,
  nameGap: 12,
  scale: true,
  minInterval: values.length && values.every(Number.isInteger) ? 1 : undefined,
  nameTextStyle: { ...textStyle(), align },
  axisLabel: textStyle(),
  splitLine: { show: hasGrid, lineStyle: { color: cssColor('chart-grid') } },
})

/**
 * Axis of a line. If the categories are months or days, it may begin above 0, so that changes are visible. If they are names
 * (companies, departments) it begins at 0 as for bars: otherwise the lowest value would look like 0.
 */
const lineAxis = ({ name, axis, values }: Series, categories: string[], align: 'center' | 'right') => {
  const title = axis ?? name
  const options = { ...valueAxis(title, align, true, values), scale: isTime(categories) }
  if (align === 'center') return options
  // The title begins at the margin of the page. A long one needs some of the margin, or it would reach the legend.
  const start = title.length > 6 ? 4 : 16
  const nameTextStyle = { ...textStyle(), align: 'left' as const, padding: [0, 0, 0, start - GRID_LEFT] }
  return { ...options, nameTextStyle }
}

/** The axis of bars begins at 0, because the length of a bar shows its amount. */
const barAxis = (bars: Series[], hasGrid: boolean, name = '') => ({
  ...valueAxis(
    name,
    'center',
    hasGrid,
    bars.flatMap(({ values }) => values),
  ),
  scale: false,
})

const barSeries = ({ name, values }: Series, color: string) => ({
  type: 'bar' as const,
  name,
  data: values,
  barMaxWidth: 20,
  color: cssColor(color),
  itemStyle: { borderRadius: [3, 3, 0, 0] },
})

interface CategoryOptions extends Pick<PlainOption, 'color' | 'dataZoom' | 'series' | 'yAxis'> {
  /** Room around the chart in pixels: above it, at the right for a second axis, and below the labels for a slider. */
  top?: number
  right?: number
  below?: number
  pointer?: 'cross' | 'shadow'
  legend?: PlainOption['legend'] | false
}

/** A chart with categories on its x axis, whose labels are fitted to the chart's width. */
const categoryChart =
  (
    categories: string[],
    series: Series[],
    { top = 30, right = 16, below = 0, pointer = 'cross', legend, ...more }: CategoryOptions,
  ) =>
  (width: number): PlainOption => {
    const left = GRID_LEFT
    // The server may send a row without a name.
    const names = categories.map((name) => name ?? '--')
    const { textOf, rotated, skips, height } = fitLabels(names, width - left - right)
    return {
      tooltip: { trigger: 'axis', axisPointer: { type: pointer }, confine: true },
      legend:
        legend === false
          ? undefined
          : { ...baseLegend(), top: 0, data: series.map(({ name }) => name), ...legend },
      grid: { left, top, right, bottom: height + 12 + below },
      xAxis: {
        type: 'category',
        data: names,
        axisTick: { show: false },
        axisLine: { lineStyle: { color: cssColor('chart-grid') } },
        axisLabel: {
          ...textStyle(),
          fontSize: 11,
          lineHeight: 16,
          rotate: rotated ? 60 : 0,
          interval: skips ? 'auto' : 0,
          formatter: textOf,
        },
      },
      ...more,
    }
  }

const lineSeries = ({ name, values }: Series) => ({
  type: 'line' as const,
  name,
  data: values,
  color: cssColor('chart-1'),
  symbolSize: 7,
  showAllSymbol: true,
})

export const lineBarChart = ({ categories, line, bars, shared }: LineAndBars): ChartOption =>
  categoryChart(categories, [line, bars], {
    right: shared ? undefined : 40,
    yAxis: shared
      ? barAxis([line, bars], true, shared)
      : [lineAxis(line, categories, 'right'), barAxis([bars], false, bars.axis ?? bars.name)],
    series: [{ ...barSeries(bars, 'chart-2'), yAxisIndex: shared ? 0 : 1 }, lineSeries(line)],
  })

export const lineChart = (categories: string[], line: Series): ChartOption =>
  categoryChart(categories, [line], {
    yAxis: lineAxis(line, categories, 'center'),
    series: lineSeries(line),
  })

export const barChart = (categories: string[], bars: Series): ChartOption =>
  categoryChart(categories, [bars], {
    yAxis: barAxis([bars], true, bars.axis ?? bars.name),
    series: barSeries(bars, 'chart-1'),
  })

/**
 * For few bars: writes the value above each. In a single series each bar has its own colour; several series have one
 * each.
 */
export function labelledBarChart(categories: string[], bars: Series[]): ChartOption {
  const isSingle = bars.length === 1
  const labelOf = (value: unknown) => {
    const amount = Number(value)
    // There is no room for the decimals of large values: 15,055.5 is written as 15,056.
    return amount ? plain(Math.abs(amount) < 1000 ? amount : Math.round(amount)) : ''
  }
  const longest = Math.max(0, ...bars.flatMap(({ values }) => values.map((value) => labelOf(value).length)))
  // Rotate labels that are wider than their bars: they would overlap. Several series have less room, because there are gaps
  // between the categories.
  const isRotated = longest * categories.length * bars.length > (isSingle ? 40 : 30)
  return categoryChart(categories, bars, {
    color: seriesColors(),
    legend: isSingle ? false : undefined,
    top: (isSingle ? 24 : 48) + (isRotated ? longest * 5 : 0),
    right: 10,
    yAxis: barAxis(bars, true),
    series: bars.map(({ name, values }) => ({
      type: 'bar',
      name,
      data: values,
      barMaxWidth: isSingle ? 32 : 20,
      colorBy: isSingle ? 'data' : 'series',
      itemStyle: { borderRadius: [3, 3, 0, 0] },
      label: {
        ...textStyle(),
        show: true,
        position: 'top',
        formatter: ({ value }) => labelOf(value),
        ...(isRotated && { rotate: 90, align: 'left', verticalAlign: 'middle' }),
      },
    })),
  })
}

/** Bars stacked on each other, so that their total height shows the sum. */
export const stackedBarChart = (categories: string[], bars: Series[]): ChartOption =>
  categoryChart(categories, bars, {
    yAxis: barAxis(bars, true),
    series: bars.map((each, index) => ({
      ...barSeries(each, `chart-${index + 1}`),
      itemStyle: undefined,
      stack: 'all',
    })),
  })

interface LineOptions {
  /** Unit, written above the axis. Leave it out if the page already names it. */
  unit?: string
  /** Adds a slider to choose the visible categories. `from` is the first category that is visible at the start. */
  from?: string
}

/** Counts the rows that a legend takes. */
function legendRows(names: string[], width: number): number {
  let rows = 1
  let end = 0
  for (const name of names) {
    // Symbol, gap and characters in pixels
    const item = 34 + name.length * 12
    if (end && end + item > width) [rows, end] = [rows + 1, 0]
    end += item
  }
  return rows
}

export const multiLineChart =
  (categories: string[], lines: Series[], { unit = '', from }: LineOptions = {}): ChartOption =>
  (width) => {
    const rows = legendRows(
      lines.map(({ name }) => name),
      width,
    )
    const scrolls = rows > 2
    return categoryChart(categories, lines, {
      color: seriesColors(),
      top: scrolls ? undefined : 10 + rows * 20,
      legend: scrolls ? { type: 'scroll', pageButtonItemGap: 4, pageIconSize: 12 } : {},
      yAxis: valueAxis(unit, 'right', true),
      series: lines.map(({ name, values }) => ({ type: 'line', name, data: values, symbolSize: 5 })),
      ...(from !== undefined && {
        below: 40,
        dataZoom: [
          { type: 'slider', startValue: from, height: 24, bottom: 8, brushSelect: false, showDetail: false },
        ],
      }),
    })(width)
  }

/** Draws `whole` as the outline of a bar, and its two `parts` as filled bars inside. `unit` is written above the axis. */
export function filledBarChart(
  categories: string[],
  whole: Series,
  parts: [Series, Series],
  unit: string,
): ChartOption {
  const bar = ({ name, values }: Series, width: number, z: number, itemStyle: object) => ({
    type: 'bar' as const,
    name,
    data: values,
    barWidth: `${width}%`,
    barMaxWidth: width * 1.5,
    // Centres the narrower bars in the wider ones.
    barGap: '-93%',
    z,
    itemStyle,
    emphasis: { disabled: true },
  })
  return categoryChart(categories, [whole, ...parts], {
    pointer: 'shadow',
    yAxis: barAxis([whole, ...parts], true, unit),
    // A drag over the chart still scrolls the page.
    dataZoom: [{ type: 'inside', preventDefaultMouseMove: false, zoomOnMouseWheel: false }],
    series: [
      bar(whole, 42, 4, { color: 'transparent', borderColor: cssColor('chart-1'), borderWidth: 1 }),
      bar(parts[0], 36, 2, { color: cssColor('chart-2') }),
      bar(parts[1], 33, 3, { color: cssColor('chart-5') }),
    ],
  })
}

/** Shares of a whole as a ring. With more than seven parts the legend is beside the ring and scrolls. */
export function ringChart(parts: { name: string; value: number }[], unit = ''): ChartOption {
  const isLong = parts.length > 7
  const colors = seriesColors()
  // Colours repeat. The last part is beside the first, so it must not begin another round.
  if (parts.length % colors.length === 1) colors.pop()
  return {
    tooltip: { confine: true, formatter: `{b}: {c}${unit} ({d}%)` },
    legend: isLong
      ? { ...baseLegend(), type: 'scroll', orient: 'vertical', left: 10, top: 10, bottom: 10 }
      : { ...baseLegend(), bottom: 0, left: 10 },
    color: colors,
    series: [
      {
        type: 'pie',
        // The ring takes the width that the legend leaves, also on a small phone.
        ...(isLong
          ? { left: '46%', right: 16, radius: ['70%', '94%'] }
          : { radius: ['50%', '67%'], center: ['50%', '40%'] }),
        label: { show: false },
        data: parts,
      },
    ],
  }
}

/** Shares of a whole as a pie. `labelOf` returns the label beside each part; its `share` is between 0 and 1. */
export const labelledPieChart = (
  parts: { name: string; value: number }[],
  labelOf: (name: string, value: number, share: number) => string,
): ChartOption => {
  const whole = parts.reduce((total, { value }) => total + value, 0)
  return {
    color: seriesColors(),
    series: {
      type: 'pie',
      radius: '46%',
      label: {
        ...textStyle(),
        overflow: 'break',
        // Breaks each label into two lines, so that more of them fit beside each other.
        formatter: ({ name, value }) =>
          labelOf(name, Number(value), Number(value) / whole).replace(/ (?=\S*$)/, '\n'),
      },
      labelLine: { length: 8, length2: 6 },
      data: parts,
    },
  }
}

interface HorizontalBars {
  /** Joins the bars of a category into one. By default they are below each other. */
  stacked?: boolean
  /** Writes the value on each bar. */
  labelled?: boolean
  /** Written below the axis. Leave it out if the page already names it. */
  unit?: string
}

/** Horizontal bars, for long names. The first category is at the top. */
export const horizontalBarChart = (
  categories: string[],
  bars: Series[],
  { stacked, labelled, unit = '' }: HorizontalBars = {},
): ChartOption => ({
  tooltip: { trigger: 'axis', axisPointer: { type: 'shadow' }, confine: true },
  legend: { ...baseLegend(), top: 0, data: bars.map(({ name }) => name) },
  grid: {
    left: 10,
    top: 30,
    right: 24,
    bottom: unit ? 24 : 6,
    outerBoundsMode: 'same',
    outerBoundsContain: 'axisLabel',
  },
  color: seriesColors(),
  xAxis: {
    ...barAxis(bars, true, unit),
    nameLocation: 'middle',
    nameGap: 24,
    // More numbers would run together: "100,000" is long.
    splitNumber: 3,
  },
  yAxis: {
    type: 'category',
    data: categories,
    inverse: true,
    axisTick: { show: false },
    axisLine: { lineStyle: { color: cssColor('chart-grid') } },
    axisLabel: textStyle(),
  },
  series: bars.map(({ name, values }) => ({
    type: 'bar',
    name,
    data: values,
    stack: stacked ? 'all' : undefined,
    barMaxWidth: 20,
    // A value of 0 has no bar to write it on.
    label: { show: !!labelled, formatter: ({ value }) => (Number(value) ? String(value) : '') },
  })),
})

/** A point of a scatter chart. */
export interface Point {
  name?: string
  x: number
  y: number
}

interface Scatter {
  xTitle: string
  /** Draws a line at each of these values, labelled with the value. Lines for `y`, such as averages, also have a name. */
  marks?: { x?: number[]; y?: { name: string; value: number }[] }
  /** Part of the x axis that is visible at first, in percent. The user can move and resize it. */
  shown?: number
  /** Returns the text of a point's tooltip, shown below its name. */
  tooltipOf(point: Point): string
}

export const scatterChart = (
  points: Point[],
  { xTitle, marks = {}, shown = 100, tooltipOf }: Scatter,
): ChartOption => ({
  animationDurationUpdate: 0,
  tooltip: {
    confine: true,
    renderMode: 'richText',
    formatter(touched) {
      const { dataIndex } = touched as { dataIndex: number }
      const point = points[dataIndex]
      return point ? `${point.name || '--'}\n${tooltipOf(point)}` : ''
    },
  },
  grid: { left: 50, top: 20, right: 24, bottom: 76 },
  xAxis: { ...valueAxis(xTitle, 'center', false), nameLocation: 'middle', nameGap: 26 },
  yAxis: valueAxis('', 'right', true),
  dataZoom: [
    {
      type: 'slider',
      start: 0,
      end: shown,
      height: 16,
      bottom: 8,
      brushSelect: false,
      showDetail: false,
      showDataShadow: false,
    },
    { type: 'inside', start: 0, end: shown, zoomOnMouseWheel: false },
  ],
  series: [
    {
      type: 'scatter',
      // Draws all points as one shape, so that zooming stays smooth with hundreds of them.
      large: true,
      largeThreshold: 100,
      data: points.map(({ name, x, y }) => ({ name, value: [x, y] })),
      symbolSize: 9,
      color: cssColor('chart-1'),
      markLine: {
        symbol: 'none',
        silent: true,
        lineStyle: { color: cssColor('chart-5'), type: 'solid' },
        data: [
          ...(marks.x ?? []).map((xAxis) => ({ xAxis })),
          ...(marks.y ?? []).map(({ name, value }, index) => ({
            yAxis: value,
            lineStyle: { type: 'dashed' as const, width: 2, color: cssColor(`chart-${index + 2}`) },
            // Each label has another position, because averages may be close together.
            label: {
              position: (['insideMiddleTop', 'insideEndTop', 'insideStartTop'] as const)[index],
              formatter: `${name}:${value}`,
              fontWeight: 'bold' as const,
              // An outline keeps the label readable among the points.
              textBorderColor: cssColor('surface'),
              textBorderWidth: 3,
            },
          })),
        ],
      },
    },
  ],
})
