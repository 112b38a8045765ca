/** Fen as yuan in their shortest form: 1230 reads 12.3. */
export function formatPrice(fen: number | string | null | undefined, prefix = '', suffix = ''): string {
  if (fen === undefined || fen === null || fen === '') return ''
  return `${prefix}${Number((Number(fen) / 100).toFixed(4))}${suffix}`
}
