/*
 * Draws the card of an order placed at a table and decides where its taps lead. Opening the card
 * and paying for the table both use the order's own orderurl through follow, which tells app links
 * from web pages. The remaining buttons navigate by their own link or start a new scan.
 */
import { nav } from '@/common/base-core/nav'
import { detailLinkOf, handleOrderButton } from '@/qv/newOrderList/actions/handleOrderButton'
import { BUTTON } from '@/qv/newOrderList/constants'
import type { ScanListItem } from '@/qv/newOrderList/records/items'
import { urlAddParams } from '@/qv/newOrderList/texts'
import { buttonSpot, trackButton, trackOpening } from '@/qv/newOrderList/tracking'
import { orderListTraits } from '@/qv/newOrderList/traits'
import type { ButtonRecord } from '@/qv/newOrderList/wire'
import { scanButtons } from './buttons'
import { ButtonRow } from './parts/ButtonRow'
import { Card, useOpening } from './parts/Card'
import { CardHeader, OrderStatus } from './parts/CardHeader'
import { Summary } from './parts/Contents'
import { NumberBox } from './parts/NumberBox'
import { PriceRow } from './parts/PriceRow'

/**
 * An app link of the t1 kind is opened as it is, and other text is handed to the t2 page as its h5
 * address. An empty link does nothing.
 */
function follow(link: string) {
  if (link.startsWith('qvapplinkurl://t1')) return nav.navigateWithAction({ url: link })
  if (link) return nav.navigateWithAction({ url: 'qvapplinkurl://t2/', body: { h5: link } })
}

/**
 * The order's own link comes first, then the openTableOrder trait if there is one, and the brand's
 * detail link last.
 */
function openDetail(order: ScanListItem) {
  trackOpening(order)
  if (order.orderurl) return follow(order.orderurl)
  if (orderListTraits.openTableOrder) return orderListTraits.openTableOrder(order)
  return handleOrderButton({ buttonLink: detailLinkOf(order.brand) }, order)
}

/**
 * Tracking comes before the branches, so a button without a link is still reported.
 */
function press({ buttonType, buttonDesc, buttonLink }: ButtonRecord, order: ScanListItem) {
  trackButton(order, order.orderType, buttonDesc)
  if (buttonType === BUTTON.PAY_TABLE) return follow(urlAddParams(order.orderurl ?? '', { isGoPay: 1 }))
  if (buttonType !== BUTTON.SCAN_AGAIN) return buttonLink && nav.navigateWithAction(buttonLink)
  // The new scan carries the ids of the order it repeats; an empty orderNo becomes undefined
  // instead of an empty string.
  const source = { srcOrderId: order.orderId, srcOrderNo: order.orderNo || undefined }
  return nav.navigateWithAction({ url: urlAddParams('qvapplinkurl://t3/scan', source) })
}

/** An order that was placed at a table. */
export function ScanOrderItem({ item }: { item: ScanListItem }) {
  const { orderId, orderType, seatNumber, statusName } = item
  return (
    <Card item={item} onOpen={useOpening(item, openDetail)}>
      <CardHeader
        label={item.stypeMap || '堂食'}
        title={item.orderAddress}
        status={<OrderStatus statusName={statusName} />}
      />
      <NumberBox caption="桌号" number={seatNumber && `${seatNumber}桌`} />
      <Summary {...item} />
      <PriceRow {...item} hasBadge />
      <ButtonRow
        buttons={scanButtons(item)}
        spotOf={({ buttonDesc }) => buttonSpot(orderId, orderType, buttonDesc)}
        onPress={(button) => press(button, item)}
      />
    </Card>
  )
}
