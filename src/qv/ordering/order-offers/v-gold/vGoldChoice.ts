import { store } from '@/common/base-core/store/store'
import { sleep } from '@/common/base-core/utilities/async'
import { doUpdateVGold } from '@/qv/ordering/state/cart/offerActions'
import { cartState, doUpdateVGoldInfo } from '@/qv/ordering/state/cart/slice'
import type { VGoldOption } from '@/qv/ordering/state/cart/vGold'
import { toastInMiddle } from '@/qv/ordering-shared/toast'

/** Starts the flight from the V-gold row to the checkout bar. */
export type Fly = () => unknown

function awaitFly(fly: Fly, milliseconds = 100) {
  fly()
  return sleep(milliseconds)
}

/** Without an option no V-gold is used. With `fly`, an option that is not in use yet flies to the total. */
export function onToggleVGold(option?: VGoldOption, fly?: Fly): Promise<boolean> {
  if (!option) return store.dispatch(doUpdateVGold({ vGoldRuleId: '-1' }))
  const request = option.isRandomPacket ? { redpacketId: option.code } : { vGoldRuleId: option.code }
  const isNew = option.code !== cartState().promotionItemsInfo.vGoldPromotions[0]?.vGoldCode
  return store.dispatch(doUpdateVGold(request, fly && isNew ? () => awaitFly(fly) : undefined))
}

/** Shows the packet that was drawn. Answers whether it was the best offer and is in use now. */
export async function onExchangeAnimateEnd(option: VGoldOption): Promise<boolean> {
  const next = cartState().vGoldInfo.nextVGoldInfo
  if (!next) return false
  store.dispatch(doUpdateVGoldInfo({ ...next, nextVGoldInfo: undefined }))
  if (!option.isBestOffer || !(await onToggleVGold(option))) return false
  toastInMiddle('兑换成功，已为您自动使用')
  return true
}
