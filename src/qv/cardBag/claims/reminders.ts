import { asMember } from '@/common/auth/asMember'
import { oru } from '@/common/base-core/oru'
import { type Reminder, setWallet, wallet } from '@/qv/cardBag/state'
import { walletApi } from '@/qv/cardBag/WalletApi'

export const RESERVED = 1

/** One activity may have coupons that begin at different times: `part` tells them apart. */
export const reminderKey = (activityId: string, part: string) => activityId + part

/** Reserves a reminder for a coupon that is not yet valid, or cancels it. A failed request has been told. */
export async function subScribe(activityId: string, part: string, known: Reminder): Promise<void> {
  const key = reminderKey(activityId, part)
  const reminder = { ...wallet().subScribedMap[key], ...known }
  const { activity, activitedtime, recentAvaliableTime, subscribeTemplateId } = reminder
  const wasReserved = reminder.subscribeStatus === RESERVED
  const subscribeStatus = wasReserved ? 0 : RESERVED
  const reply = await asMember((token) =>
    walletApi.subscribeCoupon({
      token,
      ...{ activityId, activity, activitedtime, recentAvaliableTime, subscribeStatus },
      ...(subscribeTemplateId && { subscribeTemplateId }),
    }),
  )
  if (!reply || Number(reply.errCode) !== 0) return
  const { subScribedMap } = wallet()
  setWallet({ subScribedMap: { ...subScribedMap, [key]: { ...reminder, subscribeStatus } } })
  oru.showToast(wasReserved ? '取消预约' : '预约成功')
}
