import { Pressable, type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { QVIcon } from './icons/QVIcon'

interface ShowMoreTextProps {
  text?: string
  /** A label in front of the text. */
  pre?: string
  /** The text is unfolded. */
  showMore?: boolean
  /** The text needs more than one line. */
  showDetail?: boolean
  /** The text may be folded and unfolded by hand. */
  showArrow?: boolean
  textStyle?: StyleProp<TextStyle>
  /** The owner holds the two flags and gets the one that changes. */
  onTextViewChange?: (change: { showDetail: boolean } | { showMore: boolean }) => void
}

/** A text of one line that unfolds when it needs more. */
export function ShowMoreText({
  text = '',
  pre,
  showMore = false,
  showDetail = false,
  showArrow = false,
  textStyle,
  onTextViewChange,
}: ShowMoreTextProps) {
  const content = (
    <>
      {pre && <Text style={styles.label}>{`${pre}\u00a0\u00a0`}</Text>}
      {text}
    </>
  )
  return (
    <View style={styles.row}>
      <Text
        aria-hidden
        numberOfLines={2}
        style={[styles.text, textStyle, styles.measured]}
        onTextLayout={({ nativeEvent }) => {
          const isLong = nativeEvent.lines.length > 1
          if (isLong !== showDetail) onTextViewChange?.({ showDetail: isLong })
        }}
      >
        {content}
      </Text>
      <Text numberOfLines={showMore ? undefined : 1} style={[styles.text, textStyle]}>
        {content}
      </Text>
      {showDetail && showArrow && (
        <Pressable
          accessibilityRole="button"
          aria-expanded={showMore}
          style={styles.toggle}
          onPress={() => onTextViewChange?.({ showMore: !showMore })}
        >
          <Text style={styles.toggleText}>{showMore ? '收起' : '详情'}</Text>
          <QVIcon type={showMore ? 'arrow-up' : 'arrow-down'} size={26} color="#111111" />
        </Pressable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start' },
  text: { flexShrink: 1, fontSize: rpx(24), color: '#5A2800' },
  label: { marginRight: rpx(10), fontSize: rpx(24), fontWeight: '500', color: '#5A2800' },
  // As wide as the text could be without the toggle.
  measured: { position: 'absolute', top: 0, left: 0, right: 0, opacity: 0, pointerEvents: 'none' },
  toggle: { flexDirection: 'row', flexShrink: 0, alignItems: 'center', marginLeft: rpx(8) },
  toggleText: { fontSize: rpx(24), color: '#111111' },
})
