import type { MapKit } from '@/ui/map/map-kit'

const known = new Map<string, string[]>()

/** Outlines of a province, loaded once. Returns `[]` if the service has none or doesn't answer within 10 s. */
export const outlinesOf = (kit: MapKit, province: string) =>
  new Promise<string[]>((resolve) => {
    const outlines = known.get(province)
    if (outlines) return resolve(outlines)
    setTimeout(resolve, 10_000, [])
    new kit.Boundary().get(province, ({ boundaries = [] }) => {
      if (boundaries.length) known.set(province, boundaries)
      resolve(boundaries)
    })
  })
