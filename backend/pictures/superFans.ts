/*
 * Draws a coupon as SVG from a colour and the wishes of a query, and keeps one ready-made picture
 * beside it. The width settles the layout: below 500 the dish, the texts and their offsets take
 * smaller values, while the height stays 340.
 */
import { clamp } from '@/common/base-core/number'
import { standardMenu } from '../model/products'
import { drawProduct } from './products'
import { escaped, letters } from './svg'
import { drawThing } from './things'

const text = (size: number, colour: string, weight = 700) =>
  `font-size="${size}" font-weight="${weight}" fill="${colour}" ${letters}`

/**
 * A coupon of the super-fan channel, with room for its button at the bottom. The id is its colour:
 * "/pictures/fanCoupon/d62f35.svg?w=702&value=¥15&name=…&note=…&dish=10406".
 */
export function drawFanCoupon(id: string, wishes: URLSearchParams): string | undefined {
  // The id is written into several attributes as "#" and the id, so only six small hex digits may
  // pass.
  if (!/^[0-9a-f]{6}$/.test(id)) return
  // Absent, zero or unreadable widths become 702; others are kept within 300 and 750, so 100 gives
  // 300.
  const width = clamp(Number(wishes.get('w')) || 702, 300, 750)
  const [value, name, note] = ['value', 'name', 'note'].map((key) => escaped(wishes.get(key) ?? ''))
  // Without a match the coupon is drawn with no picture.
  const dish = standardMenu.products.find(({ linkId }) => linkId === wishes.get('dish'))
  const isNarrow = width < 500
  const side = isNarrow ? 130 : 200
  // Only the first "<svg" is replaced, so the drawing becomes a nested one at the right edge: at
  // width 702 its x is 702 - 200 - 24 = 478.
  const picture = dish
    ? drawProduct(dish).replace(
        '<svg',
        `<svg x="${width - side - (isNarrow ? 8 : 24)}" y="${isNarrow ? 16 : 12}" width="${side}" height="${side}"`,
      )
    : ''
  const [left, valueSize, nameSize] = isNarrow ? [24, 52, 26] : [44, 84, 36]
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="340" viewBox="0 0 ${width} 340">
    <defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="#fffaf2"/><stop offset="1" stop-color="#ffe3c4"/></linearGradient></defs>
    <rect width="${width}" height="340" rx="16" fill="url(#g)"/><rect width="10" height="340" fill="#${id}"/>
    <circle cx="${width}" cy="120" r="${side * 0.9}" fill="#${id}" fill-opacity=".1"/>${picture}
    <text x="${left}" y="${isNarrow ? 86 : 104}" ${text(valueSize, `#${id}`, 900)}>${value}</text>
    <text x="${left}" y="${isNarrow ? 152 : 160}" ${text(nameSize, '#4a2b1a')}>${name}</text>
    <text x="${left}" y="${isNarrow ? 188 : 200}" ${text(isNarrow ? 20 : 24, '#a37a5c', 400)}>${note}</text></svg>`
}

/** The map that stands where a city has no activity. */
export const noActivity = drawThing('pin', 400, 280)
