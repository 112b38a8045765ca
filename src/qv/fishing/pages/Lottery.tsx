import { fishingPageData } from '@/qv/fishing/fishingPageData'
import { ScratchCardPopup } from '@/qv/fishing/scratch/ScratchCardPopup'
import { onEvent } from '@/qv/fishing/tracking'
import type { FishingPageProps } from './props'

/** A card to rub that belongs to no campaign: it has the app's own look, and only its closing is counted. */
export function Lottery({ userInfo, pageData, onClose }: FishingPageProps) {
  // Callers outside place it before they know the customer.
  if (!userInfo) return null
  const { activityId, orderId, bgImgUrl, lottieUrl } = fishingPageData(pageData)

  function close() {
    onEvent('fishingplan_close_click')
    onClose()
  }

  return (
    <ScratchCardPopup
      userInfo={userInfo}
      activityId={activityId}
      orderId={orderId}
      bgImgUrl={bgImgUrl}
      lottieUrl={lottieUrl}
      radiusStyle={{ borderTopLeftRadius: 20, borderTopRightRadius: 20 }}
      onClose={close}
    />
  )
}
