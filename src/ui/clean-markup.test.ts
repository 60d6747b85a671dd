/*
 * Runs escaped and unwanted markup through `unescapeMarkup` and `cleanMarkup` and compares the
 * exact text that is left.
 */
import { expect, test } from 'vitest'
import { cleanMarkup, unescapeMarkup } from './clean-markup'

test('escaped markup is restored, and scripts, frames and event attributes are removed', () => {
  // `&amp;nbsp;` turns into a space and `&nbsp;` into nothing, hence `a bc`; the bare `&` ends as
  // `&amp;`.
  const markup = unescapeMarkup('&lt;p onclick=&quot;x()&quot;&gt;a&amp;nbsp;b&nbsp;c & d&lt;/p&gt;')
  expect(cleanMarkup(markup)).toBe('<p>a bc &amp; d</p>')
  const bad =
    '<a href="javascript:x()">1</a><img src="data:x" onerror="x()"><iframe src="/"></iframe><style>p{}</style>'
  expect(cleanMarkup(bad)).toBe('<a>1</a><img>')
})

// The browser splits the `background` shorthand, so its color survives while its `url` is dropped.
test.each([
  [
    '<p style="position:fixed;color:red;background:url(/x) blue;text-align:center">1</p>',
    '<p style="color: red; background-color: blue; text-align: center">1</p>',
  ],
  ['<p style="position:fixed">1</p>', '<p>1</p>'],
  ['<img src="data:image/png;base64,AA==">', '<img src="data:image/png;base64,AA==">'],
  ['<img src="data:image/svg+xml;base64,AA==">', '<img>'],
  ['<a href="data:image/png;base64,AA==">1</a>', '<a>1</a>'],
])('%s is shown as %s', (markup, clean) => expect(cleanMarkup(markup)).toBe(clean))
