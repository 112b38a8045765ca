/*
 * Paints drinks, coffees and desserts as layers of SVG, on a ground whose middle lies at x 200.
 * Each of the three exported painters gets a canvas and a sitter: patterns tried on the sitter's
 * words choose colours and shapes, and its ingredients, where they are used, are laid on top.
 * Nothing is returned, since all of it is added to the canvas. What is added later covers what
 * came before, so the order of the calls is the depth of the picture. Chance comes from the canvas
 * too, and an added or moved draw changes what the later ones get.
 */
import { between, oneOf } from '../model/random'
import { blob, type Canvas, type Point, round, scatter } from './Canvas'
import { type Ingredient, ingredient, lay } from './ingredients'
import { colourFor, type Sitter } from './plates'

/** What stands on a table throws its shadow on it. */
const standing = (canvas: Canvas, width: number, y = 356) =>
  canvas.add(
    `<ellipse cx="200" cy="${y}" rx="${width}" ry="${round(width / 6)}" fill="${canvas.radial('#2b170ab0 30%', '#2b170a00 100%')}"/>`,
  )

/**
 * The top colour is also that of a clear drink's surface, and the bottom one draws the swirl on
 * the foam of a thick drink.
 */
const juices: [RegExp, [top: string, bottom: string]][] = [
  [/可乐/, ['#7a3a1e', '#2d0f06']],
  [/草莓/, ['#ffc3c9', '#f0647c']],
  [/西瓜/, ['#ff9a86', '#e23b40']],
  [/芒果|百香果/, ['#ffe07a', '#ff9d1f']],
  [/葡萄/, ['#c79ad8', '#6b3a8a']],
  [/奶茶/, ['#f1d6b0', '#b98350']],
  [/橙/, ['#ffcf5c', '#f47b1c']],
  [/蜜桃/, ['#ffd9b8', '#f28a5c']],
  [/红茶/, ['#f6a04a', '#b9481a']],
  [/青柠|苏打/, ['#f4fbdc', '#b7dd7c']],
  [/牛奶/, ['#ffffff', '#f3eadb']],
]

/**
 * These are compared with the names of ingredients, once for the pieces in the glass and once for
 * the slice on its rim.
 */
const fruits = ['lemon', 'lime', 'orange', 'strawberry', 'mango', 'kiwi']

/**
 * Works from the back to the front: shadow, straw, glass, drink, what floats in it, foam or
 * surface, then the shine and the rim. The fruit on the rim comes last, as it hangs in front of
 * the glass.
 */
