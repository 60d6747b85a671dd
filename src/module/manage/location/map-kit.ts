import { map_key, map_url } from '@/common/settings'

type Point = object
type Marker = object

/** What the app uses of the map service's own script. */
export interface MapKit {
  Map: new (place: HTMLElement) => {
    centerAndZoom(centre: Point, zoom: number): void
    clearOverlays(): void
    addOverlay(marker: Marker): void
  }
  Point: new (lng: number, lat: number) => Point
  Marker: new (at: Point) => Marker
}

let kit: Promise<MapKit> | undefined

/** Loads the script once; where it can't be reached, the next page tries again. */
export function loadMapKit(): Promise<MapKit> {
  kit ??= new Promise<MapKit>((resolve, reject) => {
    if (!map_url) throw new Error('No map service')
    const script = document.createElement('script')
    const ready = () => resolve((window as unknown as { BMap: MapKit }).BMap)
    Object.assign(window, { mapKitReady: ready })
    script.src = `${map_url}api?${new URLSearchParams({ v: '3.0', ak: map_key, callback: 'mapKitReady' })}`
    script.onerror = reject
    document.head.append(script)
  }).catch((error: unknown) => {
    kit = undefined
    throw error
  })
  return kit
}
