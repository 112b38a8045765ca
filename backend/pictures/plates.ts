/*
 * Paints each kind of dish as SVG onto a Canvas that the caller passes in. A painter sets down
 * crockery, then the base of the dish, then ingredients and herbs; since later shapes cover
 * earlier ones, the order of calls is the stacking order. The words choose colours and variants
 * through regular expressions, while the ingredients are laid on scattered or fixed places. Chance
 * comes from canvas.random alone, so under a seeded generator an added, dropped or moved draw
 * changes whatever is drawn after it.
 */
import { between, oneOf } from '../model/random'
import { blob, type Canvas, type Point, round, scatter } from './Canvas'
import { type Ingredient, ingredient, lay } from './ingredients'

/** What a painter knows of a dish. */
export interface Sitter {
  /** Its name and what is in it. */
  words: string
  ingredients: readonly Ingredient[]
}

/**
 * The centre of the 400 by 400 square that a dish fills. disc, crockery and strands write the same
 * 200 as a literal, so the plate does not follow if only this point is moved.
 */
const middle: Point = [200, 200]

/** The colour of the first words that fit. */
export function colourFor<Colour>(words: string, colours: [RegExp, Colour][], usual: Colour): Colour {
  // The first matching row wins, so the order of a table is its priority. The patterns must stay
  // without the g flag: with it, test would remember its position between calls and miss matches.
  return colours.find(([pattern]) => pattern.test(words))?.[1] ?? usual
}

const disc = (radius: number, fill: string, more = '') =>
  `<circle cx="200" cy="200" r="${radius}" fill="${fill}" ${more}/>`

/**
 * Builds the plate from the outside in, each disc covering the middle of the one before. Turning
 * the gradients against each other makes the rim look raised. With a hollow of 158 the radii are
 * 184, 177, 165 and 158; a hollow of 170 or more would hide the 177 disc.
 */
function crockery(canvas: Canvas, [light, main, dark]: string[], hollow: number) {
  canvas.add(
    `<ellipse cx="200" cy="214" rx="196" ry="185" fill="${canvas.radial('#20140ca0 72%', '#20140c00 100%')}"/>`,
    disc(184, canvas.linear(light, main, dark)),
    disc(177, canvas.linear(main, light)),
    disc(hollow + 7, canvas.linear(dark, main)),
    disc(hollow, canvas.radial(main, main, dark)),
  )
}

const white = ['#ffffff', '#f4f1ec', '#d3ccc2']
/**
 * White is listed twice to hold two of the four places that oneOf picks from.
 */
const glazes = [white, white, ['#f2f7f7', '#cfe0e2', '#93b0b6'], ['#fff8ec', '#f3e3c8', '#cfb48a']]
const iron = ['#5d5a5c', '#38363a', '#19181b']

const herbs = (canvas: Canvas, radius: number, count = 12) =>
  lay(canvas, [ingredient('parsley')], scatter(canvas.random, count, middle, radius, 34), 0.55)

/**
 * More telling words stand higher: 番茄牛肉 matches the row with 番茄 before the one with 牛 is reached,
 * and so turns red rather than brown.
 */
const sauces: [RegExp, [string, string, string]][] = [
  [/墨鱼汁/, ['#4a464c', '#2a272c', '#151316']],
  [/青酱/, ['#a8c65a', '#7fa437', '#567a1f']],
  [/咖喱/, ['#f3b544', '#dd9020', '#b36a0f']],
  [/番茄|肉酱|担担/, ['#ee6a3e', '#cf4120', '#9d2a10']],
  [/奶油|白酱|芝士/, ['#fffbee', '#fbeccb', '#e5cb98']],
  [/黑椒|照烧|牛/, ['#a3602f', '#7c4119', '#53290d']],
]
const plainSauce: [string, string, string] = ['#fbe6a6', '#f1d083', '#cfa552']

