import { dishPlaces } from '@/qv/annualBill/dishPlaces'
import { seeded } from '../model/random'
import { Canvas } from './Canvas'
import { paintCloth, paintPlate, paintStreetBelow, serve, strew } from './laidTable'
import { paintThing, type Thing } from './things'

/** The titles of a year, in the order of their kinds: the ground, the cloth, and what lies beside the dish. */
const titles: [name: string, light: string, dark: string, cloth: string, beside: Thing][] = [
  ['2025年度账单', '#e0403a', '#a3161f', '#d62f35', 'heart'],
  ['白金会员', '#8fa0b8', '#3e4c66', '#5d7396', 'silverCrown'],
  ['黑金会员', '#5a4a36', '#1d1713', '#b98a3c', 'crown'],
  ['多金食客', '#eb8f35', '#a8480f', '#e07a1f', 'coins'],
  ['多金王者', '#e2603a', '#8c1f16', '#d9532c', 'crown'],
  ['餐桌常客', '#43a184', '#14523f', '#2f8a6b', 'hat'],
  ['工作日饭搭子', '#4f8ac9', '#1b3f73', '#3a72b3', 'suitcase'],
  ['闪亮食客', '#b06fc4', '#54246b', '#9350aa', 'star'],
  ['新年新胃口', '#e4657c', '#8f1d3c', '#d1586e', 'lantern'],
]

const width = 375
const [light, dark, cloth] = titles[0].slice(1)

const words = (text: string, y: number, size: number, fill = '#fff') =>
  `<text x="187" y="${y}" text-anchor="middle" fill="${fill}" font-family="system-ui,sans-serif" font-weight="700" font-size="${size}">${text}</text>`

/** The member's figures are written on the upper half, in white. */
function sheet(height: number, colours: string[], paint: (canvas: Canvas) => void): string {
  const canvas = new Canvas(seeded(colours.join()))
  canvas.add(
    `<path d="M0 0H${width}V${height}H0Z" fill="${canvas.linear(...colours)}"/>`,
    `<ellipse cx="330" cy="40" rx="300" ry="260" fill="${canvas.radial('#ffffff30', '#ffffff00')}"/>`,
  )
  paint(canvas)
  return canvas.svg(width, height, 2)
}

/** A ribbon with the title. */
function ribbon(canvas: Canvas, title: string, y: number) {
  const half = Math.max(92, title.length * 17 + 22)
  canvas.group(`${canvas.shadow()} transform="translate(187 ${y})"`, () =>
    canvas.add(
      `<path d="M${-half - 24} -14H${-half + 14}V32H${-half - 24}L${-half - 10} 9ZM${half + 24} -14H${half - 14}V32H${half + 24}L${half + 10} 9Z" fill="#c98a2a"/>`,
      `<path d="M${-half} -26H${half}V24H${-half}Z" fill="${canvas.linear('#fff0bd', '#f7cb5c', '#e0a136')}"/>`,
      `<path d="M${-half + 6} -20H${half - 6}M${-half + 6} 18H${half - 6}" stroke="#fff8dc" stroke-width="1.500" opacity=".8"/>`,
    ),
  )
  canvas.add(words(title, y + 11, 32, '#7a2413'))
}

/** The end of the year's pages. Where the page does not say the title itself, the picture does. */
function drawTitle(kind: number): string {
  const [title, ground, deep, colour, beside] = titles[kind]
  return sheet(812, [ground, deep], (canvas) => {
    const [place] = dishPlaces.title
    paintCloth(canvas, [214, 470], colour)
    paintPlate(canvas, place, false)
    paintThing(canvas, beside, [70, 664])
    strew(canvas, [56, 560], 26, 3)
    if ([3, 4, 6, 7, 8].includes(kind)) ribbon(canvas, title, 438)
  })
}

