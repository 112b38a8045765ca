/*
 * Draws the pictures of a ten-year report by id. Buttons are finished strings made when the module
 * loads; scenes, titles and frames are painted anew at each call. A scene or title starts from a
 * shared ground of 375 by 812, on which its own function lays cloth, dishes and words, later
 * things over earlier ones. Chance is seeded with a fixed text, so that a picture comes out alike
 * each time.
 */
import { dishPlaces } from '@/qv/tenYears/dishPlaces'
import { seeded } from '../model/random'
import { Canvas } from './Canvas'
import { paintCloth, paintPlate, paintStreetBelow, serve, strew } from './laidTable'
import { paintThing, type Thing } from './things'

const brown = '#7f4b22'
const cream = '#f9f6f0'
const red = '#ce403d'

/** What lies beside the dish for each achievement, in their order, and the colour of the cloth. */
const achievements: [colour: string, beside: Thing | string][] = [
  ['#e0a458', 'heart'],
  ['#cf152d', 'crown'],
  ['#f74343', 'hat'],
  ['#4b6cbf', 'suitcase'],
  ['#178d9a', 'star'],
  ['#3f8a2b', 'lantern'],
  ['#0b5eae', '美式咖啡'],
  ['#f97126', 'gift'],
  ['#344293', 'tickets'],
  ['#f97126', '玛格丽特比萨'],
  ['#f74343', '西冷牛排'],
  ['#fc6f20', '培根蛋堡'],
  ['#f74343', '海鲜番茄意面'],
  ['#f2612f', '黄金薯条'],
  ['#3f8a2b', '草莓奶油蛋糕'],
  ['#f74343', 'heart'],
]

/**
 * Enlarges only the outer size and leaves the viewBox alone, so drawings keep their small
 * coordinates: the arrow of 55.5 by 36 comes out as 111 by 72.
 */
const sheet = (width: number, height: number, body: string, enlarged = 2) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${enlarged * width}" height="${enlarged * height}" viewBox="0 0 ${width} ${height}">${body}</svg>`

/**
 * The y is the baseline of the letters, not their middle. The text goes into the markup unescaped,
 * so it must hold no "<" or "&".
 */
const words = (text: string, x: number, y: number, size: number, colour = brown, anchor = 'middle') =>
  `<text x="${x}" y="${y}" text-anchor="${anchor}" fill="${colour}" font-family="Roboto,system-ui,sans-serif" font-weight="700" font-size="${size}">${text}</text>`

const [width, height] = [375, 812]

/** As high as the poster that is drawn over it. The report's texts stand on its upper half. */
function ground(tone: string, paint: (canvas: Canvas) => void): string {
  // Scenes of the same tone begin with the same seed.
  const canvas = new Canvas(seeded(tone))
  // The tone must be six hex digits after "#", because two more are joined to it as opacity: 38 is
  // about 22 percent and 60 about 38. The colour thus grows from nothing at the top, over the
  // cream.
  canvas.add(
    `<path fill="${cream}" d="M0 0H${width}V${height}H0Z"/>`,
    `<path fill="${canvas.linear(`${tone}00 8%`, `${tone}38 60%`, `${tone}60 100%`)}" d="M0 0H${width}V${height}H0Z"/>`,
  )
  paint(canvas)
  return canvas.svg(width, height, 2)
}

/**
 * Each line is drawn twice, white and 9 wide under brown and 4 wide, which leaves a pale edge of
 * 2.5 on either side to set it off from any ground.
 */
const arrow = sheet(
  55.5,
  36,
  ['stroke="#fff" stroke-width="9" stroke-opacity=".85"', `stroke="${brown}" stroke-width="4"`]
    .map(
      (line) =>
        `<g fill="none" ${line} stroke-linecap="round" stroke-linejoin="round"><path d="M16 17L27.700 7L39.400 17"/><path d="M16 30L27.700 20L39.400 30"/></g>`,
    )
    .join(''),
)

/**
 * The radius of half the height makes the ends round. Adding 0.36 of the letter size sets the
 * baseline so that the text looks centred: for 60 high and size 24 it is 30 + 8.64 = 38.64.
 */
const button = (wide: number, high: number, text: string, size: number) =>
  sheet(
    wide,
    high,
    `<defs><linearGradient id="b" x2="0" y2="1"><stop stop-color="#ee6a55"/><stop offset="1" stop-color="#bd2c2f"/></linearGradient></defs>
    <rect width="${wide}" height="${high}" rx="${high / 2}" fill="url(#b)"/><path d="M${high / 2} 5H${wide - high / 2}" stroke="#fff" stroke-width="3" stroke-linecap="round" opacity=".35"/>${words(text, wide / 2, high / 2 + size * 0.36, size, '#fff')}`,
  )

