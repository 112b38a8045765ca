/*
 * Builds a sheet at the lower edge from up to three layers: the picture, a looping animation over
 * it, and the close button with the children on top. The Layer moves it in and out by its own full
 * height. The only state is the address of an animation that failed, and losing the animation
 * leaves the rest of the sheet as it was.
 */
import { type ReactNode, useState } from 'react'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { AnimationView } from '@/common/base-components/animation/AnimationView'
import { X } from '@/common/base-components/icons'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { isIPhoneX, rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Layer } from './Layer'

interface SheetProps {
  label: string
  bgImgUrl?: string
  /**
   * Covers the picture rather than replacing it, so a picture given along with it shows again if
   * the animation fails.
   */
  lottieUrl?: string
  onLottieError?(): void
  /** For a screen whose lower edge is kept free. */
  isIphoneX?: boolean
  /** Its corners, and its colour where no picture covers it. */
  radiusStyle?: StyleProp<ViewStyle>
  onClose(): void
  children: ReactNode
}

/** An offer that rises from the lower edge, with the campaign's picture behind it. */
export function Sheet({ isIphoneX = isIPhoneX, radiusStyle, onClose, children, ...props }: SheetProps) {
  const { label, bgImgUrl, lottieUrl, onLottieError } = props
  // Holds the address and not a mere flag, so that a different lottieUrl gets its own try after an
  // earlier one has failed.
  const [failedUrl, setFailedUrl] = useState<string>()
  // 668 units high, or 600 where no lower edge is kept free. Every layer uses the same size, or
  // they would not cover each other.
  const size = [styles.whole, !isIphoneX && styles.h600]

  // The address is noted first, which takes the animation away even when the parent gives no
  // handler.
  function dropAnimation() {
    setFailedUrl(lottieUrl)
    onLottieError?.()
  }

  return (
    <Layer
      label={label}
      away={{ transform: 'translateY(100%)' }}
      boxStyle={styles.box}
      style={[size, styles.sheet, radiusStyle]}
      onClose={onClose}
    >
      {bgImgUrl && <NetworkImage src={bgImgUrl} style={size} needDefaultImage={false} />}
      {lottieUrl && lottieUrl !== failedUrl && (
        <View style={[size, styles.over]}>
          <AnimationView mediaPath={lottieUrl} width={750} loop onLottieError={dropAnimation} />
        </View>
      )}
      <View style={[size, styles.over]}>
        <View style={styles.header}>
          <Pressable role="button" aria-label="关闭" style={styles.close} onPress={onClose}>
            <View style={styles.round}>
              <X size={rpx(24)} color={colors.surface} lineWidth={12} accessibilityLabel="" />
            </View>
          </Pressable>
        </View>
        {children}
      </View>
    </Layer>
  )
}

/**
 * The header takes 104 units from the top, which leaves the children 564 of 668, or 496 of 600.
 */
const styles = StyleSheet.create({
  // Above the lower half of the mask.
  box: { position: 'absolute', zIndex: 1, left: 0, right: 0, bottom: 0 },
  whole: { width: rpx(750), height: rpx(668) },
  h600: { height: rpx(600) },
  sheet: { overflow: 'hidden', borderTopLeftRadius: rpx(40), borderTopRightRadius: rpx(40) },
  over: { position: 'absolute', top: 0, left: 0, overflow: 'hidden' },
  header: { width: rpx(748), height: rpx(104) },
  close: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: rpx(96),
    height: rpx(96),
    alignItems: 'center',
    justifyContent: 'center',
  },
  round: {
    width: rpx(48),
    height: rpx(48),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(24),
    backgroundColor: 'rgba(0, 0, 0, 0.35)',
  },
})
