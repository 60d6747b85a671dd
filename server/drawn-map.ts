/**
 * Replaces the script of the map service in the app: draws rough streets or provinces, and the markers of the page.
 * **Sent to the browser as text, so it can't use anything from outside this function.**
 */
export function drawnMap() {
  interface Point {
    lng: number
    lat: number
  }
  // Gives pixels from the middle of the map, with x to the right and y downwards.
  type ToScreen = (at: Point) => [x: number, y: number]
  interface Overlay {
    draw(toScreen: ToScreen): string
    tap?: () => void
  }

  // Keeps the view in plain fields and paints it from them in `draw`, so a method that changes a
  // field has to call `draw` for the change to show.
  class DrawnMap {
    centre: Point = { lng: 0, lat: 0 }
    zoom = 17
    overlays: Overlay[] = []
    window?: { content: HTMLElement; at: Point }
    constructor(public element: HTMLElement) {
      element.style.cssText += 'position: relative; overflow: hidden; touch-action: none'
      element.addEventListener('pointermove', ({ buttons, movementX, movementY }) => {
        if (!buttons) return
        const { lng, lat } = this.centre
        // The centre moves against the drag. At zoom 17 a degree has 55,500 pixels, so 555 pixels
        // to the right lower `lng` by 0.01. A new object is put in, because `centerAndZoom` keeps
        // the caller's own object, which must not change.
        this.centre = { lng: lng - movementX / this.scale(), lat: lat + movementY / this.scale() }
        this.draw()
      })
    }
    /** Pixels per degree */
    scale = () => 111_000 / 2 ** (18 - this.zoom)
    setMapStyle() {}
    disableDoubleClickZoom() {}
    centerAndZoom(centre: Point, zoom: number) {
      Object.assign(this, { centre, zoom })
      this.draw()
    }
    clearOverlays() {
      this.overlays = []
      this.window = undefined
      this.draw()
    }
    addOverlay(overlay: Overlay) {
      this.overlays.push(overlay)
      this.draw()
    }
    openInfoWindow({ content }: { content: HTMLElement }, at: Point) {
      this.window = { content, at }
      this.draw()
    }
    draw() {
      const { element, centre, window } = this
      const { clientWidth: width, clientHeight: height } = element
      const toScreen: ToScreen = ({ lng, lat }) => [
        (lng - centre.lng) * this.scale(),
        (centre.lat - lat) * this.scale(),
      ]
      // The remainder lets a fixed set of lines follow the ground. With `lng` 0.001 at zoom 17 the
      // centre lies 55.5 pixels along, so the shift is -55.5 and the street at 90 is drawn at
      // 34.5.
      const shift = (degrees: number) => -((degrees * this.scale()) % 90)
      const streets = [-450, -360, -270, -180, -90, 0, 90, 180, 270, 360, 450].map(
        (line) => `M${line + shift(centre.lng)} -500v1000M-500 ${line - shift(centre.lat)}h1000`,
      )
      const ground = this.zoom > 10 ? `<path d="${streets.join('')}" stroke="#fff" stroke-width="12"/>` : ''
      const drawn = this.overlays.map((overlay) => `<g>${overlay.draw(toScreen)}</g>`)
      // Replaces the whole content, including the box of an earlier window. The viewBox puts 0,0
      // in the middle of the element, where `toScreen` places the centre.
      element.innerHTML = `<svg width="100%" height="100%" viewBox="${-width / 2} ${-height / 2} ${width} ${height}">${ground}${drawn.join('')}</svg>`
      // The new elements have no handlers yet, so taps are set again after each drawing. Groups
      // and overlays are matched by position, so an overlay must not put a `g` element into its
      // own markup.
      element.querySelectorAll('g').forEach((group, index) => {
        group.onclick = this.overlays[index]!.tap ?? null
      })
      if (!window) return
      // The box is measured from the top left corner of the element, hence the added halves. Its
      // lower edge ends 14 pixels above the point, clear of the marker there.
      const [x, y] = toScreen(window.at)
      const box = document.createElement('div')
      box.style.cssText = `position: absolute; left: ${x + width / 2}px; top: ${y + height / 2 - 14}px; width: 200px; transform: translate(-50%, -100%); padding: 10px; border-radius: 8px; background: #fff; box-shadow: 0 2px 12px #0004`
      // Moves the caller's element itself, not a copy, so its handlers and state outlast a redraw.
      box.append(window.content)
      element.append(box)
    }
  }

  class Marker implements Overlay {
    tap?: () => void
    constructor(public at: Point) {}
    /**
     * A later handler replaces the earlier one. The map reads it while drawing, so one that is set
     * after `addOverlay` works from the next `draw` on.
     */
    addEventListener(_: 'click', run: () => void) {
      this.tap = run
    }
    draw(toScreen: ToScreen) {
      const [x, y] = toScreen(this.at)
      return `<circle cx="${x}" cy="${y}" r="7" fill="#c42828" stroke="#fff" stroke-width="3"/>`
    }
  }

  class Polygon implements Overlay {
    points: Point[]
    constructor(
      points: string,
      public look: { strokeColor: string; fillColor: string; fillOpacity: number },
    ) {
      // Reads "113.5,22.1;113.5,22.2" as two points, the form in which `Boundary` hands out its
      // outlines.
      this.points = points.split(';').map((point) => {
        const [lng, lat] = point.split(',').map(Number)
        return { lng: lng!, lat: lat! }
      })
    }
    getBounds() {
      // Halfway between the extremes, not the average of the corners: 113.5 to 113.6 gives 113.55.
      const middle = (values: number[]) => (Math.min(...values) + Math.max(...values)) / 2
      const centre = {
        lng: middle(this.points.map(({ lng }) => lng)),
        lat: middle(this.points.map(({ lat }) => lat)),
      }
      return { getCenter: () => centre }
    }
    draw(toScreen: ToScreen) {
      const { strokeColor, fillColor, fillOpacity } = this.look
      return `<polygon points="${this.points.map(toScreen).join(' ')}" stroke="${strokeColor}" fill="${fillColor}" fill-opacity="${fillOpacity}"/>`
    }
  }

  class Label implements Overlay {
    style: Record<string, string> = {}
    constructor(
      public text: string,
      public options: { position: Point },
    ) {}
    setStyle(style: Record<string, string>) {
      this.style = style
    }
    draw(toScreen: ToScreen) {
      const [x, y] = toScreen(this.options.position)
      const box = document.createElement('div')
      Object.assign(box.style, this.style)
      box.innerHTML = this.text
      // The object is one pixel in size and lets its content overflow, so the size of the label
      // need not be known.
      return `<foreignObject x="${x}" y="${y}" width="1" height="1" overflow="visible">${box.outerHTML}</foreignObject>`
    }
  }

  /* A province is drawn as the area that is nearer to its centre than to any other one. */
  type Ring = [lng: number, lat: number][]
  const read = (text: string) => text.split(' ').map((pair) => pair.split(',').map(Number)) as Ring
  const mainland = read(
    '73.6,39.4 75,37.5 78.5,34 79,32 81.5,30.3 86,28 89,27.5 92,27 95.5,29 97.5,28.2 98.6,25.5 97.7,24 99.3,22.2 101.5,21.3 102.5,22.6 105.5,23.2 106.7,22 108.2,21.6 110,20.3 111.5,21.5 114,22.3 117,23.6 119.5,25.5 121.5,28.3 121.9,31 120.3,34 119.3,35.2 122.5,37 120.8,37.8 118.5,38 118,39.2 121,40.8 121.5,39 124.3,40 127,41.6 130.6,42.5 131.2,45 134.7,48.3 130.8,48 127.5,49.8 125.5,53 121,53.3 119.8,50 116,49.7 116,47.8 119.8,46.7 112,43.7 111,45 105,41.7 97,42.7 91,45.2 87.5,49 85.5,47.2 82.5,45.2 80.2,42 76.5,40.4',
  )
  const islands: Record<string, Ring> = {
    海南: read('108.7,19.3 109.6,20 110.6,20.1 111,19.6 110.2,18.5 109,18.3'),
    台湾: read('120.1,23.1 121,25 121.9,25.1 121.4,23.5 120.8,22'),
    香港: read('113.9,22.2 114,22.5 114.4,22.5 114.3,22.2'),
    澳门: read('113.5,22.1 113.5,22.2 113.6,22.2 113.6,22.1'),
  }
  const middles: Record<string, [number, number]> = {
    北京: [116.4, 40.2],
    天津: [117.5, 39.3],
    河北: [115.2, 38.4],
    山西: [112.3, 37.6],
    内蒙古: [112.5, 42.2],
    河南: [113.6, 33.9],
    上海: [121.7, 31.2],
    江苏: [119.6, 32.9],
    浙江: [120.2, 29.2],
    安徽: [117.2, 31.8],
    福建: [118, 26.1],
    江西: [115.7, 27.6],
    山东: [118.2, 36.4],
    辽宁: [122.8, 41.3],
    吉林: [126.4, 43.6],
    黑龙江: [128, 47.8],
    湖南: [111.7, 27.6],
    湖北: [112.3, 31],
    广东: [113.4, 23.4],
    广西: [108.7, 23.8],
    四川: [102.7, 30.6],
    贵州: [106.8, 26.8],
    云南: [101.5, 24.9],
    重庆: [107.8, 30],
    西藏: [88.5, 31.6],
    陕西: [108.8, 35.2],
    甘肃: [101, 39],
    青海: [96, 35.5],
    宁夏: [106.1, 37.3],
    新疆: [85.5, 41.5],
  }
  // Starts with the whole mainland and cuts off what is nearer to each other centre in turn.
  // Moving one centre in `middles` therefore moves the borders of its neighbours too.
  function provinceAround(middle: [number, number]): Ring {
    return Object.values(middles).reduce<Ring>((ring, other) => {
      if (other === middle) return ring
      // Above 0 on this province's side of the border between the two centres
      const side = ([lng, lat]: [number, number]) =>
        (lng - other[0]) ** 2 + (lat - other[1]) ** 2 - (lng - middle[0]) ** 2 - (lat - middle[1]) ** 2
      return ring.flatMap((point, index) => {
        // The last corner joins up with the first, so a ring need not repeat its first corner.
        const next = ring[(index + 1) % ring.length]!
        const [here, there] = [side(point), side(next)]
        // The squares of the coordinates cancel out in `side`, so it changes evenly along an edge:
        // with 3 here and -1 there, the border is 3/4 of the way. Equal values give no usable
        // share, but such an edge has no crossing to add.
        const share = here / (here - there)
        const crossing = [0, 1].map((axis) => point[axis]! + share * (next[axis]! - point[axis]!)) as [
          number,
          number,
        ]
        // The corner goes before the crossing, which keeps the ring in order.
        return [...(here >= 0 ? [point] : []), ...(here >= 0 !== there >= 0 ? [crossing] : [])]
      })
    }, mainland)
  }

  const kit = {
    Map: DrawnMap,
    Marker,
    Polygon,
    Label,
    // A plain function, because an arrow function can't be called with `new`.
    Point: function (this: Point, lng: number, lat: number) {
      Object.assign(this, { lng, lat })
    },
    InfoWindow: function (this: object, content: HTMLElement) {
      Object.assign(this, { content })
    },
    Boundary: class {
      get(area: string, found: (outline: { boundaries: string[] }) => void) {
        // A name that is in neither list gets an empty list of boundaries.
        const ring = islands[area] ?? (middles[area] && provinceAround(middles[area]))
        setTimeout(() => found({ boundaries: ring ? [ring.join(';')] : [] }), 20)
      }
    },
  }
  Object.assign(window, { BMap: kit })
}