export function paintDrink(canvas: Canvas, { words, ingredients }: Sitter) {
  const { random } = canvas
  const [top, bottom] = colourFor(words, juices, ['#f9d08a', '#d98a3a'])
  // A thick drink is opaque, so it hides the straw behind it, and it gets a cap of foam in place
  // of ice, bubbles and a visible rim. Words with 珍珠奶茶 match by 奶茶 and so get pearls but no ice.
  const thick = /冰沙|奶昔|牛奶|奶茶|椰奶/.test(words)
  standing(canvas, 100)
  // Both outlines narrow towards the foot. The drink begins 40 units below the rim of the glass,
  // at y 124, and ends at y 350, 6 above the foot, so that glass shows around it.
  const glass = 'M112 84 L136 338 Q138 356 158 356 L242 356 Q262 356 264 338 L288 84 Z'
  const drink = 'M117 124 L137 334 Q139 350 158 350 L242 350 Q261 350 263 334 L283 124 Z'
  // The straw is one line drawn twice, pale and whole first, then red and dashed, which gives the
  // stripes. It has to come before the glass and the drink to stand inside them.
  canvas.add(
    `<path d="M226 20 L196 330" stroke="#ffe3dc" stroke-width="15" stroke-linecap="round"/>`,
    `<path d="M226 20 L196 330" stroke="#e2453c" stroke-width="15" stroke-dasharray="11 13"/>`,
    `<path d="${glass}" fill="#dfeef2" opacity=".55"/>`,
    `<path d="${drink}" fill="${canvas.linear(top, bottom)}" opacity="${thick ? 1 : 0.93}"/>`,
  )
  // The drink's outline serves as the clip, so pearls, fruit, ice and bubbles that reach past it
  // are cut off at the wall of the glass.
  canvas.group(canvas.clip(`<path d="${drink}"/>`), () => {
    if (/珍珠/.test(words))
      canvas.add(
        ...scatter(random, 44, [200, 340], 76, 15).map(
          ([x, y]) =>
            `<circle cx="${round(x)}" cy="${round(y)}" r="8.500" fill="#2c1710"/><circle cx="${round(x - 2)}" cy="${round(y - 3)}" r="2" fill="#a57a5c"/>`,
        ),
      )
    const inside = ingredients.filter(({ name }) => fruits.includes(name))
    canvas.group('opacity=".9"', () =>
      lay(
        canvas,
        inside,
        [
          [160, 292],
          [236, 250],
          [164, 206],
          [226, 318],
        ],
        1.7,
      ),
    )
    // Each pair is the point about which an ice cube is turned, by up to 25 degrees either way;
    // the offsets of 26 and 24 put the 50 by 46 block roughly around it.
    if (!thick) {
      for (const [x, y] of [
        [150, 150],
        [214, 138],
        [182, 186],
        [238, 190],
      ])
        canvas.add(
          `<rect x="${x - 26}" y="${y - 24}" width="50" height="46" rx="11" transform="rotate(${between(random, -25, 25).toFixed()} ${x} ${y})" fill="#ffffff" fill-opacity=".34" stroke="#ffffff" stroke-opacity=".65" stroke-width="3"/>`,
        )
      canvas.add(
        ...scatter(random, 26, [200, 250], 95, 16).map(
          ([x, y]) =>
            `<circle cx="${round(x)}" cy="${round(y)}" r="${between(random, 1.5, 4).toFixed(1)}" fill="#fff" opacity=".6"/>`,
        ),
      )
    }
  })
  // The foam reaches up past the rim at y 84 and so covers it. The surface of a clear drink is as
  // wide as the drink's outline at y 124: 200 - 83 = 117 and 200 + 83 = 283.
  if (thick)
    canvas.group(canvas.shadow(), () =>
      canvas.add(
        `<path d="M112 124 Q110 92 146 94 Q156 66 196 74 Q232 58 250 90 Q290 92 287 124 Q200 142 112 124 Z" fill="${canvas.linear('#ffffff', '#f6ead8')}"/>`,
        `<path d="M140 108 Q180 90 216 104 Q240 112 262 102" fill="none" stroke="${bottom}" stroke-width="6" stroke-linecap="round" opacity=".55"/>`,
      ),
    )
  else canvas.add(`<ellipse cx="200" cy="124" rx="83" ry="11" fill="${top}"/>`)
  // The shine and the outline of the glass go over the drink, or its colour would cover them.
  // Under foam the rim's ellipse is made invisible.
  canvas.add(
    `<path d="M132 140 L148 322" stroke="#fff" stroke-width="11" stroke-linecap="round" opacity=".45"/>`,
    `<path d="${glass}" fill="none" stroke="#ffffff" stroke-width="4" opacity=".8"/>`,
    `<ellipse cx="200" cy="84" rx="88" ry="12" fill="none" stroke="#c8dbe0" stroke-width="4" opacity="${thick ? 0 : 0.9}"/>`,
  )
  // The first fruit goes on the rim even if it was also laid in the glass. Without any fruit the
  // basil is left out as well.
  const slice = ingredients.find(({ name }) => fruits.includes(name))
  if (!slice) return
  lay(canvas, [slice], [[276, 88]], 2.1)
  lay(
    canvas,
    [ingredient('basil')],
    [
      [150, 92],
      [168, 82],
    ],
    1,
  )
}

