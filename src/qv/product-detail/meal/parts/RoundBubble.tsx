/*
 * Draws a floating button with a round picture and a short invitation, and hands the press to its
 * parent. Whether it is shown at all is decided outside.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'

/**
 * The highlighted text is used twice: in colour on the first line and inside the label for screen
 * readers.
 */
interface RoundBubbleProps {
  imageUrl: string
  textHighlight: string
  onPress(): void
}

/** Leads to the add-ons while they are out of view. */
export function RoundBubble({ imageUrl, textHighlight, onPress }: RoundBubbleProps) {
  return (
    <Pressable role="button" aria-label={`去看看${textHighlight}`} style={styles.box} onPress={onPress}>
      <QVNetImage src={imageUrl} mode="aspectFill" style={styles.picture} />
      <Text numberOfLines={3} style={styles.text}>
        <Text style={styles.highlight}>{textHighlight}</Text>
        {'\n去看看'}
      </Text>
    </Pressable>
  )
}

/**
 * Only the left corners are rounded, by half the height of 120, which gives a half circle on that
 * side. The right side stays straight, as the box is aligned to its container's end.
 */
const styles = StyleSheet.create({
  box: {
    alignSelf: 'flex-end',
    flexDirection: 'row',
    alignItems: 'center',
    width: rpx(260),
    height: rpx(120),
    marginBottom: rpx(16),
    paddingLeft: rpx(16),
    borderTopLeftRadius: rpx(60),
    borderBottomLeftRadius: rpx(60),
    backgroundColor: '#FFF8EC',
    boxShadow: '0 2px 10px rgba(0, 0, 0, 0.16)',
  },
  picture: { width: rpx(84), height: rpx(84), borderRadius: rpx(42), overflow: 'hidden' },
  text: { flex: 1, fontSize: rpx(22), lineHeight: rpx(32), textAlign: 'center', color: colors.textSoft },
  highlight: { fontWeight: '600', color: colors.kitRed },
})
