/*
 * Builds SVG markup for single objects and hands it out in three ways. The table of painters is
 * the core: each takes a Canvas, asks it for gradients while it writes its markup, and draws
 * around the origin. One function places such a markup, shadowed and scaled, on a canvas that
 * exists already. The other two make a canvas of their own, seeded with the name of the thing,
 * paint through that same function and return the finished SVG as a string.
 */
import { seeded } from '../model/random'
import { Canvas } from './Canvas'

/** What lies beside the food: each about 120 high around its middle, in the light of the dishes. */

const gold = ['#fff3bd', '#f6c445', '#c27a16']
/**
 * Like its neighbours, a ramp of three colours from light to dark that is spread into the gradient
 * calls in this order.
 */
const red = ['#ff8a6b', '#dd3a30', '#9c1a1c']
const cream = ['#ffffff', '#fbf1e0', '#dcc6a6']

/** Light that falls on a rounded side. */
const shine = (d: string, width = 7) =>
  `<path d="${d}" fill="none" stroke="#fff" stroke-width="${width}" stroke-linecap="round" opacity=".5"/>`

/**
 * The darker ellipse sits 7 lower than the face and ends at y 37 where the face ends at 31, so 6
 * units of it show below as the coin's edge. The group moves the whole coin, which is why all
 * numbers inside count from its middle.
 */
function coin(canvas: Canvas, x: number, y: number): string {
  return `<g transform="translate(${x} ${y})"><ellipse cy="7" rx="31" ry="30" fill="#9a5c10"/><circle r="31" fill="${canvas.linear(...gold)}"/>
    <circle r="23" fill="${canvas.linear('#f0b52f', '#ffdf7e')}" stroke="#b9741a" stroke-width="1.500"/>
    <path d="M-10 -10L0 12L10 -10" fill="none" stroke="#a5620f" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>${shine('M-20 -16Q-12 -25 -1 -26', 4)}</g>`
}

/**
 * The outline of the star, worked out once when the module loads. Points are joined by L alone, so
 * whoever uses it has to put M before it and Z after it.
 */
const star = Array.from({ length: 10 }, (_, index) => {
  // Ten steps of 36 degrees, with even ones as tips at 56 and odd ones as notches at 27.
  const [angle, reach] = [(index * Math.PI) / 5, index % 2 ? 27 : 56]
  // Sine for x and minus cosine for y start the round at the top and go clockwise: index 0 gives
  // "0 -56" and index 1 gives "16 -22".
  return `${Math.round(Math.sin(angle) * reach)} ${Math.round(-Math.cos(angle) * reach)}`
}).join('L')

/**
 * Needs a ramp of three colours: all of them fill the body, and the third is read by its index for
 * the outline and the band at the foot. The card reuses this shape, so a change here shows there
 * too.
 */
const crown = (canvas: Canvas, colours: string[]) =>
  `<path d="M-54 34L-62 -26L-29 2L0 -46L29 2L62 -26L54 34Q0 48 -54 34Z" fill="${canvas.linear(...colours)}" stroke="${colours[2]}" stroke-width="3" stroke-linejoin="round"/>
    <path d="M-54 34Q0 48 54 34L52 18Q0 31 -52 18Z" fill="${colours[2]}" opacity=".55"/>
    <g fill="${canvas.radial('#ffb19c', '#cf2b2b')}"><circle cx="-62" cy="-28" r="8"/><circle cy="-49" r="9"/><circle cx="62" cy="-28" r="8"/><circle cy="31" r="6"/><circle cx="-30" cy="28" r="5"/><circle cx="30" cy="28" r="5"/></g>${shine('M-45 -4L-41 12', 6)}`

/**
 * Functions and not ready strings, because the gradients have to be made on the very canvas that
 * the markup ends up on. Within each markup, later elements cover earlier ones, so the order of
 * the shapes is part of the picture.
 */
