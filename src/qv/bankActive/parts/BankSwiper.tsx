/*
 * Shows the ads in a strip that turns every five seconds and starts again after the last. Without
 * a list it draws only the empty box, at the same size.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { gotoPage } from '@/qv/bankActive/gotoPage'
import { openActivity } from '@/qv/bankActive/openActivity'
import type { BankAd } from '@/qv/bankActive/wire'
import { QVSwiper } from '@/qv/common-components/common/swiper/QVSwiper'

/**
 * Ads of type bank open the detail page by their activityId. The others follow their link for the
 * running platform, and gotoPage does nothing where there is none.
 */
const open = (ad: BankAd) => (ad.adType === 'bank' ? openActivity(ad) : gotoPage(ad))

/** The banks' ads, which turn by themselves. */
export function BankSwiper({ bankAd }: { bankAd?: BankAd[] }) {
  // The key mounts a new swiper when the number of ads changes, so no position is carried over
  // that a shorter list may lack.
  return (
    <View style={styles.box}>
      {bankAd && (
        <QVSwiper
          key={bankAd.length}
          dataArr={bankAd}
          circular
          autoplay
          interval={5000}
          swiperStyle={styles.box}
          showDots
          dotActiveColor="#fff"
          dotStyle={styles.dot}
          activeDotStyle={styles.activeDot}
          renderSwiperItem={(ad) => (
            <Pressable role="link" aria-label="银行活动" style={styles.page} onPress={() => open(ad)}>
              <NetworkImage src={ad.adPic} needDefaultImage={false} style={styles.picture} />
            </Pressable>
          )}
        />
      )}
    </View>
  )
}

/**
 * A picture of 700 centred in 750 leaves 25 on either side.
 */
const styles = StyleSheet.create({
  box: { width: rpx(750), height: rpx(320) },
  page: { width: rpx(750), height: rpx(320), alignItems: 'center' },
  picture: { width: rpx(700), height: rpx(320), borderRadius: rpx(16), overflow: 'hidden' },
  dot: { width: 4, height: 4, borderRadius: 2, backgroundColor: colors.surface },
  activeDot: { width: 14 },
})
