/** The texts of the watermark. */
export interface PhotoFacts {
  time: string
  date: string
  address: string
  weather: string
  userName: string
}

export type Mark = 'place' | 'weather' | 'logo' | 'avatar'

/**
 * `kind` decides which fields exist: only a text has a `size`, and only a box has a `colour`.
 */
export type WatermarkItem =
  | { kind: 'box'; x: number; y: number; width: number; height: number; colour: string }
  | { kind: 'text'; x: number; y: number; size: number; text: string }
  | { kind: 'mark'; mark: Mark; x: number; y: number; width: number; height: number }

/** The parts of the watermark in the order in which they are drawn, in pixels of the photo. */
export function watermark(width: number, height: number, facts: PhotoFacts): WatermarkItem[] {
  // A square photo counts as portrait.
  const landscape = width > height
  // Where the white line ends, not its length, so its top (100) is subtracted below. In a
  // landscape photo 3000 high the line ends at 810 and the dark box at 850; in a portrait one 4000
  // high, at 880 and 900.
  const barEnd = landscape ? height / 4 + 60 : 0.22 * height
  const text = (x: number, y: number, content: string, size = 120): WatermarkItem => ({
    kind: 'text',
    x,
    y,
    size,
    text: content,
  })
  const mark = (name: Mark, x: number, y: number, [w, h]: [number, number]): WatermarkItem => ({
    kind: 'mark',
    mark: name,
    x,
    y,
    width: w,
    height: h,
  })
  // Later items cover earlier ones, so the boxes come first. Logo, avatar and user name are
  // measured from the bottom right corner. The avatar ends at `width - 600`, where the name
  // starts, so they must move together.
  return [
    { kind: 'box', x: 151, y: 100, width: 18, height: barEnd - 100, colour: '#fff' },
    {
      kind: 'box',
      x: 180,
      y: 100,
      width: 0.818 * width,
      height: landscape ? height / 4 : 0.2 * height,
      colour: 'rgba(0, 0, 0, 0.25)',
    },
    text(250, 300, facts.time, 200),
    text(850, 300, facts.date),
    mark('place', 250, 380, [160, 160]),
    text(500, 500, facts.address),
    text(500, 740, facts.weather),
    mark('weather', 250, 600, [160, 160]),
    mark('logo', width - 760, height - 280, [660, 192]),
    mark('avatar', width - 740, height - 420, [140, 140]),
    text(width - 600, height - 300, facts.userName),
  ]
}
