/*
 * Draws the lottery's pictures as SVG text, chosen by id and shaped by the query's wishes.
 * drawLuckyGame resolves the palette and the texts, then hands them to one drawing function, which
 * joins fragments from small helpers such as box, bulbs and word. Gradients are declared in a
 * drawing's defs and used through url(#id), so each drawing must declare the ids that it refers
 * to. Later fragments cover earlier ones, which makes their order part of the picture. Nothing is
 * kept between calls.
 */
import { clamp } from '@/common/base-core/number'
import { escaped, letters, svg } from './svg'
import { thingAt } from './things'

/** A campaign's colours: ground, machine, and what is lit. */
const palettes = {
  red: {
    deep: '#7d0d1e',
    dark: '#b5172a',
    main: '#e8343a',
    bright: '#ff7a4f',
    pale: '#fff0d2',
    night: '#4a0a16',
  },
  violet: {
    deep: '#2e1a6e',
    dark: '#4a2ba3',
    main: '#7a4be0',
    bright: '#c07dff',
    pale: '#f3e9ff',
    night: '#1c1147',
  },
  green: {
    deep: '#0c4a43',
    dark: '#12695c',
    main: '#1f9c80',
    bright: '#67d6a3',
    pale: '#e9fff2',
    night: '#07332e',
  },
}
/**
 * Taken from red, so every other tone must have the same six colours for paletteOf to compile.
 */
type Palette = (typeof palettes)['red']
/**
 * Runs from light to dark for gradients; the last shade also serves alone, for the machines' feet.
 */
const gold = ['#fff4c2', '#ffd04a', '#ef9a1d', '#b8610c']

/**
 * A missing or unknown tone falls back to red. The check for an own key keeps a name like
 * "constructor" from reaching an inherited property.
 */
const paletteOf = (name: string | null): Palette =>
  palettes[name !== null && Object.hasOwn(palettes, name) ? (name as keyof typeof palettes) : 'red']

/**
 * Stops are spread evenly from 0 to 1: five colours lie at 0, 0.25, 0.5, 0.75 and 1. At least two
 * are needed, as one alone would divide zero by zero.
 */
const down = (id: string, ...colours: string[]) =>
  `<linearGradient id="${id}" x2="0" y2="1">${colours.map((colour, index) => `<stop offset="${index / (colours.length - 1)}" stop-color="${colour}"/>`).join('')}</linearGradient>`
/**
 * Without these attributes SVG's default direction applies, from left to right. The text must
 * match what `down` writes to the letter, or the gradient stays vertical.
 */
const across = (id: string, ...colours: string[]) => down(id, ...colours).replace('x2="0" y2="1"', '')

/**
 * `more` is put in as raw attributes, for example an opacity.
 */
const box = (x: number, y: number, width: number, height: number, rx: number, fill: string, more = '') =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${rx}" fill="${fill}" ${more}/>`

/** A lamp and its light on what is around it. */
const bulbs = (places: number[][]) =>
  places
    .map(
      ([x, y], index) =>
        `<circle cx="${x}" cy="${y}" r="14" fill="#fff2b0" opacity="${index % 2 ? 0.18 : 0.34}"/><circle cx="${x}" cy="${y}" r="7.500" fill="${index % 2 ? '#ffc23d' : '#fffbe0'}"/><circle cx="${x - 2}" cy="${y - 2}" r="2.500" fill="#fff"/>`,
    )
    .join('')

/**
 * Evenly spaced points with both ends included, so the count must be at least 2. Twelve from x 152
 * to 598 are about 40.5 apart: 152, 193, 233 and so on to 598.
 */
const line = (from: number[], to: number[], count: number) =>
  Array.from({ length: count }, (_, index) =>
    from.map((start, axis) => Math.round(start + ((to[axis] - start) * index) / (count - 1))),
  )

/**
 * The text may come straight from the query and is therefore escaped. `fill` and `more` go in as
 * they are, so they must come from the code itself. y is the baseline, not the middle of the
 * letters.
 */
const word = (text: string, x: number, y: number, size: number, fill: string, more = '') =>
  `<text x="${x}" y="${y}" text-anchor="middle" font-size="${size}" font-weight="900" fill="${fill}" ${letters} ${more}>${escaped(text)}</text>`

