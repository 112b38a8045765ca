import type { DishKind } from '../model/dishes'
import { dishNamed, type Product, standardMenu } from '../model/products'
import { oneOf, seeded } from '../model/random'
import { tableProducts } from '../model/tableDishes'
import { bannerWords } from './badges'
import { Canvas, type Point, scatter } from './Canvas'
import { ingredientsIn, lay } from './ingredients'
import { paintPizza } from './pizza'
import {
  paintBreakfast,
  paintPasta,
  paintRice,
  paintSalad,
  paintSnack,
  paintSoup,
  paintSteak,
  type Sitter,
} from './plates'
import { paintGround } from './scenes'
import { paintCoffee, paintDessert, paintDrink } from './sweets'

const painters: Record<Exclude<DishKind, 'meal' | 'halves'>, (canvas: Canvas, sitter: Sitter) => void> = {
  pizza: (canvas, { ingredients }) => paintPizza(canvas, ingredients),
  pasta: paintPasta,
  rice: paintRice,
  steak: paintSteak,
  snack: paintSnack,
  soup: paintSoup,
  salad: paintSalad,
  dessert: paintDessert,
  drink: paintDrink,
  coffee: paintCoffee,
  breakfast: paintBreakfast,
}

/** A dish that may fill the round. */
function dishFor(canvas: Canvas, { classId }: Product['rounds'][number]): Product {
  return oneOf(
    canvas.random,
    standardMenu.products.filter((product) => product.classId === classId),
  )
}

/** Where the dishes of a set meal stand, by their number. */
const places = [
  [],
  ['translate(-8 -4) scale(.68)', 'translate(136 136) scale(.66)'],
  ['translate(-8 0) scale(.66)', 'translate(166 12) scale(.6)', 'translate(94 178) scale(.56)'],
  [
    'translate(-8 0) scale(.66)',
    'translate(166 12) scale(.6)',
    'translate(12 190) scale(.53)',
    'translate(176 178) scale(.56)',
  ],
]

/** The same on a table, which is wider. */
const placesOnTable = [
  [],
  ['translate(12 36) scale(.75)', 'translate(290 62) scale(.75)'],
  ['translate(6 -2) scale(.7)', 'translate(318 2) scale(.68)', 'translate(192 164) scale(.58)'],
  [
    'translate(14 -6) scale(.58)',
    'translate(272 -4) scale(.54)',
    'translate(116 172) scale(.57)',
    'translate(362 168) scale(.58)',
  ],
]

/** The dish fills 400 by 400. */
export function paintDish(canvas: Canvas, { kind, name, contents, rounds }: Product, table = places) {
  if (kind === 'meal') {
    const shown = rounds.length === 1 ? [rounds[0], rounds[0]] : rounds.slice(0, table.length)
    for (const [index, round] of shown.entries()) {
      const place = table[shown.length - 1][index]
      canvas.group(`transform="${place}"`, () => paintDish(canvas, dishFor(canvas, round)))
    }
  } else if (kind === 'halves') {
    const [left, right] = [dishFor(canvas, rounds[0]), dishFor(canvas, rounds[0])]
    paintPizza(canvas, ingredientsIn(left.contents), ingredientsIn(right.contents))
  } else painters[kind](canvas, { words: name + contents, ingredients: ingredientsIn(contents) })
}

export function drawProduct(product: Product): string {
  const canvas = new Canvas(seeded(product.linkId))
  paintDish(canvas, product)
  return canvas.svg()
}

/** On a table beside the words of the menu's card; the margin lines it up with what stands above the cards. */
export function drawServed(product: Product, onCloth = true): string {
  const canvas = new Canvas(seeded(product.linkId))
  const cloth = canvas.linear('#fdf7f0', '#f6e8d8')
  if (onCloth) canvas.add(`<rect x="29" y="6" width="542" height="388" rx="24" fill="${cloth}"/>`)
  const isMeal = product.kind === 'meal'
  canvas.group(`transform="${isMeal ? 'translate(28 18) scale(.91)' : 'translate(114 12) scale(.93)'}"`, () =>
    paintDish(canvas, product, placesOnTable),
  )
  return canvas.svg(600, 400)
}

