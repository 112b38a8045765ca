/*
 * Draws scenery and people as SVG: coloured grounds, a restaurant in its street, and avatars. The
 * two paint functions work on a canvas of the caller's and can be part of a larger picture, while
 * the two draw functions seed their own from a code or name and return the finished SVG. Shapes
 * are added from back to front. Random values are taken in a fixed order, so reordering them
 * changes the picture that a given seed yields.
 */
import { between, oneOf, seeded } from '../model/random'
import { Canvas, scatter } from './Canvas'

/** Of the words on a ground, and of the air around them. */
export type Ink = [words: string, air: string]

const dark: Ink = ['#7a1d10', '#fff']

/**
 * Each ground carries its own ink, so that the words and the air around them suit its colours; a
 * new row needs a pair that can be read on both ends of the gradient.
 */
const warm: [light: string, dark: string, ink: Ink][] = [
  ['#ffb347', '#f0562e', dark],
  ['#ffd36b', '#f5923a', dark],
  ['#f7786b', '#c62f3b', ['#fff', '#a81e2b']],
  ['#ffe3b8', '#f6b27a', dark],
  ['#8fcf9b', '#3f9a6b', ['#fff', '#2b7a51']],
]

/** A coloured ground for a picture that invites; answers what can be read on it. */
export function paintGround(canvas: Canvas, width: number, height: number): Ink {
  const { random } = canvas
  // Here `dark` is the second colour of the gradient and hides the ink of the same name outside.
  const [light, dark, ink] = oneOf(random, warm)
  canvas.add(`<rect width="${width}" height="${height}" fill="${canvas.linear(light, dark)}"/>`)
  for (let count = 0; count < 5; count++) {
    // Centres may fall anywhere on the ground, even at its edge, and radii run from 0.15 to 0.6 of
    // the height, so circles can reach beyond the picture.
    const [x, y, radius] = [random() * width, random() * height, between(random, 0.15, 0.6) * height].map(
      Math.round,
    )
    canvas.add(`<circle cx="${x}" cy="${y}" r="${radius}" fill="#fff" opacity=".12"/>`)
  }
  return ink
}

const fronts = [
  ['#f6e7d2', '#5b3a29'],
  ['#e6ebe8', '#2f4a45'],
  ['#f3d9c9', '#7a2f22'],
  ['#dfe3ea', '#323c52'],
]

/** A restaurant as one sees it from the street, 750 by 420. */
export function drawStore(code: string): string {
  // The canvas gets this same generator, so the picks made here and those in paintStreet follow
  // one another in a single sequence.
  const random = seeded(code)
  const canvas = new Canvas(random)
  const front = oneOf(random, fronts)
  // About one code in three gives an evening. The flag goes on to paintStreet, so that neighbours
  // and pavement match the sky.
  const evening = random() < 0.35
  canvas.add(
    `<rect width="750" height="420" fill="${evening ? canvas.linear('#2d3561', '#c05c7e', '#f3826f') : canvas.linear('#8fd0f2', '#e6f6ff')}"/>`,
  )
  paintStreet(canvas, evening, front)
  return canvas.svg(750, 420)
}

