import { FetchUtil } from '@/qv/ordering/core/FetchUtil'
import { renewMenu } from '@/qv/ordering/state/cart/laterSteps'
import type { Call, MenuParams } from '@/qv/ordering/wire/calls'
import { REFUSAL } from '@/qv/ordering/wire/codes'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import type { RealTimeCalculate } from '@/qv/product-detail/model/meal/promotion'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import type { RawProduct, RealTimePrice, RealTimePriceRequest } from '@/qv/product-detail/wire'

declare module '@/qv/ordering/wire/calls' {
  interface OrderingCalls {
    /** The cart line that is edited has its own part in what the product costs. */
    '/api/v2/menu/detail': Call<MenuParams & { linkId: string; editedItemId?: string }, RawProduct>
    '/api/v2/menu/realTimeCalculate': Call<MenuParams & RealTimePriceRequest, RealTimePrice>
  }
}

const loadFormat = () => import('./foodDetailFormat')

export async function readable(raw: RawProduct) {
  try {
    return (await loadFormat()).detailOf(raw)
  } catch (error) {
    console.error('The detail of a product cannot be read', error)
  }
}

interface DetailOptions {
  evenSoldOut?: boolean
  onSoldOut?(): void
  edited?: { id: string }
}

/** The record that the product pages are opened with. When there is none, the customer has been told why. */
export async function getProductDetailInfo(
  linkId: string,
  { evenSoldOut, onSoldOut, edited }: DetailOptions = {},
): Promise<ProductDetail | undefined> {
  // Under way beside the request; a failure shows when the answer is read.
  loadFormat().catch(() => {})
  const question = { linkId, editedItemId: edited?.id }
  const noteSoldOut = () => {
    onSoldOut?.()
    renewMenu()
  }
  const { code, data } = await FetchUtil.post('/api/v2/menu/detail', question, { loading: true })
  if (Number(code) === REFUSAL.PRODUCT_SOLD_OUT) noteSoldOut()
  if (code !== 0) return
  const detail = data && (await readable(data))
  if (detail && (evenSoldOut || !detail.isSoldOut)) return detail
  if (detail) noteSoldOut()
  toastInMiddle(detail ? `${detail.nameCn}已售罄` : '餐品信息获取失败，请稍后重试')
}

/** The set-meal page says itself that the price is not there. */
export const realTimeCalculate: RealTimeCalculate = async (request) => {
  const { code, data } = await FetchUtil.post('/api/v2/menu/realTimeCalculate', request, { hideTip: true })
  if (code !== 0 || !data) return
  const formattedPromotionRounds = (await loadFormat()).promotionRoundsOf(data.superComboPromotion)
  return { ...data, formattedPromotionRounds }
}
