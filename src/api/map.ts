import type { Position } from '@/host/position'
import { http, RequestFailure } from '@/common/http'
import { map_key, map_url } from '@/common/settings'

export interface Address {
  country?: string
  province?: string
  city?: string
  district?: string
  street?: string
  streetNum?: string
}

export interface WeatherAnswer {
  /** 0 if the answer is valid. */
  status: number
  result?: { forecasts: { text_day: string; high: number; low: number }[] }
}

/** The weather of the coming days in a district. */
export const getWeather = (district_id: string) =>
  http.get<WeatherAnswer>(
    `${map_url}weather/v1/`,
    { district_id, data_type: 'all', ak: map_key, t: Date.now() },
    { timeout: 5000 },
  )

/** Answer of the weather service for a city. */
export interface CityWeather {
  /** 0 if the answer is valid. */
  error: number
  results?: { weather_data: { weather: string; temperature: string }[] }[]
}

export const getCityWeather = (location: string) =>
  http.get<CityWeather | null>(
    `${map_url}telematics/v3/weather`,
    { location, output: 'json', ak: map_key, t: new Date().toLocaleDateString() },
    { timeout: 5000 },
  )

export const getAddress = ({ latitude, longitude }: Position) =>
  http.get<Address | null>(`${map_url}address/v1/`, { latitude, longitude, ak: map_key }, { timeout: 5000 })

export interface Place {
  name: string
  address?: string
  location: { lng: number; lat: number }
}

/** Companies near a position. Returns [] if no map service is set up. */
export async function findPlaces({ latitude, longitude }: Position): Promise<Place[]> {
  if (!map_url) return []
  const query = { query: '公司', location: `${latitude},${longitude}`, radius: 3000, output: 'json' }
  const path = `${map_url}place/v2/search`
  const answer = await http.get<{ results?: Place[] } | null>(
    path,
    { ...query, ak: map_key },
    { timeout: 10_000 },
  )
  // If the service refuses the request, say because the key has expired, it returns an answer without `results`.
  if (answer && !answer.results) throw new RequestFailure('refused', path)
  return answer?.results ?? []
}
