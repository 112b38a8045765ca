/*
 * Splits one string into a filled bubble and an outlined box, and draws the two in a row. Either
 * part is left out when its text is empty, and `isWhite` recolours both together.
 */
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

interface PromotionTipProps {
  /** The text of the bubble and that of the box beside it, joined by "#". */
  tip?: string | null
  isWhite: boolean
}

export function PromotionTip({ tip, isWhite }: PromotionTipProps) {
  // "a#b" gives both parts, "a" or "a#" only the bubble, "#b" only the box. Null becomes an empty
  // string and leaves an empty row. Text after a second "#" is dropped.
  const [left, right] = (tip ?? '').split('#')
  return (
    <View style={styles.row}>
      {Boolean(left) && (
        <View style={[styles.bubble, isWhite && styles.whiteBubble]}>
          <Text numberOfLines={1} style={[styles.text, styles.bubbleText, isWhite && styles.whiteText]}>
            {left}
          </Text>
        </View>
      )}
      {Boolean(right) && (
        <View style={[styles.box, isWhite && styles.whiteBox, left !== '' && styles.afterBubble]}>
          <Text numberOfLines={1} style={[styles.text, styles.boxText, isWhite && styles.whiteText]}>
            {right}
          </Text>
        </View>
      )}
    </View>
  )
}

/**
 * The gap belongs to the box and is added only after a bubble, so a box alone starts at the row's
 * edge. The white variants are listed after the base styles, since the later entry wins.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  bubble: {
    justifyContent: 'center',
    maxWidth: '100%',
    height: rpx(32),
    paddingHorizontal: rpx(8),
    borderRadius: rpx(8),
    borderBottomLeftRadius: rpx(2),
    backgroundColor: '#FFECE8',
  },
  whiteBubble: { backgroundColor: 'rgba(255, 255, 255, 0.24)' },
  box: {
    justifyContent: 'center',
    height: rpx(32),
    paddingHorizontal: rpx(8),
    borderWidth: rpx(1),
    borderRadius: rpx(8),
    borderColor: '#B86D30',
  },
  whiteBox: { borderColor: colors.surface },
  afterBubble: { marginLeft: rpx(8) },
  text: { fontSize: rpx(22) },
  bubbleText: { color: '#E1341D' },
  boxText: { color: '#B86D30' },
  whiteText: { color: colors.surface },
})
