import { seeded } from '../model/random'
import { Canvas } from './Canvas'
import { paintStreet } from './scenes'
import { paintThing, type Thing } from './things'

/** What the lists of stores and addresses show when they are empty. */

function onGround(paint: (canvas: Canvas) => void): string {
  const canvas = new Canvas(seeded('empty'))
  canvas.add(`<circle cx="120" cy="120" r="96" fill="${canvas.linear('#fff3ec', '#fbd9cf')}"/>`)
  paint(canvas)
  return canvas.svg(240, 240, 1)
}

const thing = (name: Thing) => onGround((canvas) => paintThing(canvas, name, [120, 122], 1.05))

const shop = onGround((canvas) =>
  canvas.group(canvas.clip('<circle cx="120" cy="120" r="96"/>'), () =>
    canvas.group('transform="translate(-11 42) scale(.35)"', () => {
      canvas.add('<path d="M-40 354H790V700H-40Z" fill="#c9c2b8"/>')
      paintStreet(canvas, false)
    }),
  ),
)

export const emptyViewPictures = {
  'qvapp/stores/nothing.svg': shop,
  'qvapp/stores/failed.svg': thing('cloud'),
  'qvapp/stores/nowhere.svg': thing('pin'),
}
