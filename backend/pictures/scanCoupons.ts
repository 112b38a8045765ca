/*
 * Draws a campaign's ground and its prize card as complete SVG strings, written out directly
 * instead of through a Canvas. Both functions answer undefined for an id they do not know.
 */
import { escaped, letters } from './svg'

/** The ground of a campaign's page, with some confetti: "/pictures/scanGround/e36414.svg"; the id is its colour. */
export function drawScanGround(id: string): string | undefined {
  // The id is written unescaped into the fill below, so nothing but six hex digits may pass.
  // Capitals are refused too: "e36414" is drawn, "E36414" is not.
  if (!/^[0-9a-f]{6}$/.test(id)) return
  const bits = Array.from({ length: 42 }, (_, index) => {
    // Fixed steps modulo the area scatter the confetti the same way each time, between y 780 and
    // 1979. Piece 4 lies at (38, 904).
    const [x, y] = [(index * 197) % 750, 780 + ((index * 331) % 1200)]
    const tone = ['#ffd9a0', '#fff3dc', '#ff9d73'][index % 3]
    return `<rect x="${x}" y="${y}" width="14" height="8" rx="3" fill="${tone}" fill-opacity=".35" transform="rotate(${(index * 47) % 180} ${x} ${y})"/>`
  })
  return `<svg xmlns="http://www.w3.org/2000/svg" width="750" height="3000" viewBox="0 0 750 3000"><rect width="750" height="3000" fill="#${id}"/>${bits.join('')}</svg>`
}

/** What is handed over: "/pictures/scanPrize/coupon.svg?text=…". */
export function drawScanPrize(id: string, wishes: URLSearchParams): string | undefined {
  if (id !== 'coupon') return
  const text = wishes.get('text') ?? ''
  // Up to 7 characters keep the full 56; 10 characters shrink to 40, which holds the line to about
  // 400. The baseline below moves with the size, so that the text stays centred near y 224.
  const size = Math.min(56, 400 / Math.max(text.length, 1))
  return `<svg xmlns="http://www.w3.org/2000/svg" width="640" height="380" viewBox="0 0 640 380">
    <defs><linearGradient id="g" x2="0" y2="1"><stop stop-color="#ff7a52"/><stop offset="1" stop-color="#d22333"/></linearGradient></defs>
    <rect width="640" height="380" fill="url(#g)"/><circle cx="320" cy="190" r="250" fill="#fff" fill-opacity=".07"/><circle cx="320" cy="190" r="170" fill="#fff" fill-opacity=".08"/>
    <text x="320" y="84" text-anchor="middle" font-size="46" font-weight="800" fill="#fff3dc" ${letters}>恭喜领到好券</text>
    <path d="M90 130h460a16 16 0 0 1 16 16v54a24 24 0 0 0 0 48v54a16 16 0 0 1-16 16H90a16 16 0 0 1-16-16v-54a24 24 0 0 0 0-48v-54a16 16 0 0 1 16-16z" fill="#fffaf0"/>
    <path d="M190 146v156" stroke="#f3c9a2" stroke-width="3" stroke-dasharray="8 8"/>
    <g fill="none" stroke="#d22333" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"><path d="M104 196l56 0-28 62z"/><path d="M104 196c16-12 40-12 56 0"/></g><circle cx="126" cy="214" r="5" fill="#d22333"/><circle cx="140" cy="222" r="5" fill="#d22333"/>
    <text x="376" y="${224 + size * 0.36}" text-anchor="middle" font-size="${size}" font-weight="800" fill="#d22333" ${letters}>${escaped(text)}</text></svg>`
}
