import { Hono } from 'hono'

/** Stands in for the map service: it is always the same place, and fair weather there. */
export const map = new Hono()
map.get('/weather/v1/', (context) =>
  context.json(
    context.req.query('district_id')
      ? { status: 0, result: { forecasts: [{ text_day: '多云', high: 12, low: 4 }] } }
      : { status: 1 },
  ),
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
