/*
 * Builds a Lottie animation of one picture on a 400 by 400 ground: it turns to 9 degrees at frame
 * 30, to -7 at frame 63 and ends upright as it began, so that a repeat shows no jump.
 */
import { still } from './lottie'

/**
 * At 30 frames a second this lasts three seconds.
 */
const frames = 90
const side = 400

/**
 * Both handles are flat, so the turning slows to rest at each key.
 */
const step = (t: number, s: number[]) => ({ t, s, i: { x: [0.4], y: [1] }, o: { x: [0.6], y: [0] } })

/** A dish's own picture, which turns a little and back. */
export const servedDish = (picture: string) => ({
  v: '5.7.0',
  fr: 30,
  ip: 0,
  op: frames,
  w: side,
  h: side,
  nm: 'dish',
  ddd: 0,
  assets: [{ id: 'dish', w: side, h: side, u: '', p: picture, e: 0 }],
  layers: [
    {
      ddd: 0,
      ind: 1,
      ty: 2,
      nm: 'dish',
      refId: 'dish',
      sr: 1,
      ip: 0,
      op: frames,
      st: 0,
      ks: {
        o: still(100),
        r: {
          a: 1,
          k: [step(0, [0]), step(frames / 3, [9]), step(frames * 0.7, [-7]), { t: frames, s: [0] }],
        },
        p: still([side / 2, side / 2, 0]),
        a: still([side / 2, side / 2, 0]),
        s: still([100, 100, 100]),
      },
    },
  ],
})
