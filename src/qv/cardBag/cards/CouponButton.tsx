import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { yuan } from '@/common/base-core/number'
import { colors } from '@/common/base-core/theme'
import { trueTime } from '@/common/base-core/utilities/clock'
import { showErrorMsg } from '@/common/network/showErrorMsg'
import type { ApiError } from '@/common/network/types'
import { useOneAtATime } from '@/platform/oneAtATime'
import { RESERVED, reminderKey, subScribe } from '@/qv/cardBag/claims/reminders'
import { expandCoupon } from '@/qv/cardBag/expansion/expandCoupon'
import { useWallet } from '@/qv/cardBag/state'
import type { WalletCoupon } from '@/qv/cardBag/walletCoupon'
import { subscribeService } from '@/qv/Interconnection/subscribeService'

interface CouponButtonProps {
  coupon: WalletCoupon
  onUse?(coupon: WalletCoupon): void
}

/** The whole card takes the button's press, but for what lies above it there. */
const TapArea = () => <View style={styles.tapArea} />

/** What can be done with a coupon now: use it, let it grow, or be reminded of it. */
export function CouponButton({ coupon, onUse }: CouponButtonProps) {
  if (coupon.validStartTime > trueTime()) return <ReserveButton coupon={coupon} />
  if (coupon.isAvailable === false) return <Text style={[styles.pill, styles.off]}>暂不可用</Text>
  const { activity, canExpand, maxExpandAmount = 0 } = coupon
  if (!canExpand)
    return (
      <Pressable
        role="button"
        aria-label={`使用${activity}`}
        style={styles.pill}
        onPress={() => onUse?.(coupon)}
      >
        <TapArea />
        <Text style={styles.text}>去使用</Text>
      </Pressable>
    )
  return (
    <View style={styles.column}>
      {maxExpandAmount > 0 && (
        <Text style={styles.note}>
          最高可膨胀至<Text style={styles.most}>¥{yuan(maxExpandAmount)}</Text>
        </Text>
      )}
      <Pressable
        role="button"
        aria-label={`膨胀${activity}`}
        style={styles.pill}
        onPress={() => expandCoupon(coupon, onUse)}
      >
        <TapArea />
        <Text style={styles.text}>去膨胀</Text>
        <View style={styles.rise} />
      </Pressable>
    </View>
  )
}

/** For a coupon that is not yet valid. */
function ReserveButton({ coupon }: { coupon: WalletCoupon }) {
  const { activityId, activity, validStartTime, subscribeStatus, subscribeTemplateId } = coupon
  const part = String(validStartTime)
  const known = useWallet('subScribedMap')[reminderKey(activityId, part)]
  const status = known?.subscribeStatus ?? subscribeStatus
  const isReserved = status === RESERVED
  const press = useOneAtATime(async () => {
    const reminder = { activity, recentAvaliableTime: validStartTime, subscribeStatus: status }
    try {
      await subScribe(activityId, part, { ...reminder, subscribeTemplateId })
    } catch (error) {
      console.warn('subScribe', error)
      return showErrorMsg(error as ApiError)
    }
    // A reminder needs the phone's notifications.
    if (!isReserved)
      await subscribeService.requestSubscribeMessage({ showtype: 'click', scenKey: 'wq_app_mycoupon' })
  })
  return (
    <Pressable
      role="button"
      aria-label={`${isReserved ? '取消提醒' : '提醒我使用'}${activity}`}
      style={[styles.pill, styles.reserve, isReserved && styles.reserved]}
      onPress={press}
    >
      {!isReserved && <TapArea />}
      <Text style={[styles.text, isReserved ? styles.reservedText : styles.reserveText]}>
        {isReserved ? '已预约' : '预约提醒'}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  tapArea: { position: 'absolute', right: ypx(-12), bottom: ypx(-10), width: ypx(355), height: ypx(125) },
  column: { alignItems: 'flex-end' },
  pill: {
    flexDirection: 'row',
    minWidth: ypx(64),
    height: ypx(24),
    paddingHorizontal: ypx(12),
    borderRadius: ypx(12),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.kitRed,
  },
  text: { fontSize: ypx(12), fontWeight: '500', color: colors.surface },
  note: { marginBottom: ypx(3), fontSize: ypx(12), lineHeight: ypx(16), color: colors.textSoft },
  most: { fontWeight: '700', color: colors.kitRed },
  rise: {
    width: 0,
    height: 0,
    marginLeft: ypx(4),
    borderLeftWidth: ypx(4),
    borderRightWidth: ypx(4),
    borderBottomWidth: ypx(6),
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    borderBottomColor: colors.surface,
  },
  reserve: { borderWidth: 1, borderColor: colors.kitRed, backgroundColor: colors.surface },
  reserveText: { color: colors.kitRed },
  reserved: { borderColor: '#ddd' },
  reservedText: { color: colors.textFaint },
  off: {
    textAlign: 'center',
    fontSize: ypx(12),
    lineHeight: ypx(24),
    color: colors.textFaint,
    backgroundColor: '#f0f0f0',
  },
})
