/*
 * Draws a column of coupon cards and brings one chosen card into view. The list gets its rows in
 * the order that useSteadyOrder gives, and a row whose code equals `bundleCouponCode` also gets
 * the list's scroll ref. That row waits, scrolls itself to the top and then tells its card to
 * twinkle, so the pointing lives in the row and the list keeps no state for it. Signing in from
 * the list fetches the coupons again.
 */
import { getCouponList } from '@table/state/offers/coupons'
import { handleClickLoginButton } from '@table/utils/login'
import { type RefObject, useEffect, useRef, useState } from 'react'
import { type ScrollView, StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { CouponList } from '@/qv/common-components/business/coupon-list/CouponList'
import { useSteadyOrder } from '@/qv/common-components/business/discount-centre/useSteadyOrder'
import type { CardPlace } from './centreTracking'
import type { ShownCoupon } from './couponCard'
import { type CouponTaps, DiscountCenterCouponItem } from './DiscountCenterCouponItem'

interface CouponListOfTable {
  couponlist: ShownCoupon[]
  place: CardPlace
  taps: CouponTaps
  /** The list moves to this coupon, which twinkles. */
  bundleCouponCode?: string
  /** What a coupon's button says that is still to be claimed. */
  offerOf?(coupon: ShownCoupon): Parameters<typeof DiscountCenterCouponItem>[0]['offer']
}

/** The diner's coupons in a column, or why there are none. */
export function DiscountCenterCouponList(props: CouponListOfTable) {
  const { couponlist, place, taps, bundleCouponCode, offerOf } = props
  const userInfo = useAppSelector(({ table_global }) => table_global.userInfo)
  const scroller = useRef<ScrollView>(null)
  async function signIn() {
    await handleClickLoginButton()
    // The fetch waits for the login to finish, since the coupons belong to the diner who has just
    // signed in.
    await getCouponList()
  }
  return (
    <CouponList
      list={useSteadyOrder(couponlist)}
      userInfo={userInfo?.token ? userInfo : undefined}
      onUserLogin={() => void signIn()}
      scrollRef={scroller}
      needSafeArea={false}
      style={styles.list}
      renderRow={({ item }) => (
        <Row scroller={item.couponCode === bundleCouponCode ? scroller : undefined}>
          {(isPointedAt) => (
            <DiscountCenterCouponItem
              coupon={item}
              place={place}
              taps={taps}
              offer={offerOf?.(item)}
              twinkles={isPointedAt}
            />
          )}
        </Row>
      )}
    />
  )
}

/** Until the layer has come to rest, nothing is measured. */
const REST = 300

/** With the list's `scroller` the row moves to the top of it once. */
function Row({
  scroller,
  children,
}: {
  scroller?: RefObject<ScrollView | null>
  children(isPointedAt: boolean): React.ReactNode
}) {
  const view = useRef<View>(null)
  const [isPointedAt, setPointedAt] = useState(false)
  useEffect(() => {
    // Rows that are not pointed at get no scroller, so they set no timer and their card does not
    // twinkle.
    if (!scroller) return
    const timer = setTimeout(() => {
      const list = scroller.current
      // The position is taken against the scroll view's inner content, not the screen, so y is the
      // offset to scroll to wherever the list stands now.
      if (list) view.current?.measureLayout(list.getInnerViewNode(), (_x, y) => list.scrollTo({ y }))
      // Nothing sets this back to false, so the card stays pointed at for as long as the row is
      // mounted.
      setPointedAt(true)
    }, REST)
    // A row that goes away within the 300 ms must not measure or set state afterwards.
    return () => clearTimeout(timer)
  }, [scroller])
  return (
    <View ref={view} style={styles.row}>
      {children(isPointedAt)}
    </View>
  )
}

const styles = StyleSheet.create({
  list: { paddingTop: rpx(8), paddingHorizontal: rpx(20) },
  row: { marginBottom: rpx(20) },
})
