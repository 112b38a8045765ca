const brown = '#7f4b22'

/** The colour of each achievement's ground, in their order. */
const tones = [
  '#e0a458',
  '#cf152d',
  '#f74343',
  '#4b6cbf',
  '#178d9a',
  '#1e540a',
  '#0b5eae',
  '#f97126',
  '#344293',
  '#f97126',
  '#f74343',
  '#fc6f20',
  '#f74343',
  '#f2612f',
  '#1e540a',
  '#f74343',
]

const sheet = (width: number, height: number, body: string, enlarged = 2) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${enlarged * width}" height="${enlarged * height}" viewBox="0 0 ${width} ${height}">${body}</svg>`

const words = (text: string, x: number, y: number, size: number, colour = brown, anchor = 'middle') =>
  `<text x="${x}" y="${y}" text-anchor="${anchor}" fill="${colour}" font-family="Roboto,system-ui,sans-serif" font-weight="700" font-size="${size}">${text}</text>`

interface Place {
  x: number
  y: number
  scale: number
}

/** A pizza on its plate, which lies on every page where no text stands. */
const pizza = (tone: string, { x, y, scale }: Place) => `<g transform="translate(${x} ${y}) scale(${scale})">
  <circle r="150" fill="#fff"/><circle r="138" fill="${tone}" fill-opacity=".14"/>
  <circle r="116" fill="#d9964a"/><circle r="102" fill="#f8cf6a"/>
  <g stroke="#e5ad47" stroke-width="3"><path d="M-102 0H102M-72 -72L72 72M0 -102V102M72 -72L-72 72"/></g>
  <g fill="${tone}"><circle cx="-48" cy="-20" r="14"/><circle cx="24" cy="-60" r="13"/><circle cx="62" cy="22" r="14"/><circle cx="-22" cy="58" r="13"/><circle cx="10" cy="6" r="11"/></g>
  <g fill="#5d9a4a"><ellipse cx="-20" cy="-66" rx="10" ry="5"/><ellipse cx="48" cy="-18" rx="10" ry="5"/><ellipse cx="-66" cy="30" rx="10" ry="5"/><ellipse cx="30" cy="64" rx="10" ry="5"/></g></g>`

/** As high as the poster that is drawn over it. */
const ground = (tone: string, more = '', place = { x: 262, y: 630, scale: 1 }) =>
  sheet(
    375,
    812,
    `<defs><linearGradient id="g" x2="0" y2="1"><stop stop-color="#fdf8ee"/><stop offset="1" stop-color="${tone}" stop-opacity=".42"/></linearGradient></defs>
    <path fill="#fdf8ee" d="M0 0H375V856H0Z"/><path fill="url(#g)" d="M0 0H375V856H0Z"/>
    <g fill="${tone}" fill-opacity=".16"><circle cx="20" cy="470" r="46"/><circle cx="352" cy="330" r="30"/><circle cx="52" cy="770" r="70"/></g>
    ${pizza(tone, place)}${more}`,
  )

const arrow = sheet(
  55.5,
  36,
  `<g fill="none" stroke="${brown}" stroke-width="4" stroke-linecap="round" stroke-linejoin="round"><path d="M16 17L27.700 7L39.400 17"/><path stroke-opacity=".45" d="M16 30L27.700 20L39.400 30"/></g>`,
)

const button = (width: number, height: number, text: string, size: number) =>
  sheet(
    width,
    height,
    `<rect width="${width}" height="${height}" rx="${height / 2}" fill="#ce403d"/>${words(text, width / 2, height / 2 + size * 0.36, size, '#fff')}`,
  )

const coupon = `<g transform="translate(52 300)"><rect width="271" height="120" rx="14" fill="#fff"/><path d="M84 14V106" stroke="#ce403d" stroke-dasharray="5 5"/>
  ${words('¥10', 42, 70, 28, '#ce403d')}${words('十周年感恩券', 100, 56, 20, brown, 'start')}${words('满59元可用', 100, 84, 13, brown, 'start')}</g>`

const pictures: Record<string, string> = {
  arrow,
  cover: ground(
    '#ce403d',
    words('10', 187, 300, 170, '#ce403d') +
      words('我们的十年', 187, 370, 36) +
      words('Torvanel', 187, 404, 18),
    { x: 187, y: 525, scale: 0.62 },
  ),
  start: button(215, 60, '开启我的十年', 24),
  story: ground('#e0a458'),
  together: ground('#e0a458', '', { x: 96, y: 495, scale: 0.7 }),
  coupon: ground(
    '#ce403d',
    words('恭喜获得优惠券', 187, 220, 28) + words('感谢您十年来的支持与陪伴', 187, 252, 15) + coupon,
  ),
  received: sheet(
    148,
    38,
    `<rect width="148" height="38" rx="19" fill="#fff" fill-opacity=".8"/>${words('✓ 已放入卡包', 74, 25, 15)}`,
  ),
  normal: ground(tones[0], words('下一个十年', 187, 300, 36) + words('从下一顿饭开始', 187, 344, 22)),
}

const frames = ['#c9a27a', '#a9b4c4', '#d9b25a', '#3b342c']

/** The ground, buttons and frames of the ten years: "cover", "title-2", "frame-4" and the like. */
export function drawTenYearsPicture(id: string): string | undefined {
  if (Object.hasOwn(pictures, id)) return pictures[id]
  const [, kind, place] = /^(title|frame)-(\d+)$/.exec(id) ?? []
  const colour = (kind === 'title' ? tones : frames)[Number(place) - 1]
  if (!colour) return
  if (kind === 'title') return ground(colour)
  return sheet(
    138,
    126,
    `<circle cx="65.500" cy="71.500" r="49" fill="none" stroke="${colour}" stroke-width="6"/>
    <path d="M47 24L44 6L56 14L65.500 2L75 14L87 6L84 24Z" fill="${colour}"/>`,
  )
}
