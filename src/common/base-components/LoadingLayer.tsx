/*
 * Draws the busy indicator that `Loading` puts on its overlay. The props come first and the
 * configuration entry for the key fills in the addresses they leave open; "lottie" named by either
 * one chooses the animation, anything else the image. The layer's style is also registered under a
 * class name.
 */
import { Image, StyleSheet, View } from 'react-native'
import { env, type LoadingEntry } from '@/common/base-core/env'
import { rpx } from '@/common/base-core/metrics'
import { registerClasses } from '@/common/base-core/styleClasses'
import { layers } from '@/common/base-core/theme'
import { ornament } from '@/platform/ornament'
import type { LoadingProps } from './Loading'
import { loadingAnimation } from './loadingAnimation'

const AnimationView = ornament(async () => ({
  default: (await import('./animation/AnimationView')).AnimationView,
}))

/** What the configuration says of the key, or else of the first one. */
function findEntry(key: string | undefined): LoadingEntry {
  const entries = env.configs.commonBaseComponentsLayout?.loading
  if (!Array.isArray(entries)) return {}
  // An empty list still gives an object, so the caller reads its fields without a check.
  return entries.find((entry) => entry.key === key) ?? entries[0] ?? {}
}

/** The busy indicator over the whole screen, which cannot be touched meanwhile. */
export function LoadingLayer({ loadingKey, width = 240, ...props }: LoadingProps & { loadingKey?: string }) {
  const entry = findEntry(loadingKey)
  // With `||` an empty address falls through to the configuration too. An address from either
  // place holds back the built-in animation, because local data would win over it.
  const lottieUrl = props.lottieUrl || entry.lottieUrl
  const gifUrl = props.gifUrl || entry.gifUrl
  return (
    <View role="progressbar" aria-label="加载中" style={[StyleSheet.absoluteFill, styles.layer]}>
      {[props.iconType, entry.iconType].includes('lottie') ? (
        <AnimationView
          loop
          width={width}
          localData={props.localLottie ?? (lottieUrl ? undefined : loadingAnimation)}
          mediaPath={lottieUrl}
        />
      ) : (
        <Image
          source={props.localGif ?? { uri: gifUrl }}
          style={[{ width: rpx(width), height: rpx(width) }, props.style]}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { zIndex: layers.loading, alignItems: 'center', justifyContent: 'center' },
})

registerClasses({ 'loading-wrapper': styles.layer })
