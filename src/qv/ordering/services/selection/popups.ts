import { PAGE_TYPE, type PageType } from '@/qv/ordering/core/constants'
import { topPageType } from '@/qv/ordering/core/productLayers'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { getPopLayer, type PopKind, popName } from '@/qv/ordering-shared/popups/popLayers'

/** What a page is called in its popups. The search page has none of its own. */
export const sceneOf = (pageType: PageType) => (pageType === PAGE_TYPE.SETTLEMENT ? 'settlement' : 'menu')

export const pageTypeOnTop = () =>
  topPageType() === PAGE_TYPE.SETTLEMENT ? PAGE_TYPE.SETTLEMENT : PAGE_TYPE.MENU

export const storeTypePopNameOf = (pageType: PageType) => popName(sceneOf(pageType), 'address_store')

export const bookedTime = () => cartState().cartInfo?.time?.bookingDate ?? 0

/** An addition to a placed order goes where and when that order goes. */
export const isAppending = () => Boolean(cartState().appendInfo?.isAppending)

/**
 * Opens a popup of the page and answers with the customer's choice, or with nothing when they close it.
 * The popup named by `next` follows when the first one cannot settle the choice.
 */
export function choose<Choice extends object>(
  pageType: PageType,
  { kind, next }: { kind: PopKind; next?: PopKind },
  params: object,
): Promise<Choice | undefined> {
  const sceneType = sceneOf(pageType)
  const layer = getPopLayer<object, Choice>(popName(sceneType, kind))
  if (next) layer.with(getPopLayer(popName(sceneType, next)))
  return new Promise((resolve) => {
    layer
      .confirm(resolve)
      .cancel(() => resolve(undefined))
      .open({ sceneType, ...params })
  })
}
