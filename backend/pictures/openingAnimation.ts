/*
 * Builds a Lottie animation once, when the module is loaded: 48 frames at 30 a second, or 1.6
 * seconds. Helpers wrap fixed and changing values and fill in what all layers share, and the
 * star's layer is then put before those of the paper.
 */
import { drawn, still } from './lottie'

/** A star that bursts into paper: what plays over a lottery when it opens. */

const ease = { i: { x: [0.3], y: [1] }, o: { x: [0.5], y: [0] } }

/** Values by frame. */
const moving = (...keys: [frame: number, value: number[]][]) => ({
  a: 1,
  k: keys.map(([t, s]) => ({ t, s, ...ease })),
})

const frames = 48

/**
 * The given settings are spread last and replace the defaults. Position and scale have no default,
 * so each caller must pass them.
 */
const layer = (ind: number, ks: object, shapes: object[]) => ({
  ddd: 0,
  ind,
  ty: 4,
  nm: `layer ${ind}`,
  sr: 1,
  ip: 0,
  op: frames,
  st: 0,
  bm: 0,
  ks: { a: still([0, 0, 0]), r: still(0), o: still(100), ...ks },
  shapes,
})

const star = (radius: number) => ({
  ty: 'sr',
  sy: 1,
  pt: still(5),
  p: still([0, 0]),
  r: still(0),
  ir: still(radius * 0.5),
  is: still(12),
  or: still(radius),
  os: still(12),
})

const colours = ['#ffd34d', '#ff6b4a', '#ffffff', '#5fd0ff', '#ff9ecb']

/**
 * The pieces leave at even angles, 18 degrees apart, but fly 230 to 339 pixels, so they form no
 * clear ring. They start at frame 14, when the star is largest, and sink 60 pixels while fading
 * after frame 34.
 */
const paper = Array.from({ length: 20 }, (_, index) => {
  const angle = (index / 20) * Math.PI * 2
  const reach = 230 + ((index * 47) % 110)
  const [x, y] = [375 + Math.cos(angle) * reach, 375 + Math.sin(angle) * reach]
  return layer(
    index + 2,
    {
      p: moving([14, [375, 375, 0]], [34, [x, y, 0]], [frames, [x, y + 60, 0]]),
      s: moving([12, [0, 0, 100]], [18, [100, 100, 100]]),
      r: moving([14, [0]], [frames, [180 + index * 40]]),
      o: moving([34, [100]], [frames, [0]]),
    },
    [drawn({ ty: 'rc', p: still([0, 0]), s: still([18, 28]), r: still(4) }, colours[index % colours.length])],
  )
})

export const openingAnimation = {
  v: '5.7.0',
  fr: 30,
  ip: 0,
  op: frames,
  w: 750,
  h: 750,
  nm: 'opening',
  ddd: 0,
  assets: [],
  layers: [
    layer(
      1,
      {
        p: still([375, 375, 0]),
        s: moving(
          [0, [0, 0, 100]],
          [14, [120, 120, 100]],
          [20, [100, 100, 100]],
          [38, [100, 100, 100]],
          [frames, [0, 0, 100]],
        ),
        r: moving([0, [-120]], [16, [0]]),
      },
      [drawn(star(120), '#fff3c4'), drawn(star(150), '#ffb21f')],
    ),
    ...paper,
  ],
}
