/** Opens the phone's dialler, which asks before it calls. */
export function dial(number = ''): void {
  if (number.trim()) location.href = `tel:${encodeURI(number.trim())}`
}
