import { fishingPageData } from '@/qv/fishing/fishingPageData'
import { OfferDialog } from '@/qv/fishing/frames/OfferDialog'
import { Coupons } from './Coupons'
import { OfferButton } from './OfferButton'
import type { FishingPageProps } from './props'
import { useClaim } from './useClaim'

/** Coupons to take, in the middle of the screen. */
export function CouponDialog(props: FishingPageProps) {
  const { pageData, onClose } = props
  const { bgImgUrl, btnImgUrl } = fishingPageData(pageData)
  const { claim, isClaiming } = useClaim(props)
  const button = (
    <OfferButton
      isInDialog
      label="立即领取"
      picture={btnImgUrl}
      isBusy={isClaiming}
      onPress={async () => (await claim()) && onClose()}
    />
  )
  return (
    <OfferDialog label="下单有礼" bgImgUrl={bgImgUrl} button={button} onClose={onClose}>
      <Coupons coupons={pageData.data?.couponList} width={582} />
    </OfferDialog>
  )
}