/** Strands of one colour, as parts of rings that lie about the middle. */
function strands(canvas: Canvas, count: number, reach: number): string {
  const { random } = canvas
  // Every strand begins with its own M, so the joined string is one path that the caller can
  // stroke several times.
  return Array.from({ length: count }, () => {
    const radius = between(random, 34, 92)
    const turn = random() * 2 * Math.PI
    const length = between(random, 1.2, 2.6)
    const away = between(random, 0, reach)
    const side = random() * 2 * Math.PI
    const [x, y] = [200 + Math.cos(side) * away, 200 + Math.sin(side) * away]
    const at = (angle: number) =>
      `${round(x + Math.cos(angle) * radius)} ${round(y + Math.sin(angle) * radius * 0.9)}`
    // The large-arc flag is 0, which takes the shorter way round. That is the wanted arc only
    // while the length stays below π; the longest here is 2.6. The sweep flag 1 follows growing
    // angles, as y points down.
    return `M${at(turn)}A${round(radius)} ${round(radius * 0.9)} 0 0 1 ${at(turn + length)}`
  }).join('')
}

export function paintPasta(canvas: Canvas, { words, ingredients }: Sitter) {
  const { random } = canvas
  crockery(canvas, oneOf(random, glazes), 148)
  // Enlarges about the middle, which stays where it is: 200 × 1.16 − 32 = 200. The sauce of radius
  // 118 thus reaches about 137, inside the hollow of 148.
  canvas.group('transform="translate(-32 -32) scale(1.16)"', () => {
    const [light, main, dark] = colourFor(words, sauces, plainSauce)
    const [edge, noodle, shine] = /墨鱼汁/.test(words)
      ? ['#121013', '#38343a', '#6a646e']
      : ['#a8691f', '#f0c166', '#ffe6ac']
    canvas.add(`<path d="${blob(random, middle, 118, 0.05)}" fill="${canvas.radial(dark, dark, main)}"/>`)
    for (let layer = 0; layer < 9; layer++) {
      // The centres of the rings stray up to 50 from the middle in the first layer and up to 18 in
      // the ninth, so the heap draws together towards its top.
      const d = strands(canvas, 12, 50 - layer * 4)
      // One path is stroked at 11, 8 and 2.5, which leaves 1.5 of edge on either side of the
      // noodle and a thin shine along it. Strands of one layer share each stroke, so dark edges at
      // crossings come from the layers above.
      canvas.add(
        `<g fill="none" stroke-linecap="round"><path d="${d}" stroke="${edge}" stroke-width="11"/><path d="${d}" stroke="${noodle}" stroke-width="8"/><path d="${d}" stroke="${shine}" stroke-width="2.5"/></g>`,
      )
    }
    canvas.group(canvas.shadow(), () => {
      canvas.add(
        `<path d="${blob(random, middle, 50, 0.2, 11)}" fill="${canvas.radial(light, main, dark)}"/>`,
      )
      for (const place of scatter(random, 12, middle, 100, 36))
        canvas.add(`<path d="${blob(random, place, between(random, 6, 14), 0.3, 7)}" fill="${main}"/>`)
    })
    lay(canvas, ingredients, scatter(random, 15, middle, 82, 38), 1.25)
    herbs(canvas, 110)
  })
}

export function paintRice(canvas: Canvas, { words, ingredients }: Sitter) {
  const { random } = canvas
  crockery(canvas, /石锅|焗/.test(words) ? iron : oneOf(random, glazes), 146)
  // One tile of grains is repeated over the whole heap. A pattern clips its content, so grains
  // that cross the tile's border are cut there.
  const grains = scatter(random, 40, [20, 20], 26, 5)
    .map(([x, y]) => {
      const colour = oneOf(random, ['#fffaf0', '#fff4dc', '#f6e4bf'])
      return `<ellipse cx="${round(x)}" cy="${round(y)}" rx="4.6" ry="2.2" fill="${colour}" stroke="#d9bd8a" stroke-width=".6" transform="rotate(${Math.round(random() * 180)} ${round(x)} ${round(y)})"/>`
    })
    .join('')
  canvas.part(
    'grains',
    `<pattern id="grains" width="40" height="40" patternUnits="userSpaceOnUse"><rect width="40" height="40" fill="#ecd5a5"/>${grains}</pattern>`,
  )
  // Only the tint depends on this. Dishes with 咖喱 or 石锅 turn golden and still get sauce below; 炒饭
  // turns golden and goes without.
  const fried = /炒饭|咖喱|石锅/.test(words)
  // Kept in a variable because blob takes random: grains, tint and shading need the same outline,
  // and separate calls would give them different ones.
  const heap = blob(random, middle, 132, 0.04, 16)
  canvas.add(
    `<path d="${heap}" fill="url(#grains)"/>`,
    `<path d="${heap}" fill="${fried ? '#e9a93a' : '#fff3d0'}" opacity=".28"/>`,
    `<path d="${heap}" fill="${canvas.radial('#ffffff30', '#ffffff00 60%', '#7a4a1250 100%')}"/>`,
  )
  const [light, main, dark] = colourFor(words, sauces, plainSauce)
  if (!/炒饭/.test(words)) {
    canvas.add(
      `<path d="${blob(random, [205, 205], 96, 0.14, 11)}" fill="${canvas.radial(light, main, dark)}" opacity=".82"/>`,
    )
  }
  lay(canvas, ingredients, scatter(random, 24, middle, 104, 38), 1.25)
  herbs(canvas, 115)
}

