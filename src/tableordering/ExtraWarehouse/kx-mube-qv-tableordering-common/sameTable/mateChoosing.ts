/** A deskmate who has just changed the cart has probably not finished, in ms. */
const choosingFor = 30_000

let choseAt = Number.NEGATIVE_INFINITY

export function noteMateChoosing() {
  choseAt = Date.now()
}

export const isMateChoosing = () => Date.now() - choseAt < choosingFor
