/** Shortens a long name to ten characters, without the part that all units share: "岚衡供应链集团-苏南建材部" becomes "苏南建材部". */
export function shortUnitName(name = ''): string {
  if (name.length < 11) return name
  const dash = name.includes('-') ? name.indexOf('-') : name.indexOf('_')
  return name.slice(dash + 1, dash + 11)
}
