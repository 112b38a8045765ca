/*
 * Shows a campaign's picture for the time before or after it, or plain words when there is no
 * picture to show. Only the status `end` counts as over; any other, and none at all, counts as not
 * begun. Once it is over, the whole area and the optional button share one action, which tells the
 * page and then follows the configured link. Before that, nothing reacts to a tap.
 */
import { useState } from 'react'
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Pressable,
  ScrollView,
  StyleSheet,
  Text,
  View,
} from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { env } from '@/common/base-core/env'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import type { ActivityStatus, BeginEndConfig } from './activity'
import { openJumpLink } from './jumpLinks'

interface BeginEndBlockProps {
  status?: ActivityStatus
  config?: BeginEndConfig
  /** Hears of a tap on a campaign that is over, before its link is followed. */
  onPress?: () => void
  needScroll?: boolean
  /** Only as tall as its picture: the page around it scrolls. */
  isInFrame?: boolean
  /**
   * Heard only with `needScroll`, as there is no scroll view without it.
   */
  onScroll?: (event: NativeSyntheticEvent<NativeScrollEvent>) => void
}

/** Fills the screen in place of a campaign that has not begun, or is over and leads elsewhere. */
export function BeginEndBlock({
  status,
  config = {},
  onPress,
  needScroll = false,
  isInFrame = false,
  onScroll,
}: BeginEndBlockProps) {
  // The address that failed rather than a yes or no: if the first picture fails and the status
  // then brings another, that one still gets its try.
  const [failed, setFailed] = useState<string>()
  const isOver = status === 'end'
  const picture = isOver ? config.endBg : config.notStartBg
  const { btnText, linkConfig } = config.endJumpConfig ?? {}
  // Shown as text without a picture, and read out as the label with one.
  const words = isOver ? '活动已结束' : '活动未开始'
  const leave = useOneAtATime(async () => {
    // Not waited for, but an error thrown here keeps the link from being followed.
    onPress?.()
    await openJumpLink(linkConfig)
  })

  // A missing or empty address and a failed picture all end in the words, which take the full
  // screen height to stand in its middle.
  const content =
    picture && failed !== picture ? (
      <NetworkImage
        src={picture}
        mode="widthFix"
        accessibilityLabel={words}
        needDefaultImage={false}
        style={styles.picture}
        onError={() => setFailed(picture)}
      />
    ) : (
      <View style={[styles.words, { height: env.device.screenHeight }]}>
        <Text style={styles.text}>{words}</Text>
      </View>
    )
  // With a button text, the button below is what screen readers announce, so the area gives up its
  // role and label. It still takes taps.
  const tappable = isOver ? (
    <Pressable
      accessibilityRole={btnText ? undefined : 'button'}
      accessibilityLabel={btnText ? undefined : words}
      style={styles.whole}
      onPress={leave}
    >
      {content}
    </Pressable>
  ) : (
    content
  )
  // The bar lies outside the scroll view and is placed absolutely, so it stays at the bottom while
  // the picture moves beneath it.
  return (
    <View style={[styles.block, !isInFrame && { height: env.device.screenHeight }]}>
      {needScroll ? (
        <ScrollView
          contentContainerStyle={styles.whole}
          showsVerticalScrollIndicator={false}
          scrollEventThrottle={16}
          onScroll={onScroll}
        >
          {tappable}
        </ScrollView>
      ) : (
        tappable
      )}
      {isOver && !!btnText && (
        <View style={styles.bar}>
          <ThrottleButton style={styles.button} onClick={leave}>
            <Text style={styles.buttonText}>{btnText}</Text>
          </ThrottleButton>
        </View>
      )}
    </View>
  )
}

/**
 * `flexGrow` in `whole` stretches a short picture's tap area over the free height, while a tall
 * one can still outgrow it and scroll.
 */
const styles = StyleSheet.create({
  block: { width: '100%', overflow: 'hidden', backgroundColor: colors.surface },
  whole: { flexGrow: 1 },
  picture: { width: '100%' },
  words: { alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: rpx(32), color: colors.textFaint },
  bar: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    height: rpx(200),
    alignItems: 'center',
    paddingTop: rpx(24),
    borderTopLeftRadius: rpx(40),
    borderTopRightRadius: rpx(40),
    backgroundColor: colors.surface,
  },
  button: {
    width: rpx(686),
    height: rpx(96),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(48),
    backgroundColor: colors.brand,
  },
  buttonText: { fontSize: rpx(40), color: colors.surface },
})
