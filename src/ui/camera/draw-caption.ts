/** Draws a photo with lines of text below it, on white. A photo larger than `within` is scaled down. */
export function drawCaptioned(
  canvas: HTMLCanvasElement,
  photo: HTMLImageElement,
  lines: string[],
  within: [width: number, height: number] = [Infinity, Infinity],
): void {
  const scale = Math.min(1, within[0] / photo.naturalWidth, within[1] / photo.naturalHeight)
  const width = Math.round(photo.naturalWidth * scale)
  const height = Math.round(photo.naturalHeight * scale)
  const size = Math.round(width / 24)
  canvas.width = width
  canvas.height = height + (lines.length + 0.5) * size * 1.5
  const context = canvas.getContext('2d')!
  context.fillStyle = '#fff'
  context.fillRect(0, 0, width, canvas.height)
  context.drawImage(photo, 0, 0, width, height)
  context.fillStyle = '#000'
  context.font = `${size}px sans-serif`
  lines.forEach((line, index) => context.fillText(line, size, height + (index + 1) * size * 1.5))
}
