import { menuActions } from '@table/state/menu/slice'
import { getCouponList } from '@table/state/offers/coupons'
import { getShoppingCart } from '@table/state/orders/cart'
import { DiscountCenterCouponList } from '@tableKit/coupon/DiscountCenterCouponList'
import { showCouponRule } from '@tableKit/coupon/showCouponRule'
import { followDrainage, useCouponFlow } from '@tableKit/coupon/useCouponFlow'
import { useMatesNews } from '@tableKit/coupon/useMatesNews'
import { Headerhm } from '@tableKit/kit/Header'
import { SinglePageHost } from '@tableKit/singlePage/SinglePageHost'
import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { screen, ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import {
  CouponRuleLayer,
  type CouponRuleLayerHandle,
} from '@/qv/common-components/business/coupon-list/CouponRuleLayer'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'

const place = { fromPageName: 'menu', tab: '我的优惠券' } as const

/** The diner's coupons as a page of their own. */
export default function TableCouponList() {
  const coupons = useAppSelector(({ coupon }) => coupon.couponList)
  const isLoaded = useAppSelector(({ coupon, table_global }) =>
    Boolean(coupon.couponsLoaded || !table_global.userInfo?.token),
  )
  const rules = useRef<CouponRuleLayerHandle>(null)
  const flow = useCouponFlow({
    texts: { used: '使用成功' },
    // The menu shows the cart with what has changed.
    onChanged: () => store.dispatch(menuActions.updateAutoOpenCartFlag(true)),
  })
  useEffect(() => void getCouponList({}, { isAwaited: true }), [])
  useMatesNews()
  const leave = () => nav.navigateBack()
  return (
    <BasePage
      disableScroll
      backgroundColor="#F7F6F4"
      showCustomHeader
      renderHeader={<Headerhm title="优惠券" onBack={leave} />}
      renderModelContent={
        <>
          <CouponRuleLayer ref={rules} />
          {flow.chooser}
          <SinglePageHost />
        </>
      }
    >
      <View style={styles.list}>
        {isLoaded && (
          <DiscountCenterCouponList
            couponlist={coupons}
            place={place}
            taps={{
              onCheckIsBackup: flow.use,
              onCancelCoupon: flow.cancel,
              onShowUseRule: (coupon) => showCouponRule(rules.current, coupon),
              async onClickParticipate(coupon) {
                followDrainage(coupon)
                await getShoppingCart()
                leave()
              },
            }}
          />
        )}
      </View>
      <View style={styles.foot}>
        <QVButton title="确定" style={styles.button} onClick={leave} />
      </View>
    </BasePage>
  )
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  foot: {
    alignItems: 'center',
    justifyContent: 'center',
    height: ypx(73) + screen.iphoneXBottomHolderHeight,
    paddingBottom: screen.iphoneXBottomHolderHeight,
    backgroundColor: colors.surface,
  },
  button: { width: ypx(351), height: ypx(48) },
})
