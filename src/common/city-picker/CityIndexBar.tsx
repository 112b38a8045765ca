import { useRef } from 'react'
import { type GestureResponderEvent, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { measureNode } from '@/platform/measure'
import { HOTKEY } from './cities'

interface CityIndexBarProps {
  sortedKeys?: readonly string[]
  /** Gets a place in `sortedKeys`. */
  onScrollToSection?: (index: number) => void
}

/** The letters along the right edge: a touch on one jumps to its section. */
export function CityIndexBar({ sortedKeys = [], onScrollToSection }: CityIndexBarProps) {
  const bar = useRef<View>(null)
  const measured = useRef<{ top: number; itemHeight: number }>(undefined)
  const picked = useRef<number>(undefined)
  if (sortedKeys.length === 0) return null

  const pick = ({ nativeEvent: { pageY } }: GestureResponderEvent) => {
    if (!measured.current && bar.current) {
      const { pageY: top, height } = measureNode(bar.current)
      // An empty share closes the bar.
      if (top) measured.current = { top, itemHeight: height / (sortedKeys.length + 1) }
    }
    if (!measured.current || !pageY) return
    const { top, itemHeight } = measured.current
    const index = Math.min(Math.floor((pageY - top) / itemHeight), sortedKeys.length - 1)
    if (index < 0 || index === picked.current) return
    picked.current = index
    onScrollToSection?.(index)
  }

  return (
    <View ref={bar} style={styles.bar} onStartShouldSetResponder={() => true} onResponderGrant={pick}>
      {sortedKeys.map((key) => {
        const label = key === HOTKEY ? '热门' : key
        return (
          <View key={key} accessibilityRole="button" accessibilityLabel={label} style={styles.share}>
            <Text numberOfLines={1} style={styles.label}>
              {label}
            </Text>
          </View>
        )
      })}
      <View style={styles.share} />
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', top: rpx(32), right: 0, bottom: 0, width: rpx(100), zIndex: 9 },
  share: { flex: 1, alignItems: 'flex-end', justifyContent: 'center', paddingRight: rpx(8) },
  label: { minWidth: rpx(50), textAlign: 'center', fontSize: rpx(20), color: colors.textFaint },
})
