/** Opens the phone's share sheet. False where there is none. */
export function share(text: string, url: string): boolean {
  if (!navigator.share) return false
  // Who closes the sheet has simply not shared.
  navigator.share({ text, url }).catch(() => undefined)
  return true
}