/** Leaves the drums' window, both plates and the button's place free. */
function slotMachine({ deep, dark, main, bright, night }: Palette, text: string): string {
  // The lever comes first so that the body covers its inner edge. The free places are the inner
  // boxes: 444 by 305 at 148, 124 for the window and 378 by 122 at 186, 688 for the button. Moving
  // a box moves its place. The lamps of the frame form one list and alternate by index; with eight
  // on each side, left and right light up alike.
  return svg(
    750,
    900,
    `<defs>${down('gold', ...gold)}${across('body', dark, main, bright, main, dark)}${down('low', main, dark, deep)}${down('hole', night, deep)}
      <radialGradient id="ball" cx=".35" cy=".3"><stop stop-color="#ffb39a"/><stop offset=".4" stop-color="${bright}"/><stop offset="1" stop-color="${deep}"/></radialGradient></defs>
    <ellipse cx="375" cy="872" rx="350" ry="24" fill="${night}" opacity=".45"/>
    ${box(648, 300, 46, 92, 20, 'url(#gold)')}${box(676, 176, 16, 176, 8, '#f2f4f8')}${box(676, 176, 6, 176, 3, '#aab2c4')}<circle cx="684" cy="164" r="32" fill="url(#ball)"/><ellipse cx="674" cy="152" rx="10" ry="7" fill="#fff" opacity=".75"/>
    <path d="M196 104Q200 2 375 2T554 104Z" fill="url(#gold)"/><path d="M208 104Q214 14 375 14T542 104Z" fill="url(#body)"/>
    ${box(92, 76, 566, 420, 60, 'url(#gold)')}${box(102, 86, 546, 400, 52, 'url(#body)')}
    ${box(118, 98, 514, 12, 6, '#fff', 'opacity=".28"')}
    <path d="M196 104Q200 2 375 2T554 104" fill="none"/>${box(229, 14, 292, 76, 38, 'url(#gold)')}${box(239, 24, 272, 56, 28, 'url(#hole)')}
    ${box(136, 112, 468, 329, 30, 'url(#gold)')}${box(148, 124, 444, 305, 20, deep)}
    ${bulbs([...line([120, 132], [120, 430], 8), ...line([630, 132], [630, 430], 8), ...line([152, 460], [598, 460], 12)])}
    ${box(54, 560, 642, 306, 50, 'url(#gold)')}${box(64, 566, 622, 290, 42, 'url(#low)')}
    ${box(22, 466, 706, 112, 54, 'url(#gold)')}${box(32, 474, 686, 94, 46, 'url(#body)')}${box(54, 484, 642, 68, 34, gold[3])}${box(60, 490, 630, 56, 28, 'url(#hole)')}
    ${word(text, 375, 648, 40, '#ffe9a6', `stroke="${night}" stroke-width="8" stroke-linejoin="round" paint-order="stroke" letter-spacing="4"`)}
    <g stroke="#ffd04a" stroke-width="4" stroke-linecap="round" opacity=".8"><path d="M104 634H168M582 634H646"/></g>
    ${box(176, 678, 398, 142, 71, 'url(#gold)')}${box(186, 688, 378, 122, 61, night)}
    ${bulbs([...line([96, 700], [96, 800], 4), ...line([654, 700], [654, 800], 4)])}
    ${box(110, 850, 110, 26, 10, gold[3])}${box(530, 850, 110, 26, 10, gold[3])}`,
  )
}

/** Leaves the room behind the glass and the console's place free. */
function clawMachine({ deep, dark, main, bright, pale, night }: Palette, text: string): string {
  // x, y and radius of each; they have to stay within the room, which spans 117 to 577 across and
  // 150 to 484 down.
  const stars = [
    [160, 190, 5],
    [232, 236, 3],
    [330, 182, 4],
    [424, 226, 3],
    [510, 186, 5],
    [548, 262, 3],
    [190, 300, 4],
    [380, 280, 4],
  ]
  // The room is the box of 460 by 334 at 117, 150, and the console's place the one of 598 by 380
  // at 51, 576. Nine lamps a side make the right strip start at an odd index, so its bright lamps
  // face dim ones on the left.
  return svg(
    700,
    1050,
    `<defs>${down('gold', ...gold)}${across('body', dark, main, bright, main, dark)}${down('low', main, dark)}${down('room', night, dark, bright)}</defs>
    <ellipse cx="350" cy="1024" rx="320" ry="24" fill="${night}" opacity=".45"/>
    ${box(30, 30, 640, 990, 64, 'url(#gold)')}${box(42, 42, 616, 966, 54, 'url(#body)')}
    ${box(76, 4, 548, 116, 58, 'url(#gold)')}${box(88, 16, 524, 92, 46, 'url(#low)')}
    ${word(text, 350, 80, 50, '#fff3c4', `stroke="${night}" stroke-width="10" stroke-linejoin="round" paint-order="stroke" letter-spacing="6"`)}
    ${box(95, 130, 504, 376, 46, 'url(#gold)')}${box(107, 142, 480, 352, 38, deep)}${box(117, 150, 460, 334, 30, 'url(#room)')}
    <g fill="${pale}" opacity=".8">${stars.map(([x, y, r]) => `<circle cx="${x}" cy="${y}" r="${r}"/>`).join('')}</g>
    ${bulbs([...line([68, 150], [68, 490], 9), ...line([630, 150], [630, 490], 9)])}
    ${box(30, 524, 640, 24, 12, 'url(#gold)')}
    ${box(51, 576, 598, 380, 32, deep)}
    ${box(250, 966, 200, 26, 13, night)}${box(256, 970, 188, 8, 4, '#000', 'opacity=".4"')}
    ${box(96, 1006, 120, 28, 10, gold[3])}${box(484, 1006, 120, 28, 10, gold[3])}`,
  )
}

