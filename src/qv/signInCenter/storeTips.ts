/*
 * Turns where the phone is and what the server answered into the words of the store card. In
 * `storeCardState` the first test that fits wins, so their order is the rule. It keeps no state
 * and makes no requests, and whether a store is in range comes from the answer, not from the
 * distance.
 */
import type { Whereabouts } from './findPosition'
import type { StoreSignIn } from './wire'

interface StoreSignTips {
  btnText: string
  tip1: string
  /**
   * Left out where the other lines say enough; the card then prints nothing for it.
   */
  tip2?: string
  tip3: string
}

export interface StoreCardState {
  hasNoStore: boolean
  isInRange: boolean
  tips: StoreSignTips
}

const refresh = '刷新位置'
const invitation = '到店签到即可领取奖励'

export const applyLocationFailureTips = (isLocationOff: boolean): StoreCardState => ({
  hasNoStore: true,
  isInRange: false,
  tips: isLocationOff
    ? { btnText: refresh, tip1: '您未开启位置定位服务', tip3: '【点击开启位置服务】' }
    : { btnText: refresh, tip1: invitation, tip2: '距离门店太远', tip3: '【点击查看地图】' },
})

/** The phone has not found out in time where it is; it may the next time. */
const lateTips: StoreCardState = {
  hasNoStore: true,
  isInRange: false,
  tips: { btnText: refresh, tip1: invitation, tip2: '暂时没有定位到你', tip3: '【点击重试】' },
}

export const applyStoreDistanceTips = (
  isInRange: boolean,
  name: string,
  distance: number,
): StoreCardState => ({
  hasNoStore: false,
  isInRange,
  tips: isInRange
    ? { btnText: '到店有礼', tip1: `您已在Torvanel${name}店`, tip2: '立即签到', tip3: '领取奖励' }
    : { btnText: refresh, tip1: invitation, tip2: `Torvanel${name}店`, tip3: `距您${distance}m` },
})

/** Wherever the member is now, today's reward has been given. */
const signedTips: StoreSignTips = {
  btnText: '今日已到店签到',
  tip1: '奖励已放入卡包，明天到店再来签到',
  tip3: '【点击查看奖励】',
}

export function storeCardState(position: Whereabouts, answer: StoreSignIn): StoreCardState {
  const { store, isSignedToday } = answer
  // Comes first, because a signed day must not invite again, even when the place is 'late' or
  // 'off'.
  if (isSignedToday) return { hasNoStore: !store, isInRange: store?.isInRange ?? false, tips: signedTips }
  if (position === 'late') return lateTips
  // An 'off' place gets the words about the setting; coordinates without a store get those about
  // being too far.
  if (position === 'off' || !store) return applyLocationFailureTips(position === 'off')
  const { isInRange, name, distance } = store
  // Out of range, 人民广场 and 860 give 距您860m as `tip3`.
  return applyStoreDistanceTips(isInRange, name, distance)
}
