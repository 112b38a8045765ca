/*
 * Shows the customer's coupons in a scrolling column, or else a message, with a login button for a
 * guest. `CouponList` makes an element for each coupon inside an `ExView` that carries its
 * exposure report, and `Gradually` lets these into the column over several frames. The settings
 * common to the rows pass straight through to `renderRow`, except `onShowDetail`: the row gets one
 * that reports the tap, then calls the caller's handler or, without one, opens the rule layer.
 */
import { type ReactNode, type Ref, useEffect, useRef, useState } from 'react'
import { ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useLatest } from '@/platform/useLatest'
import { CommonErrorView } from '@/qv/common-components/common/common-error-view/CommonErrorView'
import noCoupons from '@/qv/common-components/common/common-error-view/img/noCoupons.svg'
import { SafeArea } from '@/qv/common-components/common/SafeArea'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { TDController } from '@/qv/common-components/common/tracker/TDController'
import { calculate_base_params } from '@/qv/common-components/common/tracker/tracker'
import { CouponRow, type CouponRowSettings } from './CouponRow'
import { CouponRuleLayer, type CouponRuleLayerHandle } from './CouponRuleLayer'
import { type ListedCoupon, pageTypeOf, rulesOf } from './listedCoupon'

interface CouponListProps<Coupon>
  extends CouponRowSettings<Coupon>,
    Pick<ScrollViewProps, 'style' | 'onScroll'> {
  list?: Coupon[]
  /** Nothing for a guest. */
  userInfo?: object | null
  onUserLogin?(): void
  canScroll?: boolean
  scrollRef?: Ref<ScrollView>
  /**
   * Goes into the exposure report alone, as does `storeCode`; neither reaches the rows.
   */
  orderId?: string
  storeCode?: string
  needSafeArea?: boolean
  /** Draws a coupon in place of the usual row. */
  renderRow?(row: CouponRowSettings<Coupon> & { item: Coupon; index: number }): ReactNode
}

const FIRST_ROWS = 6
const FURTHER_ROWS = 3

/**
 * A screenful is drawn at once and the rest a few rows a frame, so that a full wallet opens as fast as any. The rows
 * are made outside: those that stand are not drawn again with each that joins them.
 */
function Gradually({ rows }: { rows: ReactNode[] }) {
  const [count, setCount] = useState(FIRST_ROWS)
  // With 20 rows the count goes 6, 9, 12, 15, 18, 21 and stops. It never goes back, so a list that
  // shrinks and grows again shows at once as many rows as it had reached.
  useEffect(() => {
    if (count >= rows.length) return
    const frame = requestAnimationFrame(() => setCount(count + FURTHER_ROWS))
    return () => cancelAnimationFrame(frame)
  }, [count, rows.length])
  // A count past the end is harmless to `slice`. The elements are the same objects from step to
  // step, so React skips those it has already drawn.
  return rows.slice(0, count)
}

/** The customer's coupons in a column, or why there are none. */
export function CouponList<Coupon extends ListedCoupon>(props: CouponListProps<Coupon>) {
  const { list = [], userInfo, onUserLogin, canScroll = true, style, onScroll, scrollRef, ...rest } = props
  const {
    orderId,
    storeCode,
    needSafeArea = true,
    renderRow = (row) => <CouponRow {...row} />,
    ...settings
  } = rest
  const rules = useRef<CouponRuleLayerHandle>(null)
  const latest = useLatest(settings)
  // Made once, by the state's initializer, so that its identity never changes and the memo of
  // `CouponRow` can hold. It must therefore read the settings from `latest` at the time of the
  // tap, not from the render that made it.
  const [onShowDetail] = useState(() => (coupon: Coupon) => {
    const { brand, pageFrom, onShowDetail } = latest.current
    TDController.onEvent('discountcenter_usagerules_click', brand, { pagetype: pageTypeOf(pageFrom) })
    if (onShowDetail) onShowDetail(coupon)
    else rules.current?.openAction(rulesOf(coupon))
  })

  // This return has to stay below the hooks, since React needs the same ones on each render.
  if (!userInfo || list.length === 0)
    return (
      <CommonErrorView
        imgIcon={noCoupons}
        imgStyle={styles.picture}
        titleArr={[userInfo ? '目前没有优惠券' : '登录后可查看更多优惠券哦～']}
        btnArr={[!userInfo && { type: 'login', text: '马上登录', handler: onUserLogin }]}
        containerStyle={userInfo ? styles.empty : styles.guest}
      />
    )

  const seen = ({ activityId, couponCode }: Coupon, index: number) =>
    calculate_base_params({
      scene: 'view',
      original_params: {
        id: activityId,
        positionId: `ordering_menu_promotion_${index}`,
        ext: { orderId, storeCode, couponCode },
      },
    })
  return (
    <>
      <ScrollView
        ref={scrollRef}
        aria-label="优惠券列表"
        scrollEnabled={canScroll}
        showsVerticalScrollIndicator={false}
        onScroll={onScroll}
        style={[styles.scroll, style]}
        contentContainerStyle={styles.column}
      >
        <View style={styles.blank} />
        <Gradually
          rows={list.map((item, index) => (
            <ExView
              // One that is still to be claimed has no code.
              key={item.couponCode || item.activityId}
              threshold={0.5}
              duration={1000}
              expInfo={seen(item, index)}
            >
              {renderRow({ ...settings, item, index, onShowDetail })}
            </ExView>
          ))}
        />
      </ScrollView>
      <CouponRuleLayer ref={rules} needSafeArea={needSafeArea} />
      {needSafeArea && <SafeArea />}
    </>
  )
}

const styles = StyleSheet.create({
  scroll: { overscrollBehavior: 'none' },
  picture: { width: rpx(298), height: rpx(298) },
  guest: { flex: 1, marginTop: rpx(60), backgroundColor: 'transparent' },
  empty: { flex: 1, marginTop: rpx(100), backgroundColor: 'transparent' },
  column: { paddingBottom: rpx(12) },
  blank: { height: rpx(12) },
})
