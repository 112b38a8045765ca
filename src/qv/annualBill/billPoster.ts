/*
 * Turns the chosen title, the member and the bill into the list of items for the canvas. The
 * ground comes first, then portrait and name, then dishes and figures, all placed in points on a
 * width of 375. A title of type 0 returns early with a greeting, so the figures are worked out
 * only for members who have a bill.
 */
import type { CanvasConfig } from '@/common/marketing/share/CanvasPoster'
import type { PosterItem } from '@/common/marketing/share/painter'
import type { BillTitle } from './billTitle'
import { dishPlaces } from './dishPlaces'
import { posterHeight } from './openBillShare'
import type { AnnualBill, BillData } from './wire'

const width = 375
/** Letters on a coloured ground, and on the slip with the figures. */
const [white, dark, pale] = ['#ffffff', '#7a2413', '#9a7358']

const line = (text: string, x: number, y: number, size: number, color: string, fontWeight = 'bold') =>
  ({
    type: 'text',
    text,
    x,
    y,
    size,
    color,
    fontWeight,
    textAlign: 'center',
    textBaseline: 'alphabetic',
  }) as const

/**
 * Spreading splits by code point, so a character of two UTF-16 units is not cut in half. The
 * ellipsis counts towards the limit.
 */
const shortened = (text: string, most: number) => {
  const letters = [...text]
  return letters.length > most ? `${letters.slice(0, most - 1).join('')}…` : text
}

/**
 * Only the first dish counts as the favourite. Without one its figure is left out and the other
 * two share the width.
 */
function figuresOf({ visits, saved, dishes: [dish] = [] }: BillData): PosterItem[] {
  const figures = [
    ['光临', `${visits}次`],
    ...(dish ? [['这一口吃了', `${dish.count}份`]] : []),
    ['优惠省下', `¥${Math.floor(saved / 100)}`],
  ]
  return [
    line(dish ? `最爱 ${shortened(dish.name, 14)}` : '每一顿都算数', width / 2, 738, 18, dark),
    { type: 'rect', x: 48, y: 754, width: width - 96, height: 1, color: '#ecd9bf' },
    ...figures.flatMap(([label, value], index) => {
      // Centres each figure in an equal share of the width between margins of 24: three land at
      // 78.5, 187.5 and 296.5.
      const x = 24 + ((index + 0.5) * (width - 48)) / figures.length
      return [line(value, x, 788, 22, '#c8281f'), line(label, x, 810, 12, pale, 'normal')]
    }),
  ]
}

interface PosterSources {
  title: BillTitle
  user: Partial<AnnualBill['userData']>
  bill: Partial<BillData>
}

/** The poster with the member's name, dish and figures on the picture of the title. */
export function billPosterOf({ title, user, bill }: PosterSources): CanvasConfig {
  const height = posterHeight(bill.posterLength)
  const { nickName = '', headImg } = user
  const member: PosterItem[] = [
    ...(headImg
      ? [
          {
            type: 'arcImage',
            src: headImg,
            x: width / 2 - 30,
            y: 36,
            width: 60,
            height: 60,
            radius: 30,
          } as const,
        ]
      : []),
    line(shortened(nickName, 12), width / 2, 126, 20, white),
  ]
  const look = { type: 'data', width, height, scale: 2, quality: 0.92, hideLoading: true }
  const src = title.shortUrl
  if (title.type === 0) {
    // Its picture is that of a page, which is less high.
    const wide = (width * height) / 812
    // At a height of 959 the picture becomes about 443 wide, so the negative x hides some 34
    // points on either side.
    const ground: PosterItem = { type: 'image', src, x: (width - wide) / 2, y: 0, width: wide, height }
    return { ...look, items: [ground, ...member, line('新的一年，一起好好吃饭', width / 2, 240, 26, white)] }
  }
  // Only the long poster, 1069 high, gets three dishes. That is also the number of places in
  // dishPlaces.poster, so the index below stays within it.
  const dishes = bill.dishes?.slice(0, height > 1000 ? 3 : 1) ?? []
  return {
    ...look,
    items: [
      { type: 'image', src, x: 0, y: 0, width, height },
      ...member,
      ...dishes.map(({ image }, index): PosterItem => {
        // The places give the centre of a plate, while an image is placed by its upper left
        // corner.
        const { x, y, size } = dishPlaces.poster[index]
        return { type: 'image', src: image, x: x - size / 2, y: y - size / 2, width: size, height: size }
      }),
      ...figuresOf(bill as BillData),
    ],
  }
}
