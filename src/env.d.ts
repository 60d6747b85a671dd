/// <reference types="vite/client" />

/** Settings from the environment of the build. `src/common/settings.ts` says what they do. */
interface ImportMetaEnv {
  readonly VITE_API_URL?: string
  readonly VITE_WS_URL?: string
  /** Address of the map service, ending in "/", and its key. The app runs scripts from this address. */
  readonly VITE_MAP_URL?: string
  readonly VITE_MAP_KEY?: string
  /** Address of the text recognition (OCR), ending in "/", and its client. */
  readonly VITE_OCR_URL?: string
  readonly VITE_OCR_CLIENT_ID?: string
  readonly VITE_OCR_CLIENT_SECRET?: string
  /** The sound that keeps the app alive on Android. */
  readonly VITE_SILENT_SOUND?: string
  /** Id of a stored file: the reference document of risk meetings. */
  readonly VITE_MEETING_DOCUMENT?: string
  /** Address that the demonstration pages show, and address that they upload photos to. */
  readonly VITE_TEST_PAGE_URL?: string
  readonly VITE_TEST_UPLOAD_URL?: string
  readonly VITE_UNITS_WITHOUT_TONS?: string
  /** "0" turns debug output off. */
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
