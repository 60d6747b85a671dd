import { expect, test } from 'vitest'
import { watermark } from './watermark'
import { districtOf } from './weather-districts'

test('a watermark keeps its places, whatever the photo', () => {
  const facts = { time: '', date: '', address: '', weather: '', userName: '名' }
  const [bar, panel, ...items] = watermark(4000, 3000, facts)
  expect(bar).toMatchObject({ y: 100, height: 710 })
  expect(panel).toMatchObject({ x: 180, width: 3272, height: 750 })
  expect(items.find((item) => item.kind === 'mark' && item.mark === 'logo')).toMatchObject({
    x: 3240,
    y: 2720,
  })
  expect(items[items.length - 1]).toMatchObject({ x: 3400, y: 2700, text: '名' })
  expect(watermark(3000, 4000, facts)[0]).toMatchObject({ height: 780 })
  expect(watermark(3000, 3000, facts)[1]).toMatchObject({ width: 2454, height: 600 })
})

test('a city has its district in the weather, an unknown one none', () => {
  expect([districtOf('延边朝鲜族自治州'), districtOf('香港'), districtOf('州'), districtOf()]).toEqual([
    '222400',
    '810000',
    '',
    '',
  ])
})
