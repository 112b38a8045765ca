/*
 * Lays a row of dots over the bottom edge of its parent, or a column over the right edge, and
 * marks the one at `index`. It only draws: the caller tells it which page is in front.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

interface PageDotsProps {
  count: number
  /** The page in front. */
  index: number
  vertical?: boolean
  activeColor?: string
  dotStyle?: StyleProp<ViewStyle>
  activeDotStyle?: StyleProp<ViewStyle>
}

export function PageDots(props: PageDotsProps) {
  // The default colour also applies when `activeColor` is passed as undefined, as `QVSwiper` does
  // when it has no `dotActiveColor`.
  const { count, index, vertical = false, activeColor = colors.kitRed, dotStyle, activeDotStyle } = props
  return (
    <View style={[styles.dots, vertical ? styles.column : styles.row]}>
      {Array.from({ length: count }, (_, page) => (
        <View
          key={page}
          style={[styles.dot, dotStyle, page === index && [{ backgroundColor: activeColor }, activeDotStyle]]}
        />
      ))}
    </View>
  )
}

/**
 * The dots lie over the pages, so `pointerEvents` lets a touch that lands on them through to the
 * carousel.
 */
const styles = StyleSheet.create({
  dots: { position: 'absolute', justifyContent: 'center', gap: 4, pointerEvents: 'none' },
  row: { flexDirection: 'row', right: 0, bottom: rpx(12), left: 0 },
  column: { flexDirection: 'column', top: 0, right: rpx(12), bottom: 0 },
  dot: { width: 5, height: 5, borderRadius: 2.5, backgroundColor: 'rgba(0, 0, 0, 0.2)' },
})