/** A wheel with as many fields as there are prizes; the first one lies on top. */
function disc(count: number, { deep, main, bright, pale }: Palette): string {
  // Turns an angle in degrees, clockwise from the top, into a point around the centre 320, 320.
  // Cosine and sine start at the right, hence the 90 taken off: an angle of 0 at radius 304 gives
  // "320.0 16.0", an angle of 90 gives "624.0 320.0".
  const at = (angle: number, radius: number) => {
    const turn = ((angle - 90) * Math.PI) / 180
    return `${(320 + Math.cos(turn) * radius).toFixed(1)} ${(320 + Math.sin(turn) * radius).toFixed(1)}`
  }
  // The count must be at least 1, which drawLuckyGame sees to.
  const angle = 360 / count
  const fields = Array.from({ length: count }, (_, index) => {
    // Half a field to either side centres the first one at the top: with eight fields it reaches
    // from -22.5 to 22.5 degrees.
    const [from, to] = [index - 0.5, index + 0.5].map((place) => place * angle)
    // The last one of an odd number lies beside the first.
    const fill = count % 2 && index === count - 1 ? '#ffe2a0' : index % 2 ? '#fff9ec' : pale
    // A single field needs a circle, because an arc that ends where it starts is not drawn at all.
    return count === 1
      ? `<circle cx="320" cy="320" r="304" fill="${fill}"/>`
      : `<path d="M320 320L${at(from, 304)}A304 304 0 ${angle > 180 ? 1 : 0} 1 ${at(to, 304)}Z" fill="${fill}" stroke="#ffc95c" stroke-width="3"/>`
  }).join('')
  // Lamps stand 15 degrees apart, shifted by half a step so that none is exactly at the top. `at`
  // returns text for paths, so it is split back into the numbers that `bulbs` calculates with.
  const lamps = Array.from({ length: 24 }, (_, index) =>
    at(index * 15 + 7.5, 311)
      .split(' ')
      .map(Number),
  )
  // From the outside in: gold to 320, ring to 314, fields to 304. The shade lies over the fields,
  // and the lamps come last because they overlap the edge of the fields.
  return svg(
    640,
    640,
    `<defs>${down('gold', ...gold)}${down('ring', bright, main, deep)}<radialGradient id="light"><stop offset=".55" stop-color="#fff" stop-opacity="0"/><stop offset="1" stop-color="${main}" stop-opacity=".22"/></radialGradient></defs>
    <circle cx="320" cy="320" r="320" fill="url(#gold)"/><circle cx="320" cy="320" r="314" fill="url(#ring)"/>
    ${fields}<circle cx="320" cy="320" r="304" fill="url(#light)"/>${bulbs(lamps)}`,
  )
}

