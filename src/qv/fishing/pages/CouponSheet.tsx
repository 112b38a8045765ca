import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { fishingPageData } from '@/qv/fishing/fishingPageData'
import { Sheet } from '@/qv/fishing/frames/Sheet'
import { Coupons } from './Coupons'
import { OfferButton } from './OfferButton'
import type { FishingPageProps } from './props'
import { useClaim } from './useClaim'

/** Coupons to take, on a sheet. */
export function CouponSheet(props: FishingPageProps) {
  const { pageData, radiusStyle, onClose } = props
  const { bgImgUrl, lottieUrl, btnImgUrl } = fishingPageData(pageData)
  const { claim, isClaiming } = useClaim(props)
  return (
    <Sheet
      label="下单有礼"
      bgImgUrl={bgImgUrl}
      lottieUrl={lottieUrl}
      radiusStyle={radiusStyle}
      onClose={onClose}
    >
      <View style={styles.coupons}>
        <Coupons coupons={pageData.data?.couponList} width={690} />
      </View>
      <OfferButton
        label="立即领取"
        picture={btnImgUrl}
        isBusy={isClaiming}
        onPress={async () => (await claim()) && onClose()}
      />
    </Sheet>
  )
}

const styles = StyleSheet.create({
  coupons: { width: rpx(748), height: rpx(328), alignItems: 'center' },
})
