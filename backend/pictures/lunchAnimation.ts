import { still } from './lottie'
import { spotOfOne } from './products'

const frames = 60
const [width, height] = [750, 596]
const [left, top, side] = spotOfOne(width, height)
const [x, y] = [left + side / 2, top + side / 2]

/** Eased at both ends. */
const step = (t: number, s: number[]) => ({ t, s, i: { x: [0.4], y: [1] }, o: { x: [0.6], y: [0] } })
const layer = { ddd: 0, sr: 1, ip: 0, op: frames, st: 0, bm: 0 }

/** A dish that is served: it rolls in from the left and settles where the banner of the same size shows it. */
export const lunchAnimation = (dish: string) => ({
  v: '5.7.0',
  fr: 30,
  ip: 0,
  op: frames,
  w: width,
  h: height,
  nm: 'lunch',
  ddd: 0,
  assets: [{ id: 'dish', w: side, h: side, u: '', p: dish, e: 0 }],
  layers: [
    {
      ...layer,
      ind: 1,
      ty: 2,
      nm: 'dish',
      refId: 'dish',
      ks: {
        o: still(100),
        p: { a: 1, k: [step(0, [0, y, 0]), step(38, [x, y, 0]), { t: frames, s: [x, y, 0] }] },
        a: still([side / 2, side / 2, 0]),
        s: still([100, 100, 100]),
        r: { a: 1, k: [step(0, [-360]), step(38, [0]), { t: frames, s: [0] }] },
      },
    },
    {
      ...layer,
      ind: 2,
      ty: 1,
      nm: 'ground',
      sw: width,
      sh: height,
      sc: '#fbcf9c',
      ks: { o: still(100), p: still([0, 0, 0]), a: still([0, 0, 0]), s: still([100, 100, 100]), r: still(0) },
    },
  ],
})
