import { useCallback, useEffect, useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { useIsOnTop } from '@/platform/navigation/useIsOnTop'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import { AfterSalesFrame, SubmitBar, useSubmit } from '@/qv/orderDetails/components/AfterSalesFrame'
import { OwnWords, withOwnWords } from '@/qv/orderDetails/components/OwnWords'
import { ReasonList } from '@/qv/orderDetails/components/ReasonList'
import { TitleWrapper } from '@/qv/orderDetails/components/TitleWrapper'
import { additionOf } from '@/qv/orderDetails/model/status/appending'
import { DataControl } from '@/qv/orderDetails/state/DataControl'
import { cancelOrder, getCancelReasons } from '@/qv/orderDetails/state/orderActions'
import { orderDetail } from '@/qv/orderDetails/state/slice'
import { useFollowedOrder } from '@/qv/orderDetails/state/useFollowedOrder'
import { orderDetailTracker, orderStatusTracker, trackClick } from '@/qv/orderDetails/tracking'
import type { CancelReason } from '@/qv/orderDetails/wire/afterSales'
import { HintBox } from './HintBox'
import { hintFor } from './hints'

function isTooLate() {
  const { cancelState, icons } = orderDetail().orderStatus ?? {}
  return cancelState === 'cannot' || !icons?.includes('closePreOrder')
}

function useReasons() {
  const [reasons, setReasons] = useState<CancelReason[] | 'failed'>()
  const load = useCallback(async () => setReasons((await getCancelReasons()) ?? 'failed'), [])
  useEffect(() => {
    if (orderDetail().data) load()
    orderDetailTracker.onEvent('cancelreason_page', { eventType: 'onPageEvent' })
  }, [load])
  return [reasons, load] as const
}

/** Asks why a paid order is cancelled, and offers what would make that needless. */
export default function CancelReasonPage() {
  const status = useAppSelector((state) => state.order_detail.orderStatus)
  const addition = useAppSelector(
    ({ order_detail: { orderItemsData } }) => orderItemsData && additionOf(orderItemsData),
  )
  const [reasons, reload] = useReasons()
  const [reason, setReason] = useState<CancelReason>()
  const [words, setWords] = useState('')
  const isOnTop = useIsOnTop()
  const canAppend = Boolean(status?.appendDeadline)
  const hint = reason && hintFor(reason.code, DataControl.getCurrentType(), { canAppend })
  useFollowedOrder(Boolean(status?.isUnderWay))

  const { submit, isSent } = useSubmit(async () => {
    if (!reason) return void oru.showToast('请选择取消原因')
    orderStatusTracker.onEvent('cancelreason_submit_click', { reason: reason.text })
    trackClick('cancelreason_submit', { reason: reason.text })
    const isCancelled = await cancelOrder({ code: reason.code, text: withOwnWords(reason.text, words) })
    if (isCancelled) oru.showToast('订单已取消')
    if ((isCancelled || isTooLate()) && isOnTop()) await nav.navigateBack()
    return isCancelled
  })
  const hasReasons = Array.isArray(reasons)
  return (
    <AfterSalesFrame
      title="取消订单"
      hasWritten={Boolean(words.trim()) && !isSent}
      footer={hasReasons && <SubmitBar text="确认取消" muted={!reason} onPress={submit} />}
    >
      {reasons === 'failed' && <LoadFailed text="取消原因没有加载出来" onRetry={reload} />}
      {hasReasons && (
        <TitleWrapper title="请选择取消原因" hiddenShadow>
          <ReasonList reasons={reasons} chosen={reason} onChoose={setReason}>
            {hint && <HintBox hint={hint} />}
          </ReasonList>
          {addition && (
            <Text style={[styles.note, styles.addition]}>
              追加的{addition.itemCount}件餐品会一同取消并退款
            </Text>
          )}
          <Text style={styles.note}>取消后订单无法恢复，款项和已使用的优惠将原路退回</Text>
          <OwnWords placeholder="补充说明（选填）" value={words} onChange={setWords} />
        </TitleWrapper>
      )}
    </AfterSalesFrame>
  )
}

const styles = StyleSheet.create({
  note: { marginTop: ypx(8), color: colors.textFaint, fontSize: ypx(12) },
  addition: { color: colors.kitRed },
})
