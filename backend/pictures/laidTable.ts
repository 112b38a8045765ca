import type { DishPlace } from '@/qv/myHome/LaidTable'
import { standardMenu } from '../model/products'
import { type Canvas, type Point, scatter } from './Canvas'
import { ingredient, lay } from './ingredients'
import { paintDish } from './products'
import { paintStreet } from './scenes'

/** What the reports about a member show: a table from above, 375 wide. */

/** A checked cloth that lies askew, with its upper corner at the point. */
export function paintCloth(canvas: Canvas, [x, y]: Point, colour: string, turn = 24) {
  const name = `checks${colour.slice(1)}`
  canvas.part(
    name,
    `<pattern id="${name}" width="38" height="38" patternUnits="userSpaceOnUse"><rect width="38" height="38" fill="#fffaf1"/><path d="M0 0H19V38H0Z" fill="${colour}" opacity=".5"/><path d="M0 0H38V19H0Z" fill="${colour}" opacity=".5"/><path d="M0 0H38M0 4H38M0 8H38M0 12H38M0 16H38" stroke="#fff" stroke-width=".800" opacity=".25"/></pattern>`,
  )
  canvas.group(`transform="translate(${x} ${y}) rotate(${turn})"`, () =>
    canvas.add(
      `<path d="M-8 -2H900V900H-8Z" fill="#2a0f06" opacity=".16"/><path d="M-4 -1H900V900H-4Z" fill="#2a0f06" opacity=".18"/>`,
      `<path d="M0 0H900V900H0Z" fill="url(#${name})"/><path d="M9 900V9H900" fill="none" stroke="${colour}" stroke-width="2" stroke-dasharray="7 5" opacity=".8"/>`,
      `<path d="M0 0H900V900H0Z" fill="${canvas.linear('#ffffff2e', '#ffffff00 30%', '#5a240e38')}"/>`,
    ),
  )
}

const fork =
  'M-3 -4C-3 -16 -12 -18 -12 -32V-58H-8V-34H-5V-58H-1.500V-34H1.500V-58H5V-34H8V-58H12V-32C12 -18 3 -16 3 -4L5 56Q0 66 -5 56Z'
const knife = 'M-5 -60C10 -50 9 -14 5 0L5 56Q0 66 -5 56Z'

/** An empty plate between fork and knife, for a dish of this size: its rim is still seen around that. */
export function paintPlate(canvas: Canvas, { x, y, size }: DishPlace, hasCutlery = true) {
  canvas.group(`transform="translate(${x} ${y}) scale(${(size / 187).toFixed(3)})"`, () => {
    canvas.add(
      `<ellipse cy="9" rx="112" ry="110" fill="${canvas.radial('#2a0f0690 82%', '#2a0f0600')}"/>`,
      `<circle r="103" fill="${canvas.linear('#ffffff', '#f6f1ea', '#d2c6b8')}"/><circle r="99" fill="${canvas.linear('#f4eee6', '#ffffff')}"/>`,
      `<circle r="72" fill="${canvas.linear('#d9cec1', '#fbf8f4')}"/><circle r="69" fill="${canvas.radial('#ffffff', '#f3ede5')}"/>`,
    )
    if (!hasCutlery) return
    const steel = canvas.linear('#ffffff', '#c9ced4', '#8e969f')
    canvas.group(canvas.shadow(), () =>
      canvas.add(
        `<g fill="${steel}"><path transform="translate(-122 0) rotate(-3)" d="${fork}"/><path transform="translate(121 0) rotate(3)" d="${knife}"/></g>`,
      ),
    )
  })
}

/** The menu's dish of this name. */
export function serve(canvas: Canvas, name: string, { x, y, size }: DishPlace, turn = 0) {
  const dish = standardMenu.products.find((product) => product.name === name)!
  canvas.group(
    `transform="translate(${x} ${y}) rotate(${turn}) scale(${(size / 400).toFixed(3)}) translate(-200 -200)"`,
    () => paintDish(canvas, dish),
  )
}

/** The restaurant in its street, on a page's lower part. */
export function paintStreetBelow(canvas: Canvas, evening: boolean) {
  canvas.add(`<path d="M0 740H375V812H0Z" fill="${evening ? '#57506b' : '#c9c2b8'}"/>`)
  canvas.group('transform="translate(-24 540) scale(.565)"', () => paintStreet(canvas, evening))
}

/** Herbs and tomatoes that the cook has lost. */
export function strew(canvas: Canvas, middle: Point, reach: number, count = 7, names = ['basil', 'tomato']) {
  const pieces = names.map(ingredient)
  lay(canvas, pieces, scatter(canvas.random, count, middle, reach, 34), 0.62)
}
