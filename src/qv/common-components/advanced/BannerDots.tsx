import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { colors } from '@/common/base-core/theme'

export interface BannerDotsLook {
  dotsPosition?: 'left' | 'center' | 'right'
  dotsStyle?: StyleProp<ViewStyle>
  dotsActiveStyle?: StyleProp<ViewStyle>
}

interface BannerDotsProps extends BannerDotsLook {
  index: number
  total: number
  style?: StyleProp<ViewStyle>
}

/** Which of a banner's pictures is in front. Its sizes are screen points. */
export function BannerDots({ index, total, dotsPosition = 'right', ...look }: BannerDotsProps) {
  if (total < 2) return null
  return (
    <View style={[styles.row, styles[dotsPosition], look.style]}>
      {Array.from({ length: total }, (_, page) => (
        <View
          key={page}
          style={[styles.dot, look.dotsStyle, page === index && [styles.current, look.dotsActiveStyle]]}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { position: 'absolute', bottom: 7, flexDirection: 'row', pointerEvents: 'none' },
  left: { left: 13 },
  center: { left: 0, right: 0, justifyContent: 'center' },
  right: { right: 13 },
  dot: { width: 6, height: 6, marginHorizontal: 3, borderRadius: '50%', backgroundColor: colors.surface },
  current: { backgroundColor: colors.brand },
})
