import { http, listOf, recordOf } from '@/common/http'
import type { Code, Id } from '@/common/types'

/** Filter by year, place and steel mill. Empty fields mean all. */
export interface IndustryQuery {
  year: Code
  area: string
  province: string
  customerName: string
}

const post = <Answer>(name: string, fields: object = {}) =>
  http.post<Answer | null>(
    `api/crm/industrydatabase/proIndustryDatabase/${name}`,
    { ...fields },
    { stamp: true },
  )

export const getYearList = async () =>
  ((await recordOf(post<{ yearList?: { year?: Code }[] }>('getYearList'))).yearList ?? []).map(({ year }) =>
    String(year),
  )
export const getAreaList = async () =>
  ((await recordOf(post<{ areaList?: { area?: string }[] }>('getAreaList'))).areaList ?? []).map(
    ({ area }) => area,
  )
export const getProvinceList = async () =>
  (
    (await recordOf(post<{ provinceList?: { province?: string }[] }>('getProvinceList'))).provinceList ?? []
  ).map(({ province }) => province)
/** First-level classes. The dictionary has the second level, below their ids. */
export const getCustomSupplierFirstList = () =>
  listOf<{ id: Id; value: Code; label?: string }>(post('getCustomSupplierFirstList'))

/**
 * Average of the mills of an area, a province or the country. The server may send it as a line of a chart (`yAxis`).
 */
type Average = number | string | { yAxis: number | string } | null
export interface ScatterDiagram {
  /** For each mill: crude steel in ten thousand tons, and the indicator. */
  scatterDiagramList?: { name?: string; value: [output: number | string, indicator: number | string] }[]
  areaAverageY?: Average
  allAverageY?: Average
  provinceAverageY?: Average
}
export const getScatterDiagram = (query: IndustryQuery & { searchType: Code; productionLevel: Code }) =>
  recordOf(post<ScatterDiagram>('getScatterDiagram', query))

type Value = string | number | null
/** Rows of a table: a range of output, then five indicators. */
export const getDetailTable = (query: IndustryQuery) => listOf<Value[]>(post('getDetailTable', query))

/** Rows of a table: the mill, its area, the indicator, then the values. */
export const getIndustryList = (
  query: IndustryQuery & { classifyFirst: Code; classifySecond: Code; productionLevel: Code },
) => listOf<Value[]>(post('list', query))
