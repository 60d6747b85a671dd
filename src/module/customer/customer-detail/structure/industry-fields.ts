import { getAreaList, getProvinceList } from '@/api/industry-database'
import { codeOptions, textOptions } from '@/ui/input/fields'

/** Crude steel that a mill makes in a year, in ten thousand tons. */
export const productionLevel = {
  label: '产量等级',
  field: 'productionLevel',
  control: 'choice',
  options: codeOptions('1 0-300 2 300-500 3 500-1000 4 1000+'),
} as const
export const area = {
  label: '区划',
  field: 'area',
  control: 'choice',
  options: async () => textOptions(await getAreaList()),
  fail: '获取区划列表失败！',
} as const
export const province = {
  label: '省份',
  field: 'province',
  control: 'choice',
  options: async () => textOptions(await getProvinceList()),
  fail: '获取省份列表失败！',
} as const
