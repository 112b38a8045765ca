/*
 * Builds a turning pizza twice from the same colours and sausage places: as SVG text that animates
 * itself, and as an object for a Lottie player. Both make one turn in 1.2 seconds, so a change of
 * speed has to be made in both.
 */
import { drawn, still } from './lottie'

const crust = '#d98a3a'
const cheese = '#ffcf5c'
const sausage = '#d8432f'
const sausages = [
  [-4, -44],
  [38, -30],
  [36, 32],
  [-10, 42],
  [-46, 2],
]

/** A round that misses a slice. */
const cut = (radius: number, fill: string) => {
  // 0.94 and 0.34 are nearly the cosine and sine of 20 degrees, so the gap spans about 40. A
  // radius of 84 gives the corners 79, 29 and 79, -29.
  const [x, y] = [radius * 0.94, radius * 0.34].map(Math.round)
  return `<path d="M0 0L${x} ${y}A${radius} ${radius} 0 1 1 ${x} ${-y}Z" fill="${fill}"/>`
}

/** A pizza that turns until what one waits for is there. */
export const loadingPicture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-100 -100 200 200"><g>${
  cut(84, crust) +
  cut(70, cheese) +
  sausages.map(([x, y]) => `<circle cx="${x}" cy="${y}" r="12" fill="${sausage}"/>`).join('')
}<animateTransform attributeName="transform" type="rotate" from="0" to="360" dur="1.2s" repeatCount="indefinite"/></g></svg>`

/**
 * An ellipse's size here is its full width and height, hence the doubled radius.
 */
const disc = ([x, y]: number[], radius: number, fill: string) =>
  drawn({ ty: 'el', p: still([x, y]), s: still([radius * 2, radius * 2]) }, fill)

/**
 * 36 frames at 30 a second last 1.2 seconds.
 */
const frames = 36

/** The same for the player of vector animations. */
export const loadingAnimation = {
  v: '5.7.0',
  fr: 30,
  ip: 0,
  op: frames,
  w: 200,
  h: 200,
  nm: 'loading',
  ddd: 0,
  assets: [],
  layers: [
    {
      ddd: 0,
      ind: 1,
      ty: 4,
      nm: 'pizza',
      sr: 1,
      ip: 0,
      op: frames,
      st: 0,
      bm: 0,
      ks: {
        o: still(100),
        p: still([100, 100, 0]),
        a: still([0, 0, 0]),
        s: still([100, 100, 100]),
        r: {
          a: 1,
          k: [
            { t: 0, s: [0], i: { x: [1], y: [1] }, o: { x: [0], y: [0] } },
            { t: frames, s: [360] },
          ],
        },
      },
      // The first lies on top.
      shapes: [
        ...sausages.map((place) => disc(place, 12, sausage)),
        disc([0, 0], 70, cheese),
        disc([0, 0], 84, crust),
      ],
    },
  ],
}
