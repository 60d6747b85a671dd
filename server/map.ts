/*
 * Answers requests for a map script, places, weather and an address from fixed data, without
 * calling another service. Only the place search calculates with the position it receives.
 */
import { Hono } from 'hono'
import { drawnMap } from './drawn-map'

/** Places around every position, with their distance to the east and to the north in steps. */
const places: [name: string, address: string, east: number, north: number][] = [
  ['新泾仓储二号库', '仓前路18号', 1, 1],
  ['恒屹金属材料加工中心', '仓前路26号', 2, -1],
  ['启屿精密管业有限公司', '工业大道201号', -2, 1],
  ['澜川重工装备股份有限公司苏州办事处', '工业大道215号', -1, -2],
  ['柏峤带钢有限公司', '港城路3号', 3, 0],
  ['钢材交易市场管理有限公司', '港城路9号', 0, 3],
  ['枫桁电机有限公司', '科创路77号', -3, -1],
  ['晗拓建设集团项目部', '科创路102号', 4, 2],
  ['泊远仓储有限公司', '码头路1号', 2, 4],
  ['砺舟钢铁贸易有限公司', '码头路8号', -4, 3],
]

/** Replaces the map service: finds the same places everywhere, and always fair weather. */
export const map = new Hono()
// Sends the source text of `drawnMap` to run in the browser, so that function can't use variables
// of this module. The script then calls the function named by `callback`, reduced to letters,
// digits and underscores.
map.get('/api', (context) =>
  context.body(`(${String(drawnMap)})();${context.req.query('callback')?.replace(/\W/g, '')}()`, 200, {
    'Content-Type': 'text/javascript; charset=utf-8',
  }),
)
map.get('/place/v2/search', (context) => {
  // Reads latitude first, then longitude. Around 31.3,120.6 a place 2 steps east and 1 south lies
  // at 31.2993,120.6014; rounding to six decimals removes floating-point remainders.
  const [lat = 0, lng = 0] = (context.req.query('location') ?? '').split(',').map(Number)
  const near = (steps: number, centre: number) => Number((centre + steps * 0.0007).toFixed(6))
  return context.json({
    status: 0,
    results: places.map(([name, address, east, north]) => ({
      name,
      address: `苏州市姑苏区${address}`,
      location: { lat: near(north, lat), lng: near(east, lng) },
    })),
  })
})
map.get('/weather/v1/', (context) =>
  context.json(
    context.req.query('district_id')
      ? { status: 0, result: { forecasts: [{ text_day: '多云', high: 12, low: 4 }] } }
      : { status: 1 },
  ),
)
map.get('/telematics/v3/weather', (context) =>
  context.json({ error: 0, results: [{ weather_data: [{ weather: '多云', temperature: '12 ~ 4℃' }] }] }),
)
map.get('/address/v1/', (context) =>
  context.json({
    province: '江苏省',
    city: '苏州市',
    district: '姑苏区',
    street: '人民路',
    streetNum: '808号',
  }),
)
