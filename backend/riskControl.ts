import { randomUUID } from 'node:crypto'
import type { Chain } from './model/chain'
import { Refusal } from './model/Refusal'
import type { Risk } from './trouble'

const codes: Record<Risk, string> = {
  slide: '5910060',
  text: '5910061',
  sms: '5910080',
  session: '5910099',
  rejected: '5910100',
}

/** Asks a caller to prove that a person is behind the call. */
export class RiskControl {
  /** The captchas that were asked for and not yet solved, by event id. */
  private readonly open = new Set<string>()

  constructor(private readonly chain: Chain) {}

  /** Lets a call through that brings the result of the check. */
  demand(check: Risk, params: Record<string, unknown>) {
    if (check === 'session' || check === 'rejected') throw new Refusal(codes[check], '请求存在风险')
    if (check === 'sms' ? this.provedPhone(params) : this.solvedCaptcha(params)) return
    const event = randomUUID()
    if (check !== 'sms') this.open.add(event)
    throw new Refusal(codes[check], '请先完成安全验证', { data: event })
  }

  private provedPhone({ phone, token, smsCode }: Record<string, unknown>): boolean {
    const asked = phone || this.chain.sessions.find(token)?.member.phone
    return this.chain.smsCodes.accept(String(asked), String(smsCode))
  }

  private solvedCaptcha({ event_id, gtChallenge, gtValidate, gtSeccode }: Record<string, unknown>): boolean {
    return Boolean(gtChallenge && gtValidate && gtSeccode) && this.open.delete(String(event_id))
  }
}
