import { yuan } from '@/common/base-core/number'
import type { Exchange, Site } from '../../http'
import type { Chain } from '../../model/chain'
import { doubledFrom, vGoldBalance } from '../../model/offers/vGoldBalance'

const page = (
  balance: number | string,
) => `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>我的V金</title>
<style>
body{margin:0;font:15px/1.6 system-ui,Roboto,sans-serif;color:#333;background:#f4f4f4}
header{padding:28px 20px 36px;color:#fff;background:linear-gradient(135deg,#f0b455,#d2742c)}
strong{display:block;margin-top:4px;font-size:40px;line-height:1.2}
section{margin:12px;padding:16px;border-radius:12px;background:#fff}header+section{margin-top:-18px}
h2{margin:0 0 6px;font-size:16px}p{margin:0;color:#666}
</style>
<header>可用V金<strong>${balance}</strong></header>
<section><h2>怎么得</h2><p>点餐每消费1元，餐品送达或取走后得1V金；单笔满${yuan(doubledFrom)}元翻倍。</p></section>
<section><h2>怎么用</h2><p>结算时抵扣餐费，或者在会员等级页兑换优惠券。</p></section></html>`

/** Who looks at a web page of the login host: the phone's web view brings the login along. */
export const visitorOf = ({ sessions }: Chain, { headers: { cookie = '' } }: Exchange) =>
  sessions.find(/(?:^|; )login=(\w+)/.exec(cookie)?.[1])?.member

/** The web page with the V-gold that the member can spend. */
export const vgoldSite =
  (chain: Chain): Site =>
  (exchange) => {
    if (!exchange.path.endsWith('/CRM/superapp_wechat/myVgold.html')) return
    const member = visitorOf(chain, exchange)
    const body = page(member ? vGoldBalance(chain, member) : '登录后查看')
    return { status: 200, type: 'text/html; charset=utf-8', body }
  }
