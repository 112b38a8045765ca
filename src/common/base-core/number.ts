/** The number with at most this many decimals. */
export function retainPoint(value: number, decimals: number): number {
  const factor = 10 ** decimals
  return Math.round(value * factor) / factor
}
