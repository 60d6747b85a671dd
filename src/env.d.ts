/// <reference types="vite/client" />

/** The settings of a deployment, from the build's environment. */
interface ImportMetaEnv {
  readonly VITE_API_URL?: string
  readonly VITE_WS_URL?: string
  /** The map service, ending in "/", and the key to it. Scripts of this address may run in the app. */
  readonly VITE_MAP_URL?: string
  readonly VITE_MAP_KEY?: string
  /** The service that reads texts on pictures, ending in "/", and the client that may use it. */
  readonly VITE_OCR_URL?: string
  readonly VITE_OCR_CLIENT_ID?: string
  readonly VITE_OCR_CLIENT_SECRET?: string
  /** The sound that keeps the app alive on Android. */
  readonly VITE_SILENT_SOUND?: string
  /** The id of a stored file: what a risk meeting looks things up in. */
  readonly VITE_MEETING_DOCUMENT?: string
  /** A page that the demonstrations show, and where they send photos. */
  readonly VITE_TEST_PAGE_URL?: string
  readonly VITE_TEST_UPLOAD_URL?: string
  readonly VITE_UNITS_WITHOUT_TONS?: string
  /** "0" turns diagnostic lines off. */
  readonly VITE_DEBUG?: string
  readonly VITE_SAMPLE?: string
}

/** The version in package.json. */
declare const __APP_VERSION__: string

declare module '@tabler/icons-vue/dist/esm/icons/*.mjs' {
  import type { Icon } from '@tabler/icons-vue'
  const icon: Icon
  export default icon
}
