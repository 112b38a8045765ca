import {
  type BatteryRecord,
  BORROW_STATUS,
  type BorrowOrder,
  type ChargingCoupon,
  type ExchangeReply,
  ORDER_COMPLETED,
} from '@/qv/toBattery/wire'
import type { Site } from '../../http'
import type { Chain } from '../../model/chain'
import type { Member } from '../../model/members'
import { vGoldBalance } from '../../model/offers/vGoldBalance'
import { type Borrowing, dayPrice, hourPrice } from '../../model/powerBanks'
import type { ApiFamily, Call } from '../family'

/** The power banks as the app sees them. */
export function batteryApi(chain: Chain): ApiFamily {
  const { powerBanks } = chain
  const answer = (data: (call: Call) => unknown) => (call: Call) => ({ code: '0', data: data(call) })

  const orderOf = (borrowing: Borrowing): BorrowOrder => ({
    orderId: borrowing.id,
    status: borrowing.returned ? BORROW_STATUS.FINISHED : BORROW_STATUS.OUT,
    storeName: borrowing.store.name,
    startTime: borrowing.startedAt,
    endTime: borrowing.returned?.at,
    credit: powerBanks.costOf(borrowing).credit,
    coupons: powerBanks.costOf(borrowing).coupons,
  })

  function recordOf(member: Member): BatteryRecord {
    const [last] = powerBanks.of(member)
    return {
      lastOrder: last && orderOf(last),
      hasUnCompletedOrder: Boolean(last && !last.returned),
      vGold: vGoldBalance(chain, member),
      hourPrice,
      dayPrice,
      lastExchange: powerBanks.lastPurchase(member)?.requestId,
    }
  }

  return {
    bases: ['appcommon/api'],
    failure: ({ code, message, data }) => ({ code, desc: message, data }),
    routes: {
      'POST /battery/record': answer(({ session }) => recordOf(session.member)),
      'POST /battery/orders': answer(({ session }) => powerBanks.of(session.member).map(orderOf)),
      'POST /battery/coupons': answer(({ session }): ChargingCoupon[] =>
        powerBanks.couponsOf(session.member).map(({ code, name, validUntil }) => ({
          couponCode: code,
          couponName: name,
          validEndTime: validUntil,
        })),
      ),
      'POST /battery/borrow': answer(({ session: { member }, params }) => {
        powerBanks.borrow(member, { cid: String(params.cid) })
        return recordOf(member)
      }),
      'POST /battery/exchange': answer(({ session, params }): ExchangeReply['data'] => ({
        orderId: powerBanks.buy(session.member, params).id,
        orderStatus: ORDER_COMPLETED,
      })),
    },
  }
}

const page = (body: string) => `<!doctype html><html lang="zh-CN"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>充电宝设备</title>
<style>body{margin:0;padding:24px;font:16px/1.6 system-ui,Roboto,sans-serif;color:#333;background:#f4f4f4}
h1{font-size:20px}button{display:block;width:100%;margin:12px 0;padding:14px;border:0;border-radius:24px;background:#d62f35;color:#fff;font:inherit}</style>
<h1>充电宝设备</h1>${body}`

/** Stands for the devices in the stores: here a borrowed power bank can be put back. */
export function batteryDevice({ powerBanks }: Chain): Site {
  return ({ method, path, body }) => {
    if (path !== '/hosts/service/battery') return
    if (method === 'POST') powerBanks.giveBack(new URLSearchParams(body).get('id'))
    const out = powerBanks.out()
    const buttons = out.map(
      ({ id, member }) =>
        `<button name="id" value="${id}">插回尾号${member.phone.slice(-4)}借出的充电宝</button>`,
    )
    const content = out.length
      ? `<form method="post">${buttons.join('')}</form>`
      : '<p>没有借出的充电宝。</p>'
    return { status: 200, type: 'text/html; charset=utf-8', body: page(content) }
  }
}
