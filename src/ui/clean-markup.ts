import DOMPurify from 'dompurify'
import { app } from '@/common/app'

/** Allows formatting, tables, lists, links and pictures, but no scripts, frames, forms or event attributes. */
const allowed = {
  ALLOWED_TAGS: [
    ...['a', 'b', 'strong', 'i', 'em', 'u', 's', 'sub', 'sup', 'span', 'font', 'br', 'hr', 'img'],
    ...['p', 'div', 'h1', 'h2', 'h3', 'h4', 'h5', 'h6', 'blockquote', 'pre', 'ul', 'ol', 'li'],
    ...['table', 'thead', 'tbody', 'tfoot', 'tr', 'td', 'th', 'caption', 'colgroup', 'col'],
  ],
  ALLOWED_ATTR: ['href', 'src', 'alt', 'title', 'colspan', 'rowspan', 'align', 'color', 'style'],
}
/** Allowed styles. Others could cover the page (`position`) or load a file (`background`). */
const styles = ['color', 'background-color', 'text-align', 'font-weight', 'text-decoration']

const embeddedPicture = /^data:image\/(png|jpe?g|gif|webp);base64,/i

const cleaner = DOMPurify(window)
cleaner.addHook('afterSanitizeAttributes', (element) => {
  replace(element, 'style', () => allowedStyle(element as HTMLElement))
  replace(element, 'href', webAddress)
  replace(element, 'src', (address) => (embeddedPicture.test(address) ? address : webAddress(address)))
})

/** Replaces the value of an attribute. Removes the attribute if `by` returns `undefined` or an empty text. */
function replace(element: Element, name: string, by: (value: string) => string | undefined) {
  const value = element.getAttribute(name)
  if (value === null) return
  const clean = by(value)
  if (clean) element.setAttribute(name, clean)
  else element.removeAttribute(name)
}

const allowedStyle = ({ style }: HTMLElement) =>
  styles
    .filter((name) => style.getPropertyValue(name))
    .map((name) => `${name}: ${style.getPropertyValue(name)}`)
    .join('; ')

/** Completes an address relative to the server, such as "/a.png". Returns `undefined` if it isn't http or https. */
export function webAddress(address: string): string | undefined {
  try {
    const { protocol, href } = new URL(address, app.api_url)
    return /^https?:$/.test(protocol) ? href : undefined
  } catch {
    return undefined
  }
}

/** Makes markup from the server safe to show. */
export const cleanMarkup = (markup: string): string => cleaner.sanitize(markup, allowed)

/** Restores markup that the server has escaped, as in announcements. Some of it is escaped twice: `&amp;nbsp;`. */
export const unescapeMarkup = (text: string): string =>
  text
    .replace(/&(?!#?\w+;)/g, '&amp;')
    .replace(/&lt;/g, '<')
    .replace(/&amp;nbsp;/g, ' ')
    .replace(/&gt;/g, '>')
    .replace(/&quot;/g, '"')
    .replace(/&#39;/g, "'")
    .replace(/&nbsp;/g, '')