/** The ground of the whole page, with the campaign's name on its upper part. */
function ground({ deep, main, bright, pale, night }: Palette, title: string, sub: string): string {
  // Each step is 20 degrees and a ray fills half of it, so 18 rays and 18 equal gaps close the
  // circle. At 1800 units their ends lie beyond the farthest corner, which is about 1143 away.
  const rays = Array.from({ length: 18 }, (_, index) => {
    const [from, to] = [index, index + 0.5].map((turn) => (turn * Math.PI) / 9)
    const at = (angle: number) =>
      `${Math.round(375 + Math.cos(angle) * 1800)} ${Math.round(620 + Math.sin(angle) * 1800)}`
    return `M375 620L${at(from)}L${at(to)}Z`
  }).join('')
  // Reckons a letter as wide as the font size, as Chinese ones are, to keep the title within 640
  // of the 750 units. Up to six letters stay at 104; eight get 80.
  const size = Math.min(104, 640 / Math.max(title.length, 1))
  // x, y and degrees; each piece turns about its own corner. Four colours repeat, so the fifth
  // piece has the first one's.
  const paper = [
    [60, 250, 20],
    [690, 210, -30],
    [110, 420, 50],
    [660, 470, 15],
    [36, 640, -20],
    [716, 700, 40],
    [90, 1330, 30],
    [650, 1290, -16],
  ]
  // The two digits added to `deep` are its transparency, so palette colours must be written with
  // six hex digits. The plate behind `sub` grows by 34 a letter plus 56 for its ends: five letters
  // make it 226 wide, from 262 to 488. An empty `sub` leaves out plate and words alike.
  return svg(
    750,
    1700,
    `<defs><radialGradient id="glow" gradientUnits="userSpaceOnUse" cx="375" cy="620" r="1000"><stop stop-color="${bright}"/><stop offset=".45" stop-color="${main}"/><stop offset="1" stop-color="${deep}"/></radialGradient>${down('gold', '#fffdf0', '#ffe89c', '#ffc23d')}${down('end', `${deep}00`, deep)}</defs>
    <rect width="750" height="1700" fill="url(#glow)"/><path d="${rays}" fill="${pale}" opacity=".09"/><rect y="1300" width="750" height="400" fill="url(#end)"/>
    ${paper.map(([x, y, turn], index) => `<rect x="${x}" y="${y}" width="20" height="30" rx="5" transform="rotate(${turn} ${x} ${y})" fill="${['#ffd34d', '#ffffff', '#ff9ecb', '#8be3ff'][index % 4]}" opacity=".85"/>`).join('')}
    ${word(title, 375, 236, size, 'url(#gold)', `stroke="${night}" stroke-width="${size * 0.2}" stroke-linejoin="round" paint-order="stroke"`)}
    ${sub && `${box(375 - sub.length * 17 - 28, 262, sub.length * 34 + 56, 56, 28, night, 'opacity=".55"')}${word(sub, 375, 300, 30, '#fff3d0')}`}`,
  )
}

/** The card on which a popup shows what was won; its middle is free. */
function prizeCard({ deep, dark, main, bright, night }: Palette): string {
  // Sixteen steps of 22.5 degrees, half ray and half gap, around a point a little above the card's
  // middle.
  const rays = Array.from({ length: 16 }, (_, index) => {
    const [from, to] = [index, index + 0.5].map((turn) => (turn * Math.PI) / 8)
    const at = (angle: number) =>
      `${Math.round(323 + Math.cos(angle) * 620)} ${Math.round(330 + Math.sin(angle) * 620)}`
    return `M323 330L${at(from)}L${at(to)}Z`
  }).join('')
  // The rays are painted before the band, which therefore covers them. The heading is fixed: the
  // query changes only the colours here.
  return svg(
    646,
    720,
    `<defs>${down('gold', ...gold)}${down('paper', '#fffdf4', '#ffe9bd')}${across('band', dark, main, bright, main, dark)}</defs>
    ${box(0, 0, 646, 720, 48, 'url(#gold)')}${box(10, 10, 626, 700, 40, 'url(#paper)')}<path d="${rays}" fill="#ffcf6b" opacity=".28" clip-path="inset(10px round 40px)"/>
    ${box(64, 44, 518, 104, 52, night, 'opacity=".18"')}${box(64, 36, 518, 104, 52, 'url(#gold)')}${box(74, 46, 498, 84, 42, 'url(#band)')}
    ${word('恭喜中奖', 323, 106, 52, '#fff6d6', `stroke="${deep}" stroke-width="9" stroke-linejoin="round" paint-order="stroke" letter-spacing="8"`)}
    <g fill="#ffb21f"><path d="M70 236l8 18 19 2-14 13 4 19-17-10-17 10 4-19-14-13 19-2z"/><path d="M566 268l6 13 14 2-10 10 3 14-13-7-12 7 3-14-10-10 14-2z"/><path d="M90 470l5 11 12 1-9 9 3 12-11-6-11 6 3-12-9-9 12-1z"/></g>`,
  )
}

