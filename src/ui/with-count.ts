/** A title with a count: "关注数(3)". While the count is unknown, the title alone. */
export const withCount = (title: string, count?: number): string =>
  count === undefined ? title : `${title}(${count})`
