/*
 * Draws two fixed labels, one for quick pickup and one for late compensation, on a shared badge
 * shape. `QVTag` picks between them; neither takes a text, and only the pickup badge has variants.
 */
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'

interface PickupBadgeProps {
  /**
   * Takes precedence: the long badge with the bolt ignores `isRound` and `isWhite`.
   */
  isNew?: boolean
  isRound?: boolean
  isWhite: boolean
}

/**
 * Drawn for the 24 by 24 view box, which is scaled to 22 units.
 */
const bolt = 'M13.5 2L4.5 13.5H11L9.5 22L19.5 9.5H12.5Z'

/** The meal is ready within minutes. */
export function PickupBadge({ isNew = false, isRound = false, isWhite }: PickupBadgeProps) {
  if (isNew)
    return (
      <View style={[styles.badge, styles.pickup, styles.long]}>
        <Svg width={rpx(22)} height={rpx(22)} viewBox="0 0 24 24">
          <path d={bolt} fill="#fff" />
        </Svg>
        <Text style={styles.text}>快取免排队</Text>
      </View>
    )
  // White applies to the square badge only; the round one stays orange. The text colour and the
  // ground below use the same condition and have to change together, or the text would take on the
  // colour of its ground.
  const whiteText = isWhite && !isRound && styles.pickupText
  return (
    <View
      style={[
        styles.badge,
        styles.pickup,
        isRound ? styles.round : styles.short,
        isWhite && !isRound && styles.white,
      ]}
    >
      <Text style={[styles.text, whiteText]}>快取</Text>
    </View>
  )
}

/** The restaurant pays when the meal comes late. */
export function TimeoutBadge() {
  return (
    <View style={[styles.badge, styles.timeout]}>
      <QVIcon type="clock" size={22} color="#B86D30" />
      <Text style={[styles.text, styles.timeoutText]}>超时赔付</Text>
    </View>
  )
}

/**
 * Widths and heights are minimums, so a badge grows with its text, and `flexShrink: 0` keeps a
 * tight row from squeezing it. The round radius of 16 is half the height of 32, which makes the
 * ends full half circles.
 */
const styles = StyleSheet.create({
  badge: {
    flexDirection: 'row',
    flexShrink: 0,
    alignItems: 'center',
    justifyContent: 'center',
    gap: rpx(4),
    minHeight: rpx(32),
    paddingHorizontal: rpx(6),
    borderRadius: rpx(8),
  },
  pickup: { backgroundColor: '#F07A1E' },
  short: { minWidth: rpx(56) },
  round: { minWidth: rpx(62), borderRadius: rpx(16) },
  long: { minWidth: rpx(156) },
  white: { backgroundColor: colors.surface },
  text: { fontSize: rpx(20), fontWeight: '500', color: colors.surface },
  pickupText: { color: '#F07A1E' },
  timeout: { minWidth: rpx(132), backgroundColor: '#FFF3E4' },
  timeoutText: { color: '#B86D30' },
})