const things = {
  // The rows are in painting order: the three lower coins come first, and the two upper ones are
  // laid over them.
  coins: (canvas: Canvas) =>
    [
      [-34, 22],
      [36, 26],
      [2, 34],
      [-12, -8],
      [26, -18],
    ]
      .map(([x, y]) => coin(canvas, x, y))
      .join(''),
  // The name inside the body is the function above and not this entry, since a key of an object
  // makes no variable.
  crown: (canvas: Canvas) => crown(canvas, gold),
  silverCrown: (canvas: Canvas) => crown(canvas, ['#ffffff', '#cfd9e6', '#7f8da3']),
  // The thick stroke with round joins is what blunts the tips; half of its 12 lies outside, so a
  // tip at 56 reaches 62.
  star: (canvas: Canvas) =>
    `<path d="M${star}Z" fill="${canvas.linear(...gold)}" stroke="${canvas.linear('#f6c445', '#c27a16')}" stroke-width="12" stroke-linejoin="round"/>${shine('M-32 -12L-14 -16L-8 -30')}`,
  // The right half repeats the left with the sign of x turned, from the tip at 0 52 to the notch
  // at 0 -28. A number changed on one side needs its counterpart changed as well.
  heart: (canvas: Canvas) =>
    `<path d="M0 52C-24 30 -60 8 -58 -20C-56 -50 -16 -56 0 -28C16 -56 56 -50 58 -20C60 8 24 30 0 52Z" fill="${canvas.radial(...red)}"/>${shine('M-44 -16Q-42 -34 -26 -36', 8)}`,
  // The lid is 8 wider than the box on either side and covers its top edge. The ribbon runs from
  // the top of the lid at -28 to the bottom of the box at 54, so it has to follow when either is
  // resized.
  gift: (canvas: Canvas) =>
    `<rect x="-46" y="-14" width="92" height="68" rx="6" fill="${canvas.linear(...red)}"/><rect x="-54" y="-28" width="108" height="26" rx="6" fill="${canvas.linear('#ffa184', '#e0473a')}"/>
    <path d="M-10 -28H10V54H-10Z" fill="${canvas.linear(...gold)}"/>
    <path d="M0 -28C-18 -66 -52 -58 -44 -40C-38 -28 -18 -28 0 -28C18 -28 38 -28 44 -40C52 -58 18 -66 0 -28Z" fill="${canvas.linear('#ffe48f', '#e0a02c')}" stroke="#b9741a" stroke-width="2"/><circle cy="-30" r="8" fill="#f6c445"/>${shine('M-38 0V34', 6)}`,
  // Each row holds a placement, a ramp and the colour of the print. As the rows mix strings and
  // arrays, the type of each part is a union, hence the cast before the ramp is spread. The bites
  // in the short sides are half circles: from -8 to 10 is 18, twice the radius of 9.
  tickets: (canvas: Canvas) =>
    [
      ['rotate(-16) translate(-6 -12)', cream, '#dd3a30'],
      ['rotate(8) translate(4 14)', red, '#fff3d6'],
    ]
      .map(
        ([place, colours, ink]) =>
          `<g transform="${place}"><path d="M-58 -28H58V-8A9 9 0 0 0 58 10V30H-58V10A9 9 0 0 0 -58 -8Z" fill="${canvas.linear(...(colours as string[]))}"/>
        <path d="M22 -22V24" stroke="${ink}" stroke-width="3" stroke-dasharray="5 5"/><path d="M-34 -13L-20 3L-6 -13M-20 3V18M-32 3H-8M-32 11H-8" fill="none" stroke="${ink}" stroke-width="5" stroke-linecap="round"/></g>`,
      )
      .join(''),
  // The buckles are lines of no length: their square caps alone draw a square of 14 on each strap,
  // which is 10 wide.
  suitcase: (canvas: Canvas) =>
    `<path d="M-20 -32V-50H20V-32" fill="none" stroke="#6b3d1e" stroke-width="9" stroke-linejoin="round"/><rect x="-60" y="-34" width="120" height="86" rx="13" fill="${canvas.linear('#e7a35a', '#b9692b', '#86441a')}"/>
    <path d="M-34 -34V52M34 -34V52" stroke="#6b3413" stroke-width="10"/><path d="M-34 -6h0M34 -6h0" stroke="#f6c445" stroke-width="14" stroke-linecap="square"/>
    <circle cx="0" cy="12" r="16" fill="#fff4dd"/><path d="M-9 5Q0 0 9 5L0 23Z" fill="#f0a92f"/>${shine('M-50 -16V18', 5)}`,
  // The red band repeats the lower edge of the hat, from 36 50 to -36 50, so both paths have to
  // change together.
  hat: (canvas: Canvas) =>
    `<path d="M-40 10C-74 2 -66 -44 -32 -38C-24 -64 24 -64 32 -38C66 -44 74 2 40 10L36 50Q0 58 -36 50Z" fill="${canvas.linear(...cream)}"/>
    <path d="M-38 26Q0 36 38 26L36 50Q0 58 -36 50Z" fill="${canvas.linear('#ef5a48', '#b3242a')}"/><path d="M-16 18L-20 -8M16 18L20 -8M0 20V-10" stroke="#cdb594" stroke-width="4" stroke-linecap="round"/>${shine('M-48 -12Q-46 -24 -34 -24', 6)}`,
  // The ribs share the height of the body, 38 either way, and so meet it at top and bottom. The
  // two gold bars come last to hide where the cords join.
  lantern: (canvas: Canvas) =>
    `<path d="M0 -66V-44M0 40V58M-7 58V76M0 58V80M7 58V76" stroke="#d99a2a" stroke-width="4" stroke-linecap="round"/><ellipse rx="52" ry="38" fill="${canvas.radial('#ffb46b', '#ee4a34 60%', '#a51b1e')}"/>
    <g fill="none" stroke="#ffd27a" stroke-width="2.500" opacity=".7"><ellipse rx="30" ry="38"/><ellipse rx="9" ry="38"/></g><rect x="-24" y="-46" width="48" height="12" rx="4" fill="${canvas.linear(...gold)}"/><rect x="-24" y="33" width="48" height="12" rx="4" fill="${canvas.linear(...gold)}"/>`,
  // A dark copy 4 lower gives the card its thickness. The crown is about 70 wide to each side, so
  // at .36 it takes 25 around its middle at -46 and stays clear of the card's left edge at -82.
  card: (canvas: Canvas) =>
    `<g transform="rotate(-12)"><rect x="-82" y="-50" width="164" height="102" rx="12" fill="#6d3f14"/><rect x="-82" y="-54" width="164" height="102" rx="12" fill="${canvas.linear('#ffe9b0', '#e6b65a', '#b87a2a')}"/>
    <path d="M-82 -14Q-10 -50 82 -30V-42A12 12 0 0 0 70 -54H-70A12 12 0 0 0 -82 -42Z" fill="#fff" opacity=".3"/><g transform="translate(-46 -18) scale(.36)">${crown(canvas, ['#8a4d1a', '#6d3610', '#4a230a'])}</g>
    <path d="M-66 24H10M-66 34H-18" stroke="#7a4413" stroke-width="5" stroke-linecap="round" opacity=".7"/></g>`,
  // The flap's corners repeat the radius of 11 of the packet beneath. Its curve sinks to y 2 in
  // the middle, where the seal, reaching from -15 to 25, covers it.
  packet: (canvas: Canvas) =>
    `<rect x="-44" y="-58" width="88" height="118" rx="11" fill="${canvas.linear('#f4503f', '#d2262a', '#a3161f')}"/><path d="M-44 -47A11 11 0 0 1 -33 -58H33A11 11 0 0 1 44 -47V-14Q0 18 -44 -14Z" fill="${canvas.linear('#ff8468', '#e23a32')}"/>
    <circle cy="5" r="20" fill="${canvas.linear(...gold)}" stroke="#b9741a" stroke-width="1.500"/><path d="M-7 -5L0 4L7 -5M0 4V15M-7 5H7M-7 10H7" fill="none" stroke="#a5420f" stroke-width="3" stroke-linecap="round"/>${shine('M-34 -44V-26', 6)}`,
  bankCard: (canvas: Canvas) =>
    `<g transform="rotate(-10)"><rect x="-64" y="-37" width="128" height="82" rx="11" fill="#17356f"/><rect x="-64" y="-41" width="128" height="82" rx="11" fill="${canvas.linear('#7fa9f5', '#3d6fd6', '#24499a')}"/>
    <path d="M-64 -23H64V-7H-64Z" fill="#162f66"/><rect x="-52" y="5" width="25" height="19" rx="4" fill="${canvas.linear(...gold)}"/><path d="M-40 5V24M-52 14H-27" stroke="#b9741a" stroke-width="1.500"/><path d="M0 18H48" stroke="#dbe6ff" stroke-width="6" stroke-linecap="round"/>${shine('M-54 -33H-20', 4)}</g>`,
  // Both wheels come from one template, placed by the x of their middle, and each asks the canvas
  // for its gradient anew.
  van: (canvas: Canvas) =>
    `<path d="M-80 -16H-64M-74 2H-64" stroke="#f8b66a" stroke-width="6" stroke-linecap="round"/><rect x="-58" y="-42" width="74" height="68" rx="9" fill="${canvas.linear('#ffbb55', '#f58a1f', '#c8600f')}"/>
    <path d="M18 -24H38Q42 -24 45 -20L62 4V26H18Z" fill="${canvas.linear(...red)}"/><path d="M26 -16H37L50 4H26Z" fill="${canvas.linear('#f3fbff', '#a9d4ea')}"/>
    <circle cx="-21" cy="-9" r="20" fill="#fff4dd"/><path d="M-33 -17Q-21 -24 -9 -17L-21 7Z" fill="#f6b73a"/><path d="M-33 -17Q-21 -24 -9 -17" fill="none" stroke="#b9692b" stroke-width="4" stroke-linecap="round"/><circle cx="-24" cy="-12" r="3" fill="#d8432f"/><circle cx="-18" cy="-7" r="3" fill="#d8432f"/>
    ${[-34, 40].map((x) => `<circle cx="${x}" cy="28" r="14" fill="${canvas.radial('#fff 24%', '#c9c9cc 40%', '#3b3a3f 44%', '#1d1c20')}"/>`).join('')}${shine('M-50 -32V-10', 5)}`,
  // The clapper is painted first: it reaches from 31 to 57, and the bell, whose rim ends at 42,
  // hides the upper part.
  bell: (canvas: Canvas) =>
    `<circle cy="44" r="13" fill="${canvas.radial('#f0a92f', '#9a5c10')}"/><path d="M0 -58A8 8 0 0 1 8 -48C34 -42 40 -18 41 8Q42 22 54 34Q56 42 46 42H-46Q-56 42 -54 34Q-42 22 -41 8C-40 -18 -34 -42 -8 -48A8 8 0 0 1 0 -58Z" fill="${canvas.linear(...gold)}"/>
    <path d="M-47 28Q0 38 47 28L54 35Q55 42 46 42H-46Q-55 42 -54 35Z" fill="#c27a16" opacity=".5"/>${shine('M-26 12Q-26 -18 -14 -30', 8)}`,
  // The duller shape under the lid is its rim: it dips to -32 in the middle and the lid to -42,
  // which leaves 10 in view.
  cup: (canvas: Canvas) =>
    `<path d="M-34 -40H34L25 58Q0 64 -25 58Z" fill="${canvas.linear('#f15a48', '#c9232a', '#92151c')}"/><path d="M-31 -8H31L27 34Q0 40 -27 34Z" fill="${canvas.linear(...cream)}"/><path d="M-8 4L0 22L8 4" fill="none" stroke="#d2262a" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>
    <path d="M-40 -48Q0 -40 40 -48L38 -36Q0 -28 -38 -36Z" fill="#d9cbb6"/><path d="M-32 -62H32L38 -46Q0 -38 -38 -46Z" fill="${canvas.linear(...cream)}"/>${shine('M-24 -26L-21 -14M-20 42L-19 50', 5)}`,
  // Painted from the bottom fold upwards, each fold covering the top 10 units of the one below.
  blanket: (canvas: Canvas) =>
    `<rect x="-58" y="14" width="116" height="34" rx="15" fill="${canvas.linear('#d98a3a', '#9a5217')}"/><rect x="-60" y="-12" width="120" height="36" rx="16" fill="${canvas.linear('#f3b465', '#c4712a')}"/><rect x="-58" y="-40" width="116" height="38" rx="16" fill="${canvas.linear('#ffd08a', '#e2913f')}"/>
    <path d="M-30 -40V48M0 -40V48M30 -40V48M-56 -22H56M-58 6H58M-56 32H56" stroke="#fff4dd" stroke-width="6" opacity=".65"/><path d="M-60 -3Q0 5 60 -3M-60 23Q0 31 60 23" fill="none" stroke="#7a3d10" stroke-width="3" opacity=".4"/>`,
  // The handle comes first, so that its ends at -28 vanish behind the bag, which begins at -32.
  bag: (canvas: Canvas) =>
    `<path d="M-22 -28C-22 -74 22 -74 22 -28" fill="none" stroke="#a97c4a" stroke-width="7"/><path d="M-46 -32H46L53 56Q0 62 -53 56Z" fill="${canvas.linear('#fffaf0', '#efdfc4', '#cdb28a')}"/><path d="M-46 -32H46L47 -22H-47Z" fill="#c9ab80" opacity=".6"/>
    <circle cy="14" r="24" fill="${canvas.linear('#f15a48', '#c9232a')}"/><path d="M-13 4Q0 -4 13 4L0 30Z" fill="#ffd060"/><path d="M-13 4Q0 -4 13 4" fill="none" stroke="#a85c22" stroke-width="4" stroke-linecap="round"/><circle cx="-3" cy="9" r="3" fill="#d8432f"/><circle cx="4" cy="14" r="3" fill="#d8432f"/>`,
  tin: (canvas: Canvas) =>
    `<path d="M-36 -38H36V52Q0 62 -36 52Z" fill="${canvas.linear('#5fa96d', '#3a7d4b', '#24553a')}"/><path d="M-39 -54Q0 -62 39 -54V-36Q0 -28 -39 -36Z" fill="${canvas.linear('#3f7d52', '#1f4a31')}"/><ellipse cy="-55" rx="39" ry="6" fill="#6fb583"/>
    <rect x="-25" y="-16" width="50" height="54" rx="8" fill="#fff8e8"/><path d="M0 30C-18 16 -16 -2 0 -9C16 -2 18 16 0 30ZM0 26V2" fill="#8fc36b" stroke="#4f8a3d" stroke-width="2.500"/>${shine('M-29 -24V40', 5)}`,
  // The dot of the exclamation mark is a line one unit long that its round caps turn into a blob 9
  // wide.
  cloud: (canvas: Canvas) =>
    `<path d="M-42 38A28 28 0 0 1 -44 -18A40 40 0 0 1 33 -25A31 31 0 0 1 34 38Z" fill="${canvas.linear('#ffffff', '#fbf1ea', '#e5cfc2')}"/><path d="M0 -20V8M0 23V24" stroke="#dd3a30" stroke-width="9" stroke-linecap="round"/>`,
  // The pin's tip at 0 34 stands on the small shadow at 35; move them together.
  pin: (canvas: Canvas) =>
    `<path d="M-64 52L-50 8L-16 16L16 8L50 16L64 58L18 50L-16 58Z" fill="${canvas.linear('#eef7e4', '#cfe5bd')}"/><path d="M-50 8L-16 16L-16 58L-64 52ZM16 8L50 16L64 58L18 50Z" fill="#fff" opacity=".45"/><path d="M-56 34L58 30M-4 12L2 54" stroke="#f6cf7f" stroke-width="6"/>
    <ellipse cy="35" rx="13" ry="5" fill="#4a2a12" opacity=".35"/><path d="M0 34C-12 16 -33 -2 -33 -28A33 33 0 0 1 33 -28C33 -2 12 16 0 34Z" fill="${canvas.linear(...red)}"/><circle cy="-28" r="13" fill="#fff8ec"/>${shine('M-23 -26Q-22 -44 -8 -50', 6)}`,
}