/**
 * Shows the cup from above, from the saucer up to the coffee. The dark colour is the ring at the
 * wall of the cup, the main one fills the middle, and the light one tints the edge and the
 * bubbles.
 */
export function paintCoffee(canvas: Canvas, { words }: Sitter) {
  const { random } = canvas
  const [light, main, dark] = colourFor(
    words,
    [
      [/抹茶/, ['#cfe08f', '#9dbb4f', '#64832a']],
      [/牛奶|椰奶|奶泡/, ['#dca468', '#b9773c', '#7d4518']],
    ],
    ['#a8642c', '#5f2f12', '#2f1408'],
  )
  const cup = oneOf(random, ['#ffffff', '#fdf4e6', '#e9f1ee', '#d94b3f'])
  canvas.add(
    `<ellipse cx="200" cy="214" rx="196" ry="185" fill="${canvas.radial('#20140ca0 72%', '#20140c00 100%')}"/>`,
    `<circle cx="200" cy="200" r="184" fill="${canvas.linear('#ffffff', '#e2dbd1')}"/>`,
    `<circle cx="200" cy="200" r="150" fill="${canvas.radial('#e9e2d8 70%', '#f8f4ee 100%')}"/>`,
  )
  // The handle's ends lie within the cup's circle, which reaches to x 322, so the cup has to be
  // drawn after it to hide them.
  canvas.group(canvas.shadow(), () =>
    canvas.add(
      `<path d="M300 172 Q372 160 366 206 Q360 246 298 232" fill="none" stroke="${cup}" stroke-width="19" stroke-linecap="round"/>`,
      `<circle cx="196" cy="198" r="126" fill="${cup}"/>`,
    ),
  )
  // The coffee's circle lies 2 units lower than the dark one, so the dark ring is 6 wide at the
  // top and 2 at the bottom, as if the cup were seen slightly from one side.
  canvas.add(
    `<circle cx="196" cy="198" r="113" fill="${dark}"/>`,
    `<circle cx="196" cy="200" r="109" fill="${canvas.radial(main, `${main} 70%`, light)}"/>`,
  )
  // The pattern is the same as in the colour list above, so a new word for milk belongs in both.
  // Milk gets a leaf drawn on it, other coffee gets bubbles.
  if (/牛奶|椰奶|奶泡/.test(words)) {
    // Five curves, each lower and wider than the one before: the first has y 146 and reaches 26 to
    // either side, the last y 230 and 74. That stays within the coffee's radius of 109.
    const leaves = [0, 1, 2, 3, 4].map((index) => {
      const [y, reach] = [146 + index * 21, 26 + index * 12]
      return `M${196 - reach} ${y - 10} Q${196 - reach * 0.5} ${y + 22} 196 ${y + 8} Q${196 + reach * 0.5} ${y + 22} ${196 + reach} ${y - 10}`
    })
    canvas.add(
      `<path d="${leaves.join('')}" fill="none" stroke="#fff8ea" stroke-width="10" stroke-linecap="round" opacity=".95"/>`,
      `<path d="M196 122 C180 104 160 126 196 150 C232 126 212 104 196 122 Z M196 140 L196 284" fill="#fff8ea" stroke="#fff8ea" stroke-width="4" stroke-linecap="round"/>`,
    )
  } else {
    canvas.add(
      ...scatter(random, 34, [196, 200], 100, 12).map(
        ([x, y]) =>
          `<circle cx="${round(x)}" cy="${round(y)}" r="${between(random, 1.5, 5).toFixed(1)}" fill="${light}" opacity=".55"/>`,
      ),
    )
  }
  // Comes after both branches, so that the specks lie over the leaf as well as over the bubbles.
  const sprinkled = colourFor(
    words,
    [
      [/桂花/, '#f5b82a'],
      [/可可|巧克力/, '#4a2412'],
      [/焦糖/, '#b5651d'],
    ],
    '',
  )
  if (sprinkled)
    canvas.add(
      ...scatter(random, 60, [196, 200], 88, 9).map(
        ([x, y]) => `<circle cx="${round(x)}" cy="${round(y)}" r="2.6" fill="${sprinkled}"/>`,
      ),
    )
  canvas.add(
    `<path d="M104 168 A98 98 0 0 1 164 108" fill="none" stroke="#fff" stroke-width="7" stroke-linecap="round" opacity=".4"/>`,
  )
}

