import { memo } from 'react'
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { shallowEqualCreator } from '@/common/base-core/hooks/shallowEqual'
import { rpx } from '@/common/base-core/metrics'
import { PickupBadge, TimeoutBadge } from './badges'
import { PlainTag, type PlainTagProps } from './PlainTag'
import { PromotionTip } from './PromotionTip'

interface QVTagProps extends PlainTagProps {
  /** Any other text is the plain tag too. */
  type?: 'normal' | 'button' | 'tip_title' | 'quick_pickup' | 'timeout_pay' | (string & {})
  /** A left and a right text, joined by "#". */
  promotionTip?: string | null
  /** "white" is for coloured grounds. */
  color?: string
  /** The pickup badge has round ends. */
  radius?: boolean
  /** The pickup badge says what it is good for. */
  isNew?: boolean
  style?: StyleProp<ViewStyle>
  onTagClick?: () => void
}

/** The kit's labels: a text, a pill, a promotion's tip, or one of two badges. */
export const QVTag = memo(
  function QVTag({ type, style, onTagClick, ...look }: QVTagProps) {
    const isBadge = type === 'quick_pickup' || type === 'timeout_pay'
    const boxStyle = [isBadge && styles.badge, type === 'tip_title' && styles.tip, style]
    const content = drawTag(type, look)
    if (!onTagClick) return <View style={boxStyle}>{content}</View>
    return (
      <Pressable accessibilityRole="button" style={boxStyle} onPress={() => onTagClick()}>
        {content}
      </Pressable>
    )
  },
  shallowEqualCreator(['colorStyle', 'tagStyle', 'textStyle', 'style']),
)

function drawTag(
  type: string | undefined,
  { promotionTip, color, radius, isNew, ...plain }: Omit<QVTagProps, 'type' | 'style' | 'onTagClick'>,
) {
  const isWhite = color === 'white'
  switch (type) {
    case 'button':
      return (
        <View style={styles.pill}>
          <Text numberOfLines={1} style={styles.pillText}>
            {plain.title}
          </Text>
        </View>
      )
    case 'tip_title':
      return <PromotionTip tip={promotionTip} isWhite={isWhite} />
    case 'quick_pickup':
      return <PickupBadge isNew={isNew} isRound={radius} isWhite={isWhite} />
    case 'timeout_pay':
      return <TimeoutBadge />
    default:
      return <PlainTag {...plain} />
  }
}

const styles = StyleSheet.create({
  badge: { flexDirection: 'row', alignItems: 'center' },
  tip: { maxWidth: '100%' },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    maxWidth: rpx(450),
    height: rpx(54),
    paddingHorizontal: rpx(32),
    borderRadius: rpx(50),
    backgroundColor: '#DDDDDD',
  },
  pillText: { flexShrink: 1, fontSize: rpx(28), color: '#111111' },
})