/**
 * Follows the table, so a new entry is a valid name at once.
 */
export type Thing = keyof typeof things

/**
 * The move is written before the scale, so the position counts in units of the canvas: at 100 100
 * with a scale of .5, the point 0 -56 lands on 100 72. The painter runs inside the group's
 * callback.
 */
export function paintThing(canvas: Canvas, thing: Thing, [x, y]: readonly number[], scale = 1) {
  canvas.group(canvas.shadow(), () =>
    canvas.add(`<g transform="translate(${x} ${y}) scale(${scale})">${things[thing](canvas)}</g>`),
  )
}

/** The same as a piece of a drawing that has no canvas; twice as wide as it is large. */
export function thingAt(thing: Thing, x: number, y: number, scale: number): string {
  // The seed is the name, so the same thing starts from the same seed at each call.
  const canvas = new Canvas(seeded(thing))
  paintThing(canvas, thing, [100, 100])
  // The position given is the middle, while an SVG is placed by its corner: at a scale of .5 the
  // side is 100, and an x of 300 becomes 250.
  const side = 200 * scale
  // With a string as pattern, replace changes the first match alone, which is the opening tag.
  return canvas
    .svg(200, 200)
    .replace('<svg', `<svg x="${x - side / 2}" y="${y - side / 2}" width="${side}" height="${side}"`)
}

/** On a ground that is light behind it. */
export function drawThing(thing: Thing, width: number, height: number, ground?: string): string {
  const canvas = new Canvas(seeded(thing))
  // Has to come before the thing, which would otherwise be covered. Without a ground the picture
  // stays transparent behind it.
  if (ground)
    canvas.add(
      `<rect width="${width}" height="${height}" fill="${ground}"/><circle cx="${width / 2}" cy="${height / 2}" r="${height * 0.6}" fill="${canvas.radial('#ffffffb0', '#ffffff00')}"/>`,
    )
  // A thing of about 120 then fills two thirds of the height: at a height of 356 the scale is 2
  // and the thing about 240. The width has no say in this.
  paintThing(canvas, thing, [width / 2, height / 2], height / 178)
  return canvas.svg(width, height, 1)
}
