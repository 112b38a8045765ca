import { specsOf } from '@table/menu/specs'
import { tagsOfType } from '@table/menu/tags'
import { TAG_TYPE, type TableMenuItem } from '@table/wire/menuItem'
import { register } from '@/common/base-core/moduleRegistry'

/** Names and prices of dishes as the pages of set meals and of half-and-half pizzas want them. */

type Dish = Partial<TableMenuItem>

const attributesOf = ({ tdKeyExtAttributeValues }: Dish) => tdKeyExtAttributeValues ?? {}

const showNameOf = (dish: Dish) => attributesOf(dish).showName || dish.cnName || ''

/** "9寸/手拍", for a dish without variants. */
function getSpecsInfo(dish: Dish): string {
  if (dish.keys?.length || dish.groupSpec?.length) return ''
  const { base, size } = attributesOf(dish)
  const specs = specsOf({ base: base ?? '', size: size ?? '' })
  return specs.map(({ name }) => name).join('/')
}

const START_PRICE = '1'
const PERCENTAGE = '2'

/** What a percentage leaves of the price, in fen; toppings can be exempt from it. */
const reduced = ({ price = 0, isTopping }: Dish, count: number, toppingFlag?: string | number) =>
  isTopping && String(toppingFlag) === '0' ? price : (price * count) / 100

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentMutipleDetailUtils', {
  getProductShowName: (dish: Dish) => showNameOf(dish).replaceAll(/\s/g, ''),
  getSpecsInfo,
  getProductRealPrice(dish: Dish, mode: string | number, count: number, toppingFlag?: string | number) {
    const { startPrice, discountPrice } = attributesOf(dish)
    if (dish.isCoupon) return dish.realPrice ?? 0
    if (String(mode) === START_PRICE) return startPrice ?? 0
    if (String(mode) === PERCENTAGE) return Math.floor(reduced(dish, count, toppingFlag))
    return discountPrice ?? dish.price ?? 0
  },
})

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentDoublePzUtils', {
  getProductShowName: showNameOf,
  getSpecsInfo,
  getTagData: (linkId: string) => tagsOfType(linkId, TAG_TYPE.HALVES),
  getProductRealPrice(
    dish: Dish,
    mode: string | number,
    count: number,
    toppingFlag?: string | number,
    prices: Record<string, { discountPrice?: number } | undefined> = {},
  ) {
    const { startPrice, discountPrice } = attributesOf(dish)
    if (String(mode) === START_PRICE) return startPrice || dish.price || 0
    if (String(mode) === PERCENTAGE) return reduced(dish, count, toppingFlag)
    return prices[dish.linkId ?? '']?.discountPrice || (discountPrice ?? dish.price ?? 0)
  },
})
