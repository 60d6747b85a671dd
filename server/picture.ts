/** Draws a picture with a text, or the page of a document. */
export function picture(text: string, isPage = false): Response {
  const [width, height] = isPage ? [800, 1130] : [800, 600]
  const safe = text.replace(/[<>&]/g, '')
  const lines = Array.from({ length: isPage ? 22 : 0 }, (_, line) => {
    const length = 620 - ((line * 137) % 260)
    return `<rect x="90" y="${170 + line * 40}" width="${length}" height="12" rx="3" fill="#d5dbe6"/>`
  })
  const ground = isPage ? '#fff' : '#dbe7fe'
  return new Response(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">
<rect width="100%" height="100%" fill="${ground}"/>${lines.join('')}
<text x="50%" y="${isPage ? 110 : 310}" font-size="30" fill="#465062" text-anchor="middle" font-family="sans-serif">${safe}</text></svg>`,
    { headers: { 'Content-Type': 'image/svg+xml' } },
  )
}
