/** Sizes that callers may name, as shares of the screen. */
export const Size = { Large: 0.89, Normal: 0.7, Small: 0.6 }

/** Length of the way up and down, in milliseconds. */
export const duration = 300

/** A pull that ends further down than this, in points, closes the sheet. */
export const slideDownThreshold = 50

export const headerShowDistance = 30