/** As wide as the card, whose words stand on it in white. */
export function drawGround(product: Product): string {
  const canvas = new Canvas(seeded(product.linkId))
  canvas.add(
    `<rect width="602" height="241" fill="${canvas.linear('#3b2317', '#1a0d08')}"/>`,
    `<circle cx="140" cy="120" r="300" fill="${canvas.radial('#b5652e99', '#b5652e00')}"/>`,
  )
  canvas.group('transform="translate(-45 -40) scale(.8)"', () => paintDish(canvas, product))
  return canvas.svg(602, 241)
}

/** At the head of a sheet: the dish's name stands over its upper edge, in dark letters. */
export function drawHead(product: Product): string {
  const canvas = new Canvas(seeded(product.linkId))
  canvas.add(`<rect width="750" height="408" fill="${canvas.linear('#fdf7f0', '#f6e8d8')}"/>`)
  const isMeal = product.kind === 'meal'
  canvas.group(`transform="${isMeal ? 'translate(134 70) scale(.8)' : 'translate(214 72) scale(.8)'}"`, () =>
    paintDish(canvas, product, placesOnTable),
  )
  return canvas.svg(750, 408)
}

/** A small heap of one topping, or a bowl of sauce. */
export function drawTopping(linkId: string): string {
  const extras = standardMenu.products.flatMap((product) => product.extras)
  const extra = [...extras, ...tableProducts].find((each) => each.linkId === linkId)
  const canvas = new Canvas(seeded(linkId))
  const pieces = ingredientsIn(extra?.name ?? '')
  const places: Point[] = pieces.some(({ once }) => once)
    ? [[80, 62]]
    : scatter(canvas.random, 6, [80, 62], 34, 26)
  lay(canvas, pieces, places, 1.2)
  return canvas.svg(160, 124)
}

/** The dishes of the banners that name some, from the left. */
const featured = new Map([
  ['seasonal', ['栗子蒙布朗', '金枕榴莲比萨', '桂花拿铁']],
  ['cube-new', ['栗子蒙布朗', '金枕榴莲比萨', '桂花拿铁']],
  ['halves', ['海陆双拼比萨', '随心双拼比萨', '芝心双拼比萨']],
  ['points', ['萨拉米香肠比萨', '海陆至尊比萨', '奥尔良风味鸡比萨']],
])

/** From the right and from the top, in heights of the band; and how large. */
const spots = [
  [1.4, 0.38, 0.7],
  [0.86, -0.12, 1],
  [0.5, 0.5, 0.62],
]
const reachOfSpots = 1.4

/** Its left, its top and its side. One dish leaves the words more than half of a narrow banner. */
export function spotOfOne(width: number, height: number): [left: number, top: number, side: number] {
  // On a tall picture it stands low: a page's header and notice lie over the upper part.
  const side = Math.round(Math.min(height > 400 ? 250 : 1.04 * height, 312, 0.44 * width))
  const middle = height / 2 + 0.3 * Math.max(height - 300, 0)
  return [width - side - Math.round(0.08 * Math.min(height, 300)), Math.round(middle - side / 2), side]
}

/** Some dishes on a coloured ground, or the one that the id names, and words on the left. */
export function drawBanner(id: string, width: number, height: number, title = '', subtitle = ''): string {
  const canvas = new Canvas(seeded(id))
  const ink = paintGround(canvas, width, height)
  const { products } = standardMenu
  const byId = (wanted?: string) => products.find(({ linkId }) => linkId === wanted)
  const inviting = products.filter(({ kind }) => ['pizza', 'pasta', 'steak', 'salad'].includes(kind))
  // On a tall picture the dishes keep their size.
  const band = Math.min(height, 300)
  const one = spotOfOne(width, height)
  // Words need their half.
  const isOne = byId(id) || (title && width < 2 * reachOfSpots * band)
  const taken = isOne
    ? [one]
    : spots.map(([right, top, scale]) => [
        Math.round(width - right * band),
        Math.round((height - band) * 0.7 + top * band),
        scale * band,
      ])
  for (const [index, [left, top, side]] of taken.entries()) {
    const name = featured.get(id)?.[index]
    const dish = byId(name ? dishNamed(name) : id) ?? oneOf(canvas.random, inviting)
    canvas.group(`transform="translate(${left} ${top}) scale(${(side / 400).toFixed(3)})"`, () =>
      paintDish(canvas, dish),
    )
  }
  if (title) canvas.add(bannerWords(height, taken[0][0], title, subtitle, ink))
  return canvas.svg(width, height)
}
