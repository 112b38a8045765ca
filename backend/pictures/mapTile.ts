/*
 * Answers requests for map tiles with SVG squares drawn on demand from the street model. The
 * tile's numbers are checked first and then become a frame, which holds the ranges of streets to
 * look at, the scale and the projection. Each layer takes that frame and returns markup, or an
 * empty string when it has nothing to show at this zoom. Places are counted in streets, turned
 * into latitude and longitude by pointOf and into pixels by the frame. Later layers cover earlier
 * ones, so their order matters.
 */
import type { LatLng } from '@/platform/geo'
import type { Site } from '../http'
import { between, seeded } from '../model/random'
import {
  type BlockUse,
  bend,
  blockUse,
  isInWater,
  meshHeight,
  meshWidth,
  pointOf,
  streetName,
  waters,
} from '../model/streets'

const side = 256
/**
 * A use without an entry gets no ground of its own, and the tile's background shows there.
 */
const grounds: Partial<Record<BlockUse, string>> = {
  park: '#c9e8bd',
  shops: '#f8e9e6',
  school: '#e0eef5',
  hospital: '#f5e4ec',
}

/**
 * Includes the end when the step reaches it: range(2, 3, 0.5) gives 2, 2.5 and 3.
 */
const range = (from: number, to: number, step = 1) =>
  Array.from({ length: Math.floor((to - from) / step) + 1 }, (_, index) => from + index * step)

/** One square of the world in the usual projection, and the streets that may cross it. */
function frameOf(zoom: number, x: number, y: number) {
  // Tiles along one side of the world, 65,536 at zoom 16.
  const tiles = 2 ** zoom
  const longitudeAt = (column: number) => (column / tiles) * 360 - 180
  // Rows count down from the north, so latitude falls as the row grows. That is why the rows below
  // start from y + 1, the southern edge.
  const latitudeAt = (row: number) =>
    (Math.atan(Math.sinh(Math.PI * (1 - (2 * row) / tiles))) * 180) / Math.PI
  // Widened on both sides, so that a street whose straight grid line lies just outside the tile is
  // still drawn where it bends in.
  const crossing = (from: number, to: number, mesh: number) =>
    range(Math.floor(from / mesh) - bend, Math.ceil(to / mesh) + bend)
  // The scale is taken at the tile's northern edge and used for the whole tile. On the equator at
  // zoom 16 it is 256 * 65,536 / 40,075,016, about 0.42 pixels per metre.
  return {
    zoom,
    columns: crossing(longitudeAt(x), longitudeAt(x + 1), meshWidth),
    rows: crossing(latitudeAt(y + 1), latitudeAt(y), meshHeight),
    pixelsPerMetre: (side * tiles) / (40_075_016 * Math.cos((latitudeAt(y) * Math.PI) / 180)),
    // Places outside the tile give values below 0 or above 256. It reads the tile's numbers from
    // the closure and not through "this", so it can be handed to map as it is.
    pixel({ latitude, longitude }: LatLng): [number, number] {
      const up = Math.asinh(Math.tan((latitude * Math.PI) / 180)) / Math.PI
      return [(((longitude + 180) / 360) * tiles - x) * side, (((1 - up) / 2) * tiles - y) * side]
    },
  }
}

type Frame = ReturnType<typeof frameOf>
/**
 * Counted in streets, not in metres or degrees: [3.5, 7.5] is the middle of the block whose corner
 * is [3, 7].
 */
type Spot = [east: number, north: number]

const written = (point: number[]) => point.map((value) => value.toFixed(1)).join(' ')
/**
 * Measures from the tile's centre: a margin of 50 accepts coordinates between -50 and 306.
 */
const isNear = ([x, y]: number[], margin: number) =>
  Math.max(Math.abs(x - 128), Math.abs(y - 128)) < 128 + margin
const line = (frame: Frame, spots: Spot[]) =>
  `M${spots.map((spot) => written(frame.pixel(pointOf(...spot)))).join(' ')}`
/**
 * Closed with z, so the plots of many houses can be joined into a single path.
 */
const plot = (frame: Frame, [east, north]: Spot, width: number, height: number) =>
  `${line(frame, [
    [east, north],
    [east + width, north],
    [east + width, north + height],
    [east, north + height],
  ])}z`
