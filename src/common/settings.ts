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

/** The server's address, ending in "/". By default the one that the app was loaded from. */
export const api_url = new URL(VITE_API_URL || '/', location.href).href

export const ws_url = VITE_WS_URL || api_url.replace(/^http/, 'ws')

/** A silent sound, played in a loop on Android, so that the phone doesn't end the app in the background. */
export const silent_sound = VITE_SILENT_SOUND || ''

/** Id of the stored file that risk meetings offer for reference. The sample server has one. */
export const meeting_document = VITE_MEETING_DOCUMENT || (VITE_SAMPLE === '1' ? '904' : '')

/** Codes of units whose goods aren't measured in tons: "GS105,GS106". The sample server has one. */
export const units_without_tons: string[] = (VITE_UNITS_WITHOUT_TONS || (VITE_SAMPLE === '1' ? 'GS105' : ''))
  .split(',')
  .filter(Boolean)

/** Turns on diagnostic lines in the console, see `diagnose`. */
export const debug = VITE_DEBUG !== '0'

/** The map service: maps, places, addresses and weather. The sample server has one. */
export const map_url = VITE_MAP_URL || (VITE_SAMPLE === '1' ? `${api_url}sample/map/` : '')
export const map_key = VITE_MAP_KEY || ''

/**
 * The text recognition service (OCR). The sample server has one. **Every phone could read the secret**: leave it empty,
 * and let `ocr_url` name a gateway of your own that adds it, see `api/text-recognition.ts`.
 */
export const ocr_url = VITE_OCR_URL || (VITE_SAMPLE === '1' ? `${api_url}sample/ocr/` : '')
export const ocr_client_id = VITE_OCR_CLIENT_ID || ''
export const ocr_client_secret = VITE_OCR_CLIENT_SECRET || ''

/**
 * The web page that the demo pages open, and the address that they upload photos to. If it is empty they upload
 * nothing.
 */
export const test_page_url =
  VITE_TEST_PAGE_URL || (VITE_SAMPLE === '1' ? `${api_url}sample/picture/page?page` : '')
export const test_upload_url = VITE_TEST_UPLOAD_URL || (VITE_SAMPLE === '1' ? `${api_url}sample/upload` : '')

/** Writes a diagnostic line to the console. **Never pass a token, a password or a code.** */
export function diagnose(what: string, ...facts: unknown[]): void {
  if (debug) console.info(what, ...facts)
}
