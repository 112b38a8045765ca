import { isOnPage } from '@table/config/pages'
import { showBankDiscountCenter, showGodDiscountCenter } from '@table/state/bankCoupon'
import { diner } from '@table/state/global/slice'
import { couponActions } from '@table/state/offers/couponSlice'
import { isMatesVGold } from '@table/state/offers/vgold'
import { vjinActions } from '@table/state/offers/vjinSlice'
import { isMatesCoupon } from '@table/state/orders/ownOffer'
import { paysFirst } from '@table/state/orders/paysFirst'
import { purchasePrimeCard } from '@table/state/orders/primeCard'
import { tableOrder } from '@table/state/orders/slice'
import { showToast } from '@table/utils/dialogs'
import { PROMOTION_MARKER } from '@table/wire/codes'
import type { TableOrder } from '@table/wire/order'
import { type RefObject, useRef } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { ink, look } from '@/qv/common-components/business/bill/look'
import { OfferRow, RowBadge } from '@/qv/common-components/business/bill/OfferRow'
import { signInHere } from '@/tableordering/ExtraWarehouse/TableorderingOrder/frame/signInHere'
import { trackAs, trackTap } from '@/tableordering/ExtraWarehouse/TableorderingOrder/tracking'
import { getBankCouponInfo, getCouponInfo } from './couponCounters'
import type { RowPlaces } from './FloatingTip'
import type { TippedRow } from './floatingTip'
import { flyToTotal } from './flyToTotal'
import { ScaledSwitch } from './ScaledSwitch'
import { vjinText } from './vjinText'

interface RowProps {
  order: TableOrder
}

/** What a coupon takes off stands above these rows or in the price of its dish, and is not said twice. */
function usedBy({ usedPromotions = [] }: TableOrder, marker: string): string | undefined {
  const used = usedPromotions.find(({ promotionMarkers = [] }) => promotionMarkers.includes(marker))
  return used && (isMatesCoupon(used) ? '同桌已使用' : '已使用')
}

export function openCoupons() {
  if (isOnPage('settlement') && paysFirst(tableOrder())) trackAs('settlement_coupon')
  trackTap('coupon')
  store.dispatch(couponActions.updateIsMenuCoupon(false))
  store.dispatch(
    isOnPage('confirmOrder')
      ? vjinActions.showConfirmDiscountCenter(true)
      : vjinActions.showSettlementDiscountCenter(true),
  )
}

function CouponRow() {
  useAppSelector(({ coupon }) => coupon.couponList)
  const isLoaded = useAppSelector(({ coupon }) => coupon.couponsLoaded)
  const { availableCoupons, usedCouponNumber, isCouponNum } = getCouponInfo()
  const chance = usedCouponNumber > 0 ? `已用${usedCouponNumber}张` : `${availableCoupons.length}张可用`
  return (
    <OfferRow
      icon={<RowBadge sign="券" />}
      title="优惠券"
      isOfCoupons
      chance={usedCouponNumber > 0 || availableCoupons.length > 0 ? chance : undefined}
      otherwise={isLoaded ? '暂无可用' : '查看'}
      // The discount centre asks for them again.
      onPress={isCouponNum > 0 || !isLoaded ? openCoupons : undefined}
    />
  )
}

/** The tip says from which amount the order earns one; until then there is nothing to open. */
function GodCouponRow({ order }: RowProps) {
  const coupons = useAppSelector(({ coupon }) => coupon.godCouponList)
  const tip = useAppSelector(({ orders }) => orders.collectOrderYellowTip.greatTips)
  const isInUse = usedBy(order, PROMOTION_MARKER.GREAT_COUPON)
  const usable = coupons.filter(({ promotion }) => promotion?.available).length
  const standing = useRef<View>(null)
  const canOpen = coupons.length > 0 || (tip !== undefined && tip.frontStatus !== 1)
  if (coupons.length === 0 && !tip?.tips && !isInUse) return null
  const open = () => {
    trackTap('divinecoupon')
    if (!diner().token || !canOpen) return
    flyToTotal(standing.current, 'god')
    store.dispatch(showGodDiscountCenter(true))
  }
  return (
    <OfferRow
      icon={<RowBadge sign="神" />}
      title="神券"
      chance={isInUse ?? (usable > 0 ? `${usable}张可用` : tip?.tips)}
      otherwise="暂无可用"
      rightRef={standing}
      onPress={canOpen ? open : undefined}
    />
  )
}

function BankCouponRow({ order }: RowProps) {
  useAppSelector(({ coupon }) => coupon.bankCouponList)
  const { availableCoupons, isBankCouponNum } = getBankCouponInfo()
  const standing = useRef<View>(null)
  if (isBankCouponNum === 0) return null
  const isInUse = usedBy(order, PROMOTION_MARKER.CASH_COUPON)
  const open = () => {
    trackTap('banknotes')
    flyToTotal(standing.current, 'bank')
    store.dispatch(showBankDiscountCenter(true))
  }
  return (
    <OfferRow
      icon={<RowBadge sign="银" />}
      title="银行优惠"
      chance={isInUse ?? (availableCoupons.length > 0 ? `${availableCoupons.length}张可用` : undefined)}
      otherwise="暂无可用"
      rightRef={standing}
      onPress={open}
    />
  )
}

