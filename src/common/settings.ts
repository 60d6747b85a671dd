const {
  VITE_API_URL,
  VITE_WS_URL,
  VITE_MAP_URL,
  VITE_MAP_KEY,
  VITE_OCR_URL,
  VITE_OCR_CLIENT_ID,
  VITE_OCR_CLIENT_SECRET,
  VITE_SILENT_SOUND,
  VITE_TEST_PAGE_URL,
  VITE_TEST_UPLOAD_URL,
  VITE_MEETING_DOCUMENT,
  VITE_UNITS_WITHOUT_TONS,
  VITE_DEBUG,
  VITE_SAMPLE,
} = import.meta.env

/** The server's address, ending in "/". Without a setting it is the one that the app itself came from. */
export const api_url = new URL(VITE_API_URL || '/', location.href).href

export const ws_url = VITE_WS_URL || api_url.replace(/^http/, 'ws')

/** The sound that keeps the app alive on Android. */
export const silent_sound = VITE_SILENT_SOUND || ''

/** The file that the room of a risk meeting offers to look things up in; the sample server has one. */
export const meeting_document = VITE_MEETING_DOCUMENT || (VITE_SAMPLE === '1' ? '904' : '')

/** The codes of units that trade in other measures than tons; the sample has one. */
export const units_without_tons: string[] = (VITE_UNITS_WITHOUT_TONS || (VITE_SAMPLE === '1' ? 'GS105' : ''))
  .split(',')
  .filter(Boolean)

/** Writes what went wrong to the console. */
export const debug = VITE_DEBUG !== '0'

/** The map service, for weather, addresses, places and its map; the sample server stands in for it. */
export const map_url = VITE_MAP_URL || (VITE_SAMPLE === '1' ? `${api_url}sample/map/` : '')
export const map_key = VITE_MAP_KEY || ''

/**
 * The service that reads texts on pictures; the sample server stands in for it. Every phone gets to know the secret. It
 * stays empty where `ocr_url` names a gateway of the deployment's own, see `api/text-recognition.ts`.
 */
export const ocr_url = VITE_OCR_URL || (VITE_SAMPLE === '1' ? `${api_url}sample/ocr/` : '')
export const ocr_client_id = VITE_OCR_CLIENT_ID || ''
export const ocr_client_secret = VITE_OCR_CLIENT_SECRET || ''

/** Where the demonstration pages lead, and where they send photos; without an address they send nothing. */
export const test_page_url =
  VITE_TEST_PAGE_URL || (VITE_SAMPLE === '1' ? `${api_url}sample/picture/page?page` : '')
export const test_upload_url = VITE_TEST_UPLOAD_URL || (VITE_SAMPLE === '1' ? `${api_url}sample/upload` : '')

/** A line for those who look for a fault. Never hand it a token, a password or a code. */
export function diagnose(what: string, ...facts: unknown[]): void {
  if (debug) console.info(what, ...facts)
}