/** The ten: a stick of bread, and a pizza for the nought. */
function cover(canvas: Canvas) {
  paintCloth(canvas, [210, 446], red)
  canvas.add(words('我们的十年', 187, 404, 38), words('Torvanel', 187, 436, 18, red))
  // The bread stands at the same height as the pizza, y 236, so the two read as one number.
  canvas.group(`${canvas.shadow()} transform="translate(86 236) rotate(4)"`, () =>
    canvas.add(
      `<path d="M-44 -62Q-30 -96 4 -106Q26 -108 26 -84V92Q26 112 2 112Q-22 112 -22 92V-46Q-34 -38 -42 -44Q-50 -50 -44 -62Z" fill="${canvas.linear('#f9d28a', '#e6a04a', '#b5692a')}" stroke="#a4591f" stroke-width="2.500"/>`,
      `<path d="M-8 -66Q4 -74 14 -70M-12 -28Q2 -38 16 -32M-12 8Q2 -2 16 4M-12 44Q2 34 16 40M-12 80Q2 70 16 76" fill="none" stroke="#fff0c8" stroke-width="8" stroke-linecap="round" opacity=".8"/>`,
    ),
  )
  serve(canvas, '玛格丽特比萨', { x: 242, y: 236, size: 226 })
  serve(canvas, '海鲜番茄意面', { x: 58, y: 520, size: 152 })
  serve(canvas, '草莓奶油蛋糕', { x: 190, y: 516, size: 122 })
  serve(canvas, '鲜柠檬红茶', { x: 318, y: 516, size: 130 })
  // The button and small words stand there.
  canvas.add(`<path d="M0 574H${width}V${height}H0Z" fill="${canvas.linear('#f8ecd800', '#f8ecd8 16%')}"/>`)
}

function store(canvas: Canvas) {
  canvas.add(
    `<path d="M0 380H${width}V${height}H0Z" fill="${canvas.linear('#cdeaf600', '#c3e6f6 55%', '#fdeed2 86%')}"/>`,
    `<g fill="#fff" opacity=".85"><path transform="translate(168 -14)" d="M40 470a16 16 0 0 1 22-15a24 24 0 0 1 44 2a15 15 0 0 1 4 29H48a16 16 0 0 1-8-16Z"/><path transform="translate(-118 68)" d="M262 446a12 12 0 0 1 17-11a18 18 0 0 1 33 1a12 12 0 0 1 3 23H268a12 12 0 0 1-6-13Z"/></g>`,
  )
  paintStreetBelow(canvas, false)
}

function paidCard(canvas: Canvas) {
  paintCloth(canvas, [196, 430], '#c9882f')
  paintThing(canvas, 'card', [150, 560], 1.35)
  serve(canvas, '拿铁', { x: 296, y: 660, size: 170 })
  serve(canvas, '提拉米苏', { x: 92, y: 712, size: 160 })
  paintThing(canvas, 'coins', [300, 512], 0.5)
}

function coupon(canvas: Canvas) {
  paintCloth(canvas, [210, 470], red)
  canvas.add(words('恭喜获得优惠券', 187, 232, 30), words('感谢您十年来的支持与陪伴', 187, 264, 15))
  // Moves the ticket as a whole: it is 295 wide and starts at x 40, which leaves 40 at the right
  // too. The red stub repeats the left outline of the ticket, corner and notch included, so a
  // change to one must be made in both.
  canvas.group(`${canvas.shadow()} transform="translate(40 304)"`, () =>
    canvas.add(
      `<path d="M14 0H281A14 14 0 0 1 295 14V50A11 11 0 0 0 295 72V108A14 14 0 0 1 281 122H14A14 14 0 0 1 0 108V72A11 11 0 0 0 0 50V14A14 14 0 0 1 14 0Z" fill="${canvas.linear('#ffffff', '#fff3e0')}"/>`,
      `<path d="M14 0H96V122H14A14 14 0 0 1 0 108V72A11 11 0 0 0 0 50V14A14 14 0 0 1 14 0Z" fill="${canvas.linear('#ee6a55', '#bd2c2f')}"/>`,
      words('¥10', 48, 72, 30, '#fff'),
      words('十周年感恩券', 116, 58, 22, brown, 'start'),
      words('满59元可用', 116, 86, 13, brown, 'start'),
    ),
  )
  serve(canvas, '萨拉米香肠比萨', { x: 96, y: 620, size: 216 })
  serve(canvas, '奥尔良风味烤翅', { x: 292, y: 560, size: 146 })
  serve(canvas, '满杯鲜橙', { x: 300, y: 700, size: 124 })
}

