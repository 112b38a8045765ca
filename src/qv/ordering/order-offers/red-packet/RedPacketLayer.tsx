/*
 * Lists the member's red packets in a sheet where one can be used, taken back, grown or looked up.
 * The page opens and closes the sheet through `ref`. The packets come from the store, so what a
 * selection or a growth changes there shows up without local copies. Growing leaves the sheet: it
 * closes, and `RedPacketExpandLayer` is mounted beside it for the chosen packet.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { ScrollView, StyleSheet, Text } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { CouponItem } from '@/qv/common-components/advanced/coupon-item/CouponItem'
import { type CouponItemProps, RED_PACKET } from '@/qv/common-components/advanced/coupon-item/couponItemProps'
import { look } from '@/qv/common-components/business/bill/look'
import { OfferSheet, SheetFooter } from '@/qv/common-components/business/bill/OfferSheet'
import {
  CouponRuleLayer,
  type CouponRuleLayerHandle,
} from '@/qv/common-components/business/coupon-list/CouponRuleLayer'
import { cardOf, rulesOf } from '@/qv/common-components/business/coupon-list/listedCoupon'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import type { SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import { QVTitleView } from '@/qv/common-components/common/QVTitleView'
import type { Screen } from '@/qv/ordering/core/constants'
import type { Layer } from '@/qv/ordering/core/flowValues'
import { onCouponSelect } from '@/qv/ordering/discount/couponService'
import { usableOf } from '@/qv/ordering/order-offers/usable'
import type { CartCoupon } from '@/qv/ordering/state/cart/coupons'
import { primePrice } from '@/qv/ordering-shared/priceCalculation'
import { RedPacketExpandLayer } from './RedPacketExpandLayer'

interface RedPacketLayerProps {
  ref?: Ref<Layer<undefined>>
  screen: Screen
  /** Runs when a packet is taken, before the cart shows it. */
  beforeShown?(): unknown
}

/**
 * Turns a cart coupon into the props of a list card. The spread comes first so that the fields
 * below it override the general coupon ones. The two flags give exactly one of three states:
 * `expandFlag` 1 with `expandable` 1 can grow, `expandFlag` 1 with `expandable` 0 has grown, and
 * any other `expandFlag` is a normal packet, whatever `expandable` says.
 */
function packetCardOf(packet: CartCoupon): CouponItemProps {
  const { salePrice, thresholdAmount, deductionAmountMax, expandFlag, expandable } = packet
  return {
    ...cardOf(packet),
    type: RED_PACKET,
    isShowButton: true,
    salePrice: primePrice(salePrice),
    deductionAmountMax: primePrice(deductionAmountMax),
    redPacketThresholdText: thresholdAmount ? `满${primePrice(thresholdAmount)}可用` : '无门槛',
    isNormal: expandFlag !== 1,
    isExpandable: expandFlag === 1 && expandable === 1,
    isExpanded: expandFlag === 1 && expandable !== 1,
  }
}

/** The member's red packets: one of them can be used, and some can grow first. */
export default function RedPacketLayer({ ref, screen, beforeShown }: RedPacketLayerProps) {
  const sheet = useRef<SlideUpLayerHandle>(null)
  const rules = useRef<CouponRuleLayerHandle>(null)
  const packets = useAppSelector((state) => state.cart_data.couponInfo.redPacketCoupons)
  // The packet as it was when its button was tapped. Because it is held here, a reload of the list
  // does not change what the growing layer shows.
  const [growing, setGrowing] = useState<CartCoupon>()
  const closeAction = () => sheet.current?.closeAction()
  // Callers get only these two actions, not the sheet's own handle. The optional calls make them
  // do nothing while the sheet is not mounted.
  useImperativeHandle(ref, () => ({ openAction: () => sheet.current?.openAction(), closeAction }))

  // One tap handler serves both directions: a `usedCount` of 0 means the packet is to be used,
  // anything else that it is to be taken back.
  async function toggle(product: CartCoupon) {
    const apply = product.usedCount === 0
    // `beforeShown` is passed on only when a packet is being used, so taking one back does not run
    // it.
    const changed = await onCouponSelect({
      product,
      apply,
      screen,
      beforeShown: apply ? beforeShown : undefined,
    })
    // The sheet closes only after a packet was really put to use. After a removal or a failed
    // change it stays open, so that another can be chosen.
    if (changed && apply) closeAction()
  }

  // Setting `growing` mounts the layer, which opens itself. It is drawn outside the sheet, so
  // closing the sheet does not take it along, and `onGone` clears the state so that the same
  // packet can be opened again.
  function expand(packet: CartCoupon) {
    closeAction()
    setGrowing(packet)
  }

  return (
    <>
      <OfferSheet ref={sheet} name="红包" style={styles.sheet}>
        <QVTitleView title="红包" height={104} handleRight={closeAction} />
        <Text style={styles.tip}>
          本单可用<Text style={styles.count}>{usableOf(packets).length}</Text>个，每单限用1个
        </Text>
        <ScrollView
          style={styles.list}
          contentContainerStyle={styles.packets}
          showsVerticalScrollIndicator={false}
        >
          {packets.map((packet) => (
            <CouponItem
              key={packet.couponCode}
              {...packetCardOf(packet)}
              couponStyle={styles.packet}
              onSelect={() => toggle(packet)}
              onDirectSelect={() => toggle(packet)}
              onExpand={() => expand(packet)}
              onShowDetail={() => rules.current?.openAction(rulesOf(packet))}
            />
          ))}
        </ScrollView>
        <SheetFooter ground={colors.page}>
          <QVButton title="确定" style={look.wideButton} onClick={closeAction} />
        </SheetFooter>
        <CouponRuleLayer ref={rules} />
      </OfferSheet>
      {growing && (
        <RedPacketExpandLayer packet={growing} screen={screen} onGone={() => setGrowing(undefined)} />
      )}
    </>
  )
}

/**
 * The list asks for a fixed height but may shrink where the sheet has less room. The bottom
 * padding lies inside the scrolled content, so the last packet can be scrolled clear of the list's
 * lower edge.
 */
const styles = StyleSheet.create({
  sheet: { backgroundColor: colors.page },
  tip: { marginBottom: rpx(20), marginLeft: rpx(24), fontSize: rpx(24), color: colors.textSoft },
  count: { color: colors.kitRed },
  list: { flexGrow: 0, flexShrink: 1, height: rpx(760) },
  packet: { marginBottom: rpx(16), borderRadius: rpx(16), backgroundColor: colors.surface },
  packets: { flexGrow: 1, paddingHorizontal: rpx(24), paddingBottom: rpx(156) },
})
