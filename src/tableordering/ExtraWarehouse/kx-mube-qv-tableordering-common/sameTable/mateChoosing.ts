/** A deskmate who has just changed the cart has probably not finished, in ms. */
const choosingFor = 30_000

let choseAt = Number.NEGATIVE_INFINITY

/** Whoever orders has finished, and nothing that anybody has chosen is left open. */
export function noteMateChoosing(isChoosing = true) {
  choseAt = isChoosing ? Date.now() : Number.NEGATIVE_INFINITY
}

export const isMateChoosing = () => Date.now() - choseAt < choosingFor
