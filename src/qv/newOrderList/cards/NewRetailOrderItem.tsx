/*
 * Draws the card of a retail or group-buy order and opens its detail page. A tap on the card runs
 * openDetail through useOpening, while a tap on a button goes straight to handleOrderButton with
 * the link that newRetailButtons built. Both paths end in handleOrderButton, except that a
 * group-buy order only shows a message.
 */
import { env } from '@/common/base-core/env'
import { layoutService } from '@/common/base-core/layoutService'
import { handleOrderButton } from '@/qv/newOrderList/actions/handleOrderButton'
import { newRetailJumpType, orderTypeDesc, PROMISE } from '@/qv/newOrderList/constants'
import type { OrderListItem } from '@/qv/newOrderList/records/items'
import { deliveryBundle } from '@/qv/newOrderList/service/hosts'
import { urlAddParams } from '@/qv/newOrderList/texts'
import { buttonSpot, trackOpening } from '@/qv/newOrderList/tracking'
import { newRetailButtons } from './buttons'
import { ButtonRow } from './parts/ButtonRow'
import { Card, useOpening } from './parts/Card'
import { CardHeader, OrderStatus } from './parts/CardHeader'
import { Contents } from './parts/Contents'
import { NumberBox } from './parts/NumberBox'
import { PriceRow } from './parts/PriceRow'

function openDetail(order: OrderListItem) {
  // Reported before the group-buy check, so a tap that ends in the message counts as an opening
  // too.
  trackOpening(order)
  if (order.promiseType === PROMISE.GROUP_BUY)
    return layoutService.toast({ message: '请至Torvanel-小程序查看该拼团订单详情', position: 'middle' })
  const page = `qvapplinkurl://t1/${deliveryBundle(env.buildEnv !== 'prod')}/qvOrderDetailDetail`
  // The brand selects the type parameter; a missing brand is looked up as '' so that the index is
  // still a string.
  const url = urlAddParams(page, { type: newRetailJumpType[order.brand ?? ''] })
  return handleOrderButton({ buttonLink: { url } }, order)
}

/** An order from the retail range, or a group's. */
export function NewRetailOrderItem({ item }: { item: OrderListItem }) {
  const { orderId, orderType, promiseType, tabType } = item
  return (
    <Card item={item} onOpen={useOpening(item, openDetail)}>
      <CardHeader
        label={`${orderTypeDesc[orderType] ?? ''}${promiseType === PROMISE.GROUP_BUY ? '-拼团' : ''}`}
        title={item.orderAddress}
        wraps
        tags={[promiseType === PROMISE.REDELIVERY && '补送']}
        status={<OrderStatus {...item} />}
      />
      <NumberBox caption="取餐号" number={item.posNumber} />
      <Contents order={item} />
      <PriceRow {...item} />
      <ButtonRow
        buttons={newRetailButtons(item)}
        spotOf={({ buttonDesc }) => buttonSpot(orderId, tabType, buttonDesc)}
        onPress={(button) => handleOrderButton(button, item)}
      />
    </Card>
  )
}
