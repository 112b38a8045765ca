import { BUTTON_TYPE } from '@/qv/common-components/menu-list/constants'
import { isInvalidFor } from '@/qv/ordering/state/cart/invalidItems'
import { withCardLayout } from '@/qv/ordering/state/menu/menuItem'
import type { MenuClass, MenuItem } from '@/qv/ordering/state/menu/records'
import type { InvalidItem } from '@/qv/ordering/wire/cart'

export interface StatusNotice {
  linkId: string
  status?: 'sold_out' | 'removal'
}

/** What a line that the server took out of the cart says of its product. */
export function noticeOf(item: InvalidItem): StatusNotice {
  const { linkId } = item
  if (isInvalidFor('STOCK_FAIL', 'SOME_PRODUCT_SOLD_OUT')(item)) return { linkId, status: 'sold_out' }
  return isInvalidFor('NOT_SALE')(item) ? { linkId, status: 'removal' } : { linkId }
}

const soldOut = { isSoldOut: true, buttonInfo: { disable: true, btnType: BUTTON_TYPE.BUTTON } }

export function findHandleProduct(findList: MenuItem[], { linkId, status }: StatusNotice): MenuItem[] {
  if (status === 'removal') return findList.filter((item) => item.linkId !== linkId)
  if (status !== 'sold_out') return findList
  return findList.map((item) => (item.linkId === linkId ? { ...item, ...soldOut } : item))
}

/** A newer menu knows what has run out since, and what has another price. */
export function asInMenu(findList: MenuItem[], menu: MenuClass[]): MenuItem[] {
  const items = menu.flatMap(({ menuOriginList, disabledMenuList }) => [
    ...menuOriginList,
    ...disabledMenuList,
  ])
  const known = new Map(items.map((item) => [item.linkId, item]))
  return findList.map((item) => {
    const now = known.get(item.linkId)
    if (!now) return item
    const { showPriceInfo, menuPriceInfo, showOriginPriceInfo, isSoldOut } = now
    const { discountLabel, primeLabel, primeLabelPrice } = now
    const prices = { showPriceInfo, menuPriceInfo, showOriginPriceInfo }
    const labels = { discountLabel, primeLabel, primeLabelPrice }
    return withCardLayout({ ...item, ...prices, ...labels, ...(isSoldOut && soldOut) }, { inSearch: true })
  })
}
