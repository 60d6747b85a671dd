import { h, type FunctionalComponent } from 'vue'

const RANGE = /(\d+(?:-\d+)+[天年月]?)/

/** True if the text has a range, such as "30-60天", and is long enough (over 10 characters) to need a second line. */
export const couldBreak = (text: string) => text.length > 10 && RANGE.test(text)

/**
 * A text whose dates and ranges stay on one line. Browsers would break "30-60天" after its hyphen. A number that is longer
 * than the line still breaks.
 */
export const WholeRanges: FunctionalComponent<{ text: string }> = ({ text }) =>
  h(
    'span',
    text
      .split(RANGE)
      .map((part, index) => (index % 2 ? h('span', { style: 'display: inline-block' }, part) : part)),
  )
