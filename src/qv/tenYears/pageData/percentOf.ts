/** A share as whole percent, halves upwards. Nobody surpasses everybody. */
export const percentOf = (share = 0): number => Math.min(99, Math.round(Number((100 * share).toFixed(6))))
