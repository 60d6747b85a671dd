import { Hono } from 'hono'

/** Runs in the app in place of the map service's own script: streets as lines, and a pin where the mark is. */
function drawnMap() {
  const DEGREE = 93_000
  type Point = { lng: number; lat: number }
  class DrawnMap {
    centre?: Point
    marks: Point[] = []
    constructor(public place: HTMLElement) {}
    centerAndZoom(centre: Point) {
      this.centre = centre
      this.draw()
    }
    clearOverlays() {
      this.marks = []
      this.draw()
    }
    addOverlay({ at }: { at: Point }) {
      this.marks.push(at)
      this.draw()
    }
    draw() {
      const { lng, lat } = this.centre!
      const shift = (degrees: number) => -((degrees * DEGREE) % 90)
      const streets = [-270, -180, -90, 0, 90, 180, 270].map(
        (line) => `M${line + shift(lng)} -400v800M-400 ${line - shift(lat)}h800`,
      )
      const pins = this.marks.map(
        (at) =>
          `<circle cx="${(at.lng - lng) * DEGREE}" cy="${(lat - at.lat) * DEGREE}" r="8" fill="#c42828" stroke="#fff" stroke-width="3"/>`,
      )
      this.place.innerHTML = `<svg width="100%" height="100%" viewBox="-180 -110 360 220" preserveAspectRatio="xMidYMid slice"><path d="${streets.join('')}" stroke="#fff" stroke-width="12"/>${pins.join('')}</svg>`
    }
  }
  const kit = {
    Map: DrawnMap,
    Point: function (this: Point, lng: number, lat: number) {
      Object.assign(this, { lng, lat })
    },
    Marker: function (this: object, at: Point) {
      Object.assign(this, { at })
    },
  }
  Object.assign(window, { BMap: kit })
}

/** What stands around every position, so many steps to the east and to the north. */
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

/** Stands in for the map service: it is always the same place, and fair weather there. */
export const map = new Hono()
map.get('/api', (context) =>
  context.body(`(${String(drawnMap)})();${context.req.query('callback')?.replace(/\W/g, '')}()`, 200, {
    'Content-Type': 'text/javascript; charset=utf-8',
  }),
)
map.get('/place/v2/search', (context) => {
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
