/*
 * Draws the card of a delivery or carry-out order. Its buttons combine fixed ones with the table
 * held in the order list's state, and each is passed through spotOf for exposure and invoiceOf for
 * receipts. An invoice button is handled by the receipt entry, so it bypasses onPress and brings
 * its own tracking callback; the others go to handleOrderButton.
 */
import { detailLinkOf, handleOrderButton } from '@/qv/newOrderList/actions/handleOrderButton'
import { APPENDED, BUTTON, orderTypeDesc, PROMISE, qvPlatType, TAB } from '@/qv/newOrderList/constants'
import type { OrderListItem } from '@/qv/newOrderList/records/items'
import { useOrderList } from '@/qv/newOrderList/state/slice'
import { formatTime } from '@/qv/newOrderList/times'
import { buttonSpot, cardSpot, trackButton, trackOpening } from '@/qv/newOrderList/tracking'
import type { ButtonRecord } from '@/qv/newOrderList/wire'
import { orderButtons } from './buttons'
import { ButtonRow } from './parts/ButtonRow'
import { Card, useOpening } from './parts/Card'
import { CardHeader, OrderStatus } from './parts/CardHeader'
import { CardMap } from './parts/CardMap'
import { Contents } from './parts/Contents'
import { NumberBox } from './parts/NumberBox'
import { PriceRow } from './parts/PriceRow'

function openDetail(order: OrderListItem) {
  const buttonLink = detailLinkOf(order.brand)
  // A brand without a detail link makes the tap do nothing, and no opening is reported.
  if (!buttonLink) return
  trackOpening(order)
  return handleOrderButton({ buttonLink }, order)
}

function invoiceOf({ buttonType, buttonDesc: name }: ButtonRecord, order: OrderListItem) {
  // Returning undefined tells ButtonRow to draw an ordinary button that calls onPress.
  if (buttonType !== BUTTON.INVOICE) return
  const { orderId, storeCode, promiseTime, tabType } = order
  return {
    orderId,
    storeCode,
    salesDay: formatTime(promiseTime, 'YYYY-MM-DD'),
    platType: qvPlatType,
    // The press is tracked from here because ButtonRow does not call onPress for a button that has
    // an invoice.
    beforeNavToRec: () => trackButton(order, tabType, name, { ...cardSpot(order), ext: { name } }),
  }
}

/**
 * Invoice buttons keep the plain spot. The others also carry the button's name and order id, and
 * the append button reports under its own positionId.
 */
function spotOf({ buttonType, buttonDesc: name }: ButtonRecord, { orderId, tabType }: OrderListItem) {
  const spot = buttonSpot(orderId, tabType, name)
  if (buttonType === BUTTON.INVOICE) return spot
  const positionId = buttonType === BUTTON.APPEND ? 'myorder_addition' : spot.positionId
  return { ...spot, positionId, ext: { name, orderid: orderId } }
}

/** A delivery or carry-out order. */
export function OrderItem({ item }: { item: OrderListItem }) {
  const buttons = orderButtons(item, useOrderList('cmsButton'))
  // The card and the map share this one handler, so a tap on either goes through the same
  // throttle.
  const open = useOpening(item, openDetail)
  const isDelivery = item.orderType === TAB.DELIVERY
  return (
    <Card item={item} onOpen={open}>
      <CardHeader
        label={item.stypeMap || orderTypeDesc[item.orderType]}
        title={item.orderAddress}
        tags={[item.promiseType === PROMISE.REDELIVERY && '补送', item.relationType === APPENDED && '追加']}
        status={<OrderStatus {...item} />}
      />
      <NumberBox caption="取餐号" number={item.posNumber} />
      {isDelivery && item.isActive && <CardMap order={item} onPress={open} />}
      <Contents order={item} />
      <PriceRow {...item} hasBadge={isDelivery && item.vipType === 1} />
      <ButtonRow
        buttons={buttons}
        spotOf={(button) => spotOf(button, item)}
        invoiceOf={(button) => invoiceOf(button, item)}
        onPress={(button) => handleOrderButton(button, item)}
      />
    </Card>
  )
}
