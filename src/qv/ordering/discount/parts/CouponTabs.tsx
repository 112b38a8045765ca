import { type ReactNode, type Ref, type RefObject, useEffect, useRef, useState } from 'react'
import { Pressable, type ScrollView, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { CLAIMED_COUPON_STAMP_IMAGE } from '@/qv/common-components/business/coupon-claim/CouponClaimed'
import { CouponList } from '@/qv/common-components/business/coupon-list/CouponList'
import { CouponRow, type CouponRowSettings } from '@/qv/common-components/business/coupon-list/CouponRow'
import { GoldBalance } from '@/qv/common-components/business/discount-centre/GoldBalance'
import { useSteadyOrder } from '@/qv/common-components/business/discount-centre/useSteadyOrder'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { QVRadio } from '@/qv/common-components/common/QVRadio'
import { ANIMATION_DELAY } from '@/qv/ordering/core/constants'
import { goldKeyOf } from '@/qv/ordering/discount/useCouponTaps'
import { signIn } from '@/qv/ordering/menu/placeActions'
import type { CartCoupon } from '@/qv/ordering/state/cart/coupons'

export type Rows = CouponRowSettings<CartCoupon>
type Row = Rows & { item: CartCoupon; index: number }

interface TabProps {
  list: CartCoupon[]
  rows: Rows
}

function Coupons({
  list,
  rows,
  renderRow,
  scrollRef,
}: TabProps & { renderRow(row: Row): ReactNode; scrollRef?: Ref<ScrollView> }) {
  const userInfo = useAppSelector((state) =>
    state.initial_data.userInfo?.token ? state.initial_data.userInfo : undefined,
  )
  const orderId = useAppSelector((state) => state.cart_data.cartInfo?.id)
  const storeCode = useAppSelector((state) => state.cart_data.cartInfo?.store.storecode)
  return (
    <CouponList
      {...rows}
      {...{ list, userInfo, orderId, storeCode, scrollRef }}
      // The centre reports a look at the rules itself, also on the tab that is no such list.
      renderRow={(row) => renderRow({ ...row, onShowDetail: rows.onShowDetail })}
      onUserLogin={signIn}
      needSafeArea={false}
      style={styles.list}
    />
  )
}

export function OwnCoupons({ list, rows, highlighted = [] }: TabProps & { highlighted?: string[] }) {
  const scroller = useRef<ScrollView>(null)
  const renderRow = (row: Row) => {
    const place = highlighted.indexOf(row.item.couponCode ?? '')
    return place < 0 ? (
      <CouponRow {...row} />
    ) : (
      <HighlightedRow row={row} scroller={place === 0 ? scroller : undefined} />
    )
  }
  return <Coupons list={useSteadyOrder(list)} rows={rows} renderRow={renderRow} scrollRef={scroller} />
}

/** Flashes once the layer has come to rest. With the list's `scroller` it first moves to the top of it. */
function HighlightedRow({ row, scroller }: { row: Row; scroller?: RefObject<ScrollView | null> }) {
  const view = useRef<View>(null)
  const [isDue, setDue] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => {
      const list = scroller?.current
      if (list) view.current?.measureLayout(list.getInnerViewNode(), (_x, y) => list.scrollTo({ y }))
      setDue(true)
    }, ANIMATION_DELAY)
    return () => clearTimeout(timer)
  }, [scroller])
  return (
    <View ref={view}>
      <CouponRow
        {...row}
        animation_play_state={isDue ? 'running' : 'paused'}
        animation_view_loading_completed
      />
    </View>
  )
}

export function GoldTab({
  list,
  rows,
  claiming,
  flashes,
}: TabProps & { claiming: string[]; flashes: boolean }) {
  function renderRow({ item, ...row }: Row) {
    if (item.issueTime)
      return <CouponRow {...row} item={item} claimedStampSource={CLAIMED_COUPON_STAMP_IMAGE} />
    const isBusy = claiming.some((key) => key.endsWith(goldKeyOf('', item.displayCode)))
    const offer = { ...item, exchange_statu_name: isBusy ? '兑换中···' : '去兑换', unUseReason: 'V金不足' }
    return <CouponRow {...row} item={offer} playVCouponAnimation={flashes} />
  }
  return (
    <>
      <GoldBalance balance={list[0]?.goldBalance} />
      <Coupons list={list} rows={rows} renderRow={renderRow} />
    </>
  )
}

export const BankCoupons = ({ list, rows }: TabProps) => (
  <Coupons list={useSteadyOrder(list)} rows={rows} renderRow={(row) => <BankCouponCard {...row} />} />
)

function BankCouponCard({ item, onSelect, onShowDetail }: Row) {
  const { activityName, icon, extendValue, timePeriod, unUseReason, disable, usedCount } = item
  return (
    <View style={styles.bank}>
      <Pressable
        role="radio"
        aria-checked={usedCount > 0}
        style={[styles.bankTop, disable && styles.faded]}
        onPress={() => onSelect?.(item, usedCount === 0)}
      >
        <NetworkImage src={icon} style={styles.logo} />
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.name}>
            {activityName}
          </Text>
          <Text style={styles.gold}>{extendValue.DiscountPrice}</Text>
          <Text style={styles.small}>{timePeriod}</Text>
        </View>
        <QVRadio isSelected={usedCount > 0} disabled={disable} />
      </Pressable>
      <Pressable role="button" style={styles.bankRules} onPress={() => onShowDetail?.(item)}>
        <Text style={[styles.small, styles.reason]}>{disable && unUseReason}</Text>
        <Text style={styles.small}>规则说明</Text>
        <QVIcon type="arrow-right" size={24} color="#888888" />
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  list: { paddingTop: rpx(8), paddingHorizontal: rpx(20) },
  gold: { fontSize: rpx(36), fontWeight: '600', color: colors.kitRed },
  bank: {
    marginBottom: rpx(20),
    paddingHorizontal: rpx(24),
    borderRadius: rpx(16),
    backgroundColor: colors.surface,
  },
  bankTop: { flexDirection: 'row', alignItems: 'center', gap: rpx(20), paddingVertical: rpx(24) },
  faded: { opacity: 0.4 },
  logo: { width: rpx(128), height: rpx(128), borderRadius: rpx(12), overflow: 'hidden' },
  texts: { flex: 1 },
  name: { fontSize: rpx(28), fontWeight: '500', color: '#111111' },
  small: { fontSize: rpx(22), color: '#888888' },
  reason: { flex: 1, color: colors.kitRed },
  bankRules: {
    flexDirection: 'row',
    alignItems: 'center',
    height: rpx(64),
    borderTopWidth: 1,
    borderStyle: 'dashed',
    borderColor: '#E7E7E7',
  },
})
