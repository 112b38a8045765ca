import type { Middleware, ReplyContext } from '@/common/network/types'
import { networkExceptionMatcher } from './networkExceptionMatcher'

/** The address without its query, which may hold a customer's token. */
const place = (url: string) => url.split('?')[0]

/** The beginning of a reply, which may be that of a login. */
const beginning = (reply: string) => reply.slice(0, 200).replace(/(token"\s*:\s*")[^"]*/gi, '$1')

function report({ response, opt, rawResponse }: ReplyContext) {
  const data = typeof rawResponse?.data === 'string' ? beginning(rawResponse.data) : ''
  networkExceptionMatcher.track(
    JSON.stringify({ message: response.message || '', url: place(opt.url), data }),
  )
}

/** The first to see what comes back from a server: applies the brand's rules to it. */
export const networkInterceptor: Middleware = {
  name: 'networkInterceptor',
  fn(options) {
    options.onErrorToast = report
    return {
      async afterExec(context, next) {
        context.response = await networkExceptionMatcher.validResponse(context.opt.url, context.response)
        await next()
      },
      async onError(context, next) {
        context.errorObj = await networkExceptionMatcher.validError(context.opt.url, context.errorObj)
        await next()
      },
    }
  },
}
