import { TAG_TYPE, type TagServer } from '@table/wire/menuItem'
import { productOf } from './menuData'
import { COMPACT_NAME, getFoodName } from './names'

const PRICE_TAGS = [TAG_TYPE.PRIME, TAG_TYPE.DISCOUNT, TAG_TYPE.APP_EXCLUSIVE]

/** Link ids of the dishes that have more to say than fits a card of the usual height. */
export const tallFoods = (tagServer: TagServer): string[] =>
  Object.entries(tagServer).flatMap(([linkId, entry]) => {
    const { [TAG_TYPE.HOT_SALE]: hotSale, [TAG_TYPE.DECORATION]: words, ...tags } = entry?.tags ?? {}
    const isFull = hotSale?.length && words?.length && PRICE_TAGS.some((type) => tags[type]?.length)
    return isFull && getFoodName(productOf(linkId), { most: COMPACT_NAME })[1] ? linkId : []
  })
