/** A photo at the storage, which scales it to fit a box. */
export function photoUrl(address: string, key: string, box?: [width: number, height: number]): string {
  const url = `${address}/${encodeURIComponent(key)}`
  return box ? `${url}?x-bce-process=image/resize,m_lfit,w_${box[0]},h_${box[1]}` : url
}

/** The keys of a record's photos. A list that nobody can read costs its photos only. */
export function keysOf(picJson?: string): string[] {
  try {
    const keys = JSON.parse(picJson || '[]') as unknown
    return Array.isArray(keys) ? keys.filter((key) => typeof key === 'string' && key) : []
  } catch {
    return []
  }
}

let last = 0
/** No two photos of a user have the same key, however fast they come. */
export function newKey(owner: string, name: string): string {
  last = Math.max(Date.now(), last + 1)
  const [, ending = 'jpg'] = /\.([a-z\d]+)$/i.exec(name) ?? []
  return `${owner}-${last}.${ending.toLowerCase()}`
}
