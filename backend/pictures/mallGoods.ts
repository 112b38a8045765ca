/*
 * Draws the mall's goods as SVG pictures of 210 by 174. Goods in the table are one thing on a
 * coloured ground, while the cushion is put together on a canvas of its own.
 */
import { seeded } from '../model/random'
import { Canvas } from './Canvas'
import { serve } from './laidTable'
import { drawThing, type Thing } from './things'

/** What the V-gold mall sells to people at work. */
const goods: Record<string, [ground: string, thing: Thing] | undefined> = {
  cup: ['#fbdedb', 'cup'],
  blanket: ['#fdeacb', 'blanket'],
  bag: ['#dfeaf2', 'bag'],
  tea: ['#dcedda', 'tin'],
}

/** A pizza to sit on. */
function cushion(): string {
  const canvas = new Canvas(seeded('cushion'))
  canvas.add(`<rect width="210" height="174" fill="#e9efdb"/>`)
  serve(canvas, '萨拉米香肠比萨', { x: 105, y: 87, size: 156 })
  return canvas.svg(210, 174, 1)
}

export function drawMallGoods(id: string): string | undefined {
  // Asked before the table, which has no entry for the cushion.
  if (id === 'cushion') return cushion()
  const [ground, thing] = goods[id] ?? []
  return thing && drawThing(thing, 210, 174, ground)
}
