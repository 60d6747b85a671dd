/** What a canvas shows, as a JPEG. Fails when the picture is too large for this phone. */
export const toJpeg = (canvas: HTMLCanvasElement, quality = 0.75): Promise<Blob> =>
  new Promise((resolve, reject) =>
    canvas.toBlob(
      (blob) => (blob ? resolve(blob) : reject(new Error('The picture could not be written'))),
      'image/jpeg',
      quality,
    ),
  )
