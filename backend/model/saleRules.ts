import { clockOf } from '@/common/base-core/utilities/clock'
import type { Chain } from './chain'
import type { MadeLine } from './lines'
import { dishNamed, type Menu, type Product, standardMenu } from './products'
import type { Store } from './stores'

/** How many of a product may be had, when, and with what else. */

const named = (name: string) => standardMenu.products.find((product) => product.name === name)!

/** The hottest dishes are made to order: a cart that holds one also holds one of these. */
export const spiceClass = { id: '190', name: '辣度选择' }
const spiceLevels: Product[] = ['微辣', '中辣', '特辣'].map((name, index) => ({
  ...named('罗宋汤'),
  linkId: `${spiceClass.id}0${index + 1}`,
  classId: spiceClass.id,
  name,
  contents: '川香辣鸡比萨的辣度',
  price: 0,
  memberPrice: undefined,
  hotness: index + 1,
  picture: `/pictures/hot/${index + 1}.svg?large`,
}))

export const withSpiceLevels = ({ classes, products }: Menu): Menu => ({
  classes: [...classes, spiceClass],
  products: [...products, ...spiceLevels],
})

export const isSpiceLevel = (product: Product) => product.classId === spiceClass.id
export const needsSpiceLevel = (product: Product) => product.hotness >= 3 && !isSpiceLevel(product)

/** The most pieces that one cart holds. */
export const largestCart = 99

const limits: Record<string, { minQty?: number; maxQty?: number }> = {
  葡式蛋挞: { minQty: 2 },
  金枕榴莲比萨: { maxQty: 2 },
  小食拼盘: { maxQty: 3 },
  蒜香烤生蚝: { minQty: 3 },
}

export function quantityLimits(product: Product): { minQty: number; maxQty: number } {
  return { minQty: 1, maxQty: isSpiceLevel(product) ? 1 : 50, ...limits[product.name] }
}

export const isDeliveredAlone = (product: Product) =>
  !isSpiceLevel(product) && !['可乐', '香草冰淇淋'].includes(product.name)

/** The link ids of those that melt, as the menus name them. */
export const icedDishes = ['香草冰淇淋', '草莓圣代', '巧克力圣代', '抹茶红豆圣代'].map(dishNamed).join()

/** When a variant of a dish is sold, if that is not now. */
export function missedHours({ product, parts }: Pick<MadeLine, 'product' | 'parts'>, time: number) {
  const hours = parts.map(({ linkId }) => product.optionHours?.[linkId]).find(Boolean)
  const clock = clockOf(time)
  return hours && (clock < hours[0] || clock > hours[1]) ? hours : undefined
}

/** What the store's menu lists at that time, sold out or not. */
export function menuAt(chain: Chain, store: Store, time: number) {
  const clock = clockOf(time)
  const dayPart = store.dayParts.find(({ from, to }) => from <= clock && clock < to)?.name
  const menu = chain.menu(store)
  // What is only sold at this hour comes first.
  const classes = [
    ...menu.classes.filter((each) => each.dayPart && each.dayPart === dayPart),
    ...menu.classes.filter((each) => !each.dayPart),
  ]
  const listed = new Set(classes.map(({ id }) => id))
  return {
    classes,
    products: menu.products.filter(({ classId }) => listed.has(classId)),
  }
}
