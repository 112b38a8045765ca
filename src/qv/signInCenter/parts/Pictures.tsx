import { useEffect, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { QVSwiper } from '@/qv/common-components/common/swiper/QVSwiper'
import { InterconnectBanner } from '@/qv/Interconnection/InterconnectBanner'
import { LinkArea } from '@/qv/mineVip/LinkArea'
import {
  loadSignCentreConfig,
  type SignCentreConfig,
  type SignPicture,
} from '@/qv/signInCenter/loadSignCentreConfig'

/** The season's looks; an empty record until they are there, and without them. */
export function useSignCentreConfig(): SignCentreConfig {
  const [config, setConfig] = useState<SignCentreConfig>({})
  useEffect(() => {
    let isWanted = true
    loadSignCentreConfig().then(
      (found) => isWanted && found && setConfig(found),
      (error) => console.warn('signCentre', error),
    )
    return () => {
      isWanted = false
    }
  }, [])
  return config
}

interface SignBannerProps {
  banner: SignPicture
  style?: StyleProp<ViewStyle>
}

export function SignBanner({ banner: { pic, title = '活动', link }, style }: SignBannerProps) {
  const picture = <NetworkImage src={pic} mode="aspectFill" style={StyleSheet.absoluteFill} />
  const frame = [styles.banner, style]
  return link ? (
    <LinkArea link={link} label={title} style={frame}>
      {picture}
    </LinkArea>
  ) : (
    <View role="img" aria-label={title} style={frame}>
      {picture}
    </View>
  )
}

/** What the editors recommend below the centre's own blocks. */
export function Pictures({ swiper, aiBanner }: SignCentreConfig) {
  const pictures = Array.isArray(swiper) ? swiper : []
  return (
    <View style={styles.pictures}>
      <View style={styles.site}>
        <InterconnectBanner sitCode="hl_app_sign_banner" />
      </View>
      {pictures.length > 0 && (
        <QVSwiper
          dataArr={pictures}
          swiperStyle={styles.banner}
          circular
          autoplay
          showDots={pictures.length > 1}
          dotStyle={styles.dot}
          dotActiveColor="#fff"
          renderSwiperItem={(banner) => <SignBanner banner={banner} />}
        />
      )}
      {aiBanner?.pic && <SignBanner banner={aiBanner} />}
    </View>
  )
}

const styles = StyleSheet.create({
  pictures: { alignItems: 'center', gap: ypx(12), marginTop: ypx(12) },
  site: { alignItems: 'center', width: '100%' },
  banner: { width: ypx(343), height: ypx(120), overflow: 'hidden', borderRadius: ypx(12) },
  dot: {
    width: ypx(6),
    height: ypx(6),
    borderRadius: ypx(3),
    backgroundColor: 'rgba(255, 255, 255, 0.5)',
  },
})
