/** A title with how many there are, as in "关注数(3)". Nobody knows that before an answer, so the title then stands alone. */
export const withCount = (title: string, count?: number): string =>
  count === undefined ? title : `${title}(${count})`
