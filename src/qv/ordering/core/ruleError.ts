import { isRiskCode } from './RiskControl'
import { isQuietCode } from './replyCodes'

interface CheckedReply {
  code?: number
  msg?: string
  data?: unknown
  traceId?: string
  webId?: string
  eventId?: string
  encodeList?: string[]
}

/** A refusal that comes with other addresses to choose from is an answer that the screen shows. */
function recommendsAddress({ data, encodeList }: CheckedReply): boolean {
  const { dataAddr, dataRecommend } = (data ?? {}) as Record<string, unknown>
  return Boolean((dataAddr || dataRecommend) && encodeList?.length)
}

/** A reply's failure as the customer is told of it; false for none, and the reply itself for the risk check. */
export function toRuleError<Reply extends CheckedReply>(reply: Reply) {
  const { code, msg, data, traceId, webId, eventId = '' } = reply
  if (!code) return false
  if (isRiskCode(code)) return reply
  if (isQuietCode(code) || recommendsAddress(reply)) return false
  const trace = traceId ? ['', traceId, ...(webId ? [webId] : [])].join('_') : ''
  return {
    flag: `${code} ${trace}`,
    content: msg,
    isRuleError: true,
    action: { type: 1 },
    code,
    desc: msg,
    traceId,
    data,
    eventId,
    disableThrowError: true,
  }
}
