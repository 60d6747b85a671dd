/** Whether a text is a complete web address. Nothing else may open, wherever the text comes from. */
export const isWebAddress = (text = '') => /^https?:\/\//i.test(text)

/** Opens a web address outside the app. False when it didn't open. */
export function openOutside(url: string): boolean {
  const opened = isWebAddress(url) ? window.open(url, '_blank') : null
  if (opened) opened.opener = null
  return !!opened
}
