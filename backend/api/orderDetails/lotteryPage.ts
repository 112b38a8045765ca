import type { Site } from '../../http'
import type { Chain } from '../../model/chain'
import { draw, givenCoupon, lotteryOf, PRIZE } from '../../model/offers/orderGifts'

export const lotteryPath = '/hosts/campaign/lottery'

const words = new URLSearchParams({ title: '抽好礼', sub: '赢30元券' })
export const lotteryPicture = `/pictures/banner/lottery.svg?w=702&h=308&${words}`

const name = '下单抽好礼'

export const campaignPage = (title: string, rest: string, heading = title) => `<!doctype html>
<html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<style>
  body { margin: 0; min-height: 100vh; background: linear-gradient(#d62f35, #ff8a5c); color: #fff; text-align: center;
    font-family: "Noto Sans SC Variable", system-ui, sans-serif }
  img { width: 160px; margin-top: 96px }
  p { margin: 16px 24px }
  button { width: 220px; height: 48px; border: 0; border-radius: 24px; background: #ffd98a; color: #8a2a00;
    font-size: 18px; font-weight: 700 }
</style>
<img src="/pictures/coupon/package.svg" alt=""><h1>${heading}</h1>${rest}</html>`

/** The web page on which an order's lottery is drawn. */
export function lotterySite(chain: Chain): Site {
  function content(ticket: string | null, isDrawing: boolean) {
    const order = chain.orders.all().find(({ lottery }) => lottery?.ticket === ticket)
    const lottery = order && lotteryOf(chain, order)
    if (!lottery) return campaignPage(name, '', '活动已结束')
    if (isDrawing) draw(chain, order, lottery)
    if (lottery.outcome === 'won')
      return campaignPage(name, `<p>${givenCoupon(order, PRIZE)?.name}已放入卡包</p>`, '恭喜中奖')
    if (lottery.outcome === 'missed') return campaignPage(name, '<p>下次再来试试吧</p>', '差一点就中奖了')
    return campaignPage(name, '<p>本单有1次抽奖机会</p><form method="post"><button>立即抽奖</button></form>')
  }
  return ({ path, query, method }) => {
    if (path !== lotteryPath) return
    const body = content(new URLSearchParams(query).get('ticket'), method === 'POST')
    return { status: 200, type: 'text/html', body }
  }
}