/**
 * An empty path stays an empty string, so no element is written for it.
 */
const stroke = (path: string, colour: string, width: number) =>
  path && `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width.toFixed(1)}"/>`

/** Rows of slabs where people live, a few large houses elsewhere. */
function houses(frame: Frame, east: number, north: number, use: BlockUse): string {
  // Seeded by the block's own numbers, so that neighbouring tiles agree on the houses of a block
  // they share. The order of the random calls counts too: one more call would change the houses
  // after it.
  const random = seeded(`houses ${east} ${north}`)
  const [across, up] = use === 'homes' ? [3, 4 + Math.round(random())] : [2, use === 'offices' ? 3 : 2]
  // The lots take 0.82 of the block each way and the rest stays free beside the streets. With
  // three across, each is about 0.27 wide and they run from 0.11 to 0.93.
  const [width, height] = [0.82 / across, 0.82 / up]
  const lots = range(0, across - 1).flatMap((column) => range(0, up - 1).map((row) => [column, row]))
  return lots
    .filter(() => random() > 0.14)
    .map(([column, row]) => {
      const depth = use === 'homes' ? between(random, 0.4, 0.55) : between(random, 0.55, 0.85)
      const corner: Spot = [east + 0.11 + column * width, north + 0.12 + row * height]
      return plot(frame, corner, width * between(random, 0.62, 0.88), height * depth)
    })
    .join('')
}

function blocks(frame: Frame): string {
  if (frame.zoom < 12) return ''
  // The ranges reach beyond the tile, so blocks whose middle is over 320 metres outside are
  // dropped before their houses are worked out.
  const seen = frame.columns
    .flatMap((east) => frame.rows.map((north): Spot => [east, north]))
    .filter(([east, north]) =>
      isNear(frame.pixel(pointOf(east + 0.5, north + 0.5)), 320 * frame.pixelsPerMetre),
    )
  const drawn = seen.map(([east, north]) => {
    const use = blockUse(east, north)
    const ground = grounds[use]
      ? `<path d="${plot(frame, [east, north], 1, 1)}" fill="${grounds[use]}"/>`
      : ''
    if (frame.zoom < 15 || use === 'park') return ground
    const outline = frame.zoom > 15 ? ' stroke="#d9d8d4" stroke-width=".7"' : ''
    return `${ground}<path d="${houses(frame, east, north, use)}" fill="#e9e8e4"${outline}/>`
  })
  return drawn.join('')
}

/** 0 a side street, 1 a main street, 2 an expressway. */
const rankOf = (street: number) => ([0, 15].includes(street % 36) ? 2 : street % 3 === 0 ? 1 : 0)

function streets(frame: Frame, rank: number): string {
  const { columns, rows, zoom } = frame
  if (zoom < 14 && rank === 0) return ''
  // From afar only some of the main streets are seen.
  const isSeen = (street: number) =>
    zoom > 11 || rank === 2 || [6, 24].includes(street % (zoom > 10 ? 27 : 45))
  // Distance between the points of a street, in blocks. Closer views need more points for the
  // bends to look smooth.
  const step = zoom < 13 ? 2 : zoom < 15 ? 0.5 : 0.25
  const along = (all: number[]) => range(all[0], all[all.length - 1], step)
  const ofRank = (all: number[]) => all.filter((street) => rankOf(street) === rank && isSeen(street))
  const path = [
    ...ofRank(columns).map((east) => along(rows).map((north): Spot => [east, north])),
    ...ofRank(rows).map((north) => along(columns).map((east): Spot => [east, north])),
  ]
    .map((spots) => line(frame, spots))
    .join('')
  // The power of 0.7 keeps streets wider than true to scale when a metre is less than a pixel: at
  // 0.42 an expressway gets about 12 pixels instead of 9. The first list holds the least widths.
  const width = Math.max([1.6, 1.2, 1.4][rank], [9, 17, 22][rank] * frame.pixelsPerMetre ** 0.7)
  const [fill, edge] = [
    ['#fff', '#e4e3df'],
    ['#fff', '#dad8d2'],
    ['#fde8b2', '#efcd88'],
  ][rank]
  // All streets of the rank share one path, and the whole edge is drawn before the fill, so no
  // edge lines run across their crossings.
  return stroke(path, edge, width + 1.6) + stroke(path, fill, width)
}

