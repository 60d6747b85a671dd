/*
 * Makes up a fixed list of steel mills when the module loads and answers queries about it. Each
 * request goes through `requestedMills`, which narrows the list by the request's fields; the
 * operations then turn the result into chart points, averages, table rows or a flat list. Nothing
 * here changes the mills afterwards, so repeated requests get the same figures as long as the
 * process runs.
 */
import { has, is, select, type Ask, type Operations } from './operation'

interface Mill {
  name: string
  area: string
  province: string
  year: string
  /** Output of crude steel, in ten thousand tons. */
  output: number
  /** Values of the indicators 1, 2, 3 … */
  values: number[]
}

const areas: Record<string, string[]> = {
  华东: ['江苏', '浙江', '安徽', '山东', '福建'],
  华北: ['河北', '山西', '天津', '内蒙古'],
  东北: ['辽宁', '吉林', '黑龙江'],
  中南: ['湖北', '湖南', '河南', '广西', '广东'],
  西部: ['四川', '云南', '陕西', '新疆'],
}
const firstParts = ['恒', '昌', '瑞', '金', '宏', '盛', '远', '泰', '兴', '嘉', '润', '铭', '博', '德', '鼎']
/**
 * The order matches `values` in each mill: `values[2]` belongs to `indicators[2]`. Change both
 * together.
 */
const indicators = ['资产负债率(%)', '吨钢管理费用(元/吨)', '速动比率', '吨钢利润(元/吨)', '人均产值(吨/人)']
const thisYear = new Date().getFullYear()
/**
 * The last five full years, oldest first: in 2024 this gives 2019 to 2023.
 */
const years = Array.from({ length: 5 }, (_, index) => String(thisYear - 5 + index))

const places = Object.entries(areas).flatMap(([area, provinces]) =>
  provinces.map((province) => ({ area, province })),
)
const round = (value: number) => Math.round(value * 100) / 100

/** 300 steel mills with figures of five years. Larger mills have lower costs per ton. */
const mills: Mill[] = years.flatMap((year, later) =>
  Array.from({ length: 300 }, (_, index) => {
    const { area, province } = places[index % places.length]!
    // A repeatable pseudo-random fraction from 0 up to 1. It depends on the mill and the year
    // only, so figures differ between years but not between runs.
    const wave = Math.abs(Math.sin(index * 12.9898 + later) * 43758.5453) % 1
    // Growth comes from the year's factor, which rises from 0.9 to 1.02. Mill 0 stays at 40, since
    // its base is zero.
    const output = round(40 + ((index * 7919) % 1000) ** 1.12 * (0.9 + later * 0.03))
    return {
      name: `${province}${firstParts[index % 15]}${firstParts[(index * 7 + Math.floor(index / 15)) % 15]}钢铁有限公司`,
      area,
      province,
      year,
      output,
      values: [
        round(42 + wave * 38),
        round(210 - output / 12 + wave * 60),
        round(0.3 + wave * 0.9),
        round(-60 + output / 10 + wave * 180),
        Math.round(380 + output / 2 + wave * 300),
      ],
    }
  }),
)

const limits = [0, 300, 500, 1000, Infinity]
/**
 * Bands count from 1 and include their lower limit only: an output of 300 is in band 2, not in
 * band 1.
 */
const isInBand = ({ output }: Mill, band: number) => output >= limits[band - 1]! && output < limits[band]!
const requestedMills = ({ fields }: Pick<Ask, 'fields'>) =>
  select(mills, fields, {
    year: is(({ year }) => year),
    area: is(({ area }) => area),
    province: is(({ province }) => province),
    customerName: has(({ name }) => name),
    productionLevel: (mill, band) => isInBand(mill, Number(band)),
  })
/**
 * Returns null for an empty selection, which would otherwise divide by zero and give NaN.
 */
const average = (found: Mill[], indicator: number) =>
  found.length
    ? round(found.reduce((total, { values }) => total + values[indicator]!, 0) / found.length)
    : null

/** Figures of steel mills, whether they are customers or not. */
export const industryDatabase: Operations = {
  getYearList: () => ({ yearList: years.map((year) => ({ year })) }),
  getAreaList: () => ({ areaList: Object.keys(areas).map((area) => ({ area })) }),
  getProvinceList: () => ({ provinceList: places.map(({ province }) => ({ province })) }),
  getCustomSupplierFirstList: ({ data }) =>
    data.dictionary.filter(({ type }) => type === 'custom_supplier_first'),
  getScatterDiagram(ask) {
    // `searchType` counts from 1, array positions from 0: '3' reads `values[2]`. Without it the
    // first indicator is used.
    const indicator = Number(ask.fields.searchType || 1) - 1
    const { year = '', area = '', province = '' } = ask.fields
    const found = requestedMills(ask)
    // Without a requested province, the province average covers the home provinces of all mills
    // found.
    const homes = province ? [province] : found.map((mill) => mill.province)
    return {
      scatterDiagramList: found.map(({ name, output, values }) => ({
        name,
        value: [output, values[indicator]],
      })),
      areaAverageY: average(requestedMills({ fields: { year, area } }), indicator),
      allAverageY: average(requestedMills({ fields: { year } }), indicator),
      provinceAverageY: average(
        requestedMills({ fields: { year } }).filter((mill) => homes.includes(mill.province)),
        indicator,
      ),
    }
  },
  getDetailTable: (ask) =>
    ['0-300', '300-500', '500-1000', '1000+'].map((band, index) => {
      // Column order differs from `indicators`: costs, output per head, profit, debt ratio, quick
      // ratio. A band without mills shows '-', while an average of 0 stays 0.
      const own = requestedMills(ask).filter((mill) => isInBand(mill, index + 1))
      return [band, ...[1, 4, 3, 0, 2].map((indicator) => average(own, indicator) ?? '-')]
    }),
  // Each mill yields one row per indicator, so 200 mills give 1000 rows.
  list: (ask) =>
    requestedMills(ask)
      .slice(0, 200)
      .flatMap(({ name, area, values }) =>
        indicators.map((indicator, index) => [name, area, indicator, values[index]]),
      ),
}
