/** Where each entry begins, as far as the entries before it have been measured. */
export function topsOf(heights: (number | undefined)[]): number[] {
  const tops = [0]
  for (const height of heights.slice(0, -1)) {
    if (!height) break
    tops.push(tops[tops.length - 1] + height)
  }
  return tops
}

/** Of two that are equally near, the upper one. */
export function nearestEntry(tops: number[], offset: number): number {
  const distances = tops.map((top) => Math.abs(top - offset))
  return distances.indexOf(Math.min(...distances))
}