const cuts: [RegExp, [string, string, string]][] = [
  [/三文鱼/, ['#ffb28c', '#f48355', '#c4532a']],
  [/鸡/, ['#f0ae55', '#c87a28', '#8a4a12']],
  [/猪|肋排/, ['#d98440', '#a9531f', '#6e2f0e']],
]

export function paintSteak(canvas: Canvas, { words, ingredients }: Sitter) {
  const { random } = canvas
  crockery(canvas, iron, 158)
  const [light, main, dark] = colourFor(words, cuts, ['#b06a42', '#7a3f21', '#401c0c'])
  // The tag is left open on purpose: each use adds its own attributes and the closing. The same
  // shape serves as the side of the meat, shifted down by 10, as its top and as the clip for the
  // grill marks.
  const outline = `<path d="M84 176 C78 122 128 82 190 90 C240 74 306 98 316 150 C326 196 288 226 234 222 C190 240 92 234 84 176 Z"`
  canvas.add(`<path d="${blob(random, [200, 180], 130, 0.05)}" fill="#6b3416" opacity=".5"/>`)
  canvas.group(canvas.shadow(), () =>
    canvas.add(
      `${outline} transform="translate(0 10)" fill="${dark}"/>`,
      `${outline} fill="${canvas.radial(light, `${main} 70%`, dark)}"/>`,
    ),
  )
  canvas.group(canvas.clip(`${outline}/>`), () => {
    // Nine parallel bars, 36 apart, start at x 40 to 328 and lean 80 to the right. They run past
    // the meat, so they have to be drawn inside the clip.
    const grill = Array.from(
      { length: 9 },
      (_, index) => `M${40 + index * 36} 250L${120 + index * 36} 70`,
    ).join('')
    canvas.add(
      `<path d="${grill}" stroke="#2b1006" stroke-width="8" opacity=".5"/>`,
      `<path d="${grill}" stroke="${light}" stroke-width="2" opacity=".5" transform="translate(5 0)"/>`,
      `<path d="M96 160 Q120 104 196 104 Q260 92 300 140" fill="none" stroke="#fff" stroke-width="9" opacity=".2" stroke-linecap="round"/>`,
    )
  })
  // The cut painted above stands for the first ingredient, so only the rest is laid beside it. A
  // list of one or none gives an empty garnish.
  const garnish = ingredients.slice(1)
  const along = Array.from({ length: 11 }, (_, index): Point => {
    // Runs from 0.9π down to 0.1π, that is from the lower left to the lower right, because a
    // positive sine points downwards in SVG.
    const angle = Math.PI * (0.9 - index * 0.08)
    return [
      200 + Math.cos(angle) * between(random, 112, 128),
      200 + Math.sin(angle) * between(random, 92, 122),
    ]
  })
  lay(canvas, garnish, along, 1.4)
  lay(
    canvas,
    [ingredient('basil')],
    [
      [176, 148],
      [204, 160],
    ],
    1,
  )
  herbs(canvas, 90, 9)
}

