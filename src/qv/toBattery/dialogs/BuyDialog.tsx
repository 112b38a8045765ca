/*
 * Lets the member choose a number of coupons and shows what they cost in V-gold before handing the
 * choice to the caller. The dialog has three faces: a retry while the configuration is missing, a
 * notice when it offers no coupon, and otherwise the purchase itself. The number is the only state
 * kept here; cost and shortage are worked out from it on each render. The purchase and the closing
 * are left to the functions passed in.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { DialogKind } from '@/qv/toBattery/useBattery'
import type { BatteryConfig, CouponForSale } from '@/qv/toBattery/wire'
import { DialogBox, DialogButton, dialogStyles } from './DialogBox'

interface BuyDialogProps {
  config?: BatteryConfig
  loadConfig(): void
  /** What the member can spend. */
  vGold?: number
  /**
   * The credit is the total for all the coupons, not the price of one.
   */
  gotoExchange(count: number, credit: number, coupon: CouponForSale): unknown
  openRuleDialog(value: boolean, kind: DialogKind): void
  onClose(): void
}

const mostAtOnce = 10

/** Buys charging coupons with V-gold. */
export function BuyDialog({
  config,
  loadConfig,
  vGold,
  gotoExchange,
  openRuleDialog,
  onClose,
}: BuyDialogProps) {
  // Has to stay above the early returns, since React needs the same hooks in the same order on
  // each render. The number starts at 1, and the two steps are switched off at 1 and at
  // mostAtOnce, which keeps it between 1 and 10.
  const [count, setCount] = useState(1)
  if (!config)
    return (
      <DialogBox title="兑换充电券" onClose={onClose}>
        <Text style={dialogStyles.text}>充电券还没有加载出来，请检查网络。</Text>
        <DialogButton title="重新加载" onPress={loadConfig} />
      </DialogBox>
    )
  // Only the first coupon of the first detail is offered. A missing or empty list at either level
  // ends in the notice below.
  const coupon = config.monsterChargingDetailArray?.[0]?.coupons?.[0]
  if (!coupon)
    return (
      <DialogBox title="兑换充电券" onClose={onClose}>
        <Text style={dialogStyles.text}>现在没有可以兑换的充电券，请稍后再来看看。</Text>
      </DialogBox>
    )
  const credit = count * coupon.credit
  // With 3 coupons at 100 and 250 V-gold, credit is 300 and lacks is 50, so the button names the
  // missing 50 and is disabled. An unknown balance counts as no shortage and leaves the button
  // usable; a balance of 0 is known and does count.
  const lacks = vGold === undefined ? 0 : credit - vGold
  return (
    <DialogBox title="兑换充电券" onClose={onClose}>
      <View style={styles.line}>
        <View style={styles.words}>
          <Text style={styles.name}>{coupon.couponName}</Text>
          <Text style={styles.price}>{coupon.credit}V金/张</Text>
        </View>
        <Step title="−" label="少一张" isOff={count <= 1} onPress={() => setCount(count - 1)} />
        <Text aria-label={`${count}张`} style={styles.count}>
          {count}
        </Text>
        <Step title="+" label="多一张" isOff={count >= mostAtOnce} onPress={() => setCount(count + 1)} />
      </View>
      <DialogButton
        title={lacks > 0 ? `还差${lacks}V金` : `${credit}V金兑换`}
        disabled={lacks > 0}
        onPress={() => gotoExchange(count, credit, coupon)}
      />
      <Pressable role="button" onPress={() => openRuleDialog(true, 'rule')} style={dialogStyles.link}>
        <Text style={dialogStyles.linkText}>{vGold !== undefined && `你有${vGold}V金可用 · `}兑换说明</Text>
      </Pressable>
    </DialogBox>
  )
}

interface StepProps {
  title: string
  label: string
  isOff: boolean
  onPress(): void
}

/**
 * The sign on the button is no use to a screen reader, so the label says in words what a press
 * does.
 */
const Step = ({ title, label, isOff, onPress }: StepProps) => (
  <Pressable
    role="button"
    aria-label={label}
    aria-disabled={isOff}
    disabled={isOff}
    onPress={onPress}
    style={[styles.step, isOff && styles.off]}
  >
    <Text style={styles.stepText}>{title}</Text>
  </Pressable>
)

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', paddingVertical: ypx(8) },
  words: { flex: 1, gap: ypx(4) },
  name: { fontSize: ypx(15), fontWeight: '500', color: colors.text },
  price: { fontSize: ypx(13), color: colors.brand },
  step: {
    width: ypx(26),
    height: ypx(26),
    borderRadius: ypx(13),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.brandPale,
  },
  off: { opacity: 0.4 },
  stepText: { fontSize: ypx(18), lineHeight: ypx(22), color: colors.brand },
  count: { width: ypx(32), fontSize: ypx(16), textAlign: 'center', color: colors.text },
})
