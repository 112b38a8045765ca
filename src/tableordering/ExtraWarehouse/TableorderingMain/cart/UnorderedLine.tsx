import { canEditLine, editLine } from '@table/state/menu/editLine'
import { changeCart } from '@table/state/orders/cart'
import type { CartItem } from '@table/state/orders/lines/cartItem'
import { tableOrder } from '@table/state/orders/slice'
import { showToast } from '@table/utils/dialogs'
import type { MealItem } from '@table/wire/order'
import { type KitMark, kitMarks } from '@tableKit/kit/pictures'
import { useRef, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { ProductStepper } from '@/qv/common-components/advanced/ProductStepper'
import { CartDishItem } from './CartDishItem'
import { isGiveFullLine } from './giveFull'
import { doTdsdk } from './lineRules'

const LEVEL_OF_SPICINESS = '6'

const isSpiciness = ({ specialProductType }: CartItem) => String(specialProductType) === LEVEL_OF_SPICINESS

/** An offer gives so many and no more. */
const isFixed = (line: CartItem) =>
  Boolean(line.couponCode || line._isBuyOneGetOne || isGiveFullLine(line) || isSpiciness(line))

/** An offer would be lost with the choice that it was made for, but not the card's price. */
const isEditable = (line: CartItem) =>
  (!line.discountGuid || Boolean(line.primeCardMark)) &&
  !isFixed(line) &&
  !line.hasSuperComboPromotion &&
  canEditLine(line)

/** The lines as the server has sent them: both of a pair. */
function linesOf({ itemId, _giveaway }: CartItem) {
  const ids = [itemId, _giveaway?.itemId]
  return (tableOrder()?.items ?? []).filter((line) => ids.includes(line.itemId))
}

/** Counts a tap at once; the server's answer then says what is true. */
function useQuantity(item: CartItem) {
  const [ahead, setAhead] = useState(0)
  const { quantity, minQty = 1 } = item
  const shown = useRef(quantity)
  shown.current = Math.max(0, quantity + ahead)

  async function change(step: 1 | -1) {
    doTdsdk(item.linkId, step)
    // Fewer than the least cannot be ordered, so the rest goes at once.
    const by = step < 0 && shown.current <= minQty ? -shown.current : step
    if (by === 0) return
    shown.current += by
    setAhead((count) => count + by)
    try {
      const lines = linesOf(item).map((line) => ({ ...line, quantity: by, isMenuItem: false }))
      await changeCart(lines, { showLoading: false })
    } finally {
      setAhead((count) => count - by)
    }
  }
  return { count: shown.current, change }
}

/** A line that can still be changed, with whatever an offer has joined to it. */
export function UnorderedLine({ item }: { item: CartItem }) {
  if (item._superMealdealTradeUps || item._superMealdealGifts) return <SuperMealDealRow item={item} />
  return (
    <View style={item._giveaway && styles.block}>
      <ChangeableLine item={item} />
      {item._giveaway && (
        <CartDishItem isAttached item={item._giveaway} mark={kitMarks.zeng}>
          <Text style={styles.count}>×{item._giveaway.quantity}</Text>
        </CartDishItem>
      )}
    </View>
  )
}

function ChangeableLine({ item }: { item: CartItem }) {
  const { count, change } = useQuantity(item)
  const owner = useAppSelector(({ orders }) =>
    item.userInfo && item.userInfo.id !== orders.orderUserId
      ? orders.userList.find(({ id }) => id === item.userInfo?.id)
      : undefined,
  )
  return (
    <CartDishItem
      item={{ ...item, quantity: count || item.quantity }}
      owner={owner}
      onEdit={isEditable(item) ? () => editLine(item) : undefined}
    >
      <ProductStepper
        isDirect
        product={{ maxQty: item.maxQty }}
        count={count}
        plusDisable={isFixed(item)}
        plusDisableClick={() => showToast(isSpiciness(item) ? '已选择辣度' : '已达可购上限')}
        onPlus={() => change(1)}
        onMinus={() => change(-1)}
      />
    </CartDishItem>
  )
}

/** A promotion set meal, and below it what its promotion has added: first what was paid for, then the gifts. */
export function SuperMealDealRow({ item }: { item: CartItem }) {
  const { _superMealdealTradeUps = [], _superMealdealGifts = [] } = item
  return (
    <View style={styles.block}>
      <ChangeableLine item={item} />
      {_superMealdealTradeUps.map((extra, place) => (
        <MealExtra key={`tradeup_${place}_${extra.linkId}`} item={extra} parentItem={item} imageIcon="hui" />
      ))}
      {_superMealdealGifts.map((extra, place) => (
        <MealExtra key={`gift_${place}_${extra.linkId}`} item={extra} parentItem={item} imageIcon="zeng" />
      ))}
    </View>
  )
}

interface MealExtraProps {
  item: MealItem
  parentItem: CartItem
  imageIcon: KitMark
}

/** It comes and goes with its meal. */
export function MealExtra({ item, parentItem, imageIcon }: MealExtraProps) {
  const { price = 0, realPrice = price, nameCn = '', linkId, imageUrl, condimentItems } = item
  const quantity = item.quantity * parentItem.quantity
  const { id, itemId, classId, itemType, isPlacedItem } = parentItem
  const line = { id, itemId, classId, itemType, isPlacedItem, linkId, nameCn, quantity, price, realPrice }
  return (
    <CartDishItem isAttached item={{ ...line, imageUrl, condimentItems }} mark={kitMarks[imageIcon]}>
      <Text style={styles.count}>×{quantity}</Text>
    </CartDishItem>
  )
}

const styles = StyleSheet.create({
  block: { backgroundColor: colors.surface },
  count: { fontSize: ypx(13), color: colors.textSoft },
})
