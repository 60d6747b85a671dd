/** Text as UTF-16 in hex, for a Chinese font that every PDF viewer has. */
const hex = (text: string) =>
  `<${Array.from({ length: text.length }, (_, index) => text.charCodeAt(index).toString(16).padStart(4, '0')).join('')}>`

/**
 * Position in points from the lower left corner of the page. Hex needs no escapes for brackets or
 * backslashes.
 */
const line = (text: string, size: number, x: number, y: number) =>
  `BT /F1 ${size} Tf ${x} ${y} Td ${hex(text)} Tj ET`

/** Creates a PDF with A4 pages, each with a title and lines of text. */
export function pdf(pages: { title: string; lines: string[] }[]): Response {
  const contents = pages.map(({ title, lines }) =>
    [
      line(title, 20, 60, 770),
      '0.08 0.35 0.88 rg 60 755 475 2 re f 0 g',
      ...lines.map((text, row) => line(text, 12, 60, 725 - row * 26)),
    ].join('\n'),
  )
  // Objects are numbered by position, so these four must stay in order. The first page is object 5
  // and its content 6, the second 7 and 8.
  const fixed = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Count ${pages.length} /Kids [${pages.map((_, page) => `${5 + page * 2} 0 R`).join(' ')}] >>`,
    '<< /Type /Font /Subtype /Type0 /BaseFont /STSong-Light /Encoding /UniGB-UCS2-H /DescendantFonts [4 0 R] >>',
    `<< /Type /Font /Subtype /CIDFontType0 /BaseFont /STSong-Light /DW 1000 /W [1 95 500]
/CIDSystemInfo << /Registry (Adobe) /Ordering (GB1) /Supplement 2 >>
/FontDescriptor << /Type /FontDescriptor /FontName /STSong-Light /Flags 4 /FontBBox [-25 -254 1000 880]
/ItalicAngle 0 /Ascent 880 /Descent -120 /CapHeight 880 /StemV 93 >> >>`,
  ]
  const objects = contents.flatMap((content, page) => [
    `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Resources << /Font << /F1 3 0 R >> >> /Contents ${6 + page * 2} 0 R >>`,
    `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
  ])

  // Offsets must count bytes. The length of the text serves for that because `hex` keeps
  // everything ASCII; other characters would shift the table and the stream lengths.
  let text = '%PDF-1.4\n'
  const places = [...fixed, ...objects].map((object, index) => {
    const offset = text.length
    text += `${index + 1} 0 obj\n${object}\nendobj\n`
    return `${String(offset).padStart(10, '0')} 00000 n \n`
  })
  const end = text.length
  // Entries must be 20 bytes long, hence the space before each line break. The additional first
  // entry is the free object 0.
  text += `xref\n0 ${places.length + 1}\n0000000000 65535 f \n${places.join('')}`
  text += `trailer\n<< /Size ${places.length + 1} /Root 1 0 R >>\nstartxref\n${end}\n%%EOF`
  return new Response(text, { headers: { 'Content-Type': 'application/pdf' } })
}
