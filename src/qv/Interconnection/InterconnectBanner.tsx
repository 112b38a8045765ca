import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { AnimationView } from '@/common/base-components/animation/AnimationView'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { classStyles } from '@/common/base-core/styleClasses'
import { useOneAtATime } from '@/platform/oneAtATime'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { InterconnectBannerLayer } from './InterconnectBannerLayer'
import { siteCodeTracker } from './siteCodeTracker'
import type { SiteLayer } from './siteLayers'
import { useSiteCodeData } from './useSiteCodeData'
import type { StoreParams } from './wire'

interface InterconnectBannerProps {
  sitCode: string
  storeInfo?: StoreParams
  /** What lies over the picture, instead of what comes with a chat group. */
  positionInfo?: SiteLayer[] | null
  /** Of the customer, where the page knows it. */
  token?: string | null
  className?: string
  style?: StyleProp<ViewStyle>
}

const WIDTH = 686
const HEIGHT = 240

/** The picture or the animation of a site. */
export function InterconnectBanner(props: InterconnectBannerProps) {
  const { sitCode, storeInfo, positionInfo, token, className = '', style } = props
  const [site, layers] = useSiteCodeData(sitCode, storeInfo, token ?? undefined)
  const open = useOneAtATime(async () => {
    if (!site?.link) return
    siteCodeTracker.adClickedWithObject(site)
    await nav.navigateWithAction(site.link)
  })
  if (!site?.pic && !site?.lottie) return null
  return (
    <ExView
      expInfo={siteCodeTracker.getOptionsBySitInfo(site)}
      repeatableWithInfoChanged
      accessibilityLabel={site.sceneName}
      onClick={site.link && open}
      pressedStyle={styles.pressed}
      style={[styles.frame, classStyles(className), style]}
    >
      {site.lottie ? (
        <AnimationView mediaPath={site.lottie} width={WIDTH} height={HEIGHT} loop defaultSource={site.pic} />
      ) : (
        <>
          <NetworkImage src={site.pic} mode="aspectFill" lazyLoad style={styles.frame} />
          {(positionInfo ?? layers).map((layer, index) => (
            <InterconnectBannerLayer key={index} info={layer} />
          ))}
        </>
      )}
    </ExView>
  )
}

const styles = StyleSheet.create({
  pressed: { opacity: 0.8 },
  frame: { width: rpx(WIDTH), height: rpx(HEIGHT), borderRadius: rpx(24), overflow: 'hidden' },
})
