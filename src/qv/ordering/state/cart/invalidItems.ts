import { nav } from '@/common/base-core/nav'
import { ORDERING_PAGES } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import type { Layer } from '@/qv/ordering/core/flowValues'
import { hideLoading } from '@/qv/ordering/core/loading/loadingService'
import type { InvalidItem } from '@/qv/ordering/wire/cart'
import { INVALID_ITEM_CODE } from '@/qv/ordering/wire/codes'
import { cartState } from './slice'

declare module '@/qv/ordering/core/flowValues' {
  interface NamedLayers {
    /** By the page's name. */
    [dialog: `${string}_invalid_modal_tip`]: Layer<InvalidModalOptions>
  }
}

type Reason = keyof typeof INVALID_ITEM_CODE

const removed: Reason[] = [
  'ITEM_INVALID',
  'PURCHASE_LIMIT',
  'RED_PACKET_CODE',
  'V_GOLD_INVALID',
  'CASH_CODE',
  'SOME_PRODUCT_SOLD_OUT',
  'NOT_SALE',
  'COND_UN_MATCH',
  'STOCK_FAIL',
]
const changed: Reason[] = ['PRICE_CHANGE', 'PROMOTION_INVALID', 'PROMOTION_MODIFY']

/** Empty when there is nothing to tell. */
interface InvalidInfo {
  /** New with every opening. */
  key?: string
  delItems?: InvalidItem[]
  retainItems?: InvalidItem[]
}

export interface InvalidModalOptions {
  invalidInfo: InvalidInfo
  delTitle?: string
  retainTitle?: string
  backToClose?: boolean
  /** Whichever way it has gone. */
  onClose?: () => void
  buttons: { title: string; isConfirm?: boolean; handler?: () => void }[]
}

/** The digits before the last three name the call that found the fault. */
export const isInvalidFor = (reason: Reason) => (item: InvalidItem) =>
  item.invalidCode % 1000 === INVALID_ITEM_CODE[reason]

/** The store has no more of it, or does not sell it now. */
export const isGone = (item: InvalidItem) =>
  (['SOME_PRODUCT_SOLD_OUT', 'STOCK_FAIL', 'NOT_SALE'] as const).some((reason) => isInvalidFor(reason)(item))

export function handleInvalid(items: InvalidItem[] = []): InvalidInfo {
  const [delItems, retainItems] = [removed, changed].map((reasons) =>
    reasons.flatMap((reason) => items.filter(isInvalidFor(reason))),
  )
  return delItems.length || retainItems.length ? { key: `i_${Math.random()}`, delItems, retainItems } : {}
}

/**
 * With `navBack`, a settlement page that has nothing left to settle gives way to the menu. `wayBack` names a second
 * button; the answer is true once that is tapped, and false when the dialog has gone otherwise, or never came.
 */
export async function openInvalidModal(
  items: InvalidItem[] | undefined,
  delTitle?: string,
  navBack = false,
  wayBack?: string,
): Promise<boolean> {
  const invalidInfo = handleInvalid(items)
  if (!invalidInfo.key) return false
  // A product page has no such dialog: it is about to give way to the page below it.
  const dialogOf = (page?: string) => DataControl.getLayer(`${page}_invalid_modal_tip`)
  const page = nav.getCurrentPages().findLast(({ name }) => dialogOf(name))?.name
  const handler = () => {
    if (navBack && page === ORDERING_PAGES.SETTLEMENT && !cartState().foodInfo.foodList.length)
      void DataControl.navigateBackToPage(ORDERING_PAGES.MENU)
  }
  const dialog = dialogOf(page)
  if (!dialog) return false
  // The caller's would lie above the dialog until that is answered.
  if (wayBack) hideLoading()
  return new Promise((resolve) => {
    const toReturn = wayBack ? [{ title: wayBack, handler: () => resolve(true) }] : []
    dialog.openAction({
      invalidInfo,
      delTitle,
      backToClose: true,
      onClose: () => resolve(false),
      buttons: [...toReturn, { title: '确认', isConfirm: true, handler }],
    })
  })
}
