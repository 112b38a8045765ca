/*
 * Draws the campaign's main button and decides what it does. buttonOf turns the member's standing
 * and the store's disableScanCoupon flag into a text and an action, and FetchButton calls
 * onReceive or onUse by that action. A text without an action gives a disabled button, so the
 * words then serve as the reason.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { PayCouponBtn } from '@/common/marketing/PayCouponBtn'
import { NO_STOCK_TYPES } from '@/qv/scanCouponPro/constants'
import type { Standing } from '@/qv/scanCouponPro/receiveStatus'

/** What the button says, and whether a press receives the coupon, leads to its use or does nothing. */
export function buttonOf(standing: Standing, isElsewhere: boolean) {
  // A standing that says nothing of canReceive counts as able to receive, so a fresh, empty
  // standing gives '立即领取' unless the place forbids it.
  const { received, canReceive = true, noStockType, coupons = [] } = standing
  // Stands in for each refusal below: who already holds a coupon is led to its use instead of
  // reading why there is no further one.
  const held = coupons.length > 0 ? { text: '去使用', action: 'use' as const } : undefined
  // The most specific reason comes first. 'UserDayNum' without coupons reads '您的领取次数今日已达上限', with
  // a held coupon '去使用'; a type that NO_STOCK_TYPES doesn't know gets the general words.
  if (noStockType) return held ?? { text: NO_STOCK_TYPES[noStockType] ?? '暂时不能领取' }
  if (!canReceive) return held ?? { text: '暂时不能领取' }
  if (isElsewhere) return held ?? { text: '当前位置不可领取' }
  // Reached when nothing stands in the way, so a member who holds a coupon still gets 'receive'
  // here, not 'use'.
  return { text: received ? '再领一张' : '立即领取', action: 'receive' as const }
}

interface FetchButtonProps {
  standing: Standing
  actType?: string
  onReceive: () => void
  onUse: () => void
}

/** Stands at the end of the page, in room that is kept free for it. */
export function FetchButton({ standing, actType, onReceive, onUse }: FetchButtonProps) {
  // Compares with true, so a flag that isn't set yet doesn't block the button.
  const isElsewhere = useAppSelector(({ scanCouponPro }) => scanCouponPro.disableScanCoupon === true)
  const { text, action } = buttonOf(standing, isElsewhere)
  const button = (
    <ThrottleButton
      disabled={!action}
      aria-disabled={!action}
      style={[styles.button, !action && styles.disabled]}
      onClick={() => {
        if (action === 'receive') onReceive()
        else if (action === 'use') onUse()
      }}
    >
      <Text numberOfLines={1} style={styles.text}>
        {text}
      </Text>
    </ThrottleButton>
  )
  return (
    <View style={styles.area}>
      {actType === 'WxPayCoupon' || actType === 'ZfbPayCoupon' ? (
        <PayCouponBtn typeCode={actType === 'ZfbPayCoupon' ? 'zfq' : undefined} renderReceiveBtn={button} />
      ) : (
        button
      )}
    </View>
  )
}

/**
 * The area spans the full width above the page; 'box-none' lets touches beside the button reach
 * what lies beneath.
 */
const styles = StyleSheet.create({
  area: {
    position: 'absolute',
    bottom: ypx(46),
    left: 0,
    right: 0,
    zIndex: 2,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  button: {
    width: ypx(335),
    height: ypx(48),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ypx(24),
    backgroundColor: '#db2a2d',
  },
  disabled: { backgroundColor: colors.disabled },
  text: { color: colors.surface, fontSize: ypx(18) },
})
