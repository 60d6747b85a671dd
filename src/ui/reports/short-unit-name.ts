/** Ten letters of a long name, from where it begins to tell units apart: "岚衡供应链集团-苏南建材部" is "苏南建材部". */
export function shortUnitName(name = ''): string {
  if (name.length < 11) return name
  const dash = name.includes('-') ? name.indexOf('-') : name.indexOf('_')
  return name.slice(dash + 1, dash + 11)
}