/** What is shared; the app adds the member with the dish and the figures. */
function drawPoster(kind: number, height: number): string {
  const [title, ground, deep, colour, beside] = titles[kind]
  return sheet(height, [ground, deep], (canvas) => {
    paintCloth(canvas, [226, 300], colour)
    canvas.add(words('2025 我的年度称号', 170, 17))
    ribbon(canvas, title, 222)
    for (const [index, place] of dishPlaces.poster.slice(0, height > 1000 ? 3 : 1).entries())
      paintPlate(canvas, place, index === 0)
    paintThing(canvas, beside, [64, 330], 0.8)
    strew(canvas, [316, 640], 30, 4)
    // The figures stand on it.
    canvas.group(canvas.shadow(), () =>
      canvas.add(`<rect x="24" y="700" width="327" height="130" rx="16" fill="#fffaf1"/>`),
    )
    canvas.add(
      `<path d="M0 ${height - 110}H${width}V${height}H0Z" fill="${canvas.linear(`${deep}00`, deep)}"/>`,
      words('Torvanel', height - 44, 22),
      words('好好吃饭，年年有你', height - 22, 12),
    )
  })
}

const scenes: Record<string, () => string> = {
  // The button and small words stand in the middle of its lower part.
  opening: () =>
    sheet(856, [light, dark], (canvas) => {
      canvas.add(words('2025', 302, 104), words('我的年度账单', 354, 32))
      serve(canvas, '西冷牛排', { x: 66, y: 122, size: 202 })
      serve(canvas, '缤纷水果沙拉', { x: 292, y: 124, size: 172 })
      serve(canvas, '萨拉米香肠比萨', { x: 188, y: 484, size: 214 })
      serve(canvas, '海鲜番茄意面', { x: 10, y: 612, size: 166 })
      serve(canvas, '黄金薯条', { x: 362, y: 604, size: 160 })
      serve(canvas, '草莓奶油蛋糕', { x: 322, y: 792, size: 136 })
      serve(canvas, '鲜柠檬红茶', { x: 50, y: 790, size: 140 })
      strew(canvas, [44, 420], 24, 3)
      strew(canvas, [330, 424], 24, 3)
    }),
  greeting: () =>
    sheet(812, [light, dark], (canvas) => {
      paintCloth(canvas, [206, 400], cloth)
      for (const place of dishPlaces.greeting) paintPlate(canvas, place, false)
      strew(canvas, [60, 740], 30, 4)
    }),
  visits: () =>
    sheet(812, [dark, light, '#f98544 72%', '#ffd08a'], (canvas) => {
      canvas.add(
        `<circle cx="262" cy="566" r="84" fill="${canvas.radial('#fff2c4', '#ffd684 70%', '#ffc06a')}"/>`,
      )
      paintStreetBelow(canvas, true)
    }),
  favourite: () =>
    sheet(812, [light, dark], (canvas) => {
      const [place] = dishPlaces.favourite
      paintCloth(canvas, [150, 420], cloth, 40)
      paintPlate(canvas, place)
      strew(canvas, [330, 486], 26, 3)
    }),
  savings: () =>
    sheet(812, [light, dark], (canvas) => {
      paintCloth(canvas, [220, 520], cloth)
      paintThing(canvas, 'coins', [96, 650], 1.2)
      paintThing(canvas, 'tickets', [262, 640], 1.15)
      serve(canvas, '卡布奇诺', { x: 300, y: 748, size: 120 })
    }),
}

const button = `<svg xmlns="http://www.w3.org/2000/svg" width="332" height="115" viewBox="0 0 166 57.500"><defs><linearGradient id="b" x2="0" y2="1"><stop stop-color="#fff6d8"/><stop offset="1" stop-color="#f7c95a"/></linearGradient></defs>
  <rect width="166" height="57.500" rx="28.700" fill="url(#b)"/><text x="83" y="36" text-anchor="middle" fill="#a3161f" font-family="system-ui,sans-serif" font-weight="700" font-size="20">打开账单</text></svg>`

/** The pages of the annual bill by name, its titles ("ground-3"), posters ("long-3", "short-3") and button. */
export function drawBillPicture(id: string): string | undefined {
  if (id === 'button') return button
  if (Object.hasOwn(scenes, id)) return scenes[id]()
  const [, shape, kind] = /^(ground|long|short)-([0-8])$/.exec(id) ?? []
  if (shape === 'ground') return drawTitle(Number(kind))
  if (shape) return drawPoster(Number(kind), shape === 'long' ? 1069 : 959)
}
