/*
 * Shows an icon and one line of text, and scrolls the text in a loop when it does not fit. Two
 * layout callbacks feed the state: the window gives the room there is, the text gives the width it
 * needs. Comparing them on each render decides on the animation.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { wantsMotion } from '@/platform/motion'
import { StoreIcon } from './StoreIcon'

/** A notice over a list. One that is too long for its line runs through it. */
export function SceneBar({ text, onPress }: { text: string; onPress?(): void }) {
  const [room, setRoom] = useState(0)
  const [width, setWidth] = useState(0)
  // Both sizes are 0 until the first layout, so nothing moves before it is measured. A text of 420
  // in a window of 300 runs, one of 280 stands still.
  const runs = room > 0 && width > room && wantsMotion()
  return (
    <Pressable role={onPress ? 'button' : 'status'} style={styles.bar} onPress={onPress}>
      <StoreIcon type="warning" size={14} color={colors.brand} />
      <View style={styles.window} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}>
        <Text
          style={[styles.text, runs && styles.running]}
          onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        >
          {text}
        </Text>
      </View>
    </Pressable>
  )
}

/**
 * The text must neither shrink nor wrap, or its measured width could not exceed the window's. Of
 * the 12 seconds, the first 20% (2.4 s) hold the text still for reading, then it moves left by its
 * own full width and starts again.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: ypx(6),
    height: ypx(30),
    paddingHorizontal: ypx(16),
    backgroundColor: colors.brandPale,
  },
  window: { flex: 1, flexDirection: 'row', overflow: 'hidden' },
  text: { flexShrink: 0, fontSize: ypx(12), color: colors.brand, whiteSpace: 'nowrap' },
  running: {
    animationKeyframes: [
      { '20%': { transform: 'translateX(0)' }, '100%': { transform: 'translateX(-100%)' } },
    ],
    animationDuration: '12s',
    animationTimingFunction: 'linear',
    animationIterationCount: 'infinite',
  },
})
