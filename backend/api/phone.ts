import { thirdIdOf } from '@table/utils/thirdId'
import { json, readRecord, type Site } from '../http'
import type { Chain } from '../model/chain'
import { concerns } from '../model/orders'
import { Refusal } from '../model/Refusal'
import { userRecord } from './userRecord'

const refused = (message: string) => json({ message }, 400)

/** What the phone itself asks: it signs its customer in and keeps the user for all apps. */
export function phoneSite(chain: Chain): Site {
  return ({ method, path, body }) => {
    const params = readRecord(body)
    if (!params) return refused('请求内容无法识别')
    switch (`${method} ${path}`) {
      case 'POST /phone/smscode': {
        try {
          const sent = chain.smsCodes.send(params.phone)
          return sent ? json(sent) : refused('请输入正确的手机号')
        } catch (error) {
          if (error instanceof Refusal) return refused(error.message)
          throw error
        }
      }
      case 'POST /phone/login': {
        if (!chain.smsCodes.accept(params.phone, params.code)) return refused('验证码错误或已失效')
        const { phone, deviceId } = params
        const { session, isNew } = chain.signIn(
          String(phone),
          deviceId ? thirdIdOf(String(deviceId)) : undefined,
        )
        return json({ user: userRecord(session, isNew) })
      }
      case 'POST /phone/logout':
        chain.sessions.end(params.token)
        return json({})
      case 'POST /phone/tokens/valid': {
        const tokens = Object.entries(params.tokens ?? {})
        const answers = tokens.map(([brand, token]) => [
          brand,
          { valid: Boolean(chain.sessions.find(token)) },
        ])
        return json(Object.fromEntries(answers))
      }
      case 'POST /phone/invoice': {
        const order = chain.orders.find(params.orderId)
        if (!order || !concerns(order, chain.sessions.find(params.token)?.member))
          return refused('没有找到这笔订单')
        order.invoice = params.invoice === 'issued' ? 'issued' : 'underWay'
        return json({})
      }
      case 'POST /phone/tracking': {
        const { code } = params
        if (typeof code !== 'number') return refused('a tracking record has a number as its code')
        chain.trackingCounts[code] = (chain.trackingCounts[code] ?? 0) + 1
        return json({})
      }
      case 'GET /phone/tracking':
        return json(chain.trackingCounts)
    }
  }
}
