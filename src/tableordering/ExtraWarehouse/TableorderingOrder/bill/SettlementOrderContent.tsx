import type { CartItem } from '@table/state/orders/lines/cartItem'
import { getOrderDiscountTotal, getPrimeCardSummary } from '@table/state/orders/lines/totals'
import { paysFirst } from '@table/state/orders/paysFirst'
import { amountDue, paidPart } from '@table/state/orders/promotions'
import type { TableOrder } from '@table/wire/order'
import { type RefObject, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { sumOf, yuan } from '@/common/base-core/number'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { ink, look } from '@/qv/common-components/business/bill/look'
import { OfferRow, RowBadge } from '@/qv/common-components/business/bill/OfferRow'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { QVPrice } from '@/qv/common-components/common/QVPrice'
import { trackTap } from '@/tableordering/ExtraWarehouse/TableorderingOrder/tracking'
import { OrderLine } from './CompositeLines'
import { DiscountRow } from './DiscountRow'
import { useDeskmateCoupons } from './deskmateCoupons'
import type { RowPlaces } from './FloatingTip'
import { handleFoodList } from './foodLists'
import { OfferRows, UsedVGold } from './OfferRows'
import { subtotalPriceFn } from './subtotal'

interface SettlementOrderContentProps {
  order: TableOrder
  /** The confirm page tells what the kitchen has from what is still to be placed. */
  distinguishOrdered: boolean
  /** Learns where the offers' rows stand. */
  places?: RefObject<RowPlaces>
}

/** The table's bill: its dishes, what comes off, and what they all come to. */
export function SettlementOrderContent({ order, distinguishOrdered, places }: SettlementOrderContentProps) {
  const [moreFlag, setMoreFlag] = useState(false)
  const multiPersonOrderingFlag = useAppSelector(({ orders }) => orders.multiPersonOrderingFlag)
  const ownId = useAppSelector(({ orders }) => orders.orderUserId)
  const isFrontPay = paysFirst(order)
  useDeskmateCoupons(order)
  const { totalPrimePrice } = getPrimeCardSummary(order)
  const lists = handleFoodList({
    order,
    distinguishOrdered,
    isFrontPay,
    ownId,
    multiPersonOrderingFlag,
    moreFlag,
    totalPrimePrice,
  })
  const isGrouped = distinguishOrdered || isFrontPay
  const shown = isGrouped ? lists.orderedList.length + lists.unorderedList.length : lists.realList.length
  const pieces = sumOf(lists.foodList, ({ quantity, _giveaway }) => quantity + (_giveaway?.quantity ?? 0))
  const saved = getOrderDiscountTotal()
  const paid = paidPart(order)

  function toggle() {
    setMoreFlag(!moreFlag)
    if (distinguishOrdered) trackTap('seemore')
    else if (isFrontPay) trackTap('seemorefood')
  }
  return (
    <View style={[look.card, styles.card]}>
      <View style={[look.row, styles.head]}>
        <Text role="heading" style={[look.title, styles.heading]}>
          {distinguishOrdered ? '已选餐品' : '餐品明细'}
        </Text>
        <Text style={look.note}>共{pieces}件</Text>
      </View>
      {isGrouped ? <GroupedLines {...lists} /> : <Lines lines={lists.realList} />}
      {(moreFlag || shown < lists.foodList.length) && (
        <Pressable role="button" style={[look.row, styles.more]} onPress={toggle}>
          <Text style={styles.moreText}>{moreFlag ? '收起' : `展开全部（共${pieces}件）`}</Text>
          <QVIcon type={moreFlag ? 'arrow-up' : 'arrow-down'} size={28} color="#919AA7" />
        </Pressable>
      )}
      {lists.discountList.map((line) => (
        <DiscountRow key={line.discountGuid ?? line.promotionCode} line={line} />
      ))}
      <View style={look.hairline}>
        {paid > 0 ? (
          <>
            <UsedVGold order={order} />
            <OfferRow icon={<RowBadge sign="付" />} title="已支付" deduction={paid} otherwise="" />
          </>
        ) : (
          <OfferRows order={order} places={places} />
        )}
      </View>
      <View style={[look.row, look.hairline, styles.sum]}>
        {saved > 0 && (
          <Text style={look.note}>
            已优惠 <Text style={styles.saved}>¥{yuan(saved)}</Text>
          </Text>
        )}
        <Text style={styles.sumLabel}>小计</Text>
        <QVPrice
          price={yuan(amountDue(order) - paid)}
          size={36}
          step={10}
          priceStyle={styles.strong}
          rmbStyle={styles.strong}
        />
      </View>
    </View>
  )
}

function Lines({ lines }: { lines: CartItem[] }) {
  return lines.map((item, index) => (
    <OrderLine key={`${item.linkId}-${item.itemId}`} item={item} index={index} />
  ))
}

/** It is worth what all of its lines are, also while some are folded away. */
function Group({ title, lines, all }: { title: string; lines: CartItem[]; all: CartItem[] }) {
  if (lines.length === 0) return null
  return (
    <View role="group" aria-label={title}>
      <View style={[look.row, styles.groupHead]}>
        <Text style={styles.group}>{title}</Text>
        <Text style={styles.group}>¥{subtotalPriceFn(all)?.realPrice}</Text>
      </View>
      <Lines lines={lines} />
    </View>
  )
}

/** What the kitchen has, what this diner has chosen, and what the others have. */
function GroupedLines({ orderedList, originalList, selfInfo, otherInfo }: ReturnType<typeof handleFoodList>) {
  const isAlone = otherInfo.all.length === 0 && orderedList.length === 0
  if (isAlone) return <Lines lines={selfInfo.list} />
  return (
    <>
      <Group
        title={otherInfo.all.length > 0 ? '我选的' : '待下单'}
        lines={selfInfo.list}
        all={selfInfo.all}
      />
      <Group title="同桌选的" lines={otherInfo.list} all={otherInfo.all} />
      <Group title="已下单" lines={orderedList} all={originalList} />
    </>
  )
}

const styles = StyleSheet.create({
  card: { marginHorizontal: rpx(32), marginTop: 0 },
  head: { height: rpx(88) },
  heading: { flex: 1 },
  groupHead: { justifyContent: 'space-between', marginBottom: rpx(16) },
  group: { fontSize: rpx(24), color: ink.hint },
  more: { justifyContent: 'center', height: rpx(64) },
  moreText: { fontSize: rpx(24), color: '#919AA7' },
  sum: { justifyContent: 'flex-end', gap: rpx(12), height: rpx(100), marginTop: rpx(12) },
  saved: { color: colors.kitRed },
  sumLabel: { marginLeft: rpx(8), fontSize: rpx(26), color: ink.strong },
  strong: { color: ink.strong },
})
