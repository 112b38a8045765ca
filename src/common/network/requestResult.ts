import type { HttpReply } from '@/platform/request'
import { putRight } from './putRight'
import { requestText, TIPS_1, TIPS_2 } from './texts'
import type { RequestResult } from './types'

function freshResult(): RequestResult {
  return {
    code: -1,
    message: '',
    action: { type: 0 },
    content: '',
    flag: '-1',
    json: null,
    isRuleError: false,
  }
}

/** What a reply of the server comes to, whatever its status. */
export function commonResProcess({
  statusCode,
  data,
}: Pick<HttpReply, 'statusCode' | 'data'>): RequestResult {
  const result = freshResult()
  if (statusCode < 200 || statusCode > 299) {
    const content = requestText(TIPS_1)
    return { ...result, code: statusCode, content, message: content, flag: '', action: { type: 1 } }
  }
  try {
    return { ...result, json: putRight(typeof data === 'string' ? JSON.parse(data) : data) }
  } catch {
    const [content, flag] = [requestText(TIPS_1), requestText('JSON解析失败')]
    return { ...result, code: -103, content, message: `${content}(-103 ${flag})`, flag, action: { type: 1 } }
  }
}

const timeOuts = [
  'timeout',
  'request:fail timeout',
  'request:fail fail:time out',
  'Network request failed: timeout',
  'request:fail 请求超时',
  'request:fail 请求超时。',
]
const noNetwork = 'Network request failed'

function causeOf(error: any): Pick<RequestResult, 'code' | 'content' | 'flag'> {
  if (timeOuts.includes(error?.errMsg ?? error?.message))
    return { code: -100, content: requestText(TIPS_2), flag: requestText('网络超时') }
  if (error?.errMsg === noNetwork || error?.message === noNetwork)
    return { code: -102, content: requestText(TIPS_2), flag: requestText('网络不可用') }
  return { code: -101, content: requestText(TIPS_1), flag: error?.message ?? '' }
}

/** What the customer reads of a request that got no answer; nothing for any other failure. */
export function lostText(error: unknown): string | undefined {
  const { code, content } = causeOf(error)
  return code === -101 ? undefined : content
}

/** What a request without an answer, or with one that a middleware refused, comes to. */
export function commonErrorProcess(error: any): RequestResult {
  console.log('error', error)
  const cause = causeOf(error)
  return {
    ...freshResult(),
    ...cause,
    message: `${cause.content}(${cause.code}  ${cause.flag})`,
    action: { type: 1 },
    errorCode: error?.code,
  }
}
