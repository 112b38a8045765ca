import { clamp } from '@/common/base-core/number'
import { seeded } from '../model/random'
import { Canvas } from './Canvas'
import type { Ink } from './scenes'
import { escaped, letters, svg } from './svg'

/** The small pictures beside a product's name, and the words on a banner. */

/** Marked in Latin letters, which can still be read when they are this small. */
export const labels = {
  new: { text: '新品', mark: 'NEW', colour: '#2fa866' },
  hot: { text: '热销', mark: 'HOT', colour: '#d62f35' },
  popular: { text: '人气', mark: 'TOP', colour: '#f58219' },
  limited: { text: '限时', mark: 'NOW', colour: '#7b4fd0' },
}

export function drawLabel(id: string): string | undefined {
  if (!Object.hasOwn(labels, id)) return
  const { mark, colour } = labels[id as keyof typeof labels]
  return svg(
    64,
    32,
    `<rect width="64" height="32" rx="8" fill="${colour}"/><text x="32" y="24" text-anchor="middle" font-size="21" font-weight="700" fill="#fff" ${letters}>${mark}</text>`,
  )
}

const chilli = (colour: string) =>
  `<path d="M19 8c5 2 5 9 0 14-4 4-11 5-16 3 6-2 9-6 10-12 .600-4 3-6 6-5Z" fill="${colour}"/><path d="M15 9c2-3 6-3 8 0M19 7c0-2 1-4 3-4" fill="none" stroke="#3c9a46" stroke-width="2.400" stroke-linecap="round"/>`

/** One chilli, the darker the hotter; as a product's own picture, as many as it is hot. */
export function drawHotness(level: number, large: boolean): string {
  const shape = chilli(['#f5823a', '#e5432f', '#b81620'][level - 1] ?? '#e5432f')
  if (!large) return svg(28, 28, shape)
  const count = clamp(level || 1, 1, 3)
  const row = Array.from(
    { length: count },
    (_, index) =>
      `<g transform="translate(${130 + (index - (count - 1) / 2) * 90} 130) scale(5)">${shape}</g>`,
  )
  return svg(400, 400, `<circle cx="200" cy="200" r="180" fill="#fff1e8"/>${row.join('')}`)
}

/** The dough from above, in the light of the dishes: thin, by hand, or with cheese in its rim. */
export function drawCrust(id: string): string {
  const canvas = new Canvas(seeded(id))
  const rim = { crust2: 4, crust3: 11 }[id] ?? 8
  canvas.add(
    `<circle cx="36" cy="36" r="34" fill="${canvas.radial('#f7d08a 70%', '#f3bf70 84%', '#dd9744 94%', '#a65a1f 100%')}"/>`,
    `<circle cx="36" cy="36" r="${34 - rim}" fill="#b93a17"/><circle cx="36" cy="36" r="${32.5 - rim}" fill="${canvas.radial('#ffdc7e', '#fcc95f 70%', '#ec9f38')}"/>`,
  )
  if (id === 'crust3')
    canvas.add('<circle cx="36" cy="36" r="28.500" fill="none" stroke="#fff3c4" stroke-width="4"/>')
  for (const [x, y] of [
    [28, 27],
    [46, 33],
    [32, 46],
  ])
    canvas.add(
      `<circle cx="${x}" cy="${y}" r="5.500" fill="#a92a1f"/><circle cx="${x}" cy="${y}" r="4.700" fill="#d4503c"/><path d="M${x - 3} ${y - 2}q1-2 3-2" fill="none" stroke="#f08a72"/>`,
    )
  return canvas.svg(72, 72, 1)
}

/** A headline and a line below it, for the left of a banner, up to where the food begins. */
export function bannerWords(
  fullHeight: number,
  end: number,
  title: string,
  subtitle: string,
  [colour, air]: Ink,
): string {
  // On a tall picture the words keep their size and stand a little below its middle.
  const height = Math.min(fullHeight, 300)
  const top = (fullHeight - height) * 0.73
  const start = height * 0.16
  const fitting = (text: string) => (end - 1.25 * start) / (text.length || 1)
  const line = (text: string, baseline: number, size: number, weight: number) =>
    `<text x="${start}" y="${top + height * baseline}" font-size="${Math.min(height * size, fitting(text))}" font-weight="${weight}" fill="${colour}" stroke="${air}" stroke-opacity=".7" stroke-width="${height * 0.03}" stroke-linejoin="round" paint-order="stroke" ${letters}>${escaped(text)}</text>`
  return line(title, 0.47, 0.22, 800) + line(subtitle, 0.72, 0.125, 500)
}
