import { StyleSheet, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { fishingPageData } from '@/qv/fishing/fishingPageData'
import { Sheet } from '@/qv/fishing/frames/Sheet'
import { OfferButton } from './OfferButton'
import type { FishingPageProps } from './props'
import { useJump } from './useJump'

/** A coupon's picture, and a button that leads to where it is found. */
export function RedirectPage(props: FishingPageProps) {
  const { pageData, radiusStyle, onClose } = props
  const { bgImgUrl, lottieUrl, couponImgUrl, btnImgUrl } = fishingPageData(pageData)
  const jump = useJump(props)
  return (
    <Sheet
      label="下单有礼"
      bgImgUrl={bgImgUrl}
      lottieUrl={lottieUrl}
      radiusStyle={radiusStyle}
      onClose={onClose}
    >
      <View style={styles.coupon}>
        {couponImgUrl && <NetworkImage src={couponImgUrl} style={styles.picture} needDefaultImage={false} />}
      </View>
      <OfferButton label="去看看" picture={btnImgUrl} onPress={jump} />
    </Sheet>
  )
}

const styles = StyleSheet.create({
  coupon: { width: rpx(748), height: rpx(328), alignItems: 'center', justifyContent: 'center' },
  picture: { width: rpx(690), height: rpx(288) },
})
