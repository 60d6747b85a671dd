/**
 * Answers with pictures, most of them built as SVG. `picture` draws a text on a plain ground or a
 * document page, with grey bars where no lines are given. `storedPhoto` reads a photo's size with
 * `sizeOf` and embeds its unchanged bytes in a smaller SVG; without a requested size, or for other
 * file types, it sends the file itself as a download.
 */
const svg = (width: number, height: number, content: string) =>
  new Response(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${content}</svg>`,
    { headers: { 'Content-Type': 'image/svg+xml' } },
  )

/**
 * Removes characters that would begin a tag or an entity inside the SVG.
 */
const safe = (text: string) => text.replace(/[<>&]/g, '')

/** Draws a picture with a text, or with `isPage` the page of a document. */
export function picture(text: string, isPage = false, lines: string[] = []): Response {
  const [width, height] = isPage ? [800, 1130] : [800, 600]
  const bars = Array.from({ length: isPage && !lines.length ? 22 : 0 }, (_, line) => {
    const length = 620 - ((line * 137) % 260)
    return `<rect x="90" y="${170 + line * 40}" width="${length}" height="12" rx="3" fill="#d5dbe6"/>`
  })
  // 26 characters fit on a line.
  const rows = lines
    .flatMap((line) => line.match(/.{1,26}/gu) ?? [''])
    .map(
      (line, row) => `<text x="90" y="${190 + row * 40}" font-size="24" fill="#465062">${safe(line)}</text>`,
    )
  const ground = isPage ? '#fff' : '#dbe7fe'
  return svg(
    width!,
    height!,
    `<rect width="100%" height="100%" fill="${ground}"/><g font-family="sans-serif">${bars.join('')}${rows.join('')}
<text x="50%" y="${isPage ? 110 : 310}" font-size="30" fill="#465062" text-anchor="middle">${safe(text)}</text></g>`,
  )
}

/** Width and height of a JPEG or PNG, from its header. */
function sizeOf(bytes: Uint8Array): [width: number, height: number] {
  const view = new DataView(bytes.buffer)
  // A PNG begins with this signature and has its width and height at fixed places.
  if (view.getUint32(0) === 0x89504e47) return [view.getUint32(16), view.getUint32(20)]
  // Skips the two bytes that open a JPEG, then goes from segment to segment. The stored length
  // includes its own two bytes but not the marker's, hence the 2.
  for (let offset = 2; offset < bytes.length - 9; offset += 2 + view.getUint16(offset + 2)) {
    const mark = bytes[offset + 1]!
    // Only the markers of frames (SOF) are followed by the size
    if (mark >= 0xc0 && mark <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(mark))
      return [view.getUint16(offset + 7), view.getUint16(offset + 5)]
  }
  return [4, 3]
}

/** An uploaded photo in full size, or scaled to fit: "image/resize,m_lfit,w_400,h_200". */
export async function storedPhoto(photo: File | undefined, process = ''): Promise<Response> {
  if (!photo) return new Response('没有这张照片', { status: 404 })
  const [, ...box] = /w_(\d+),h_(\d+)/.exec(process) ?? []
  if (!box.length || !/^image\/(jpeg|png)/.test(photo.type))
    return new Response(photo, {
      headers: { 'Content-Type': photo.type, 'Content-Disposition': 'attachment' },
    })
  const bytes = new Uint8Array(await photo.arrayBuffer())
  const [width, height] = sizeOf(bytes)
  // Keeps the proportions and never enlarges: 1600 x 1200 in a box of 400 x 200 is scaled by 1/6
  // to about 267 x 200.
  const scale = Math.min(1, Number(box[0]) / width, Number(box[1]) / height)
  let text = ''
  for (const byte of bytes) text += String.fromCharCode(byte)
  const size = `width="${width * scale}" height="${height * scale}"`
  return svg(width * scale, height * scale, `<image ${size} href="data:${photo.type};base64,${btoa(text)}"/>`)
}