/**
 * The colours of a dessert. The cake and the pudding use all three, the sundae does without the
 * cream, and the tarts take none.
 */
interface Flavour {
  /**
   * The upper face of the cake, the sauce on the pudding, and one scoop and the sauce of the
   * sundae.
   */
  top: string
  /**
   * The body of the cake and the lower end of the pudding's shading; in the sundae it tints the
   * edges of the scoops and the filling of the glass.
   */
  sponge: string
  cream: string
}

const flavours: [RegExp, Flavour][] = [
  [/提拉米苏/, { top: '#6b3a1d', sponge: '#c98f56', cream: '#fff3dc' }],
  [/巧克力/, { top: '#3d1c0f', sponge: '#5d2f1a', cream: '#8a5233' }],
  [/抹茶/, { top: '#8dab45', sponge: '#b7cf74', cream: '#f7f8e3' }],
  [/栗子/, { top: '#c08a4c', sponge: '#e7c48d', cream: '#fbf0db' }],
  [/芒果/, { top: '#ffb62e', sponge: '#ffd572', cream: '#fff6e0' }],
  [/草莓/, { top: '#fff3ef', sponge: '#f6d290', cream: '#ffffff' }],
  [/焦糖/, { top: '#a6551a', sponge: '#f4c56b', cream: '#ffe1a0' }],
  [/芝士/, { top: '#f9cf6e', sponge: '#ffe9ae', cream: '#fff3cd' }],
]
/**
 * The sundae recognises vanilla by this top colour and then pours white sauce, so no other flavour
 * should share it.
 */
const vanilla: Flavour = { top: '#fff5dc', sponge: '#f7d799', cream: '#fffaf0' }

/**
 * To be called before the dessert is drawn, since it would cover it. The shadow lies at y 318,
 * higher than under a glass, and the lower ellipse shows 8 units below the upper one as the
 * plate's thickness.
 */
function servingPlate(canvas: Canvas) {
  standing(canvas, 184, 318)
  canvas.add(
    `<ellipse cx="200" cy="300" rx="178" ry="56" fill="#d8d0c5"/>`,
    `<ellipse cx="200" cy="293" rx="178" ry="55" fill="${canvas.linear('#ffffff', '#efe9e1')}"/>`,
    `<ellipse cx="200" cy="294" rx="132" ry="38" fill="${canvas.linear('#e4ddd3', '#faf7f2')}"/>`,
  )
}

/**
 * A slice seen from the side. The three points are its upper face, and the side below the edge
 * from tip to corner is made of slanting bands.
 */