const vGoldLook = { icon: <RowBadge sign="V" />, title: 'V金抵扣' }

/** What V-gold takes off, for whoever cannot change it. */
export function UsedVGold({ order: { ruleVo } }: RowProps) {
  if (!ruleVo?.deductionAmount) return null
  return (
    <OfferRow
      {...vGoldLook}
      {...(isMatesVGold(ruleVo) && { title: '同桌V金抵扣' })}
      deduction={ruleVo.deductionAmount}
      otherwise=""
    />
  )
}

function VGoldRow({ order }: RowProps) {
  const vjin = useAppSelector((state) => state.vjin)
  const standing = useRef<View>(null)
  // Also whoever has none sees what a deskmate's takes off.
  if (!vjin.isChecked || isMatesVGold(order.ruleVo)) return <UsedVGold order={order} />
  const { className, msg, code } = vjinText(order, vjin)
  const open = () => {
    trackAs('settlement_vgold', { message: msg }, msg)
    if (paysFirst(order)) trackTap('vgold')
    flyToTotal(standing.current, 'vjin')
    store.dispatch(vjinActions.setVSelectTips(true))
  }
  const explain = () => {
    if (paysFirst(order)) trackTap('vgoldquestionmark')
    else trackAs('settlement_explain')
    store.dispatch(vjinActions.setVTips(true))
  }
  return (
    <OfferRow
      {...vGoldLook}
      deduction={order.ruleVo?.deductionAmount ?? 0}
      chance={className === 'vjin-box-right-text-red' ? msg : undefined}
      otherwise={msg}
      rightRef={standing}
      onPress={code === 0 ? undefined : open}
      onHelp={explain}
    />
  )
}

/** Whoever holds the card may do without its prices. The switch shows what the order holds. */
function CardBenefitRow({ order }: RowProps) {
  const { token, userCode, thirdId } = useAppSelector(({ table_global }) => table_global.userInfo)
  const own = order.userInfos.find((each) => Boolean(userCode) && each.userCode === userCode)
  const uses = own?.usePrimeCard !== 0
  const toggle = useOneAtATime(async () => {
    if (paysFirst(order) || isOnPage('confirmOrder')) trackTap('legalright', { switch: uses ? 'yes' : 'no' })
    const reply = await purchasePrimeCard({
      buyPrimeFlag: 0,
      orderId: order.orderId,
      token,
      thirdId,
      type: 1,
      usePrimeCardFlag: uses ? 2 : 1,
      value: uses ? 0 : 1,
      operateType: 1,
    })
    if (reply.code !== 0 && reply.errorMsg && !reply.isShowConfirm) showToast(reply.errorMsg)
  })
  if (!own?.hasPrimeCard) return null
  return (
    <View role="group" aria-label="尊享卡权益" style={[look.row, styles.card]}>
      <RowBadge sign="卡" />
      <Text style={styles.cardTitle}>使用尊享卡权益</Text>
      <ScaledSwitch
        accessibilityLabel="使用尊享卡权益"
        value={uses}
        change={toggle}
        color={colors.kitRed}
        width={rpx(80)}
        height={rpx(40)}
      />
    </View>
  )
}

function LoginRow() {
  const signIn = () => {
    trackAs(`${isOnPage('confirmOrder') ? 'confirmorder' : 'settlement'}_logincardviewing`)
    void signInHere()
  }
  return (
    <OfferRow
      icon={<RowBadge sign="券" />}
      title="优惠券"
      chance="登录查看可用优惠"
      otherwise=""
      onPress={signIn}
    />
  )
}

/** What this diner can take off the table's order, each kind with the way to choose. */
export function OfferRows({ order, places }: RowProps & { places?: RefObject<RowPlaces> }) {
  const isMember = useAppSelector(({ table_global }) => Boolean(table_global.userInfo.token))
  if (!isMember)
    return (
      <>
        <LoginRow />
        <VGoldRow order={order} />
      </>
    )
  const placed = (row: TippedRow) => (view: View | null) => {
    if (places) places.current[row] = view
  }
  return (
    <>
      <View ref={placed('coupon')}>
        <CouponRow />
      </View>
      {isOnPage('settlement') && (
        <>
          <View ref={placed('god')}>
            <GodCouponRow order={order} />
          </View>
          <BankCouponRow order={order} />
        </>
      )}
      <View ref={placed('vjin')}>
        <VGoldRow order={order} />
      </View>
      <CardBenefitRow order={order} />
    </>
  )
}

const styles = StyleSheet.create({
  card: { height: rpx(76), gap: rpx(8) },
  cardTitle: { flex: 1, fontSize: rpx(28), color: ink.strong },
})
