/*
 * Lays one film or animation over the whole swiper and calls onEnd when it is through, when it
 * fails or when the customer skips it. The owner must then take the layer away, since nothing here
 * hides it. Apart from the skip button, touches pass through to the slides beneath.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { AnimationView } from '@/common/base-components/animation/AnimationView'
import { screen, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { MediaPlayer } from '@/platform/components/MediaPlayer'
import type { PlayRequest } from './bannerItem'

interface OutsidePlayProps {
  request: Extract<PlayRequest, { position: 'outside' }>
  onEnd(): void
}

/** Plays a banner once in front of all of them, beneath the page's header, content and dialogs. */
export function OutsidePlay({ request, onEnd }: OutsidePlayProps) {
  // For a banner of 375 by 298 the animation is given 750 by 596; whatever reaches past the layer
  // is cut off by its overflow.
  const { data, width, height, lottieData, mediaType } = request
  return (
    <View style={[StyleSheet.absoluteFill, styles.layer]}>
      {mediaType === 'video' ? (
        <MediaPlayer
          source={data.mediaPath ?? ''}
          autoPlay
          muted
          resizeMode="cover"
          style={[StyleSheet.absoluteFill, styles.unreached]}
          onEnd={onEnd}
          onFailure={onEnd}
        />
      ) : (
        <View style={[StyleSheet.absoluteFill, styles.unreached]}>
          <AnimationView
            localData={lottieData}
            width={width * 2}
            height={height * 2}
            resizeMode="contain"
            onLottieComplete={onEnd}
            onLottieError={onEnd}
          />
        </View>
      )}
      <Pressable role="button" aria-label="跳过动画" style={styles.skip} onPress={onEnd}>
        <Text style={styles.skipText}>跳过</Text>
      </Pressable>
    </View>
  )
}

/**
 * box-none keeps the layer itself from taking touches while its children still may. The top of the
 * skip button is worked out once, when the module loads, and does not follow later changes of the
 * screen.
 */
const styles = StyleSheet.create({
  layer: { overflow: 'hidden', pointerEvents: 'box-none' },
  unreached: { pointerEvents: 'none' },
  skip: {
    position: 'absolute',
    // Beneath the header and its notice.
    top: screen.getArea().top + ypx(84),
    right: ypx(14),
    alignItems: 'center',
    justifyContent: 'center',
    width: ypx(44),
    height: ypx(22),
    borderRadius: ypx(11),
    backgroundColor: 'rgba(0, 0, 0, 0.35)',
  },
  skipText: { fontSize: ypx(11), color: colors.surface },
})
