import { sameTable } from '@table/sameTable/MqttPlatformRn'
import type { SelectedFood } from '@table/state/menu/slice'
import { miscState } from '@table/state/misc/slice'
import { type VjinState, vjinState } from '@table/state/offers/vjinSlice'
import { tableOrder } from '@table/state/orders/slice'
import type { TableOrder, TableOrderItem } from '@table/wire/order'
import { screen, ypx } from '@/common/base-core/metrics'
import { sumOf } from '@/common/base-core/number'

/** How much of a page's lower end the cart takes, in screen points. */

export const iphoneXPadding = screen.iphoneXBottomHolderHeight
export const cartBarHeight = ypx(62) + iphoneXPadding
export const yellowStripHeight = ypx(28)

type Lines = Partial<TableOrderItem>[]
type OrderPart = { items?: Lines; usedPromotions?: TableOrder['usedPromotions'] }

export const countInCart = (lines: Lines = []) =>
  sumOf(
    lines.filter(({ isPlacedItem }) => !isPlacedItem),
    ({ quantity = 0 }) => quantity,
  )

/** The restaurant's texts for the strip, unless it has switched it off. */
export function yellowStripTexts() {
  const { switch: isOn, config } = miscState().miscSwitch.miscMap?.menu_config ?? {}
  return isOn && config?.yellowStripSwitch ? config : undefined
}

/** Of an order whose dish has an offer that stands alone, no other offers are told. */
const standsAlone = ({ discountGuid, discountRelFlag }: Partial<TableOrderItem>) =>
  Boolean(discountGuid) && discountRelFlag === 0

/** The bar, with its strip where offers can be told. Phones that hear of each other keep it while nothing is chosen. */
export function getShoppingCartHeight(
  order?: OrderPart | null | false,
  discountsData?: VjinState['discountsData'] | false,
): number {
  const { items = [] } = order || tableOrder() || {}
  const { discountsMj, discountsMz } = discountsData || vjinState().discountsData
  if (items.length === 0 && !sameTable.topic) return iphoneXPadding
  const hasStrip =
    Boolean(yellowStripTexts()) && discountsMj.length + discountsMz.length > 0 && !items.some(standsAlone)
  return cartBarHeight + (hasStrip ? yellowStripHeight : 0)
}

/** What the menu has counted, as lines again: for what cannot wait for the server's answer. */
export function converMenuMapToItems(selected: SelectedFood[]): Lines {
  const lines = new Map<string, Partial<TableOrderItem> & { quantity: number }>()
  for (const unit of selected) {
    const { linkId, itemId, price, discountPrice: realPrice, isPlacedItem } = unit
    const key = itemId ?? `${linkId}_${isPlacedItem}`
    const known = lines.get(key)
    if (known) known.quantity++
    else lines.set(key, { linkId, itemId, price, realPrice, isPlacedItem, quantity: 1 })
  }
  return [...lines.values()]
}
