import { watermark, type Mark, type PhotoFacts, type WatermarkItem } from './watermark'

type Context = CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D

/** Icons as SVG paths, in a square of 24 by 24. */
const marks: Record<Exclude<Mark, 'logo'>, string> = {
  place:
    'M9 11a3 3 0 1 0 6 0a3 3 0 0 0 -6 0M17.657 16.657l-4.243 4.243a2 2 0 0 1 -2.827 0l-4.244 -4.243a8 8 0 1 1 11.314 0',
  weather:
    'M6.657 18c-2.572 0 -4.657 -2.007 -4.657 -4.483c0 -2.475 2.085 -4.482 4.657 -4.482c.393 -1.762 1.794 -3.2 3.675 -3.773c1.88 -.572 3.956 -.193 5.444 1c1.488 1.19 2.162 3.007 1.77 4.769h.99c1.913 0 3.464 1.56 3.464 3.486c0 1.927 -1.551 3.487 -3.465 3.487h-11.878',
  avatar:
    'M3 12a9 9 0 1 0 18 0a9 9 0 1 0 -18 0M9 10a3 3 0 1 0 6 0a3 3 0 1 0 -6 0M6.168 18.849a4 4 0 0 1 3.832 -2.849h4a4 4 0 0 1 3.834 2.855',
}

/** If the shorter side of a photo is below this (in pixels), the watermark is scaled down. */
const FULL_SIZE = 2700

/** Draws a photo with its watermark on a canvas of the photo's size. */
export function drawStamped(context: Context, photo: CanvasImageSource, facts: PhotoFacts): void {
  const { width, height } = context.canvas
  context.drawImage(photo, 0, 0)
  const scale = Math.min(1, Math.min(width, height) / FULL_SIZE)
  context.scale(scale, scale)
  for (const item of watermark(width / scale, height / scale, facts)) drawItem(context, item, width / scale)
}

function drawItem(context: Context, item: WatermarkItem, width: number): void {
  context.fillStyle = context.strokeStyle = '#fff'
  if (item.kind === 'box') {
    context.fillStyle = item.colour
    context.fillRect(item.x, item.y, item.width, item.height)
  } else if (item.kind === 'text') {
    context.font = `${item.size}px sans-serif`
    // The last argument condenses a long address, so that it fits on the photo.
    context.fillText(item.text, item.x, item.y, width - item.x)
  } else if (item.mark === 'logo') {
    drawLogo(context, item)
  } else {
    context.save()
    context.translate(item.x, item.y)
    context.scale(item.width / 24, item.height / 24)
    context.lineWidth = 1.75
    context.lineCap = context.lineJoin = 'round'
    context.stroke(new Path2D(marks[item.mark]))
    context.restore()
  }
}

/** Draws the logo and the name of the app. */
function drawLogo(context: Context, { x, y, height }: { x: number; y: number; height: number }): void {
  context.save()
  context.translate(x, y)
  context.scale(height / 56, height / 56)
  context.fill(new Path2D('M0 0h56v56h-56zM11 13v6h14v18h-14v6h34v-6h-14v-18h14v-6z'), 'evenodd')
  context.restore()
  context.font = `bold ${height * 0.5}px sans-serif`
  context.fillText('岚衡CRM', x + height * 1.15, y + height * 0.68)
}
