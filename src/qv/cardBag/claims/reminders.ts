import { asMember } from '@/common/auth/asMember'
import { oru } from '@/common/base-core/oru'
import { sureOf } from '@/common/network/sureOf'
import { type Reminder, setWallet, wallet } from '@/qv/cardBag/state'
import { walletApi } from '@/qv/cardBag/WalletApi'

export const RESERVED = 1

/** One activity may have coupons that begin at different times: `part` tells them apart. */
export const reminderKey = (activityId: string, part: string) => activityId + part

/** Reserves a reminder for a coupon that is not yet valid, or cancels it. Whoever calls tells of a failure. */
export async function subScribe(activityId: string, part: string, known: Reminder): Promise<void> {
  const key = reminderKey(activityId, part)
  const reminder = { ...wallet().subScribedMap[key], ...known }
  const { activity, activitedtime, recentAvaliableTime, subscribeTemplateId } = reminder
  const wasReserved = reminder.subscribeStatus === RESERVED
  const subscribeStatus = wasReserved ? 0 : RESERVED
  const send = () =>
    asMember((token) =>
      walletApi.subscribeCoupon({
        token,
        activityId,
        activity,
        activitedtime,
        recentAvaliableTime,
        subscribeStatus,
        ...(subscribeTemplateId && { subscribeTemplateId }),
      }),
    )
  // It says how it shall be, so that it can be sent again.
  const reply = await sureOf(send, send)
  if (!reply || Number(reply.errCode) !== 0) return
  const { subScribedMap } = wallet()
  setWallet({ subScribedMap: { ...subScribedMap, [key]: { ...reminder, subscribeStatus } } })
  oru.showToast(wasReserved ? '取消预约' : '预约成功')
}