/** Each bend is cut, so that the banks are round. */
function rivers(frame: Frame): string {
  const drawn = waters.map(({ width, course }) => {
    const points = course.map(frame.pixel)
    // A river may cross the tile without having a point of its course in it, hence the wide
    // margin.
    if (!points.some((point) => isNear(point, 15_000 * frame.pixelsPerMetre))) return ''
    // Each inner point only pulls the curve, which ends halfway to the next point. For four points
    // the path bends at the second and third and runs straight to the last.
    const curves = points.slice(1, -1).map(([x, y], index) => {
      // The slice starts at the second point, so the one after the current point is at index + 2.
      const [nextX, nextY] = points[index + 2]
      return `Q${written([x, y, (x + nextX) / 2, (y + nextY) / 2])}`
    })
    const path = `M${written(points[0])}${curves.join('')}L${written(points[points.length - 1])}`
    const across = Math.max(1.5, width * frame.pixelsPerMetre)
    // The green strip is 50 metres wider than the water laid over it, which leaves 25 on each
    // bank.
    return stroke(path, '#c9e8bd', across + 50 * frame.pixelsPerMetre) + stroke(path, '#a9d3f5', across)
  })
  return drawn.join('')
}

function label(frame: Frame, text: string, [east, north]: Spot, [right, up]: Spot): string {
  const [x, y] = frame.pixel(pointOf(east, north))
  // The margin lets a name that crosses the edge be drawn by both tiles, each showing its part.
  if (!isNear([x, y], 50) || isInWater(pointOf(east, north))) return ''
  // A second point slightly further along the street gives the angle, so the name follows the
  // bend.
  const [towardsX, towardsY] = frame.pixel(pointOf(east + right, north + up))
  const angle = (Math.atan2(towardsY - y, towardsX - x) * 180) / Math.PI
  return `<text transform="translate(${written([x, y])}) rotate(${angle.toFixed(1)})" y="3.6">${text}</text>`
}

function labels(frame: Frame): string {
  if (frame.zoom < 14) return ''
  const every = [6, 3, 2][frame.zoom - 14] ?? 1
  // Adding both numbers staggers the names: at zoom 14 street 6 is named at 1, 7 and 13, street 3
  // at 4, 10 and 16. From zoom 17 every is 1, where the only possible remainder is 0.
  const isNamed = (street: number, at: number) =>
    (frame.zoom > 15 || rankOf(street) > 0) && (street + at) % every === (every > 2 ? 1 : 0)
  const texts = frame.columns.flatMap((east) =>
    frame.rows.flatMap((north) => [
      isNamed(north, east) ? label(frame, streetName('eastWest', north), [east + 0.5, north], [0.1, 0]) : '',
      isNamed(east, north) ? label(frame, streetName('northSouth', east), [east, north + 0.5], [0, 0.1]) : '',
    ]),
  )
  const look = 'font-family="sans-serif" font-size="10" text-anchor="middle" fill="#85878c"'
  return `<g ${look} stroke="#fff" stroke-width="2" paint-order="stroke">${texts.join('')}</g>`
}

function drawTile(frame: Frame): string {
  // Only the greater streets have bridges.
  const layers = [
    blocks(frame),
    streets(frame, 0),
    rivers(frame),
    streets(frame, 1),
    streets(frame, 2),
    labels(frame),
  ]
  const round = 'stroke-linecap="round" stroke-linejoin="round"'
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${side}" height="${side}" viewBox="0 0 ${side} ${side}" ${round}><path d="M0 0h${side}v${side}H0z" fill="#f5f4f0"/>${layers.join('')}</svg>`
}

/** "/tiles/16/54881/26779.svg". */
export const tileSite: Site = ({ path }) => {
  const [zoom, x, y] = (/^\/tiles\/(\d+)\/(\d+)\/(\d+)\.svg$/.exec(path) ?? []).slice(1).map(Number)
  // For a path that does not match, the numbers are undefined and each comparison is false. The
  // negated test therefore turns them away as well, which "zoom < 10" would not.
  if (!(zoom >= 10 && zoom <= 19 && x < 2 ** zoom && y < 2 ** zoom)) return
  return { status: 200, type: 'image/svg+xml', body: drawTile(frameOf(zoom, x, y)), maxAge: 3600 }
}
