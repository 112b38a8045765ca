import { fishingPageData } from '@/qv/fishing/fishingPageData'
import { OfferDialog } from '@/qv/fishing/frames/OfferDialog'
import { OfferButton } from './OfferButton'
import type { FishingPageProps } from './props'
import { useJump } from './useJump'

/** A picture in the middle of the screen, whose button leads on. */
export function FullRedirect(props: FishingPageProps) {
  const { bgImgUrl, btnImgUrl } = fishingPageData(props.pageData)
  const jump = useJump(props)
  return (
    <OfferDialog
      label="下单有礼"
      bgImgUrl={bgImgUrl}
      button={<OfferButton isInDialog label="去看看" picture={btnImgUrl} onPress={jump} />}
      onClose={props.onClose}
    />
  )
}
