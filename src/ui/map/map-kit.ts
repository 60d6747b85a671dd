import { map_key, map_url } from '@/common/settings'

export type Point = object
type Overlay = object

/** The parts of the map service's script that the app uses. **It treats texts as HTML**: don't pass names to it. */
export interface MapKit {
  Map: new (
    container: HTMLElement,
    options?: { enableMapClick?: boolean },
  ) => {
    centerAndZoom(centre: Point, zoom: number): void
    clearOverlays(): void
    addOverlay(overlay: Overlay): void
    setMapStyle(style: object): void
    disableDoubleClickZoom(): void
    openInfoWindow(window: Overlay, at: Point): void
  }
  Point: new (lng: number, lat: number) => Point
  Marker: new (at: Point) => { addEventListener(event: 'click', run: () => void): void }
  /** `points` are "lng,lat;lng,lat". */
  Polygon: new (
    points: string,
    look: { strokeColor: string; strokeWeight: number; fillColor: string; fillOpacity: number },
  ) => { getBounds(): { getCenter(): Point } }
  Label: new (text: string, options: { position: Point }) => { setStyle(style: object): void }
  InfoWindow: new (content: HTMLElement) => Overlay
  /** Loads the outlines of a province by its name. */
  Boundary: new () => { get(area: string, found: (outline: { boundaries?: string[] }) => void): void }
}

let kit: Promise<MapKit> | undefined

/** Loads the map script once. If that fails or takes more than 20 s, the next page tries again. */
export function loadMapKit(): Promise<MapKit> {
  kit ??= new Promise<MapKit>((resolve, reject) => {
    if (!map_url) throw new Error('No map service')
    const script = document.createElement('script')
    const ready = () => resolve((window as unknown as { BMap: MapKit }).BMap)
    Object.assign(window, { mapKitReady: ready })
    script.src = `${map_url}api?${new URLSearchParams({ v: '3.0', ak: map_key, callback: 'mapKitReady' })}`
    script.onerror = reject
    setTimeout(reject, 20_000, new Error('The map service is too slow'))
    document.head.append(script)
  }).catch((error: unknown) => {
    kit = undefined
    throw error
  })
  return kit
}