/** The restaurant between its neighbours; the sky is the caller's. */
export function paintStreet(canvas: Canvas, evening: boolean, [wall, frame] = fronts[0]) {
  const { random } = canvas
  // Nine neighbours, 84 wide with gaps of 6, start at x −20 and 700 at the ends, so the row runs
  // off both sides. Each top is 340 less the height, which puts all their feet on one line.
  for (let x = -20; x < 750; x += 90) {
    const height = Math.round(between(random, 120, 260))
    canvas.add(
      `<rect x="${x}" y="${340 - height}" width="84" height="${height}" fill="${evening ? '#3d3a63' : '#b9d3e0'}" opacity=".7"/>`,
    )
  }
  // Draws one window with its glass, middle bar and glint, then a lamp and a table at a quarter
  // and at three quarters of its width.
  const pane = (x: number, width: number) => {
    canvas.add(
      `<rect x="${x}" y="200" width="${width}" height="140" rx="4" fill="${canvas.linear('#fff0c2', '#ffc766')}" stroke="${frame}" stroke-width="8"/>`,
      `<path d="M${x + width / 2} 200 V340" stroke="${frame}" stroke-width="5"/>`,
      `<path d="M${x + 16} 320 L${x + 60} 214" stroke="#fff" stroke-width="14" opacity=".35"/>`,
    )
    for (const at of [0.25, 0.75])
      canvas.add(
        `<path d="M${x + width * at} 204 v22" stroke="${frame}" stroke-width="3"/><path d="M${x + width * at - 15} 240 q15 -26 30 0 Z" fill="#d8432f"/>`,
        `<path d="M${x + width * at - 24} 336 v-22 h48 v22" fill="none" stroke="#9a5a2c" stroke-width="7"/>`,
      )
  }
  // The wall has to come after the neighbours and before the windows and door, which are painted
  // onto it.
  canvas.add(
    `<rect x="85" y="92" width="580" height="262" rx="6" fill="${wall}"/>`,
    `<rect x="85" y="92" width="580" height="64" rx="6" fill="#d62f35"/>`,
    `<g transform="translate(375 124)"><circle r="25" fill="#fff"/><path d="M-15 -12 Q0 -20 15 -12 L0 18 Z" fill="#ffc23d"/><path d="M-15 -12 Q0 -20 15 -12" fill="none" stroke="#c9762a" stroke-width="5" stroke-linecap="round"/><circle cx="-4" cy="-6" r="3.500" fill="#d8432f"/><circle cx="5" cy="-4" r="3" fill="#d8432f"/><circle cx="0" cy="5" r="2.600" fill="#d8432f"/></g>`,
    `<path d="M150 124 H320 M430 124 H600" stroke="#fff" stroke-width="8" stroke-linecap="round" opacity=".85"/>`,
  )
  pane(110, 190)
  pane(450, 190)
  canvas.add(
    `<rect x="322" y="206" width="106" height="148" rx="4" fill="${frame}"/>`,
    `<rect x="333" y="217" width="39" height="128" fill="#ffe3a0"/><rect x="378" y="217" width="39" height="128" fill="#ffe3a0"/>`,
    `<circle cx="371" cy="286" r="4" fill="#fff"/><circle cx="380" cy="286" r="4" fill="#fff"/>`,
  )
  const stripes = Array.from({ length: 20 }, (_, index) => {
    // Twenty stripes of 29 make 580, exactly the width of the wall from 85 to 665. A change to one
    // of these numbers needs the others changed as well.
    const x = 85 + index * 29
    return `<path d="M${x} 154 h29 v32 q-14.500 16 -29 0 Z" fill="${index % 2 ? '#fff6ec' : '#d62f35'}"/>`
  })
  // The stripes share one group, so the shadow is applied to the awning as a whole.
  canvas.group(canvas.shadow(), () => canvas.add(...stripes))
  canvas.add(
    `<rect y="352" width="750" height="68" fill="${evening ? '#57506b' : '#c9c2b8'}"/><rect y="352" width="750" height="9" fill="#fff" opacity=".4"/>`,
  )
  // The tubs come after the pavement because they reach down to 362, past its upper edge at 352.
  // Leaves follow their tub and cover its rim.
  for (const x of [62, 690]) {
    canvas.add(`<path d="M${x - 17} 330 h34 l-5 32 h-24 Z" fill="#a9633a"/>`)
    for (const [leafX, leafY] of scatter(random, 16, [x, 296], 34, 12))
      canvas.add(
        `<circle cx="${Math.round(leafX)}" cy="${Math.round(leafY)}" r="14" fill="${oneOf(random, ['#4f9a3d', '#6cb552', '#3c7f33'])}"/>`,
      )
  }
}

/** The face of someone, for who has none of their own. */
export function drawAvatar(name: string): string {
  // The name is the seed, so the same name keeps the same face.
  const random = seeded(name)
  const canvas = new Canvas(random)
  const ground = oneOf(random, ['#ffd9a8', '#ffc2b5', '#bfe3d0', '#c5d8f5', '#f3cfe3'])
  const hair = oneOf(random, ['#2b1c16', '#4a2d1c', '#1d1d24', '#7a4a24'])
  const skin = oneOf(random, ['#ffe0c2', '#fbd2ab', '#f2c19a'])
  const shirt = oneOf(random, ['#d62f35', '#3f7fbf', '#f5a623', '#4f9a6b', '#7b5ea7'])
  const long = random() < 0.5
  // Long hair is painted before shirt, neck and face, so it shows only around them; short hair
  // adds an empty string in its place. The fringe comes after the face to cover the forehead. The
  // mouth's control point lies at 252 to 268, below its ends at 236, so each face smiles, some
  // more than others.
  canvas.add(
    `<rect width="400" height="400" fill="${ground}"/>`,
    long ? `<path d="M96 352 Q74 96 200 82 Q326 96 304 352 Z" fill="${hair}"/>` : '',
    `<path d="M60 400 Q74 300 200 296 Q326 300 340 400 Z" fill="${shirt}"/>`,
    `<path d="M168 262 h64 v48 q-32 26 -64 0 Z" fill="${skin}"/><path d="M168 276 q32 24 64 0 v-14 h-64 Z" fill="#c98a5f" opacity=".35"/>`,
    `<ellipse cx="200" cy="196" rx="78" ry="88" fill="${skin}"/>`,
    `<path d="M118 196 Q104 96 200 92 Q296 96 282 196 Q274 150 236 140 Q182 150 150 138 Q126 156 118 196 Z" fill="${hair}"/>`,
    `<ellipse cx="170" cy="204" rx="8" ry="10" fill="#2b1c16"/><ellipse cx="230" cy="204" rx="8" ry="10" fill="#2b1c16"/>`,
    `<circle cx="173" cy="200" r="3" fill="#fff"/><circle cx="233" cy="200" r="3" fill="#fff"/>`,
    `<ellipse cx="152" cy="228" rx="14" ry="8" fill="#f58f7c" opacity=".45"/><ellipse cx="248" cy="228" rx="14" ry="8" fill="#f58f7c" opacity=".45"/>`,
    `<path d="M176 236 Q200 ${Math.round(between(random, 252, 268))} 224 236" fill="none" stroke="#b3452f" stroke-width="6" stroke-linecap="round"/>`,
  )
  return canvas.svg()
}