/** Fried and baked things, heaped on paper. */
export function paintSnack(canvas: Canvas, { ingredients }: Sitter) {
  const { random } = canvas
  crockery(canvas, oneOf(random, [...glazes, iron]), 152)
  canvas.group(canvas.shadow(), () =>
    canvas.add(
      `<path d="${blob(random, middle, 140, 0.07, 9)}" fill="${canvas.radial('#fffdf8', '#f3e7d3')}"/>`,
    ),
  )
  // Without ingredients the heap is made of potato, so main is always defined.
  const [main, ...besides] = ingredients.length > 0 ? ingredients : [ingredient('potato')]
  // Large pieces are heaped together with the main one, and the smaller ones are laid afterwards
  // so that they stay visible. A piece without a size counts as 1 and is therefore small.
  const heaped = besides.filter(({ size = 1 }) => size >= 1.2)
  lay(canvas, [main, ...heaped], scatter(random, 30, middle, 98, 33), 1.6)
  const onTop = besides.filter((each) => !heaped.includes(each))
  lay(canvas, onTop, scatter(random, 6, middle, 96, 62), 1.25)
  herbs(canvas, 105, 14)
}

const broths: [RegExp, [string, string, string]][] = [
  [/南瓜/, ['#ffc25a', '#f39a26', '#cf6f10']],
  [/玉米/, ['#ffe793', '#f9cd55', '#dba02a']],
  [/番茄/, ['#f5774a', '#dd4a26', '#a92c12']],
  [/洋葱/, ['#e0a45c', '#bd7630', '#864a17']],
]

export function paintSoup(canvas: Canvas, { words, ingredients }: Sitter) {
  const { random } = canvas
  crockery(canvas, oneOf(random, glazes), 140)
  const [light, main, dark] = colourFor(words, broths, ['#fff6dd', '#f5e2b8', '#d2b27a'])
  canvas.add(
    disc(136, canvas.radial(light, `${main} 75%`, dark)),
    `<path d="M122 214 C110 150 190 116 240 142 C292 170 276 246 218 250 C176 250 168 204 200 192 C222 186 234 204 222 216" fill="none" stroke="#fffaf0" stroke-width="11" stroke-linecap="round" opacity=".75"/>`,
  )
  lay(canvas, ingredients, scatter(random, 11, middle, 88, 50), 1.15)
  herbs(canvas, 108, 18)
  // The glint comes last because it has to lie over the ingredients and herbs too.
  canvas.add(
    `<path d="M92 150 A120 120 0 0 1 168 86" fill="none" stroke="#fff" stroke-width="8" stroke-linecap="round" opacity=".45"/>`,
  )
}

export function paintSalad(canvas: Canvas, { words, ingredients }: Sitter) {
  const { random } = canvas
  crockery(canvas, oneOf(random, glazes), 150)
  const fruit = /水果/.test(words)
  if (!fruit) {
    lay(canvas, [ingredient('greens')], scatter(random, 40, middle, 122, 26), 1.7)
    lay(canvas, [ingredient('greens'), ingredient('basil')], scatter(random, 14, middle, 100, 40), 1.3)
  }
  // Greens are taken out for every salad: the bed above already shows them, and a fruit salad has
  // none. Fruit is laid larger instead, at 1.9 against 1.5, to fill the bowl without a bed.
  const tossed = ingredients.filter(({ name }) => name !== 'greens')
  lay(canvas, tossed, scatter(random, 40, middle, 112, fruit ? 34 : 39), fruit ? 1.9 : 1.5)
  herbs(canvas, 110, 10)
}

export function paintBreakfast(canvas: Canvas, { ingredients }: Sitter) {
  const { random } = canvas
  crockery(canvas, oneOf(random, glazes), 150)
  const baked = ingredients.filter(({ name }) => ['bread', 'pancake'].includes(name))
  const besides = ingredients.filter((each) => !baked.includes(each))
  // Greens go first, then bread or pancakes, then the rest, so that the small things overlap the
  // large baked ones.
  lay(canvas, [ingredient('greens')], scatter(random, 8, [220, 272], 60, 28), 1.3)
  lay(
    canvas,
    baked,
    [
      [158, 158],
      [192, 176],
    ],
    2.4,
  )
  lay(
    canvas,
    besides,
    [
      [256, 186],
      [170, 258],
      [242, 254],
      [250, 122],
      [196, 212],
    ],
    1.9,
  )
  herbs(canvas, 110, 8)
}
