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

interface Outcome {
  list: 'delItems' | 'retainItems'
  text: string
}

const removed = (text: string): Outcome => ({ list: 'delItems', text })
const changed = (text: string): Outcome => ({ list: 'retainItems', text })

/** What the dialog says of them, in its order. A coupon of the member's own is told of in a toast. */
const outcomes: Record<Reason, Outcome | undefined> = {
  ITEM_INVALID: removed('不售卖'),
  PURCHASE_LIMIT: removed('限购'),
  RED_PACKET_CODE: removed('未达使用条件'),
  V_GOLD_INVALID: removed('未达使用条件'),
  CASH_CODE: removed('未达使用条件'),
  SOME_PRODUCT_SOLD_OUT: removed('部分商品售罄'),
  NOT_SALE: removed('不售卖'),
  COND_UN_MATCH: removed('未达使用门槛'),
  STOCK_FAIL: removed('库存不足'),
  PRICE_CHANGE: changed('价格变动'),
  PROMOTION_INVALID: changed('优惠失效'),
  PROMOTION_MODIFY: changed('优惠调整'),
  VIP_COUPON_CODE: undefined,
}
const reasons = Object.keys(outcomes) as Reason[]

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
export const isInvalidFor =
  (...among: Reason[]) =>
  ({ invalidCode }: InvalidItem) =>
    among.some((reason) => INVALID_ITEM_CODE[reason] === invalidCode % 1000)

/** The store has no more of it, or does not sell it now. */
export const isGone = isInvalidFor('SOME_PRODUCT_SOLD_OUT', 'STOCK_FAIL', 'NOT_SALE')

export function outcomeOf(item: InvalidItem): Outcome | undefined {
  const reason = reasons.find((each) => isInvalidFor(each)(item))
  return reason && outcomes[reason]
}

export function handleInvalid(items: InvalidItem[] = []): InvalidInfo {
  const inOrder = reasons.flatMap((reason) => items.filter(isInvalidFor(reason)))
  const listed = (list: Outcome['list']) => inOrder.filter((item) => outcomeOf(item)?.list === list)
  const [delItems, retainItems] = [listed('delItems'), listed('retainItems')]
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
