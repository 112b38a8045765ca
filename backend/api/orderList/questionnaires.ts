/*
 * Offers a questionnaire for a finished meal and serves the page on which it is answered. The two
 * halves share `order.review`: the first request for a questionnaire gives it a random code, the
 * link carries that code, and the page finds the order by it. Once stars are stored there, the
 * questionnaire is no longer shown and the page gives thanks.
 */
import { randomUUID } from 'node:crypto'
import type { IncomingHttpHeaders } from 'node:http'
import { day } from '@/common/base-core/utilities/durations'
import type { Questionnaire } from '@/qv/newOrderList/wire'
import { originOf, type Site } from '../../http'
import type { Chain } from '../../model/chain'
import type { Order } from '../../model/orders'

const week = 7 * day
const address = '/hosts/survey/meal'

/** For a week after a meal its customer is asked how it was. Whoever has the link may answer, once. */
export function questionnaireOf(
  chain: Chain,
  order: Order,
  headers: IncomingHttpHeaders,
): Questionnaire | undefined {
  // A done order with a refund marked `isLast` does not count as a meal.
  const wasEaten = chain.orders.stage(order) === 'done' && !order.refunds.some(({ isLast }) => isLast)
  // The week runs from the moment the order was placed, not from when it was done.
  if (!wasEaten || chain.now() > order.placedAt + week) return
  // An existing code is kept, so links handed out by earlier requests go on working.
  order.review ??= { code: randomUUID() }
  const { code, stars } = order.review
  return { orderId: order.id, linkUrl: `${originOf(headers)}${address}?code=${code}`, isShow: !stars }
}

const page = (body: string) => `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>用餐评价</title>
<style>
  body { margin: 0; padding: 32px 24px; font: 15px/1.6 system-ui, sans-serif; color: #222; text-align: center }
  h1 { font-size: 18px }
  button { display: block; width: 100%; height: 44px; margin-top: 12px; border: 1px solid #ddd; border-radius: 22px; background: #fff; font: inherit }
</style>
${body}
</html>`

/**
 * The places 0 to 4 become 5 to 1 stars, so the best verdict must stay first.
 */
const verdicts = ['非常满意', '满意', '一般', '不满意', '很不满意']
  .map((verdict, place) => `<button name="stars" value="${5 - place}">${verdict}</button>`)
  .join('')

export function questionnaireSite(chain: Chain): Site {
  return ({ path, query, body }) => {
    if (path !== address) return
    const code = new URLSearchParams(query).get('code')
    // An address without a code gives null, which the strict comparison keeps apart from the
    // undefined of an order without a review.
    const review = chain.orders.all().find((order) => order.review?.code === code)?.review
    if (!review) return
    const stars = Number(new URLSearchParams(body).get('stars'))
    // Opening the page without an answer gives 0, which is out of range, so the form is shown. A
    // second answer does not replace the first.
    if (stars >= 1 && stars <= 5) review.stars ??= stars
    const form = `<h1>您对本次用餐满意吗？</h1><form method="post">${verdicts}</form>`
    return { status: 200, type: 'text/html', body: page(review.stars ? '<h1>感谢您的评价</h1>' : form) }
  }
}
