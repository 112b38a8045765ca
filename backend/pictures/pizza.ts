/*
 * Paints a pizza onto a given canvas from the bottom up: dough, sauce, cheese, toppings, parsley
 * and a shine. Each step adds markup that covers what came before. The steps share the canvas's
 * random source, so moving one or adding a draw changes the look of those after it.
 */
import { between } from '../model/random'
import { blob, type Canvas, type Point, scatter } from './Canvas'
import { type Ingredient, ingredient, lay } from './ingredients'

const middle: Point = [200, 200]

function dough(canvas: Canvas) {
  const { random } = canvas
  canvas.add(
    `<ellipse cx="200" cy="214" rx="194" ry="184" fill="${canvas.radial('#3a1c08b0 70%', '#3a1c0800 100%')}"/>`,
    `<path d="${blob(random, middle, 184, 0.02, 18)}" fill="${canvas.radial('#f7d08a 78%', '#f3bf70 87%', '#dd9744 94%', '#a65a1f 100%')}"/>`,
    `<path d="${blob(random, [199, 196], 171, 0.015, 18)}" fill="none" stroke="#ffe7b0" stroke-width="8" opacity=".4"/>`,
  )
  // Each brown spot is placed 160 to 172 to the right of the middle and then turned around it, so
  // all of them land on the rim outside the sauce.
  for (let count = 0; count < 22; count++) {
    const angle = random() * 360
    const size = between(random, 5, 15).toFixed()
    canvas.add(
      `<ellipse cx="${between(random, 360, 372).toFixed()}" cy="200" rx="4" ry="${size}" transform="rotate(${angle.toFixed()} 200 200)" fill="#6e3410" opacity="${between(random, 0.15, 0.45).toFixed(2)}"/>`,
    )
  }
}

function sauceAndCheese(canvas: Canvas) {
  const { random } = canvas
  // The cheese has a slightly smaller radius than the sauce, 153 against 159, so a thin red edge
  // stays visible.
  canvas.add(
    `<path d="${blob(random, middle, 159, 0.02, 20)}" fill="#b93a17"/>`,
    `<path d="${blob(random, middle, 153, 0.03, 24)}" fill="${canvas.radial('#ffdc7e 0%', '#fcc95f 70%', '#ec9f38 100%')}"/>`,
  )
  for (const place of scatter(random, 30, middle, 130, 27))
    canvas.add(
      `<path d="${blob(random, place, between(random, 10, 24), 0.3, 7)}" fill="#fff1c0" opacity=".7"/>`,
    )
  for (const place of scatter(random, 22, middle, 136, 30))
    canvas.add(
      `<path d="${blob(random, place, between(random, 4, 11), 0.35, 7)}" fill="#bd6420" opacity=".4"/>`,
    )
}

/** A pizza from above. With two lists of ingredients each half has its own. */
export function paintPizza(canvas: Canvas, left: readonly Ingredient[], right = left) {
  const { random } = canvas
  dough(canvas)
  sauceAndCheese(canvas)
  // Compares the lists themselves, not their contents: two separate lists with equal ingredients
  // still make halves, with a strip from 196 to 204 left free of toppings.
  const halves =
    left === right
      ? [{ on: left, covers: () => true }]
      : [
          { on: left, covers: (x: number) => x < 196 },
          { on: right, covers: (x: number) => x > 204 },
        ]
  // Scattered once for the whole pizza and then divided, so no place is used by both halves.
  const places = scatter(random, 60, middle, 133, 34)
  for (const { on, covers } of halves) {
    // Cheese has melted into the ground.
    const toppings = on.filter(({ name }) => name !== 'cheese')
    lay(
      canvas,
      toppings,
      places.filter(([x]) => covers(x)),
      1.2,
    )
  }
  lay(canvas, [ingredient('parsley')], scatter(random, 16, middle, 138, 40), 0.5)
  canvas.add(
    `<ellipse cx="145" cy="125" rx="120" ry="85" transform="rotate(-38 145 125)" fill="${canvas.radial('#ffffff38', '#ffffff00')}"/>`,
  )
}
