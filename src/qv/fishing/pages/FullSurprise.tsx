import { useEffect, useState } from 'react'
import { GiftCard } from '@/qv/fishing/cards/GiftCard'
import { DialogSurprise } from '@/qv/fishing/frames/Dialog'
import { isGiftLine } from '@/qv/fishing/getFishData'
import type { FishingPageProps } from './props'

/** How long the card turns, in ms; then come the fireworks. */
const turning = 1000

const cut = (name = '') => [...name].slice(0, 14).join('')

/** The dish that comes with the order for nothing, on the back of a card. */
export function FullSurprise({ orderInfo, pageData, onClose }: FishingPageProps) {
  const [isOpened, setOpened] = useState(false)
  const [isShowLottie, setShowLottie] = useState(false)
  const {
    productName,
    baseName,
    imagePath = '',
    imageName = '',
  } = orderInfo.orderDetailList.find(isGiftLine) ?? {}
  const { linkImage, displayImageUrl, maskImageUrl, nextImageUrl } = pageData.data ?? {}

  useEffect(() => {
    if (!isOpened) return
    const timer = setTimeout(() => setShowLottie(true), turning)
    return () => clearTimeout(timer)
  }, [isOpened])

  return (
    <DialogSurprise
      label="惊喜好礼"
      isShowLottie={isShowLottie}
      fireworksUrl={nextImageUrl}
      onClose={onClose}
    >
      <GiftCard
        productName={cut(productName)}
        baseName={cut(baseName)}
        productImg={imagePath + imageName}
        btnImgUrl={displayImageUrl}
        bgImgUrl={linkImage}
        titleImgUrl={maskImageUrl}
        duration={turning}
        onGetGift={() => setOpened(true)}
      />
    </DialogSurprise>
  )
}
