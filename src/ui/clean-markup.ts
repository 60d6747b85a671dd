import DOMPurify from 'dompurify'
import { app } from '@/common/app'

/** Formatting, tables, lists, links and pictures; no scripts, frames, forms or event attributes. */
const allowed = {
  ALLOWED_TAGS: [
    ...['a', 'b', 'strong', 'i', 'em', 'u', 's', 'sub', 'sup', 'span', 'font', 'br', 'hr', 'img'],
    ...['p', 'div', 'h1', 'h2', 'h3', 'h4', 'h5', 'h6', 'blockquote', 'pre', 'ul', 'ol', 'li'],
    ...['table', 'thead', 'tbody', 'tfoot', 'tr', 'td', 'th', 'caption', 'colgroup', 'col'],
  ],
  ALLOWED_ATTR: ['href', 'src', 'alt', 'title', 'colspan', 'rowspan', 'align', 'color', 'style'],
}
/** Of a style only what belongs to the text stays; nothing that could move over the page or load a file. */
const styles = ['color', 'background-color', 'text-align', 'font-weight', 'text-decoration']

const embeddedPicture = /^data:image\/(png|jpe?g|gif|webp);base64,/i

const cleaner = DOMPurify(window)
cleaner.addHook('afterSanitizeAttributes', (element) => {
  replace(element, 'style', () => keptStyle(element as HTMLElement))
  replace(element, 'href', webAddress)
  replace(element, 'src', (address) => (embeddedPicture.test(address) ? address : webAddress(address)))
})

/** Gives an attribute the value made of its present one, or takes it away where there is none. */
function replace(element: Element, name: string, by: (value: string) => string | undefined) {
  const value = element.getAttribute(name)
  if (value === null) return
  const clean = by(value)
  if (clean) element.setAttribute(name, clean)
  else element.removeAttribute(name)
}

const keptStyle = ({ style }: HTMLElement) =>
  styles
    .filter((name) => style.getPropertyValue(name))
    .map((name) => `${name}: ${style.getPropertyValue(name)}`)
    .join('; ')

/** A complete web address, or nothing when it is none. It may be relative to the server. */
export function webAddress(address: string): string | undefined {
  try {
    const { protocol, href } = new URL(address, app.api_url)
    return /^https?:$/.test(protocol) ? href : undefined
  } catch {
    return undefined
  }
}

/** Markup from the server that is safe to show. */
export const cleanMarkup = (markup: string): string => cleaner.sanitize(markup, allowed)

/** The server escapes the markup of announcements, some of it twice. */
export const unescapeMarkup = (text: string): string =>
  text
    .replace(/&(?!#?\w+;)/g, '&amp;')
    .replace(/&lt;/g, '<')
    .replace(/&amp;nbsp;/g, ' ')
    .replace(/&gt;/g, '>')
    .replace(/&quot;/g, '"')
    .replace(/&#39;/g, "'")
    .replace(/&nbsp;/g, '')
