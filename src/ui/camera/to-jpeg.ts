/** Returns the content of a canvas as a JPEG. Throws if it is too large for the phone. */
export const toJpeg = (canvas: HTMLCanvasElement, quality = 0.75): Promise<Blob> =>
  new Promise((resolve, reject) =>
    canvas.toBlob(
      (blob) => (blob ? resolve(blob) : reject(new Error('The picture could not be written'))),
      'image/jpeg',
      quality,
    ),
  )
