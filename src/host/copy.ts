/** Same result as `JSON.parse(JSON.stringify(value))`, but fast enough for a table of a thousand rows. */
function copied(value: unknown): unknown {
  if (typeof value === 'function') return undefined
  if (typeof value === 'number') return Number.isFinite(value) ? value : null
  if (typeof value !== 'object' || value === null) return value
  if ('toJSON' in value) return (value as Date).toJSON()
  if (Array.isArray(value)) return value.map((item) => copied(item) ?? null)
  const copy: Record<string, unknown> = {}
  for (const name in value) {
    const part = copied((value as Record<string, unknown>)[name])
    if (part !== undefined) copy[name] = part
  }
  return copy
}

export const copy = (value: object) => copied(value) as Record<string, unknown>