function cake(canvas: Canvas, { top, sponge, cream }: Flavour, toppings: readonly Ingredient[]) {
  servingPlate(canvas)
  const [tip, corner, back]: Point[] = [
    [74, 214],
    [318, 190],
    [226, 112],
  ]
  const height = 98
  // From and to are shares of the height, measured down from the upper edge. The band from 0.44 to
  // 0.56 runs at the tip from y 257 to y 269, and at the corner 24 units higher, as the edge
  // itself rises.
  const band = (from: number, to: number, colour: string) =>
    `<path d="M${tip[0]} ${tip[1] + from * height} L${corner[0]} ${corner[1] + from * height} L${corner[0]} ${corner[1] + to * height} L${tip[0]} ${tip[1] + to * height} Z" fill="${colour}"/>`
  // The sponge fills the whole side first and the thinner bands are laid over it. The upper face
  // follows, and its thick outline covers the seam.
  canvas.group(canvas.shadow(), () =>
    canvas.add(
      band(0, 1, sponge),
      band(0, 0.1, top),
      band(0.1, 0.2, cream),
      band(0.44, 0.56, cream),
      band(0.78, 0.88, cream),
      ...scatter(canvas.random, 40, [200, 250], 112, 13).map(([x]) => {
        // How far x lies between the tip, 0, and the corner, 1. The scattered y is not used: at x
        // 196 the share is 0.5, the edge lies at y 202, and the crumb falls between about y 226
        // and y 297.
        const along = (x - tip[0]) / (corner[0] - tip[0])
        const y = tip[1] + along * (corner[1] - tip[1]) + between(canvas.random, 0.24, 0.97) * height
        // Keeps the crumb 6 units inside both ends of the side.
        return `<circle cx="${round(Math.min(312, Math.max(80, x)))}" cy="${round(y)}" r="2" fill="#5b2f10" opacity=".16"/>`
      }),
      `<path d="M${tip.join(' ')} L${corner.join(' ')} L${back.join(' ')} Z" fill="${top}" stroke="${top}" stroke-width="7" stroke-linejoin="round"/>`,
      `<path d="M${tip.join(' ')} L${back.join(' ')} L250 132 L110 214 Z" fill="#fff" opacity=".22"/>`,
    ),
  )
  canvas.group(canvas.shadow(), () =>
    canvas.add(
      `<path d="M206 160 Q196 136 220 132 Q226 108 244 128 Q268 128 262 154 Q256 172 232 172 Q210 174 206 160 Z" fill="${canvas.linear('#ffffff', cream)}"/>`,
    ),
  )
  lay(
    canvas,
    toppings,
    [
      [230, 128],
      [176, 176],
      [264, 168],
    ],
    1.5,
  )
  lay(canvas, [ingredient('basil')], [[256, 122]], 0.9)
}

/**
 * The scoops come first, and the glass is drawn over their lower parts, so they seem to sit in it.
 */
function sundae(canvas: Canvas, { top, sponge }: Flavour, toppings: readonly Ingredient[]) {
  standing(canvas, 92)
  // Each scoop draws its own uneven outline from the canvas's chance, so no two need be alike.
  const scoop = (x: number, y: number, radius: number, fill: string) =>
    `<path d="${blob(canvas.random, [x, y], radius, 0.05, 14)}" fill="${canvas.radial('#ffffff', `${fill} 75%`, sponge)}"/>`
  // The upper scoop is added last, to lie over the two below.
  canvas.group(canvas.shadow(), () =>
    canvas.add(scoop(150, 148, 56, '#fff6e2'), scoop(250, 148, 56, top), scoop(200, 104, 60, '#fffaf0')),
  )
  canvas.add(
    `<path d="M146 92 Q156 42 206 46 Q254 50 256 100 Q250 122 238 104 Q228 92 220 116 Q210 138 200 112 Q190 94 178 118 Q164 136 160 108 Q152 112 146 92 Z" fill="${top === vanilla.top ? '#fff' : top}"/>`,
    `<path d="M98 158 Q104 262 180 288 L176 330 Q138 338 132 356 L268 356 Q262 338 224 330 L220 288 Q296 262 302 158 Z" fill="${canvas.linear('#eef7f9', '#c9dde2')}" opacity=".72"/>`,
    `<path d="M112 170 Q122 250 184 274 L216 274 Q278 250 288 170 Z" fill="${canvas.linear('#fff8e6', sponge)}" opacity=".85"/>`,
    `<path d="M122 184 Q132 238 168 258" fill="none" stroke="#fff" stroke-width="9" stroke-linecap="round" opacity=".8"/>`,
    `<ellipse cx="200" cy="160" rx="102" ry="12" fill="none" stroke="#fff" stroke-width="5" opacity=".9"/>`,
  )
  lay(
    canvas,
    toppings,
    [
      [200, 52],
      [142, 126],
      [262, 130],
    ],
    1.5,
  )
  lay(canvas, [ingredient('basil')], [[230, 56]], 0.9)
}

