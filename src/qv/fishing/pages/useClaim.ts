import { useState } from 'react'
import { asMember } from '@/common/auth/asMember'
import { oru } from '@/common/base-core/oru'
import { StoppedByRisk } from '@/common/geetest/StoppedByRisk'
import { showErrorMsg } from '@/common/network/showErrorMsg'
import { useOneAtATime } from '@/platform/oneAtATime'
import { MktService } from '@/qv/fishing/MktService'
import type { PageData } from '@/qv/fishing/wire'
import type { FishingPageProps } from './props'

export const hasReceivedAll = ({ data }: PageData) =>
  Boolean(data?.couponList?.length && data.couponList.every(({ received }) => received))

/** Puts the offer's coupons into the wallet. Answers whether they lie there; a refusal has then been shown. */
export function useClaim({ pageData, handleFishingPopupButtonSdk, askAgain }: FishingPageProps) {
  const [isClaiming, setClaiming] = useState(false)

  /** Nothing when the customer would not sign in anew, or pass a check. */
  async function send(): Promise<boolean | undefined> {
    const { campaignCode = '', transId = '', data } = pageData
    const redeemCodes = (data?.couponList ?? []).map(({ redeemCode }) => redeemCode)
    try {
      const reply = await asMember((token) =>
        MktService.handleCoupon({ token, transId, campaignCode, redeemCodes }),
      )
      if (!reply) return
      if (!reply.error) return true
      showErrorMsg(reply)
    } catch (error) {
      console.warn('useClaim', error)
      if (error instanceof StoppedByRisk) return
      // The coupons may have been given although the answer was lost.
      const now = await askAgain()
      if (now && hasReceivedAll(now)) return true
      showErrorMsg('网络异常，请重试')
    }
    return false
  }

  const claim = useOneAtATime(async () => {
    handleFishingPopupButtonSdk(pageData.campaignCode ?? '')
    setClaiming(true)
    const isGiven = await send()
    setClaiming(false)
    if (isGiven) oru.showToast('领取成功，已放入卡包')
    return isGiven
  })
  return { claim, isClaiming }
}
