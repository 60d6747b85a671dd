import DOMPurify from 'dompurify'
import { app } from '@/common/app'

/** Formatting, tables, lists, links and pictures; no scripts, frames, forms, styles or event attributes. */
const allowed = {
  ALLOWED_TAGS: [
    ...['a', 'b', 'strong', 'i', 'em', 'u', 's', 'sub', 'sup', 'span', 'font', 'br', 'hr', 'img'],
    ...['p', 'div', 'h1', 'h2', 'h3', 'h4', 'h5', 'h6', 'blockquote', 'pre', 'ul', 'ol', 'li'],
    ...['table', 'thead', 'tbody', 'tfoot', 'tr', 'td', 'th', 'caption', 'colgroup', 'col'],
  ],
  ALLOWED_ATTR: ['href', 'src', 'alt', 'title', 'colspan', 'rowspan', 'align'],
}

const cleaner = DOMPurify(window)
// Addresses may be relative to the server; whatever they are, they lead to the web.
cleaner.addHook('afterSanitizeAttributes', (element) => {
  for (const name of ['href', 'src']) {
    const address = element.getAttribute(name)
    if (address === null) continue
    const url = webAddress(address)
    if (url) element.setAttribute(name, url)
    else element.removeAttribute(name)
  }
})

/** A complete web address, or nothing when it is none. */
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
