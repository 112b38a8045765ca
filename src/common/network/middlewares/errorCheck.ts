import { layoutService } from '@/common/base-core/layoutService'
import { requestText, TIPS_1 } from '@/common/network/texts'
import type { ApiError, Middleware, RequestOptions, RequestResult } from '@/common/network/types'

type ToastRecord = Partial<RequestResult>

const withoutFlag = ['-1', '', undefined]

function toastOption(record: ToastRecord, { showToastDescribe = true }: RequestOptions) {
  const { code, flag, content, isRuleError } = record
  const cause = withoutFlag.includes(flag) ? undefined : flag
  const describe = isRuleError ? cause : [code, cause].filter((each) => each !== undefined).join(' ')
  return {
    message: content,
    describe: showToastDescribe ? describe : undefined,
    position: 'middle',
    duration: 1500,
  }
}

/** Shows a failure a moment later, when the busy mask is gone. */
function showToast(record: ToastRecord | undefined, opt: RequestOptions) {
  if (!record || record.action?.type === 0) return
  const option = opt.buildToastOption ? opt.buildToastOption(record) : toastOption(record, opt)
  setTimeout(() => layoutService.toast(option), 100)
}

/** A service may word its error for the toast itself; otherwise its code and message are shown. */
function toToastRecord(error: ApiError): ToastRecord {
  if (error.flag || error.content) return error as ToastRecord
  const { code, desc, data } = error
  return {
    code,
    flag: data && typeof data === 'string' ? `${code} ${data}` : String(code),
    content: desc || requestText(TIPS_1),
    isRuleError: true,
    action: { type: 1 },
  }
}

/** Finds out whether a reply is a failure, tells the customer, and fails the request. */
export const errorCheck: Middleware = {
  name: 'errorCheck',
  fn: () => ({
    async afterExec({ response, opt, rawResponse }, next) {
      const body = response.json
      const error = opt.checkError?.(body ?? {}, response) || undefined
      if (error) {
        // A checker may answer with the body itself, which must not hold itself.
        if (error !== body) error._origin = body
        response.json = error
        if (opt.errorHandler?.(error, opt.url, response) === true) return
      }
      const failed = response.code !== -1
      if (opt.showError) {
        if (failed) opt.onErrorToast?.({ response, opt, rawResponse })
        showToast(failed ? response : error && toToastRecord(error), opt)
        opt.disableToast = true
      }
      if (error && !error.disableThrowError) throw error
      if (failed && !response.json) throw response
      await next()
    },
    async onError({ e, errorObj, opt }, next) {
      if (opt.showError && !opt.disableToast && !e?.disableToast) showToast(errorObj, opt)
      await next()
    },
  }),
}
