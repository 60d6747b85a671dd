import type { TextLine } from '@/api/text-recognition'

/** Texts that the service reads in the corners of a QR code. */
const corners = ['口口', '口回', '回回', '回口']

/** A name is printed large, has two or three characters and no label before it. */
function isName({ words, location }: TextLine): boolean {
  const [name] = /^[\u4e00-\u9fa5]{2,3}(?![\u4e00-\u9fa5])/.exec(words) ?? []
  return (
    !!name && !corners.includes(name) && location.height > 45 && words.length < 18 && !words.includes(':')
  )
}

/** The service confuses the letter O with the digit 0: "CE0". */
const isPosition = ({ words }: TextLine) =>
  /经理|助理|董事|总监|会长|社长|处长|科长|总裁|厅长|顾问|CE[O0]|CT[O0]/.test(words)

/** Name, phone and position on a business card, "" if not found. Several positions are joined: " 总经理助理 董事". */
export const readCard = (lines: TextLine[]) => ({
  contactName: lines.find(isName)?.words ?? '',
  contactPhone: lines.map(({ words }) => /1[3-57-9]\d{9}/.exec(words)?.[0]).find(Boolean) ?? '',
  contactPosition: lines
    .filter(isPosition)
    .map(({ words }) => ` ${words}`)
    .join(''),
})
