import type { RiskChallenge, TableReply } from '@table/wire/reply'
import { env } from '@/common/base-core/env'
import { appService } from '@/common/base-core/hostServices'
import { geetestExec } from '@/common/geetest/geetestExec'
import { StoppedByRisk } from '@/common/geetest/StoppedByRisk'
import type { GeetestConfig } from '@/common/geetest/types'
import type { RequestOptions } from '@/common/network/types'
import type { Fields } from './fields'

const challengeOf = (reply: TableReply) => reply?.data as Partial<RiskChallenge> | null | undefined

/** How this service asks for a captcha, and wants to hear of a solved one. */
const riskConfig = (): GeetestConfig => ({
  webViewPage: 'webView',
  codeMap: env.configs.geeCodeMap,
  customUrl: (address) => address,
  customRnGT: (service, type, reply) => {
    const { gt, challenge } = challengeOf(reply) ?? {}
    return service?.requestGT(type, { success: 1, gt, challenge }) ?? Promise.resolve(undefined)
  },
  customH5url: (address: string, { gt, challenge }: RiskChallenge) =>
    `${address}&gt=${gt}&challenge=${challenge}&success=true&new_captcha=true`,
  customGeeParams: ({ gtChallenge, gtSeccode, rt, event_id }) => ({
    riskValidate: { challenge: gtChallenge, seccode: gtSeccode },
    eval_code: rt === 1 ? 60 : 61,
    event_id,
  }),
  getErrorCode: (reply) => challengeOf(reply)?.eval_code,
  getEventId: (reply) => challengeOf(reply as TableReply)?.event_id,
})

/** Sends a call that risk control may stop; a solved captcha sends it again. Else the reply says that it was stopped. */
export async function throughRiskCheck<Data>(
  url: string,
  params: Fields,
  send: (fields: Fields, headers?: Record<string, string>) => Promise<TableReply<Data>>,
): Promise<TableReply<Data>> {
  const device = await appService?.getDeviceInfo()
  const config = riskConfig()
  const codes = Object.values(config.codeMap ?? {}).map(String)
  let stopped: TableReply<Data> | undefined
  return geetestExec(
    { url, params } as RequestOptions,
    [],
    device?.finger_printer?.value ?? '',
    device?.currentContainerVer ?? '',
    async (options) => {
      const reply = await send(options.params ?? {}, options.headers)
      if (!codes.includes(String(challengeOf(reply)?.eval_code))) return reply
      stopped = reply
      throw reply
    },
    config,
  ).catch((error) => {
    if (stopped && error instanceof StoppedByRisk) return { ...stopped, isShowConfirm: true }
    throw error
  })
}
