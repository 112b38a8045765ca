import { useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { usePage } from '@/platform/navigation/PageContext'
import type { SlideLayerHandle } from '@/qv/common-components/common/modal-layer/SlideLayer'
import { QVRadio } from '@/qv/common-components/common/QVRadio'
import { AfterSalesFrame, useSubmit } from '@/qv/orderDetails/components/AfterSalesFrame'
import { RefundFooter, StatusCard } from '@/qv/orderDetails/components/RefundParts'
import { RefundRuleLayer } from '@/qv/orderDetails/components/RefundRuleLayer'
import { TitleWrapper } from '@/qv/orderDetails/components/TitleWrapper'
import {
  getterSelectAllStatus,
  refundAmountOf,
  refundProductsOf,
  type Selection,
  selectAll,
} from '@/qv/orderDetails/model/refunds/selection'
import { BY_PRODUCTS, refund } from '@/qv/orderDetails/state/refunds'
import { orderDetail } from '@/qv/orderDetails/state/slice'
import type { CancelReason } from '@/qv/orderDetails/wire/afterSales'
import { separateLightPrice } from '@/qv/ordering-shared/priceCalculation'
import { RefundFoodItem } from './RefundFoodItem'
import { RefundReasonLayer } from './RefundReasonLayer'

/** The customer chooses what to give back, and says why. */
export default function RefundRequestPage() {
  const { refundType = BY_PRODUCTS, whole } = usePage<{ refundType: string; whole: unknown }>()?.options ?? {}
  // As they were offered when the page was opened: a login that is over takes the order away for a while.
  const [{ refundLines: lines, wholeRefundAmount: wholeAmount }] = useState(orderDetail)
  const { refundRule, refundReasons = [] } = useAppSelector((state) => state.order_detail.cmsData)
  const fees = useAppSelector((state) => state.order_detail.formattedItems?.feeArr)
  const [offered] = useState<Selection>(() => (whole ? selectAll(lines) : {}))
  const [selection, setSelection] = useState(offered)
  const [reason, setReason] = useState<CancelReason>()
  const rules = useRef<SlideLayerHandle>(null)
  const reasons = useRef<SlideLayerHandle>(null)
  const refundProducts = refundProductsOf(lines, selection)
  const isAll = getterSelectAllStatus(lines, selection)
  const forDishes = refundAmountOf(lines, selection)
  const amount = isAll ? (wholeAmount ?? forDishes) : forDishes
  // The sums alone do not tell: the shares of a discount are rounded, so the dishes come to a little less.
  const hasFees = fees?.some(({ realPrice }) => realPrice > 0)
  const hasCard = lines.some(({ lineKind, realPrice }) => lineKind === 'card' && realPrice > 0)
  const moreThanDishes = hasFees ? '含包装、配送等费用' : hasCard && '含随单购卡费用'

  const { submit, isSent } = useSubmit(async () => {
    if (refundProducts.length === 0) return void oru.showToast('请选择要退款的餐品')
    if (!reason) return void reasons.current?.openAction()
    return refund({ cancelReason: reason.text, cancelReasonCode: reason.code, refundType, refundProducts })
  })
  const footer = (
    <RefundFooter text="提交申请" muted={refundProducts.length === 0} onPress={submit}>
      <Pressable
        role="checkbox"
        aria-checked={isAll}
        onPress={() => setSelection(isAll ? {} : selectAll(lines))}
        style={styles.all}
      >
        <QVRadio isSelected={isAll} />
        <Text style={styles.text}>全选</Text>
      </Pressable>
      <View style={styles.sum}>
        <Text style={styles.text}>
          预计退款 <Text style={styles.amount}>¥{separateLightPrice(amount)}</Text>
        </Text>
        {isAll && moreThanDishes && <Text style={styles.fees}>{moreThanDishes}</Text>}
      </View>
    </RefundFooter>
  )
  return (
    <AfterSalesFrame
      title="申请退款"
      hasWritten={selection !== offered && refundProducts.length > 0 && !isSent}
      footer={footer}
    >
      <StatusCard status="请选择需要退款的餐品" desc="餐厅确认后，款项将按支付方式原路退回" />
      <TitleWrapper
        title="退款原因"
        sup="*"
        reason={reason?.text ?? '请选择'}
        onReasonClick={() => reasons.current?.openAction()}
        hiddenShadow
      />
      <TitleWrapper
        title="退款餐品"
        rule={refundRule && '退款规则'}
        onRuleClick={() => rules.current?.openAction()}
        hiddenShadow
      >
        {lines.map((line) => (
          <RefundFoodItem key={line.id} line={line} selection={selection} onChange={setSelection} />
        ))}
      </TitleWrapper>
      <RefundRuleLayer ref={rules} rule={refundRule} />
      <RefundReasonLayer ref={reasons} reasons={refundReasons} confirmed={reason} onConfirm={setReason} />
    </AfterSalesFrame>
  )
}

const styles = StyleSheet.create({
  all: { flexDirection: 'row', alignItems: 'center', gap: ypx(6) },
  text: { color: colors.text, fontSize: ypx(13) },
  sum: { flex: 1, alignItems: 'flex-end' },
  amount: { color: colors.kitRed, fontSize: ypx(18), fontWeight: '600' },
  fees: { color: colors.textFaint, fontSize: ypx(10) },
})
