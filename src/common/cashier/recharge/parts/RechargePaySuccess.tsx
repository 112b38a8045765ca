import { useEffect, useRef } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { rpx, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import { formatPrice } from '@/common/cashier/formatPrice'
import { shared } from '@/common/cashier/parts/look'
import type { CashOrder } from '@/common/cashier/recharge/wire'
import { Svg } from '@/platform/components/Svg'
import { playSteps } from '@/platform/motion'
import { FactRow, invoiceHint } from './FactRow'

/** The money is taken, and the credit is on its way. */
export function RechargePaySuccess({ count, orderInfo }: { count: number; orderInfo: CashOrder }) {
  const { sellDate, orderNo, grandTotal } = orderInfo
  return (
    <View style={styles.view}>
      <GradientProgress text={String(count)} />
      <Text role="heading" style={styles.title}>
        支付成功，余额到账中…
      </Text>
      <Text style={styles.hint}>充值到账有短暂延时，请耐心等待</Text>
      <View style={[shared.hairline, styles.line]} />
      <FactRow label="交易时间">{sellDate ? formatTime(sellDate) : ''}</FactRow>
      <FactRow label="订单编号">{orderNo}</FactRow>
      <FactRow label="实付金额">{formatPrice(grandTotal, '', '元')}</FactRow>
      <FactRow label="开票服务">{invoiceHint}</FactRow>
    </View>
  )
}

const size = rpx(160)

/** A ring, on which a tenth of it goes round once a second. */
function GradientProgress({ text }: { text: string }) {
  const ring = useRef<View>(null)
  useEffect(
    () =>
      playSteps(ring.current, [{ look: { transform: 'rotate(2160deg)' }, duration: 6000, easing: 'linear' }]),
    [],
  )
  const circle = { cx: size / 2, cy: size / 2, r: size / 2 - 1 }
  return (
    <View style={styles.progress}>
      <View ref={ring} style={StyleSheet.absoluteFill}>
        <Svg width={size} height={size} fill="none" strokeWidth={2}>
          <circle {...circle} stroke={colors.line} />
          <circle
            {...circle}
            stroke={colors.kitRed}
            strokeLinecap="round"
            pathLength={100}
            strokeDasharray="10 90"
          />
        </Svg>
      </View>
      <Text style={styles.count}>{text}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  view: { paddingTop: ypx(40), paddingHorizontal: ypx(20), paddingBottom: ypx(12) },
  progress: {
    alignSelf: 'center',
    width: size,
    height: size,
    alignItems: 'center',
    justifyContent: 'center',
  },
  count: { color: colors.kitRed, fontSize: ypx(32), fontWeight: '700' },
  title: {
    marginTop: ypx(20),
    color: colors.text,
    fontSize: ypx(18),
    fontWeight: '600',
    textAlign: 'center',
  },
  hint: { marginTop: ypx(6), color: colors.textFaint, fontSize: ypx(13), textAlign: 'center' },
  line: { marginTop: ypx(24), marginBottom: ypx(14) },
})
