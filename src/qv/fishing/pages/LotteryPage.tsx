import { colors } from '@/common/base-core/theme'
import { fishingPageData } from '@/qv/fishing/fishingPageData'
import { ScratchCardPopup } from '@/qv/fishing/scratch/ScratchCardPopup'
import type { FishingPageProps } from './props'

/** A card to rub. One that stands for the result of a draw has a white sheet, any other its campaign's picture. */
export function LotteryPage({ pageData, ...props }: FishingPageProps) {
  // Callers outside place it before they have an offer.
  if (!pageData) return null
  const { userInfo, radiusStyle, handleFishingPopupButtonSdk, onClose } = props
  const { campaignCode, activityId, orderId, bgImgUrl, lottieUrl, maskImgUrl } = fishingPageData(pageData)
  const isPrime = pageData.campaignType === 'RESULT_RECORD'
  return (
    <ScratchCardPopup
      campaignId={campaignCode}
      activityId={activityId}
      orderId={orderId}
      maskImgUrl={maskImgUrl}
      userInfo={userInfo}
      handleFishingPopupButtonSdk={handleFishingPopupButtonSdk}
      onClose={onClose}
      {...(isPrime
        ? { radiusStyle: [radiusStyle, { backgroundColor: colors.surface }] }
        : { radiusStyle, bgImgUrl, lottieUrl })}
    />
  )
}
