import { clamp } from '@/common/base-core/number'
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

export function drawCrust(id: string): string {
  const rim = { crust2: 3, crust3: 10 }[id] ?? 7
  const filling =
    id === 'crust3' ? '<circle cx="36" cy="36" r="28" fill="none" stroke="#fff1b8" stroke-width="4"/>' : ''
  const salami = [
    [28, 28],
    [45, 33],
    [33, 45],
  ].map(([x, y]) => `<circle cx="${x}" cy="${y}" r="5" fill="#d8432f"/>`)
  return svg(
    72,
    72,
    `<circle cx="36" cy="36" r="33" fill="#dc9c4e"/>${filling}<circle cx="36" cy="36" r="${33 - rim}" fill="#ffd166"/>${salami.join('')}`,
  )
}

/** Writes a headline and a line below it on the left of a finished banner. */
export function withWords(banner: string, fullHeight: number, title: string, subtitle: string): string {
  // On a tall picture the words keep their size and stand a little below its middle.
  const height = Math.min(fullHeight, 300)
  const top = (fullHeight - height) * 0.65
  const line = (text: string, baseline: number, size: number, weight: number) =>
    `<text x="${height * 0.16}" y="${top + height * baseline}" font-size="${height * size}" font-weight="${weight}" fill="#7a1d10" stroke="#fff" stroke-opacity=".7" stroke-width="${height * 0.03}" stroke-linejoin="round" paint-order="stroke" ${letters}>${escaped(text)}</text>`
  return banner.replace(
    /<\/svg>$/,
    () => `${line(title, 0.47, 0.22, 800)}${line(subtitle, 0.72, 0.125, 500)}</svg>`,
  )
}
