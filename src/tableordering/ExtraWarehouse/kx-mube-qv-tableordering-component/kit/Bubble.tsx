import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { register } from '@/common/base-core/moduleRegistry'
import { colors } from '@/common/base-core/theme'
import { CachedImage, type Picture } from '@/platform/components/CachedImage'

export interface BubbleInfo {
  message: string
  /** The address of a round picture before the message: a diner's, say. */
  picture?: string
}

interface BubblePosition {
  /** Of the whole column. */
  style?: StyleProp<ViewStyle>
  /** Near which edge of the bubble its arrow stands, and whether it points up. */
  arrowDirection?: { left?: boolean; top?: boolean }
}

interface BubbleProps {
  /** One bubble for each. */
  infoList?: BubbleInfo[]
  positionInfo?: BubblePosition
  /** At the right end of each bubble. */
  rightIcon?: Picture
}

const lowerLeft: BubblePosition = {
  style: { left: 0, bottom: 0 },
  arrowDirection: { left: true, top: false },
}

/** Short dark messages that point at what they tell of. */
export function Bubble({ infoList = [], positionInfo = lowerLeft, rightIcon }: BubbleProps) {
  const { left = false, top = false } = positionInfo.arrowDirection ?? {}
  return (
    <View style={[styles.column, positionInfo.style]}>
      {infoList.map(({ message, picture }, index) => (
        <View key={index} role="status" style={[styles.row, !left && styles.toTheRight]}>
          {top && <View style={[styles.arrow, styles.up, left ? styles.left : styles.right]} />}
          <View style={styles.pill}>
            {picture && <CachedImage source={{ uri: picture }} style={styles.face} />}
            <Text numberOfLines={1} style={styles.message}>
              {message}
            </Text>
            {rightIcon && <CachedImage source={rightIcon} resizeMode="contain" style={styles.icon} />}
          </View>
          {!top && <View style={[styles.arrow, styles.down, left ? styles.left : styles.right]} />}
        </View>
      ))}
    </View>
  )
}

const dark = 'rgba(0, 0, 0, 0.6)'

const styles = StyleSheet.create({
  column: { position: 'absolute', zIndex: 99 },
  row: { height: ypx(35), alignItems: 'flex-start' },
  toTheRight: { alignItems: 'flex-end' },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(30),
    paddingHorizontal: ypx(8),
    columnGap: ypx(5),
    borderRadius: ypx(6),
    backgroundColor: dark,
  },
  face: { width: ypx(21), height: ypx(21), borderRadius: ypx(10.5), backgroundColor: colors.surface },
  message: { maxWidth: ypx(317), fontSize: ypx(12), lineHeight: ypx(21), color: colors.surface },
  icon: { width: ypx(13), height: ypx(11) },
  arrow: {
    width: 0,
    height: 0,
    borderLeftWidth: ypx(5),
    borderRightWidth: ypx(5),
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
  },
  up: { borderBottomWidth: ypx(5), borderBottomColor: dark },
  down: { borderTopWidth: ypx(5), borderTopColor: dark },
  left: { marginLeft: ypx(26) },
  right: { marginRight: ypx(26) },
})

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentBubble', { default: Bubble })
