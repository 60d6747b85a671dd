/** Address of a stored photo. With `box` the storage scales it to fit. */
export function photoUrl(address: string, key: string, box?: [width: number, height: number]): string {
  const url = `${address}/${encodeURIComponent(key)}`
  return box ? `${url}?x-bce-process=image/resize,m_lfit,w_${box[0]},h_${box[1]}` : url
}

/** Photo keys of a record. Invalid JSON returns `[]`, so that the message is still shown. */
export function keysOf(picJson?: string): string[] {
  try {
    const keys = JSON.parse(picJson || '[]') as unknown
    return Array.isArray(keys) ? keys.filter((key) => typeof key === 'string' && key) : []
  } catch {
    return []
  }
}

let last = 0
/** Storage key of a new photo, "7-1-1766550000000.jpg": unique even for photos added in the same millisecond. */
export function newKey(owner: string, name: string): string {
  last = Math.max(Date.now(), last + 1)
  const [, ending = 'jpg'] = /\.([a-z\d]+)$/i.exec(name) ?? []
  return `${owner}-${last}.${ending.toLowerCase()}`
}
