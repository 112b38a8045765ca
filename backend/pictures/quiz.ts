/*
 * Draws the pictures of a quiz page as SVG strings: grounds, the question, the answer cards, the
 * input box and a heading. drawQuiz picks one by id and hands on the query's values; the helpers
 * for words and stars are shared by several of them. Nothing is random here, so the same request
 * gives the same picture.
 */
import { standardMenu } from '../model/products'
import { drawProduct } from './products'
import { escaped, letters, svg } from './svg'

/** An evening: its sky, what is lit, and the paper on which one writes. */
const [night, dusk, violet, lamp, paper, ink] = [
  '#17123f',
  '#3b2a8c',
  '#7a55d8',
  '#ffd166',
  '#fffaf0',
  '#3a2a78',
]

/**
 * Text is escaped here, so callers pass it raw; `more` goes into the tag as it is and must be
 * valid attributes.
 */
const word = (text: string, x: number, y: number, size: number, fill: string, more = '') =>
  `<text x="${x}" y="${y}" text-anchor="middle" font-size="${size}" font-weight="800" fill="${fill}" ${letters} ${more}>${escaped(text)}</text>`

const stars = (count: number, height: number) =>
  Array.from({ length: count }, (_, index) => {
    // Large steps taken modulo the size spread the stars without a random generator. With a height
    // of 900, star 1 stands at (238, 398) and star 4 at (79, 491).
    const [x, y] = [(index * 197 + 41) % 750, (index * 331 + 67) % height]
    return `<circle cx="${x}" cy="${y}" r="${1.5 + (index % 3)}" opacity="${0.35 + (index % 4) * 0.18}"/>`
  }).join('')

/** The page's ground, the campaign's name under the moon. */
function ground(title: string, sub: string, more = ''): string {
  // The title shrinks to stay about 640 wide: up to 7 characters are 84 high, 10 are 64. `more`
  // comes last and may use the gradients defined here; ball relies on that for url(#shine) and
  // url(#gold), so it cannot be drawn by itself.
  return svg(
    750,
    1624,
    `<defs><linearGradient id="sky" x2="0" y2="1"><stop stop-color="${violet}"/><stop offset=".42" stop-color="${dusk}"/><stop offset="1" stop-color="${night}"/></linearGradient>
      <radialGradient id="shine"><stop stop-color="${lamp}" stop-opacity=".5"/><stop offset="1" stop-color="${lamp}" stop-opacity="0"/></radialGradient>
      <linearGradient id="gold" x2="0" y2="1"><stop stop-color="#fffbe3"/><stop offset="1" stop-color="${lamp}"/></linearGradient></defs>
    <rect width="750" height="1624" fill="url(#sky)"/><g fill="#fff">${stars(46, 900)}</g>
    <circle cx="606" cy="206" r="150" fill="url(#shine)"/><path d="M632 142a66 66 0 1 0 34 104a54 54 0 0 1-34-104z" fill="url(#gold)"/>
    <path d="M0 1180q150-90 320-40t430-50v534H0z" fill="${night}" opacity=".22"/><path d="M0 1330q220-100 420-30t330-60v384H0z" fill="${night}" opacity=".25"/>
    ${word(title, 375, 268, Math.min(84, 640 / Math.max(title.length, 1)), 'url(#gold)', `stroke="${night}" stroke-width="16" stroke-linejoin="round" paint-order="stroke"`)}
    ${word(sub, 375, 322, 30, '#e9ddff')}${more}`,
  )
}

/** What waits for the number. */
const ball = `<circle cx="375" cy="560" r="250" fill="url(#shine)"/><ellipse cx="375" cy="726" rx="130" ry="16" fill="${night}" opacity=".45"/>
  <circle cx="375" cy="570" r="146" fill="${lamp}"/><circle cx="375" cy="564" r="140" fill="url(#gold)"/><circle cx="375" cy="564" r="96" fill="#fff"/><ellipse cx="318" cy="482" rx="38" ry="20" transform="rotate(-38 318 482)" fill="#fff" opacity=".85"/>
  ${word('?', 375, 618, 150, violet)}`

