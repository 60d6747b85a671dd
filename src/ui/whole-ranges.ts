import { h, type FunctionalComponent } from 'vue'

const RANGE = /(\d+(?:-\d+)+[天年月]?)/

/**
 * A text whose dates and ranges stay on one line. Browsers would break "30-60天" after its hyphen. A number that is longer
 * than the line still breaks.
 */
export const WholeRanges: FunctionalComponent<{ text: string }> = ({ text }) => {
  const parts = text.split(RANGE)
  if (parts.length === 1) return text
  return h(
    'span',
    parts.map((part, place) => (place % 2 ? h('span', { style: 'display: inline-block' }, part) : part)),
  )
}
