import { gtService } from '@/common/base-core/hostServices'
import { customer } from '@/common/network/customer'
import { eventCenter } from '@/platform/events'
import { hideLoading, showLoading } from '@/platform/feedback'
import { riskToast } from './riskToast'
import { StoppedByRisk } from './StoppedByRisk'
import type { CheckResult, CodeMap, GeetestConfig } from './types'

declare module '@/platform/events' {
  interface AppEvents {
    geetestNeedSmsVerify: [asked: { phone?: string }]
    geetestSmsVerified: Parameters<ResultCallback>
  }
}

type Callback = (outcome?: any) => void
/** Sends the request again with the result; the callbacks are for whoever showed the check. */
type ResultCallback = (
  result: CheckResult | undefined,
  onSuccess?: Callback,
  onFail?: Callback,
) => Promise<void> | void

interface Check {
  code: string | number
  codeMap: CodeMap
  /** The failure that asked for the check. */
  resData: any
  eventId?: string
  phone: string
  config: GeetestConfig
  resultCallback: ResultCallback
}

/** Runs the check that a risk code asks for and hands over its result. */
export async function geetestVerify(check: Check): Promise<void> {
  const { code, codeMap, resultCallback, resData } = check
  const refusal = riskToast(code, codeMap)
  if (refusal) return resultCallback(refusal)

  const asksFor = (key: string) => String(codeMap[key]) === String(code)
  if (asksFor('60')) return resultCallback(await captcha(check, gtService?.TYPE_SLIDE ?? 1))
  if (asksFor('61')) return resultCallback(await captcha(check, gtService?.TYPE_TEXT ?? 2))
  if (asksFor('80')) return smsCheck(check)
  // No check is known that would lift it.
  throw resData
}

async function captcha({ code, config, resData, eventId, phone }: Check, type: number): Promise<CheckResult> {
  const ask = config.customRnGT ?? ((service, kind) => service?.requestGT(kind))
  const answer = await Promise.resolve(ask(gtService, type, resData)).catch((closed) => {
    throw new StoppedByRisk(String(closed), code)
  })
  if (!answer?.result) throw new StoppedByRisk('The captcha was not solved.', code)
  const { result, captcha: given } = answer
  return {
    gtChallenge: result.geetest_challenge,
    gtValidate: result.geetest_validate,
    gtSeccode: result.geetest_seccode,
    gtServerStatus: given?.gtServerStatus,
    userid: given?.userid,
    event_id: eventId,
    phone,
    ct: 'h5',
    rt: type,
    type: 'MOBILE',
  }
}

async function smsCheck({ phone, resData, resultCallback }: Check) {
  hideLoading()
  // A page that can show the check listens for it; without one nobody would ever answer.
  if (!eventCenter.isHeard('geetestNeedSmsVerify')) throw resData
  const shownPhone = phone || (await customer.getUser())?.phone
  const answer = new Promise<Parameters<ResultCallback>>((resolve) =>
    eventCenter.once('geetestSmsVerified', (...args) => resolve(args)),
  )
  eventCenter.trigger('geetestNeedSmsVerify', { phone: shownPhone })
  const outcome = await answer
  showLoading({ title: '', mask: true })
  await resultCallback(...outcome)
  hideLoading()
}
