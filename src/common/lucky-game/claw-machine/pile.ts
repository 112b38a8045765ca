/** A prize as it lies on the machine's floor, in units of the design. */
interface Lying {
  key: string
  /** Of the prizes, by their order. */
  prize: number
  left: number
  bottom: number
  /** In degrees. */
  turn: number
}

const row = (name: string, count: number, first: number, bottom: number, shift: number): Lying[] =>
  Array.from({ length: count }, (_, index) => ({
    key: `${name}${index}`,
    prize: index * 2 + shift,
    left: first + index * 80,
    bottom: bottom + ((index * 11) % 14),
    turn: ((index * 47 + shift * 31) % 44) - 22,
  }))

/** They lie behind the claw, so that it sinks between them. */
export const behind = row('behind', 6, -6, 74, 1)
export const inFront = [...row('middle', 6, -34, 34, 2), ...row('front', 6, 2, -18, 5)]
