/*
 * Shows how far the appeal against an order has come. The store's appealStatus is turned into an
 * outcome by its messageState; without a known outcome the appeal counts as still with the
 * restaurant. That one lookup decides the steps drawn, the label sent to tracking and whether the
 * order goes on being followed.
 */
import { useEffect } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { useLatest } from '@/platform/useLatest'
import { NoOrder } from '@/qv/orderDetails/components/AfterSalesFrame'
import { Step } from '@/qv/orderDetails/components/Step'
import { useOrderBelow } from '@/qv/orderDetails/components/useOrderBelow'
import { liesOnOrder } from '@/qv/orderDetails/detail/OrderVisit'
import { useFollowedOrder } from '@/qv/orderDetails/state/useFollowedOrder'
import { orderDetailTracker, trackClick } from '@/qv/orderDetails/tracking'
import type { OrderReply } from '@/qv/orderDetails/wire/calls'

const handled = {
  label: '商家处理中',
  text: '您的申诉已受理,门店将在24小时内为您处理,请注意保持手机畅通,门店可能电话联系您。',
}
const passed = { label: '申诉通过', text: '您的申诉已通过' }
const rejected = { label: '申诉未通过', text: '您的申诉已驳回，若有疑问请联系客服' }
/**
 * By messageState: 1 and 99 pass, 2 is rejected. Another state finds undefined, which the page
 * reads as still being handled, so a new final state must be entered here or the page stays at
 * that step.
 */
const outcomes: Record<string, typeof handled | undefined> = { 1: passed, 99: passed, 2: rejected }

/**
 * A missing appeal looks up the empty text, which has no entry.
 */
const outcomeOf = (appeal: OrderReply['appealStatus']) => outcomes[appeal?.messageState ?? '']

/**
 * "2026-09-05 08:10:30" becomes "2026/09/05 08:10"; a missing time stays empty.
 */
const toTheMinute = (time = '') => time.replaceAll('-', '/').split(':').slice(0, 2).join(':')

/** Where the appeal against a table order stands. */
export default function AppealProgressPage() {
  const appealStatus = useAppSelector((state) => state.order_detail.data?.appealStatus)
  const orderId = useAppSelector((state) => state.order_detail.orderItemsData?.orderNo)
  const outcome = outcomeOf(appealStatus)
  // Kept in a ref so that the opening event and the back press read the values of the latest
  // render without the effect depending on them.
  const reported = useLatest({ orderid: orderId, type: (outcome ?? handled).label })

  const hasOrder = useOrderBelow()
  // False without an appeal, and again once its outcome is known, as nothing is left to wait for
  // then.
  useFollowedOrder(Boolean(appealStatus) && !outcome)
  useEffect(() => {
    orderDetailTracker.onEvent('appealprogress_page', { eventType: 'onPageEvent', params: reported.current })
  }, [])
  function goBack() {
    trackClick('appealprogress_back', reported.current)
    return nav.navigateBack()
  }
  return (
    <BasePage
      title="申诉进度"
      disableScroll
      backgroundColor={colors.page}
      headerShowLeftIcon
      onLeftClick={goBack}
    >
      {hasOrder || !liesOnOrder() ? <Progress appealStatus={appealStatus} /> : <NoOrder />}
    </BasePage>
  )
}

function Progress({ appealStatus }: Pick<OrderReply, 'appealStatus'>) {
  const outcome = outcomeOf(appealStatus)
  // Both the first step and the handling step carry this time, since handling counts from the
  // filing.
  const filedAt = toTheMinute(appealStatus?.createTime)
  return (
    <>
      <View style={styles.card}>
        <Text style={styles.heading}>申诉流程</Text>
        <View role="list">
          <Step label="提交申诉" time={filedAt} />
          <Step
            label={handled.label}
            time={filedAt}
            isCurrent={!outcome}
            note={outcome ? '' : handled.text}
          />
          {outcome && (
            <Step
              label={outcome.label}
              time={toTheMinute(appealStatus?.updateTime)}
              isCurrent
              note={outcome.text}
            />
          )}
        </View>
      </View>
      <Text style={styles.note}>
        注意事项：若您需要在Torvanel门店点餐,可联系服务员帮你下单(申诉成功前暂无法扫会员码积V金),并向服务员索取结账小票,申诉成功后可联系客服补积V金。
      </Text>
    </>
  )
}

const styles = StyleSheet.create({
  card: {
    margin: ypx(16),
    paddingVertical: ypx(16),
    paddingHorizontal: ypx(12),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  heading: {
    marginBottom: ypx(17),
    color: '#111111',
    fontSize: ypx(16),
    lineHeight: ypx(20),
    fontWeight: '500',
  },
  note: { marginHorizontal: ypx(16), color: '#969799', fontSize: ypx(12), lineHeight: ypx(16) },
})
