/** Opens the phone's share sheet. Returns false if the phone has none. */
export function share(text: string, url: string): boolean {
  if (!navigator.share) return false
  // `share` also throws if the user closes the sheet; that is no error.
  navigator.share({ text, url }).catch(() => undefined)
  return true
}
