/*
 * Composes SVG pictures as text, with the words of a request set into fixed layouts.
 * drawAfterOrder shortens the words and picks a painter by id; the painter strings together
 * shapes, rays, confetti and lettering, and svg wraps them in one root element. What comes later
 * in a string lies on top. The gradients are defined in that wrapper, so a fill such as url(#red)
 * relies on the drawing passing through svg.
 */
import { escaped, letters } from './svg'
import { thingAt } from './things'

/** The pictures of what an order brings: "/pictures/afterOrder/coupon.svg?title=…&sub=…". */

interface Words {
  title: string
  sub: string
  /** The large number of a coupon, in yuan. */
  amount: string
}

/**
 * Size and viewBox are the same, so one unit is one pixel at natural size. The drawing goes in as
 * it is; words from the request have to come through text, which escapes them.
 */
const svg = (width: number, height: number, drawing: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">
    <defs>
      <linearGradient id="red" x2="0" y2="1"><stop stop-color="#ff6a4d"/><stop offset="1" stop-color="#c81f2b"/></linearGradient>
      <linearGradient id="warm" x2="0" y2="1"><stop stop-color="#ffb65c"/><stop offset=".55" stop-color="#fff1d9"/><stop offset="1" stop-color="#fff8ee"/></linearGradient>
      <linearGradient id="gold" x2="0" y2="1"><stop stop-color="#ffe9ae"/><stop offset="1" stop-color="#ffb54a"/></linearGradient>
      <linearGradient id="silver" x2="1" y2="1"><stop stop-color="#e3e5ea"/><stop offset=".5" stop-color="#c2c7d0"/><stop offset="1" stop-color="#dcdfe5"/></linearGradient>
    </defs>${drawing}</svg>`

/**
 * The x is the middle of the line and y its baseline, not its top.
 */
const text = (x: number, y: number, size: number, fill: string, words: string) =>
  `<text x="${x}" y="${y}" font-size="${size}" fill="${fill}" text-anchor="middle" font-weight="700" ${letters}>${escaped(words)}</text>`

/** As large as it may be, and no longer than its room. */
const fitted = (words: string, largest: number, room: number) =>
  Math.min(largest, room / Math.max(words.length, 1))

function rays(x: number, y: number, reach: number): string {
  const at = (turn: number) => {
    const angle = (turn * Math.PI) / 8
    return `${Math.round(x + Math.cos(angle) * reach)} ${Math.round(y + Math.sin(angle) * reach)}`
  }
  // Sixteen beams, 22.5 degrees apart and half as wide, leave equal gaps. What reaches past the
  // picture's edge is cut off there: in prize, turn 0 runs from x 180 to 740 in a width of 670.
  const beams = Array.from({ length: 16 }, (_, turn) => `M${x} ${y}L${at(turn)}L${at(turn + 0.5)}Z`)
  return `<path d="${beams.join('')}" fill="#fff" fill-opacity=".08"/>`
}

const confetti = (width: number, height: number) =>
  Array.from({ length: 18 }, (_, index) => {
    // Computed from the index, so the pieces lie in the same places each time; the remainder keeps
    // their corners inside the area. In 750 by 100, piece 4 lands at 828 % 750 = 78 and 356 % 100
    // = 56.
    const [x, y] = [(index * 197 + 40) % width, (index * 83 + 24) % height]
    const fill = ['#ffe08a', '#fff', '#ffb54a'][index % 3]
    return `<rect x="${x}" y="${y}" width="12" height="7" rx="2" fill="${fill}" fill-opacity=".75" transform="rotate(${index * 37} ${x} ${y})"/>`
  }).join('')

/** Tied with a ribbon; its lid is at the point. */
const giftBox = (x: number, y: number, scale: number) => thingAt('gift', x, y + 70 * scale, 2.7 * scale)

const painters: Record<string, ((words: Words) => string) | undefined> = {
  // A title of 10 letters would have room for size 52 and stays at 42; one of 20 shrinks to 520 /
  // 20 = 26. This reckons each letter as wide as it is high, which suits Chinese.
  sheet: ({ title, sub }) =>
    svg(
      750,
      668,
      `<rect width="750" height="668" fill="url(#warm)"/>${confetti(750, 100)}${text(375, 62, fitted(title, 42, 520), '#a32114', title)}${text(375, 98, 22, '#b7602c', sub)}`,
    ),
  dialog: ({ title, sub }) =>
    svg(
      646,
      720,
      `<rect width="646" height="720" fill="url(#red)"/>${rays(323, 360, 620)}${confetti(646, 200)}${text(323, 112, fitted(title, 64, 560), '#fff3dc', title)}${text(323, 164, 28, '#ffd9a0', sub)}`,
    ),
  // The amount is centred on the red stub, and one of six characters gets size 190 / 6, about 32.
  // Without a sub, the title moves to the middle and may grow to 68 instead of 46.
  coupon: ({ title, sub, amount }) =>
    svg(
      690,
      288,
      `<path d="M24 4H666A20 20 0 0 1 686 24V264A20 20 0 0 1 666 284H24A20 20 0 0 1 4 264V24A20 20 0 0 1 24 4Z" fill="#fffaf1" stroke="#f3b98c" stroke-width="3"/>
      <path d="M24 4H232V284H24A20 20 0 0 1 4 264V24A20 20 0 0 1 24 4Z" fill="url(#red)"/><circle cx="232" cy="4" r="16" fill="#ffe2bd"/><circle cx="232" cy="284" r="16" fill="#ffe2bd"/>
      ${text(118, 168, fitted(amount, 96, 190), '#fff', amount)}${sub ? text(456, 132, fitted(title, 46, 400), '#8d2417', title) + text(456, 196, fitted(sub, 30, 400), '#b7794f', sub) : text(456, 168, fitted(title, 68, 400), '#8d2417', title)}`,
    ),
  button: ({ title }) =>
    svg(
      670,
      128,
      `<rect x="35" y="14" width="600" height="100" rx="50" fill="url(#gold)"/><rect x="40" y="19" width="590" height="90" rx="45" fill="url(#red)"/>${text(335, 78, 40, '#fff3dc', title)}`,
    ),
  prize: ({ title, sub, amount }) =>
    svg(
      670,
      288,
      `<rect width="670" height="288" fill="url(#red)"/>${rays(180, 144, 560)}${confetti(670, 288)}<circle cx="170" cy="144" r="108" fill="#fff3dc"/>
      ${text(170, 178, fitted(amount, 92, 180), '#d62f35', amount)}${text(464, 112, 34, '#ffd9a0', '恭喜中奖')}${text(464, 166, fitted(title, 42, 360), '#fff', title)}${text(464, 214, fitted(sub, 26, 340), '#ffe3c2', sub)}`,
    ),
  // Has the size of prize, so it can cover that picture exactly. The stripes start 288 left of the
  // edge because each leans by the full height; otherwise the left side would stay partly bare.
  mask: () =>
    svg(
      670,
      288,
      `<rect width="670" height="288" fill="url(#silver)"/><path d="${Array.from({ length: 18 }, (_, index) => `M${index * 56 - 288} 288L${index * 56} 0`).join('')}" stroke="#fff" stroke-opacity=".28" stroke-width="14"/>
      ${text(335, 148, 60, '#5d6470', '刮一刮')}${text(335, 198, 28, '#7b828e', '好礼就在涂层下面')}`,
    ),
  cardFront: ({ title, sub }) =>
    svg(
      646,
      720,
      `<rect width="646" height="720" rx="32" fill="url(#red)"/>${rays(323, 400, 620)}${sub ? giftBox(323, 380, 1.1) : giftBox(323, 310, 0.9)}${text(323, 140, fitted(title, 68, 560), '#fff3dc', title)}${text(323, 674, 34, '#ffd9a0', sub)}`,
    ),
  cardBack: ({ title, sub, amount }) =>
    svg(
      646,
      720,
      `<rect width="646" height="720" rx="32" fill="url(#warm)"/>${confetti(646, 720)}${text(323, 150, 52, '#a32114', '恭喜获得')}<circle cx="323" cy="340" r="140" fill="url(#red)"/>${text(323, 374, fitted(amount, 100, 230), '#fff', amount)}
      ${text(323, 552, fitted(title, 46, 560), '#8d2417', title)}${text(323, 604, 28, '#b7794f', sub)}<rect x="173" y="632" width="300" height="64" rx="32" fill="url(#red)"/>${text(323, 676, 32, '#fff', '去使用')}`,
    ),
  giftGround: () =>
    svg(
      618,
      858,
      `<rect width="618" height="858" rx="32" fill="url(#red)"/>${rays(309, 470, 700)}${confetti(618, 200)}${text(309, 110, 64, '#fff3dc', '本单惊喜')}${text(309, 162, 28, '#ffd9a0', '谢谢你的光临，这份好礼请收下')}`,
    ),
  giftButton: () =>
    svg(
      560,
      600,
      `${giftBox(280, 190, 1.25)}<rect x="110" y="486" width="340" height="88" rx="44" fill="url(#gold)"/>${text(280, 544, 38, '#a32114', '点我拆礼物')}`,
    ),
  giftTitle: () => svg(574, 74, text(287, 54, 48, '#fff3dc', '恭喜获得惊喜美味')),
  fireworks: () =>
    svg(
      750,
      750,
      [
        [180, 220, 150, '#ffe08a'],
        [560, 180, 170, '#ffb54a'],
        [380, 420, 190, '#ff8f73'],
      ]
        .map(([x, y, reach, fill]) => {
          // Fourteen sparks, each a seventh of a half turn from the next, close the circle. They
          // start at 35 percent of the reach, which leaves the middle of the burst open.
          const sparks = Array.from({ length: 14 }, (_, turn) => {
            const angle = (turn * Math.PI) / 7
            const at = (share: number) =>
              `${Math.round(Number(x) + Math.cos(angle) * Number(reach) * share)} ${Math.round(Number(y) + Math.sin(angle) * Number(reach) * share)}`
            return `M${at(0.35)}L${at(1)}`
          })
          return `<path d="${sparks.join('')}" stroke="${fill}" stroke-width="9" stroke-linecap="round"/>`
        })
        .join(''),
    ),
}

export function drawAfterOrder(id: string, wishes: URLSearchParams): string | undefined {
  // A missing wish becomes empty text. The cut comes before the escaping in text, so it cannot
  // split an escaped character.
  const word = (name: string) => (wishes.get(name) ?? '').slice(0, 30)
  const words = { title: word('title'), sub: word('sub'), amount: word('amount') }
  // Own keys only: an id such as toString would otherwise find an inherited function. An unknown
  // id gives undefined.
  return Object.hasOwn(painters, id) ? painters[id]?.(words) : undefined
}