function question(text: string): string {
  // Breaks after each full-width comma and leaves it at the end of its line: "甲，乙" becomes "甲，"
  // and "乙".
  const lines = text.split(/(?<=，)/)
  // The longest line sets the size for all: 20 characters give 30. For an empty text the division
  // yields Infinity, and 46 is taken.
  const size = Math.min(46, 600 / Math.max(...lines.map(({ length }) => length)))
  // The lines are 70 apart and centred about y 236, so two of them stand at 201 and 271.
  return svg(
    710,
    430,
    `<rect x="4" y="30" width="702" height="396" rx="40" fill="${night}" opacity=".35"/><rect x="4" y="22" width="702" height="392" rx="40" fill="${paper}"/>
    <rect x="20" y="38" width="670" height="360" rx="28" fill="none" stroke="${violet}" stroke-opacity=".35" stroke-width="4" stroke-dasharray="14 10"/>
    <rect x="235" y="0" width="240" height="68" rx="34" fill="${lamp}"/>${word('今日一题', 355, 46, 36, ink)}
    ${lines.map((line, index) => word(line, 355, 236 + (index - (lines.length - 1) / 2) * 70, size, ink)).join('')}
    <g fill="${lamp}"><circle cx="70" cy="350" r="9"/><circle cx="100" cy="350" r="6"/><circle cx="640" cy="350" r="9"/><circle cx="610" cy="350" r="6"/></g>`,
  )
}

/** A dish with its name, as a card to tap. */
function answer(dish: string | null): string | undefined {
  const product = standardMenu.products.find(({ linkId }) => linkId === dish)
  // No dish, or one that is not on the menu, gives no picture.
  if (!product) return
  const name = product.name.replace(/比萨$/, '')
  // Nests the whole drawing of the dish. replace changes only the first "<svg", the outer tag, and
  // the 240 square placed at (37, 20) has its middle at (157, 140), where the round clip is
  // centred.
  const served = drawProduct(product).replace('<svg', '<svg x="37" y="20" width="240" height="240"')
  return svg(
    314,
    352,
    `<rect y="6" width="314" height="346" rx="32" fill="${night}" opacity=".35"/><rect width="314" height="344" rx="32" fill="${paper}"/>
    <clipPath id="round"><circle cx="157" cy="140" r="116"/></clipPath><circle cx="157" cy="140" r="122" fill="${lamp}"/><g clip-path="url(#round)">${served}</g>
    ${word(name, 157, 316, Math.min(38, 280 / Math.max(name.length, 1)), ink)}`,
  )
}

const inputBox = () =>
  svg(
    670,
    244,
    `<rect x="4" y="12" width="662" height="228" rx="44" fill="${night}" opacity=".4"/><rect x="4" y="4" width="662" height="228" rx="44" fill="${lamp}"/><rect x="18" y="18" width="634" height="200" rx="34" fill="${paper}"/>
    <rect x="130" y="54" width="410" height="128" rx="24" fill="#fff" stroke="${violet}" stroke-opacity=".35" stroke-width="4"/>`,
  )

/** Heads the rules. */
const heading = (title: string) =>
  svg(
    750,
    300,
    `<rect width="750" height="300" fill="${dusk}"/><g fill="#fff">${stars(24, 300)}</g>${word(title, 375, 196, 64, lamp)}`,
  )

/** "/pictures/quiz/answer.svg?dish=10404"; the others take `text` and `sub`. */
export function drawQuiz(id: string, wishes: URLSearchParams): string | undefined {
  // A missing text is treated as an empty one, so the picture is still drawn. An id that matches
  // none of the cases below falls through to undefined.
  const text = wishes.get('text') ?? ''
  if (id === 'ground') return ground(text, wishes.get('sub') ?? '')
  if (id === 'luckyGround') return ground(text, wishes.get('sub') ?? '', ball)
  if (id === 'question') return question(text)
  if (id === 'answer') return answer(wishes.get('dish'))
  if (id === 'input') return inputBox()
  if (id === 'heading') return heading(text)
}
