import { yuan } from '@/common/base-core/number'
import { day } from '@/common/base-core/utilities/durations'
import type {
  Campaign,
  CashOrder,
  CashOrderRequest,
  CreatedCashOrder,
  JoinReply,
} from '@/common/cashier/recharge/wire'
import type { Site } from '../http'
import type { Chain } from '../model/chain'
import { Refusal } from '../model/Refusal'
import type { PrepaidCard } from '../model/recharges'
import { cashierPicture } from '../pictures/cashier'
import type { ApiFamily } from './family'

const threeYears = 3 * 365 * day

function campaignOf({ id, price, bonus, faces }: PrepaidCard, priority: number, now: number): Campaign {
  return {
    activityId: id,
    activityTitle: `送${yuan(bonus)}元余额`,
    campaignCode: 'PAY_RECHARGE',
    ruleId: `RULE_${id}`,
    priority,
    rechargeToast: `${yuan(price + bonus)}元余额已到账`,
    positionImgList: [
      { sort: 2, positionImg: cashierPicture('offer-half') },
      { sort: 3, positionImg: cashierPicture('offer-whole') },
    ],
    product: {
      activityId: id,
      name: `${yuan(price + bonus)}元预付卡`,
      price,
      originalPrice: price + bonus,
      productSkinList: faces.map((face) => ({
        skinId: face,
        skinUrl: cashierPicture(`face-${face}`),
        skinExpirationDate: now + threeYears,
      })),
    },
  }
}

export function rechargeCampaignsApi(chain: Chain): ApiFamily {
  return {
    bases: ['mkt/ma'],
    failure: ({ code, message }) => ({ errCode: code, errorCode: String(code), errMsg: message }),
    routes: {
      'POST /campaign/payRecharge/join': ({ params, session: { member } }): JoinReply => {
        const { recharges } = chain
        // The balance cannot pay what came through a benefits platform.
        const cards = chain.orders.find(params.orderId)?.benefitsId ? [] : recharges.cards
        const campaignList = cards
          .filter((card) => card.stock > 0 && recharges.boughtBy(member, card) < card.limit)
          .map((card, place) => campaignOf(card, cards.length - place, chain.now()))
        return { errCode: 0, errorCode: '0', data: { campaignList } }
      },
    },
  }
}

export function cashOrdersApi({ recharges }: Chain): ApiFamily {
  return {
    bases: ['vmall'],
    failure: ({ code, message }) => ({ errCode: String(code), msg: message }),
    routes: {
      'POST /vmallapi/order/createWithCash': ({ params, session: { member } }) => {
        const line = (params as Partial<CashOrderRequest>).prods?.[0]
        const card = recharges.cards.find(({ id }) => id === line?.activityId)
        if (!card || line?.price !== card.price || !card.faces.includes(line.skinId))
          throw new Refusal('10494', '商品不可购买')
        if (card.stock <= 0) throw new Refusal('10467', '库存不足')
        if (recharges.boughtBy(member, card) >= card.limit) throw new Refusal('10463', '超出限购数量')
        const data: CreatedCashOrder = {
          orderId: recharges.place(member, card, line.skinId).id,
          subTotal: card.price,
        }
        return { errCode: '0', data }
      },
      'POST /vmallapi/order/detailWithCash': ({ params, session }) => {
        const found = recharges.find(session.member, params.orderId)
        if (!found) throw new Refusal('10404', '订单不存在')
        const unpaid = recharges.isOpen(found) ? 'ORDER_CREATED' : 'ORDER_DELETED'
        const order: CashOrder = {
          orderNo: found.id,
          sellDate: found.paidAt ?? found.placedAt,
          grandTotal: found.card.price,
          orderStatus: found.paidAt ? 'ORDER_PAID_SUCCESS' : unpaid,
        }
        return { errCode: '0', data: { order } }
      },
    },
  }
}

const terms = {
  newegiftcard: [
    '预付卡章程',
    '预付卡的面值在购买后计入账户余额，可用于支付本品牌餐厅的外送、外带和堂食订单。',
    '余额不计利息，不可提现或转让，不可用于公益捐赠及部分指定餐品。',
    '订单退款时，以余额支付的部分退回账户余额。',
  ],
  newegiftcardpurchase: [
    '预付卡购卡协议',
    '支付成功后，卡内金额及活动赠送金额将充入您当前登录的账户，到账可能有短暂延时。',
    '购卡七日内且未使用的，可联系客服退卡；赠送金额不予退还。',
    '如需发票，请联系客服开具；使用余额消费时不再重复开票。',
  ],
}

/** The legal pages behind the links of the recharge sheet. */
export const prepaidTermsSite: Site = ({ path, query }) => {
  if (path !== '/hosts/login/CRM/superapp_wechat/lawprivacy.html') return
  const found = Object.entries(terms).find(([type]) => type === new URLSearchParams(query).get('type'))
  if (!found) return
  const [title, ...clauses] = found[1]
  const body = `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${title}</title><body style="margin:0;padding:8px 20px;font:14px/1.8 system-ui,sans-serif;color:#666;background:#fff">
<h3 style="color:#222">${title}</h3>${clauses.map((clause, place) => `<p>${place + 1}. ${clause}</p>`).join('')}</body></html>`
  return { status: 200, type: 'text/html; charset=utf-8', body }
}
