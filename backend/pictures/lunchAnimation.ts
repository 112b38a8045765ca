import { disc, loadingAnimation } from './loading'
import { still } from './lottie'

const [pizza] = loadingAnimation.layers
const frames = 60

/** Eased at both ends. */
const step = (t: number, s: number[]) => ({ t, s, i: { x: [0.4], y: [1] }, o: { x: [0.6], y: [0] } })

/** A pizza that is served: it rolls in from the left and settles in the middle. */
export const lunchAnimation = {
  ...loadingAnimation,
  nm: 'lunch',
  w: 375,
  h: 298,
  op: frames,
  layers: [
    {
      ...pizza,
      op: frames,
      ks: {
        ...pizza.ks,
        p: { a: 1, k: [step(0, [-90, 160, 0]), step(38, [188, 160, 0]), { t: frames, s: [188, 160, 0] }] },
        r: { a: 1, k: [step(0, [-360]), step(38, [0]), { t: frames, s: [0] }] },
      },
    },
    // The edge of the table. Above it the page's own words can be read.
    {
      ...pizza,
      ind: 2,
      nm: 'table',
      op: frames,
      ks: { ...pizza.ks, p: still([188, 470, 0]), r: still(0) },
      shapes: [disc([0, 0], 345, '#ffe2bd')],
    },
  ],
}
