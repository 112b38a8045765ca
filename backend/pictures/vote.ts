/*
 * Draws the pictures of a vote between a red and a green side, picked by an id. The entry point
 * reads the wording from the query and passes it to one of several small functions, each of which
 * wraps markup of a fixed size. Wording from the query goes through escaping just before it enters
 * the markup.
 */
import { escaped, letters, svg } from './svg'

/** The two sides and what lies between them. */
const [red, deepRed, green, deepGreen, cream, gold] = [
  '#f0523d',
  '#b3241c',
  '#2fa56b',
  '#16694a',
  '#fff6e0',
  '#ffc53d',
]

/**
 * The y is the baseline of the text. What comes in as further attributes is written as it stands,
 * so it has to be well-formed markup; the text alone is escaped.
 */
const word = (text: string, x: number, y: number, size: number, fill: string, more = '') =>
  `<text x="${x}" y="${y}" font-size="${size}" font-weight="800" fill="${fill}" ${letters} ${more}>${escaped(text)}</text>`
/**
 * Makes the x of a text its middle instead of its start.
 */
const centred = 'text-anchor="middle"'

/** Two colours that meet in a bolt of lightning. */
const ground = () =>
  svg(
    750,
    2000,
    `<defs><linearGradient id="a" x2="0" y2="1"><stop stop-color="${red}"/><stop offset="1" stop-color="#ff9a6b"/></linearGradient><linearGradient id="b" x2="0" y2="1"><stop stop-color="${green}"/><stop offset="1" stop-color="#8ad6a3"/></linearGradient></defs>
    <rect width="750" height="2000" fill="url(#b)"/><path d="M0 0H450L330 420h110L280 900h130L190 2000H0z" fill="url(#a)"/><path d="M450 0L330 420h110L280 900h130L190 2000" fill="none" stroke="${cream}" stroke-width="10" stroke-linejoin="round"/>`,
  )

/**
 * The pill behind the second line grows by 32 for each character plus 52: five characters give a
 * width of 212 from x 269, which keeps its middle at 375. That line is not shrunk when it is long.
 */
function banner(title: string, sub: string): string {
  // Up to six characters keep the full size of 76; ten get 53, so that the title stays about 530
  // wide.
  const size = Math.min(76, 530 / Math.max(title.length, 1))
  return svg(
    750,
    386,
    `${word(title, 375, 270, size, '#fff', `${centred} stroke="${deepRed}" stroke-width="14" stroke-linejoin="round" paint-order="stroke"`)}
    <rect x="${375 - sub.length * 16 - 26}" y="298" width="${sub.length * 32 + 52}" height="54" rx="27" fill="${cream}"/>${word(sub, 375, 336, 29, deepRed, centred)}`,
  )
}

const button = (side: string | null, text: string) => {
  // Just the exact word "right" gives green; a missing side or another word gives red.
  const [bright, deep] = side === 'right' ? [green, deepGreen] : [red, deepRed]
  return svg(
    316,
    80,
    `<rect y="4" width="316" height="76" rx="38" fill="${deep}"/><rect width="316" height="74" rx="37" fill="${bright}"/><rect x="24" y="8" width="268" height="14" rx="7" fill="#fff" opacity=".28"/>${word(text, 158, 49, 32, '#fff', centred)}`,
  )
}

const versus = () =>
  svg(
    88,
    88,
    `<circle cx="44" cy="44" r="42" fill="${gold}" stroke="#fff" stroke-width="4"/><path d="M58 8L36 80" stroke="#fff" stroke-width="5"/>${word('V', 28, 56, 36, deepRed, centred)}${word('S', 60, 60, 36, deepGreen, centred)}`,
  )

/**
 * The red end is drawn with arcs of 48, the same as the rounding of the green bar under it. The
 * white stroke hides the slanting seam.
 */
const resultBar = () =>
  svg(
    710,
    128,
    `<rect x="20" y="16" width="670" height="96" rx="48" fill="${green}"/><path d="M68 16H372L338 112H68a48 48 0 0 1 0-96z" fill="${red}"/><path d="M376 12L340 116" stroke="#fff" stroke-width="10"/>`,
  )

/**
 * Shapes without a fill of their own take the white of the group around them. A kind that has no
 * entry leaves the circle bare, and it is red, as for all but "share".
 */
const signs: Record<string, string> = {
  visit:
    '<path d="M46 66h60l-6 46H52z"/><path d="M60 66v-8a16 16 0 0 1 32 0v8" fill="none" stroke-width="7" stroke="#fff"/>',
  share:
    '<path d="M44 58a32 26 0 1 1 20 24l-16 9 4-14a25 25 0 0 1-8-19z"/><path d="M104 78a25 21 0 0 1 0 30l3 12-13-7a30 22 0 0 1-28-12" opacity=".75"/>',
}

/** The card of a task; its right side is the button's. */
const task = (kind: string, text: string, sub: string) =>
  svg(
    686,
    152,
    `<rect width="686" height="152" rx="24" fill="#fff"/><circle cx="76" cy="76" r="50" fill="${kind === 'share' ? green : red}"/><g fill="#fff" transform="translate(20 23) scale(.7)">${signs[kind] ?? ''}</g>
    ${word(text, 148, 70, 30, '#222')}<text x="148" y="112" font-size="24" fill="#888" ${letters}>${escaped(sub)}</text>`,
  )

/** "/pictures/vote/button.svg?side=left&text=…" */
export function drawVote(id: string, wishes: URLSearchParams): string | undefined {
  // A parameter that is not given becomes an empty text, so the functions below can measure and
  // escape it without a check.
  const [text, sub] = ['text', 'sub'].map((key) => wishes.get(key) ?? '')
  if (id === 'ground') return ground()
  if (id === 'banner') return banner(text, sub)
  if (id === 'button') return button(wishes.get('side'), text)
  if (id === 'versus') return versus()
  if (id === 'result') return resultBar()
  // An id that matches nothing runs past this line and yields undefined.
  if (id === 'task') return task(wishes.get('kind') ?? '', text, sub)
}
