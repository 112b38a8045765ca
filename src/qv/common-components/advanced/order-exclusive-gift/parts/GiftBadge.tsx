/*
 * Draws a pressable pill that either invites the user to look or tells how many coupons the order
 * has brought. In the count form GiftCountRoll draws the number, still at count until rollsTo
 * names another. The tip hangs on that number, so the view form has no place for it. The pill
 * holds no state of its own.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { GiftCountRoll } from './GiftCountRoll'

interface GiftBadgeProps {
  variant: 'count' | 'view'
  count: number
  /**
   * Given while a roll is under way; the spoken label keeps to count meanwhile.
   */
  rollsTo?: number
  showsTip: boolean
  onPress(): void
}

/** Counts the coupons that an order has brought, and leads to them. */
export function GiftBadge({ variant, count, rollsTo, showsTip, onPress }: GiftBadgeProps) {
  return (
    <Pressable
      role="button"
      aria-label={variant === 'view' ? '去查看' : `已获得${count}张券`}
      style={styles.pill}
      onPress={onPress}
    >
      {variant === 'view' ? (
        <Text style={styles.text}>去查看</Text>
      ) : (
        <>
          <Text style={styles.text}>已获得</Text>
          <View id="qv-oeg-badge-count" style={styles.count}>
            <GiftCountRoll value={count} targetValue={rollsTo} color={ThemeColorManager.getPrimaryColor()} />
            {showsTip && <NewCouponBubble />}
          </View>
          <Text style={styles.text}>张券</Text>
        </>
      )}
      <QVIcon type="arrow-right" size={28} color="#888888" />
    </Pressable>
  )
}

function NewCouponBubble() {
  // Absolute inside the count's View, it floats above the digits without moving the words beside
  // them.
  return (
    <View style={styles.bubble}>
      <Text style={[styles.text, styles.tip]}>有新券哦～</Text>
      <View style={styles.tail} />
    </View>
  )
}

/**
 * Bubble and tail share this colour to read as one shape. The tail is an empty View whose top
 * border alone is coloured, which leaves a triangle 20 wide and 10 high, pointing down.
 */
const grey = '#888888'

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: rpx(48),
    marginRight: -rpx(20),
    paddingLeft: rpx(20),
    paddingRight: rpx(12),
    borderTopLeftRadius: rpx(24),
    borderBottomLeftRadius: rpx(24),
    backgroundColor: '#FFF1EC',
  },
  text: { fontSize: rpx(24), lineHeight: rpx(32), fontWeight: '500', color: '#333333' },
  count: { alignItems: 'center', marginHorizontal: rpx(2) },
  bubble: {
    position: 'absolute',
    bottom: '100%',
    alignItems: 'center',
    marginBottom: rpx(12),
    pointerEvents: 'none',
  },
  tip: {
    width: rpx(151),
    paddingVertical: rpx(6),
    borderRadius: rpx(22),
    backgroundColor: grey,
    color: colors.surface,
    fontWeight: '400',
    textAlign: 'center',
    whiteSpace: 'nowrap',
  },
  tail: { borderWidth: rpx(10), borderBottomWidth: 0, borderColor: 'transparent', borderTopColor: grey },
})
