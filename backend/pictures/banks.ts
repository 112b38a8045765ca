import { escaped, letters } from './svg'

const colours = ['#1f5fbf', '#c8102e', '#1b7f5c', '#b8862b', '#5b3fa0']

/** A bank's round sign with the first letter of its name: "/pictures/bank/2.svg?name=…". */
export function drawBank(id: string, wishes: URLSearchParams): string | undefined {
  const colour = colours[Number(id)]
  if (!colour) return
  const letter = escaped((wishes.get('name') ?? '').slice(0, 1))
  return `<svg xmlns="http://www.w3.org/2000/svg" width="96" height="96" viewBox="0 0 96 96"><circle cx="48" cy="48" r="48" fill="${colour}"/><circle cx="48" cy="48" r="40" fill="none" stroke="#fff" stroke-opacity=".5" stroke-width="3"/><text x="48" y="64" text-anchor="middle" font-size="44" font-weight="700" fill="#fff" ${letters}>${letter}</text></svg>`
}

const heights: Record<string, number | undefined> = { 1: 312, 2: 516, 3: 720 }

/** What the recommended activities lie on, by their rows: "/pictures/bankGround/2.svg". */
export function drawBankGround(rows: string): string | undefined {
  const height = heights[rows]
  if (!height) return
  return `<svg xmlns="http://www.w3.org/2000/svg" width="700" height="${height}" viewBox="0 0 700 ${height}"><defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="#ff8a5c"/><stop offset="1" stop-color="#e33b2e"/></linearGradient></defs><rect width="700" height="${height}" fill="url(#g)"/><circle cx="620" cy="20" r="90" fill="#fff" fill-opacity=".1"/><text x="32" y="66" font-size="38" font-weight="800" fill="#fff6dd" ${letters}>本周推荐</text></svg>`
}