/**
 * Each entry is handed to the ground as its two arguments, the tone and the painter.
 */
const scenes: Record<string, [tone: string, paint: (canvas: Canvas) => void]> = {
  cover: ['#e0a458', cover],
  story: [
    '#e0a458',
    (canvas) => {
      paintCloth(canvas, [236, 440], '#d98a3a')
      strew(canvas, [330, 500], 30, 4)
      paintPlate(canvas, dishPlaces.favourite[0])
    },
  ],
  together: [
    '#e88a4a',
    (canvas) => {
      paintCloth(canvas, [60, 410], '#dd6a3a', 38)
      // Paler where the words stand.
      canvas.add(
        `<ellipse cx="290" cy="668" rx="190" ry="130" fill="${canvas.radial('#fdf6ea 45%', '#fdf6ea00')}"/>`,
      )
      for (const place of dishPlaces.companion) paintPlate(canvas, place, false)
      strew(canvas, [56, 730], 36, 4)
    },
  ],
  store: ['#e0a458', store],
  card: ['#e0a458', paidCard],
  coupon: ['#e5746a', coupon],
  normal: [
    '#e0a458',
    (canvas) => {
      paintCloth(canvas, [236, 440], '#d98a3a')
      canvas.add(words('下一个十年', 187, 300, 36), words('从下一顿饭开始', 187, 344, 22))
      paintPlate(canvas, dishPlaces.favourite[0])
    },
  ],
}

/**
 * The index counts from 0 and has to be within the list, which the caller checks first.
 */
function achievement(index: number): string {
  const [colour, beside] = achievements[index]
  return ground(colour, (canvas) => {
    paintCloth(canvas, [226, 452], colour)
    paintPlate(canvas, dishPlaces.earned[0], false)
    const place = { x: 78, y: 712, size: 138 }
    // Without further flags \w matches only Latin letters, digits and the underscore, so "heart"
    // is painted as a thing, while "美式咖啡" is served as a dish. A dish with a name in Latin letters
    // would be taken for a thing.
    if (/^\w+$/.test(beside)) paintThing(canvas, beside as Thing, [place.x, place.y], 0.92)
    else serve(canvas, beside, place)
    strew(canvas, [330, 784], 30, 3)
  })
}

const buttons: Record<string, string> = {
  arrow,
  start: button(215, 60, '开启我的十年', 24),
  received: sheet(
    148,
    38,
    `<rect width="148" height="38" rx="19" fill="#fff" fill-opacity=".94"/>${words('✓ 已放入卡包', 74, 25, 15)}`,
  ),
}

/** Around the member's picture, by level. */
const frames: [ring: string[], crown?: Thing][] = [
  [['#e8c9a6', '#b98a5c']],
  [['#f4f7fb', '#9aa7ba'], 'silverCrown'],
  [['#ffe9a8', '#c98a24'], 'crown'],
  [['#5b4a38', '#1f1712'], 'crown'],
]

/**
 * The ring's colours become the stops of its gradient. The crown is painted after the ring, to sit
 * over its upper edge, which lies at y 18.5; the first level has none.
 */
function frame([ring, crown]: (typeof frames)[number]): string {
  const canvas = new Canvas(seeded('frame'))
  canvas.add(
    `<circle cx="65.500" cy="71.500" r="49.500" fill="none" stroke="${canvas.linear(...ring)}" stroke-width="7"/><circle cx="65.500" cy="71.500" r="46.500" fill="none" stroke="#f3cf7a" stroke-width="1.500"/>`,
  )
  if (crown) paintThing(canvas, crown, [65.5, 20], 0.34)
  return canvas.svg(138, 126)
}

/** The ground, buttons and frames of the ten years: "cover", "title-2", "frame-4" and the like. */
export function drawTenYearsPicture(id: string): string | undefined {
  // Only own keys count, so an id such as "toString" doesn't find what each object inherits.
  if (Object.hasOwn(buttons, id)) return buttons[id]
  if (Object.hasOwn(scenes, id)) return ground(...scenes[id])
  // Numbers in ids start at 1: "title-2" gives index 1, the crown. An id of another form leaves
  // the index NaN, and that, like "frame-0" or "title-17", finds no entry and ends in undefined.
  const [, kind, place] = /^(title|frame)-(\d+)$/.exec(id) ?? []
  const index = Number(place) - 1
  if (kind === 'title') return achievements[index] && achievement(index)
  return frames[index] && frame(frames[index])
}
