import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { asMember } from '@/common/auth/asMember'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { useOneAtATime } from '@/platform/oneAtATime'
import { fishingPageData } from '@/qv/fishing/fishingPageData'
import { OfferDialog } from '@/qv/fishing/frames/OfferDialog'
import { getDrawJumpAction } from '@/qv/fishing/links'
import { MktService } from '@/qv/fishing/MktService'
import { useUnseenPrize } from '@/qv/fishing/useUnseenPrize'
import type { LotteryReply } from '@/qv/fishing/wire'
import { OfferButton } from './OfferButton'
import type { FishingPageProps } from './props'

/** One tap draws; the prize and the way to it take the place of the invitation. */
export function FullLottery({ pageData, handleFishingPopupButtonSdk, onClose }: FishingPageProps) {
  const [drawn, setDrawn] = useState<LotteryReply & { token: string }>()
  const prize = drawn?.body
  const [isDrawing, setDrawing] = useState(false)
  const tellOfUnseen = useUnseenPrize()
  const { campaignCode, activityId, orderId, bgImgUrl, btnImgUrl } = fishingPageData(pageData, {
    isNext: Boolean(prize),
  })

  const draw = useOneAtATime(async () => {
    handleFishingPopupButtonSdk(campaignCode)
    setDrawing(true)
    // The customer has read of a failure and can tap again: an order has one prize, however often it is asked.
    const reply = await asMember(async (token) => ({
      token,
      ...(await MktService.handleLottery({ token, transId: orderId, activityId })),
    })).catch((error) => void console.warn('FullLottery', error))
    setDrawing(false)
    setDrawn(reply ?? undefined)
    if (reply?.body) tellOfUnseen()
  })
  const leadOn = useOneAtATime(getDrawJumpAction(prize?.prizes ?? [], drawn?.token, orderId) ?? onClose)

  const button = prize ? (
    <OfferButton label="去使用" onPress={leadOn} />
  ) : (
    <OfferButton isInDialog label="立即抽奖" picture={btnImgUrl} isBusy={isDrawing} onPress={draw} />
  )
  return (
    <OfferDialog label="下单抽奖" bgImgUrl={bgImgUrl} button={button} onClose={onClose}>
      {prize && (
        <NetworkImage
          src={prize.prizeSmallImage}
          accessibilityLabel={prize.prizeName}
          style={styles.prize}
          needDefaultImage={false}
        />
      )}
    </OfferDialog>
  )
}

const styles = StyleSheet.create({
  prize: { width: rpx(582), height: rpx(250), borderRadius: rpx(20) },
})
