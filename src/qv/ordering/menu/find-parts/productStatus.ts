import { BUTTON_TYPE } from '@/qv/common-components/menu-list/constants'
import { isInvalidFor } from '@/qv/ordering/state/cart/invalidItems'
import type { MenuClass, MenuItem } from '@/qv/ordering/state/menu/records'
import type { InvalidItem } from '@/qv/ordering/wire/cart'

export interface StatusNotice {
  linkId: string
  status?: 'sold_out' | 'removal'
}

/** What a line that the server took out of the cart says of its product. */
export function noticeOf(item: InvalidItem): StatusNotice {
  const { linkId } = item
  if (isInvalidFor('STOCK_FAIL')(item) || isInvalidFor('SOME_PRODUCT_SOLD_OUT')(item))
    return { linkId, status: 'sold_out' }
  return isInvalidFor('NOT_SALE')(item) ? { linkId, status: 'removal' } : { linkId }
}

export const soldOutIn = (menu: MenuClass[]): StatusNotice[] =>
  menu
    .flatMap(({ menuOriginList, disabledMenuList }) => [...menuOriginList, ...disabledMenuList])
    .flatMap(({ linkId, isSoldOut }) => (isSoldOut ? { linkId, status: 'sold_out' } : []))

export function findHandleProduct(findList: MenuItem[], { linkId, status }: StatusNotice): MenuItem[] {
  if (status === 'removal') return findList.filter((item) => item.linkId !== linkId)
  if (status !== 'sold_out') return findList
  const soldOut = { isSoldOut: true, buttonInfo: { disable: true, btnType: BUTTON_TYPE.BUTTON } }
  return findList.map((item) => (item.linkId === linkId ? { ...item, ...soldOut } : item))
}
