/** For the box that limits a sheet's height: what lies in it shrinks, by a rule that all bundles' pages have. */
export const shrinksContent = { dataSet: { sheet: '' } }

/** How a sheet comes in, and goes back to its place when a finger has moved it. */
export const enter = { duration: 300, easing: 'cubic-bezier(0.32, 0.72, 0, 1)' }

/** A finger that lets a sheet go here wants it closed; the speed is in points per millisecond. */
export const isThrownAway = (distance: number, speed: number) =>
  speed > 0.4 || (distance > 100 && speed > -0.1)
