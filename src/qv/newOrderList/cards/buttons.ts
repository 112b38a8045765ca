/*
 * Builds the button records that the cards hand to ButtonRow. Ordinary orders take theirs from a
 * configured table, while table and retail orders use fixed rules on their status. A record holds
 * only text, look, type and link; acting on a press is left to the card.
 */
import { BUTTON, newRetailJumpType, newRetailOrderlink, UNPAID } from '@/qv/newOrderList/constants'
import type { OrderListItem, ScanListItem } from '@/qv/newOrderList/records/items'
import type { ButtonTable } from '@/qv/newOrderList/service/contentFiles'
import { urlAddParams } from '@/qv/newOrderList/texts'
import { isWithinThreeMonths } from '@/qv/newOrderList/times'
import type { ButtonRecord } from '@/qv/newOrderList/wire'

/** Which buttons each kind of card has, from left to right. */

function review(h5?: string): ButtonRecord[] {
  const buttonLink = { url: 'qvapplinkurl://t2', body: { h5 } }
  return h5 ? [{ buttonType: BUTTON.AS_IS, buttonDesc: '用餐评价', buttonLink }] : []
}

const append: ButtonRecord = { buttonType: BUTTON.APPEND, buttonDesc: '追加商品', solidRed: 'true' }

export function orderButtons(order: OrderListItem, cmsButton: ButtonTable): ButtonRecord[] {
  const { brand = '', status, orderDate, totalFee, evaluationLink, showAppend } = order
  // An invoiceAmount of 0 rules the invoice out even if totalFee is 1000, since ?? falls back only
  // when the amount is absent. If both are absent, the date alone decides.
  const mayInvoice = (order.invoiceAmount ?? totalFee) !== 0 && isWithinThreeMonths(orderDate)
  // The table is read by brand and then by status; a gap at either level gives no configured
  // buttons.
  const configured = (cmsButton[brand]?.[status] ?? []).filter(
    ({ buttonType }) => buttonType !== BUTTON.INVOICE || mayInvoice,
  )
  return [...review(evaluationLink), ...configured, ...(showAppend ? [append] : [])]
}

const scanAgain: ButtonRecord[] = [{ buttonType: BUTTON.SCAN_AGAIN, buttonDesc: '再来一单', isRed: 'true' }]

/**
 * Keyed by iosStatus; a status that is not listed adds no button beyond the review.
 */
const atTheTable: Record<number, ButtonRecord[] | undefined> = {
  1: scanAgain,
  5: scanAgain,
  [UNPAID]: [{ buttonType: BUTTON.PAY_TABLE, buttonDesc: '立即支付', isRed: 'true' }],
}

export const scanButtons = ({ iosStatus = 0, evaluationLink }: ScanListItem): ButtonRecord[] => [
  ...review(evaluationLink),
  ...(atTheTable[iosStatus] ?? []),
]

const overStatuses = [5, 98, 104, 215, 401, 402, 503, 506, 509]

export function newRetailButtons({ brand = '', status }: OrderListItem): ButtonRecord[] {
  // Both retail links carry these parameters; a brand without a jump type leaves type undefined.
  const params = {
    portalType: 'qvhs_newretail',
    label: 'newretail',
    type: newRetailJumpType[brand] || undefined,
  }
  const leadingTo = (page: string) => ({
    buttonType: BUTTON.LINK,
    buttonLink: { url: urlAddParams(page, params) },
  })
  if (status === UNPAID)
    return [{ ...leadingTo(newRetailOrderlink.indexEntry), buttonDesc: '去支付', isRed: 'true' }]
  return overStatuses.includes(status)
    ? [{ ...leadingTo(newRetailOrderlink.detail), buttonDesc: '再来一单' }]
    : []
}
