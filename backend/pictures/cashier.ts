import { dishNamed, standardMenu } from '../model/products'
import { drawProduct } from './products'

/** The pictures of the donation card, of the offers to top up and of the prepaid cards. */

const svg = (width: number, height: number, [from, to]: string[], drawing: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" font-family="sans-serif">
    <linearGradient id="ground" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>
    <rect width="${width}" height="${height}" fill="url(#ground)"/>${drawing}</svg>`

const at = (x: number, y: number, scale: number, drawing: string) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${drawing}</g>`

const heart =
  '<path d="M0 26C-20 12-28 1-28-10A15 15 0 0 1 0-16 15 15 0 0 1 28-10C28 1 20 12 0 26Z" fill="#e8505b"/>'
const egg =
  '<path d="M0-28C12-28 21-8 21 6A21 21 0 0 1-21 6C-21-8-12-28 0-28Z" fill="#f2b878"/><ellipse cx="-8" cy="-6" rx="4" ry="8" fill="#fde3c2"/>'
const milk =
  '<path d="M-11-30H11V-22L18-10V28H-18V-10L-11-22Z" fill="#fff" stroke="#79aee0" stroke-width="3" stroke-linejoin="round"/><path d="M-18 0H18V16H-18Z" fill="#79aee0"/>'
const bowl =
  '<path d="M-22-2A22 19 0 0 1 22-2Z" fill="#fff" stroke="#ecd9b8" stroke-width="2"/><path d="M-28-2H28Q27 18 12 23V27H-12V23Q-27 18-28-2Z" fill="#e8505b"/>'
const pizza = drawProduct(standardMenu.products.find(({ linkId }) => linkId === dishNamed('海陆至尊比萨'))!)

const tile = (yuan: number, gift: string, drawing: string) =>
  svg(
    208,
    132,
    ['#fff7ee', '#ffe9dc'],
    `<text x="18" y="56" font-size="36" font-weight="700" fill="#d22333">${yuan}<tspan font-size="22">元</tspan></text>
    <text x="18" y="102" font-size="22" fill="#8a5a3c">${gift}</text>${at(160, 88, 1, drawing)}`,
  )

const offer = (width: number) =>
  svg(
    width,
    140,
    ['#fff6ec', '#ffe3dd'],
    `<g fill="#fff" opacity=".45"><circle cx="${width - 30}" cy="130" r="80"/><circle cx="${width - 130}" cy="-10" r="46"/></g>`,
  )

const face = (ground: string[], ink: string, words: string) =>
  svg(
    500,
    264,
    ground,
    `${pizza.replace('<svg', '<svg x="256" y="-30" width="300" height="300"')}<g fill="${ink}"><text x="32" y="56" font-size="24" font-weight="700">Torvanel</text>
    <text x="32" y="150" font-size="46" font-weight="700">${words}</text><text x="32" y="192" font-size="20" opacity=".8">预付卡</text></g>`,
  )

const pictures = new Map(
  Object.entries({
    'donation-banner': svg(
      688,
      232,
      ['#fff3e2', '#ffd9cf'],
      `<text x="40" y="104" font-size="46" font-weight="700" fill="#d22333">捐一元 · 献爱心</text>
      <text x="40" y="156" font-size="26" fill="#8a5a3c">为乡村孩子送一份营养加餐</text>
      ${at(560, 96, 2.2, heart)}${at(490, 166, 1.2, egg)}${at(626, 162, 1.3, milk)}`,
    ),
    'donation-100': tile(1, '一个鸡蛋', egg),
    'donation-200': tile(2, '一盒牛奶', milk),
    'donation-500': tile(5, '一份午餐', bowl),
    'offer-half': offer(316),
    'offer-whole': offer(650),
    'face-classic': face(['#e23b45', '#a81624'], '#fff', '美味常伴'),
    'face-feast': face(['#fff0d2', '#ffc98a'], '#8a3b12', '欢聚时刻'),
    'face-night': face(['#39405e', '#171a2b'], '#f5d9a0', '深夜食光'),
  }),
)

export const cashierPicture = (id: string) => `/pictures/cashier/${id}.svg`

export const drawCashierPicture = (id: string) => pictures.get(id)
