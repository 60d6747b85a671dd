/** A slanted text as an image, to be repeated over a document as a watermark. */
export function nameTile(text: string): string {
  const canvas = document.createElement('canvas')
  canvas.width = 250
  canvas.height = 120
  const context = canvas.getContext('2d')!
  context.rotate((-20 * Math.PI) / 180)
  context.font = '16px Verdana'
  context.textBaseline = 'middle'
  context.fillText(text, canvas.width / 20, canvas.height)
  return canvas.toDataURL()
}
