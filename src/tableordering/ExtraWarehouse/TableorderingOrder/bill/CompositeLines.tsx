import type { CartItem } from '@table/state/orders/lines/cartItem'
import type { MealItem } from '@table/wire/order'
import { kitMarks } from '@tableKit/kit/pictures'
import { LineProgress } from './LineProgress'
import { MealDetailsPanel } from './MealDetailsPanel'
import { OrderFoodLine, type OrderLineProps } from './OrderFoodLine'

/** One entry of the order's list: a dish, a pair of which one is free, or a set meal with what came along. */
export function OrderLine(props: OrderLineProps) {
  const { _superMealdealGifts, _superMealdealTradeUps, _giveaway } = props.item
  if (_superMealdealGifts || _superMealdealTradeUps) return <SuperMealDealLine {...props} />
  return _giveaway ? <BuyOneGetOneLine {...props} /> : <LineWithDetails {...props} />
}

function LineWithDetails(props: OrderLineProps) {
  return (
    <>
      <OrderFoodLine {...props} />
      <LineProgress item={props.item} />
      {props.item.visible && <MealDetailsPanel productInfo={props.item} />}
    </>
  )
}

/** The bought dish, and the free one below it. */
export function BuyOneGetOneLine(props: OrderLineProps) {
  const { _giveaway } = props.item
  return (
    <>
      <LineWithDetails {...props} />
      {_giveaway && <LineWithDetails {...props} item={_giveaway} isGiveaway mark={kitMarks.zeng} />}
    </>
  )
}

/** A promotion set meal, and below it the dishes that its promotion has added, the paid ones first. */
export function SuperMealDealLine(props: OrderLineProps) {
  const { _superMealdealTradeUps = [], _superMealdealGifts = [] } = props.item
  return (
    <>
      <LineWithDetails {...props} />
      {_superMealdealTradeUps.map((extra, place) => (
        <SuperMealDealSubLine
          key={`tradeup_${place}_${extra.linkId}`}
          {...props}
          extra={extra}
          imageIcon="hui"
        />
      ))}
      {_superMealdealGifts.map((extra, place) => (
        <SuperMealDealSubLine
          key={`gift_${place}_${extra.linkId}`}
          {...props}
          extra={extra}
          imageIcon="zeng"
        />
      ))}
    </>
  )
}

interface SubLineProps extends OrderLineProps {
  extra: MealItem
  imageIcon: 'hui' | 'zeng'
}

function SuperMealDealSubLine({ item, index, extra, imageIcon }: SubLineProps) {
  const { price = 0, realPrice = price } = extra
  const line: CartItem = {
    id: `${item.id}_${extra.linkId}`,
    itemId: item.itemId,
    classId: item.classId,
    itemType: item.itemType,
    isPlacedItem: item.isPlacedItem,
    linkId: extra.linkId,
    nameCn: extra.nameCn ?? '',
    quantity: extra.quantity * item.quantity,
    price,
    realPrice,
    imageUrl: extra.imageUrl,
    condimentItems: extra.condimentItems,
    specialRequirement: extra.specialRequirement ?? undefined,
    base: extra.base,
    size: extra.size,
    frontExtend: extra.frontExtend,
  }
  return <OrderFoodLine item={line} index={index} isGiveaway mark={kitMarks[imageIcon]} />
}
