import { clamp } from '@/common/base-core/number'
import { type Product, standardMenu } from '../model/products'
import { drawProduct } from './products'
import { escaped, letters } from './svg'

/** Ground, light and words of a campaign. */
const tones = {
  red: ['#b3141c', '#ec4b3a', '#ffd9a0', '#fff3dc'],
  orange: ['#e36414', '#fb9a3c', '#ffe3a8', '#fff8e7'],
  green: ['#1f6f4a', '#3fa46d', '#d7f2b8', '#f7ffe9'],
  night: ['#241a4d', '#5b3f9e', '#ffd27a', '#fff6dd'],
  grey: ['#5a5f68', '#8b919c', '#dfe3e8', '#ffffff'],
}

const isTone = (name: string | null): name is keyof typeof tones =>
  name !== null && Object.hasOwn(tones, name)

/** The address of a poster around a dish, with a size as "w=750&h=1400" and the `tone`, `title` and `sub`. */
export const posterOf = (dish: string, size: string, words: Record<string, string> = {}) =>
  `/pictures/campaign/${dish}.svg?${new URLSearchParams([...new URLSearchParams(size), ...Object.entries(words)])}`

/** Where everything lies on a poster with these wishes, and how large the words are. */
function layoutOf(wishes: URLSearchParams) {
  const width = clamp(Number(wishes.get('w')) || 750, 100, 2000)
  const height = clamp(Number(wishes.get('h')) || 1000, 100, 4000)
  const [title, sub] = [wishes.get('title') ?? '', wishes.get('sub') ?? '']
  const seen = height - clamp(Number(wishes.get('foot')) || 0, 0, height / 2)
  // The words share the picture's upper part, the dish stands under them.
  const side = Math.min(width * 0.86, seen * 0.58)
  // What a tall picture shows stands on the first screen.
  const [x, y] = [width / 2, Math.min(seen * (title ? 0.62 : 0.5), width * 1.3)]
  const titleSize = Math.min(
    (width * (wishes.has('bare') ? 0.56 : 0.84)) / Math.max(title.length, 1),
    seen * 0.13,
  )
  // A tile is shown at half its size, where smaller words are none.
  const subSize = Math.min(
    (width * 0.8) / Math.max(sub.length, 1),
    Math.max(titleSize * 0.42, Math.min(width * 0.06, titleSize * 0.6)),
  )
  const titleLine = Math.max(y - side * 0.56 - subSize * 2.5, titleSize * 1.05)
  return { width, height, title, sub, side, x, y, titleSize, subSize, titleLine }
}

type Layout = ReturnType<typeof layoutOf>
type Tone = (typeof tones)[keyof typeof tones]

function drawRays({ width, height, x, y }: Layout): string {
  const reach = width + height
  const at = (turn: number) => {
    const angle = (turn * Math.PI) / 8
    return `${Math.round(x + Math.cos(angle) * reach)} ${Math.round(y + Math.sin(angle) * reach)}`
  }
  const center = `${Math.round(x)} ${Math.round(y)}`
  return Array.from({ length: 16 }, (_, turn) => `M${center}L${at(turn)}L${at(turn + 0.5)}Z`).join('')
}

function drawDish(dish: Product, { x, y, side }: Layout, [dark]: Tone): string {
  const shadow = `<ellipse cx="${x}" cy="${y + side * 0.42}" rx="${side * 0.42}" ry="${side * 0.07}" fill="${dark}" fill-opacity=".35"/>`
  const [left, top, size] = [x - side / 2, y - side / 2, side].map(Math.round)
  const place = `<svg x="${left}" y="${top}" width="${size}" height="${size}"`
  return shadow + drawProduct(dish).replace('<svg', place)
}

function drawWords(
  { title, sub, x, titleSize, subSize, titleLine }: Layout,
  [dark, , light, pale]: Tone,
): string {
  if (!title) return ''
  return `<text x="${x}" y="${titleLine}" text-anchor="middle" font-size="${titleSize}" font-weight="900" fill="${pale}" stroke="${dark}" stroke-width="${titleSize * 0.12}" stroke-linejoin="round" paint-order="stroke" ${letters}>${escaped(title)}</text>
      <text x="${x}" y="${titleLine + subSize * 1.9}" text-anchor="middle" font-size="${subSize}" font-weight="600" fill="${light}" ${letters}>${escaped(sub)}</text>`
}

/**
 * A poster of a campaign around one dish, which the id names. It stands where a campaign's file names a picture.
 * With `soft` its lower end goes over into the tone's ground, for a page of that colour; with `bare` the dish is
 * left out, where cards lie on it, and the words keep clear of the page's header. `foot` is the height at the lower
 * end on which something else is drawn.
 */
export function drawCampaign(id: string, wishes: URLSearchParams): string | undefined {
  const dish = standardMenu.products.find(({ linkId }) => linkId === id)
  if (!dish) return
  const layout = layoutOf(wishes)
  const { width, height, x, y, side } = layout
  const name = wishes.get('tone')
  const tone = tones[isTone(name) ? name : 'red']
  const [dark, bright, light, pale] = tone
  const end = wishes.has('soft')
    ? `<linearGradient id="end" x2="0" y2="1"><stop offset=".7" stop-color="${dark}" stop-opacity="0"/><stop offset="1" stop-color="${dark}"/></linearGradient><rect width="${width}" height="${height}" fill="url(#end)"/>`
    : ''
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">
    <defs><radialGradient id="glow" cx="${x}" cy="${y}" r="${side}" gradientUnits="userSpaceOnUse"><stop stop-color="${light}"/><stop offset=".45" stop-color="${bright}"/><stop offset="1" stop-color="${dark}"/></radialGradient></defs>
    <rect width="${width}" height="${height}" fill="url(#glow)"/><path d="${drawRays(layout)}" fill="${pale}" fill-opacity=".07"/>
    ${wishes.has('bare') ? '' : drawDish(dish, layout, tone)}${drawWords(layout, tone)}${end}</svg>`
}