/**
 * Every part scales with r. The darker round beneath sits 0.12 r lower and shows as the coin's
 * edge.
 */
const coin = (x: number, y: number, r: number) =>
  `<circle cx="${x}" cy="${y + r * 0.12}" r="${r}" fill="#c66f10"/><circle cx="${x}" cy="${y}" r="${r}" fill="#ffc83d"/><circle cx="${x}" cy="${y}" r="${r * 0.76}" fill="#ffe18a"/><path d="M${x - r * 0.36} ${y - r * 0.34}L${x} ${y + r * 0.38}L${x + r * 0.36} ${y - r * 0.34}" fill="none" stroke="#c66f10" stroke-width="${r * 0.2}" stroke-linecap="round" stroke-linejoin="round"/>`

/**
 * Up to two characters are set at 50, longer texts at 34 with the baseline raised from 100 to 94,
 * which keeps them near the middle. "¥5" is large, "¥20" small. The text is centred on 69, left of
 * the dashed line at 122.
 */
const tag = (text: string) =>
  `<rect x="14" y="40" width="152" height="100" rx="16" fill="#b3141c"/><path d="M14 48a16 16 0 0 1 16-16H150a16 16 0 0 1 16 16V66a16 16 0 0 0 0 32V116a16 16 0 0 1-16 16H30a16 16 0 0 1-16-16V98a16 16 0 0 0 0-32Z" fill="#f4413a"/><path d="M24 48a8 8 0 0 1 8-8H148a8 8 0 0 1 8 8" fill="none" stroke="#ffb09a" stroke-width="5" stroke-linecap="round"/><path d="M122 42V122" stroke="#ffd9b0" stroke-width="4" stroke-dasharray="8 8"/><text x="69" y="${text.length > 2 ? 94 : 100}" text-anchor="middle" font-size="${text.length > 2 ? 34 : 50}" font-weight="900" fill="#fff6dd" ${letters}>${escaped(text)}</text>`

