import { useEffect, useRef } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { useOneAtATime } from '@/platform/oneAtATime'
import { useLatest } from '@/platform/useLatest'
import type { RuleSheetHandle } from '@/qv/common-components/advanced/RuleSheet'
import { ink, look } from '@/qv/common-components/business/bill/look'
import { OfferRow, RowBadge } from '@/qv/common-components/business/bill/OfferRow'
import type { SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import { QVSwitch } from '@/qv/common-components/common/QVSwitch'
import { SCREEN } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { ownCouponsOf } from '@/qv/ordering/discount/tabs'
import { LazyLayer } from '@/qv/ordering/layers/LazyLayer'
import redPacket from '@/qv/ordering/ordering/pictures/redPacket.svg'
import redPacketTag from '@/qv/ordering/ordering/pictures/redPacketTag.svg'
import vGold from '@/qv/ordering/ordering/pictures/vGold.svg'
import type { FlyPoint } from '@/qv/ordering/ordering/useFlyPoint'
import { doUsePrime } from '@/qv/ordering/state/cart/actions'
import { primePrice } from '@/qv/ordering-shared/priceCalculation'
import { amountOf, usableOf } from './usable'
import { VGoldLayer } from './v-gold/VGoldLayer'
import { VGoldRuleLayer } from './v-gold/VGoldRuleLayer'

const openCentre = (type?: 'bankCoupon') => DataControl.getLayer('promotionCenterLayer')?.openAction({ type })

const explainCoupons = () =>
  DataControl.openTipLayer({
    titleArr: ['优惠券说明'],
    descArr: ['餐品券的优惠已计入餐品价格，外送费券的优惠已计入外送费。订单取消后，优惠券将退回您的账户。'],
  })

function CouponRow() {
  const coupons = ownCouponsOf(
    useAppSelector((state) => state.cart_data.couponInfo),
    SCREEN.SETTLEMENT,
  )
  const { couponPromotions } = useAppSelector((state) => state.cart_data.promotionItemsInfo)
  const used = coupons.filter(({ usedCount }) => usedCount > 0).length
  const usable = usableOf(coupons).length
  return (
    <OfferRow
      icon={<RowBadge sign="券" />}
      title="优惠券"
      isOfCoupons
      deduction={amountOf(couponPromotions)}
      chance={used > 0 ? `已用${used}张` : usable > 0 ? `${usable}张可用` : undefined}
      otherwise="暂无可用"
      onPress={() => openCentre()}
      onHelp={explainCoupons}
    />
  )
}

function RedPacketRow({ flyPoint }: { flyPoint: FlyPoint }) {
  const packets = useAppSelector((state) => state.cart_data.couponInfo.redPacketCoupons)
  const { redPacketPromotions } = useAppSelector((state) => state.cart_data.promotionItemsInfo)
  if (packets.length === 0) return null
  const usable = usableOf(packets).length
  return (
    <>
      <OfferRow
        icon={<Image source={{ uri: redPacket }} style={styles.icon} />}
        title="红包"
        deduction={amountOf(redPacketPromotions)}
        chance={usable > 0 ? `${usable}个可用` : undefined}
        otherwise="暂无可用"
        rightRef={flyPoint.rowRef('redPacket')}
        onPress={() => DataControl.getLayer('settlementRedPacketLayer')?.openAction()}
      />
      <LazyLayer
        name="settlementRedPacketLayer"
        load={() => import('./red-packet/RedPacketLayer')}
        props={{ screen: SCREEN.SETTLEMENT, beforeShown: () => flyPoint.goFlyPoint('redPacket') }}
      />
    </>
  )
}

/** Nearly every member has this row, so it holds its place until the answer comes. */
function VGoldRow({ flyPoint }: { flyPoint: FlyPoint }) {
  const info = useAppSelector((state) => state.cart_data.vGoldInfo)
  const { vGoldPromotions } = useAppSelector((state) => state.cart_data.promotionItemsInfo)
  const list = useRef<SlideUpLayerHandle>(null)
  const rules = useRef<RuleSheetHandle>(null)
  if (info.vGoldStatus === '-1') return null
  const most = info.vGoldStatus === '1' && info.highDeductionRule?.maxAmount
  const hasPackets = info.vGoldList.some(({ isRandomPacket }) => isRandomPacket)
  const showRules = () => rules.current?.openAction()
  return (
    <>
      <OfferRow
        icon={<Image source={{ uri: vGold }} style={styles.icon} />}
        title={info.label || 'V金抵扣'}
        tag={hasPackets && <Image aria-label="可兑红包" source={{ uri: redPacketTag }} style={styles.tag} />}
        deduction={amountOf(vGoldPromotions)}
        chance={most ? `最高可抵¥${primePrice(most)}` : undefined}
        otherwise={info.vGoldStatus ? info.reason || '暂无可用' : ''}
        rightRef={flyPoint.rowRef('vGold')}
        onPress={info.showRightArrow ? () => list.current?.openAction() : undefined}
        onHelp={showRules}
      />
      <VGoldLayer ref={list} fly={() => flyPoint.goFlyPoint('vGold')} onShowRules={showRules} />
      <VGoldRuleLayer ref={rules} />
    </>
  )
}

function BankCouponRow({ flyPoint }: { flyPoint: FlyPoint }) {
  const coupons = useAppSelector((state) => state.cart_data.couponInfo.bankCoupons)
  const { bankCouponPromotions } = useAppSelector((state) => state.cart_data.promotionItemsInfo)
  const deduction = amountOf(bankCouponPromotions)
  const fly = useLatest(() => flyPoint.goFlyPoint('bankCoupon'))
  useEffect(() => {
    if (deduction > 0) void fly.current()
  }, [deduction])
  if (coupons.length === 0) return null
  const usable = usableOf(coupons).length
  return (
    <OfferRow
      icon={<RowBadge sign="银" />}
      title="银行优惠"
      deduction={deduction}
      chance={usable > 0 ? `${usable}张可用` : undefined}
      otherwise="暂无可用"
      rightRef={flyPoint.rowRef('bankCoupon')}
      onPress={() => openCentre('bankCoupon')}
    />
  )
}

/** A member may do without the paid card's prices for one order. */
function PaidCardRow() {
  const { showPrimeButton, showPrimeButtonCardName, usePrimeCardName } = useAppSelector(
    (state) => state.cart_data.primeInfo,
  )
  const toggle = useOneAtATime(() => store.dispatch(doUsePrime(!usePrimeCardName)))
  if (!showPrimeButton) return null
  return (
    <View role="group" aria-label="付费卡权益" style={[look.row, styles.cardRow]}>
      <RowBadge sign="卡" />
      <Text style={styles.cardTitle}>{`使用${showPrimeButtonCardName}权益`}</Text>
      <QVSwitch accessibilityLabel="使用付费卡权益" checked={Boolean(usePrimeCardName)} onChange={toggle} />
    </View>
  )
}

/** What a member can take off the order, each kind with the way to choose. */
export function OfferRows({ flyPoint }: { flyPoint: FlyPoint }) {
  const isMember = useAppSelector((state) => Boolean(state.initial_data.userInfo?.token))
  if (!isMember || DataControl.isEnterprise()) return null
  return (
    <>
      <CouponRow />
      <RedPacketRow flyPoint={flyPoint} />
      <VGoldRow flyPoint={flyPoint} />
      <BankCouponRow flyPoint={flyPoint} />
      <PaidCardRow />
    </>
  )
}

const styles = StyleSheet.create({
  icon: { width: rpx(32), height: rpx(32) },
  tag: { width: rpx(96), height: rpx(30) },
  cardRow: { height: rpx(76), gap: rpx(8) },
  cardTitle: { flex: 1, fontSize: rpx(28), color: ink.strong },
})
