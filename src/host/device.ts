import { nativeStorage } from './storage'

const agent = navigator.userAgent

export const system: 'ios' | 'android' = /iPhone|iPad|iPod/.test(agent) ? 'ios' : 'android'

/** Version of the running app. The server compares it with the newest one. */
export const appVersion = __APP_VERSION__

/** Version of the browser that runs the app: "126.0.0.0". */
export const innerVersion = /(?:Chrome|Version|Firefox)\/([\d.]+)/.exec(agent)?.[1] ?? ''

/** Browsers have no device id, so the app creates a random one and stores it. */
function deviceId(): string {
  const stored = nativeStorage.get('device_id')
  if (stored) return stored
  const created = Array.from(crypto.getRandomValues(new Uint8Array(8)), (byte) =>
    byte.toString(16).padStart(2, '0'),
  ).join('')
  nativeStorage.set('device_id', created)
  return created
}

export const deviceInfo = () => ({
  id: deviceId(),
  model: /\(([^)]*)\)/.exec(agent)?.[1]?.split(';').pop()?.trim() ?? '',
  language: navigator.language,
  screen: `${screen.width}x${screen.height}`,
})

export const systemInfo = () => ({
  name: system === 'ios' ? 'iOS' : /Android/.test(agent) ? 'Android' : navigator.platform,
  agent,
})