/** Prizes without a ground, so that they can lie on a drum, in a claw or on a wheel. */
const prizes: Record<string, (text: string) => string> = {
  coupon: tag,
  // The upper coin comes last so that it lies on the other two.
  gold: () => coin(60, 118, 40) + coin(122, 116, 42) + coin(90, 64, 46),
  pizza: () =>
    '<path d="M22 46Q90 4 158 46L150 66Q90 32 30 66Z" fill="#c9742b"/><path d="M22 46Q90 4 158 46L154 56Q90 18 26 56Z" fill="#eaa04c"/><path d="M32 64Q90 32 148 64L92 166Z" fill="#ffcf4f"/><path d="M92 166L60 114q-4 14-10-4L32 64Z" fill="#f7b32e"/><g fill="#d93a2b"><circle cx="76" cy="74" r="15"/><circle cx="112" cy="82" r="14"/><circle cx="90" cy="118" r="13"/></g><g fill="#f2705a"><circle cx="72" cy="70" r="5"/><circle cx="108" cy="78" r="5"/><circle cx="87" cy="114" r="4"/></g><g fill="#5f9e48"><circle cx="96" cy="56" r="6"/><circle cx="72" cy="98" r="5"/><circle cx="108" cy="104" r="5"/></g>',
  // The straw is drawn first, and the lid then hides its lower end.
  cola: () =>
    '<path d="M104 8L90 50" stroke="#fff" stroke-width="10" stroke-linecap="round"/><path d="M104 8L90 50" stroke="#ef4a3c" stroke-width="10" stroke-linecap="round" stroke-dasharray="9 13"/><path d="M42 50H138L126 158a12 12 0 0 1-12 10H66a12 12 0 0 1-12-10Z" fill="#e8343a"/><path d="M42 50H62L72 168H66a12 12 0 0 1-12-10Z" fill="#ff6a58"/><rect x="34" y="38" width="112" height="20" rx="10" fill="#fff4e2"/><circle cx="90" cy="108" r="26" fill="#fff4e2"/><path d="M78 98L90 122L102 98" fill="none" stroke="#e8343a" stroke-width="8" stroke-linecap="round" stroke-linejoin="round"/>',
  // The pieces come before the box, whose front from y 74 down covers their lower parts, so they
  // seem to stick out of it.
  nuggets: () =>
    '<g transform="translate(58 62)"><circle r="20" fill="#b8641c"/><circle cx="-1" cy="-2" r="17" fill="#ec9b3c"/><path d="M-10 -6q8 -10 16 -4" stroke="#ffd694" stroke-width="4" stroke-linecap="round" fill="none"/><circle cx="6" cy="6" r="2.500" fill="#a6531a"/></g><g transform="translate(92 52)"><circle r="22" fill="#b8641c"/><circle cx="-1" cy="-2" r="19" fill="#ec9b3c"/><path d="M-11 -7q9 -11 18 -4" stroke="#ffd694" stroke-width="4" stroke-linecap="round" fill="none"/><circle cx="7" cy="7" r="2.500" fill="#a6531a"/></g><g transform="translate(124 64)"><circle r="19" fill="#b8641c"/><circle cx="-1" cy="-2" r="16" fill="#ec9b3c"/><path d="M-10 -6q8 -10 15 -4" stroke="#ffd694" stroke-width="4" stroke-linecap="round" fill="none"/><circle cx="6" cy="6" r="2.500" fill="#a6531a"/></g><g transform="translate(74 40)"><circle r="17" fill="#b8641c"/><circle cx="-1" cy="-2" r="14" fill="#ec9b3c"/><path d="M-8 -5q7 -8 14 -3" stroke="#ffd694" stroke-width="4" stroke-linecap="round" fill="none"/><circle cx="5" cy="5" r="2.500" fill="#a6531a"/></g><g transform="translate(108 36)"><circle r="17" fill="#b8641c"/><circle cx="-1" cy="-2" r="14" fill="#ec9b3c"/><path d="M-8 -5q7 -8 14 -3" stroke="#ffd694" stroke-width="4" stroke-linecap="round" fill="none"/><circle cx="5" cy="5" r="2.500" fill="#a6531a"/></g><g transform="translate(44 74)"><circle r="13" fill="#b8641c"/><circle cx="-1" cy="-2" r="10" fill="#ec9b3c"/><path d="M-6 -4q5 -6 10 -3" stroke="#ffd694" stroke-width="4" stroke-linecap="round" fill="none"/><circle cx="4" cy="4" r="2.500" fill="#a6531a"/></g><g transform="translate(138 76)"><circle r="13" fill="#b8641c"/><circle cx="-1" cy="-2" r="10" fill="#ec9b3c"/><path d="M-6 -4q5 -6 10 -3" stroke="#ffd694" stroke-width="4" stroke-linecap="round" fill="none"/><circle cx="4" cy="4" r="2.500" fill="#a6531a"/></g><path d="M30 74H150L134 162a8 8 0 0 1-8 7H54a8 8 0 0 1-8-7Z" fill="#fff7ea"/><path d="M30 74H54L64 169H54a8 8 0 0 1-8-7ZM78 74H102L99 169H81ZM126 74H150L134 162a8 8 0 0 1-8 7H116Z" fill="#e8343a"/><path d="M30 74H150L148 86H32Z" fill="#000" opacity=".12"/>',
  gift: () => thingAt('gift', 90, 94, 1.35),
}

/**
 * What the scan lottery's campaigns show: "/pictures/luckyGame/slot.svg?tone=red&text=…", "claw", "card",
 * "ground" (with `sub`) and "disc" (with the `count` of its fields). A prize is "prize-" with its kind.
 */
export function drawLuckyGame(id: string, wishes: URLSearchParams): string | undefined {
  // Only the tone is checked against a list here; the texts stay as they came until `word` or
  // `tag` escapes them.
  const palette = paletteOf(wishes.get('tone'))
  const text = wishes.get('text') ?? ''
  if (id === 'slot') return slotMachine(palette, text)
  if (id === 'claw') return clawMachine(palette, text)
  if (id === 'card') return prizeCard(palette)
  // A count that is missing, zero or not a number becomes 8; others are rounded and kept from 1 to
  // 16. So "abc" gives 8, "2.4" gives 2, "-3" gives 1 and "20" gives 16.
  if (id === 'disc') return disc(clamp(Math.round(Number(wishes.get('count')) || 8), 1, 16), palette)
  if (id === 'ground') return ground(palette, text, wishes.get('sub') ?? '')
  const kind = id.replace(/^prize-/, '')
  // The id must have lost its prefix: "prize-cola" is drawn, but a bare "cola" is not. Whatever
  // matches nothing falls through to undefined. Of the prizes, only the coupon shows the text.
  if (id !== kind && Object.hasOwn(prizes, kind)) return svg(180, 180, prizes[kind](text))
}