/**
 * The sauce with its drips goes over the body, and the flat ellipse over the sauce closes the top.
 * Two of the three places for toppings are on the plate, at either side.
 */
function pudding(canvas: Canvas, { top, sponge, cream }: Flavour, toppings: readonly Ingredient[]) {
  servingPlate(canvas)
  canvas.group(canvas.shadow(), () =>
    canvas.add(
      `<path d="M128 158 L98 286 Q200 326 302 286 L272 158 Z" fill="${canvas.linear(cream, sponge)}"/>`,
      `<path d="M126 162 Q200 128 274 162 L280 188 Q270 214 258 192 Q246 178 236 204 Q226 232 212 198 Q200 182 186 204 Q172 226 160 196 Q148 180 138 200 Q126 212 121 186 Z" fill="${top}"/>`,
      `<ellipse cx="200" cy="160" rx="73" ry="20" fill="${top}"/>`,
      `<ellipse cx="184" cy="155" rx="40" ry="8" fill="#fff" opacity=".35"/>`,
    ),
  )
  lay(
    canvas,
    toppings,
    [
      [200, 142],
      [120, 292],
      [284, 292],
    ],
    1.5,
  )
  lay(canvas, [ingredient('basil')], [[222, 134]], 0.9)
}

/**
 * Takes neither flavour nor toppings, so each plate of tarts has the same colours.
 */
function tarts(canvas: Canvas) {
  servingPlate(canvas)
  // The nearest tart, lowest in the picture, comes last, so that it overlaps the two behind.
  for (const [x, y] of [
    [134, 224],
    [266, 224],
    [200, 262],
  ]) {
    // Within the group the coordinates count from the tart's own middle. The folds lean inwards by
    // 0.7, about as the shell does, whose half width goes from 66 to 46.
    canvas.group(`${canvas.shadow()} transform="translate(${x} ${y})"`, () =>
      canvas.add(
        '<path d="M-66 -14 L-46 44 Q0 62 46 44 L66 -14 Z" fill="#c9822f"/>',
        ...[-44, -22, 0, 22, 44].map(
          (at) => `<path d="M${at} -4 L${at * 0.7} 50" stroke="#9c5a18" stroke-width="4" opacity=".6"/>`,
        ),
        '<ellipse cy="-14" rx="68" ry="27" fill="#eeb055"/>',
        `<ellipse cy="-15" rx="55" ry="20" fill="${canvas.radial('#ffe27a', '#ffc63a')}"/>`,
        '<path d="M-30 -18 Q-16 -28 -6 -18 Q-14 -8 -30 -18 Z M8 -8 Q24 -18 34 -10 Q22 0 8 -8 Z M4 -26 Q16 -30 22 -23 Q12 -18 4 -26 Z" fill="#8a4312" opacity=".75"/>',
      ),
    )
  }
}

export function paintDessert(canvas: Canvas, { words, ingredients }: Sitter) {
  const flavour = colourFor(words, flavours, vanilla)
  // Cheese is never laid on a dessert as a piece.
  const toppings = ingredients.filter(({ name }) => name !== 'cheese')
  // The first match decides, so words that name both 冰淇淋 and 布丁 give a sundae. Whatever matches
  // none of the three becomes a slice of cake.
  if (/蛋挞/.test(words)) tarts(canvas)
  else if (/冰淇淋/.test(words)) sundae(canvas, flavour, toppings)
  else if (/布丁/.test(words)) pudding(canvas, flavour, toppings)
  else cake(canvas, flavour, toppings)
}
