/** What the drawn animations have in common. */

/** A value that does not change. */
export const still = (value: unknown) => ({ a: 0, k: value })

const colour = (hex: string) =>
  [1, 3, 5].map((at) => Number.parseInt(hex.slice(at, at + 2), 16) / 255).concat(1)

export const drawn = (shape: object, fill: string) => ({
  ty: 'gr',
  it: [
    shape,
    { ty: 'fl', c: still(colour(fill)), o: still(100) },
    { ty: 'tr', p: still([0, 0]), a: still([0, 0]), s: still([100, 100]), r: still(0), o: still(100) },
  ],
})
