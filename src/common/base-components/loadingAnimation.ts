import type { AnimationData } from '@/platform/components/LottieView'

const frames = 45
const still = (value: unknown) => ({ a: 0, k: value })
const moving = (steps: [frame: number, value: number[]][]) => ({
  a: 1,
  k: steps.map(([t, s]) => ({ t, s, i: { x: [0.5], y: [1] }, o: { x: [0.5], y: [0] } })),
})

/** A dot that hops once, a little after the one on its left. */
function dot(position: number) {
  const x = 70 + position * 50
  const start = position * 6
  return {
    ty: 4,
    ind: position + 1,
    ip: 0,
    op: frames,
    st: 0,
    ks: {
      a: still([0, 0, 0]),
      p: moving([
        [start, [x, 132, 0]],
        [start + 10, [x, 96, 0]],
        [start + 20, [x, 132, 0]],
      ]),
      r: still(0),
      s: still([100, 100, 100]),
      o: still(100),
    },
    shapes: [
      { ty: 'el', p: still([0, 0]), s: still([28, 28]) },
      { ty: 'fl', c: still([0.84, 0.184, 0.208, 1]), o: still(100) },
    ],
  }
}

/** Shown where the configuration wants an animation and names none. */
export const loadingAnimation: AnimationData & Record<string, unknown> = {
  v: '5.7.0',
  fr: 30,
  ip: 0,
  op: frames,
  w: 240,
  h: 240,
  assets: [],
  layers: [dot(0), dot(1), dot(2)],
}
