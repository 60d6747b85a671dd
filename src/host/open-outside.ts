/** True for an address that begins with http:// or https://. **Open no other**: `javascript:` would run in the app. */
export const isWebAddress = (text = '') => /^https?:\/\//i.test(text)

/** Opens a web address outside the app. Returns false if it didn't open. */
export function openOutside(url: string): boolean {
  const opened = isWebAddress(url) ? window.open(url, '_blank') : null
  if (opened) opened.opener = null
  return !!opened
}
