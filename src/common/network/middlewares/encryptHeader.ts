import { correctClock, trueTime } from '@/common/base-core/utilities/clock'
import { minute } from '@/common/base-core/utilities/durations'
import { md5 } from '@/common/network/crypto'
import { getDeviceInfoCached } from '@/common/network/deviceInfo'
import { putRight } from '@/common/network/putRight'
import type { Middleware, ReplyContext, RequestOptions } from '@/common/network/types'
import { unpacked } from '@/common/network/unpacked'

/** What the server sees of the request apart from its address: the body of a POST, the query of the others. */
function signedContent({ method, params, url }: RequestOptions): string[] {
  return method === 'POST' ? ['', JSON.stringify(params) ?? ''] : [url.split('?')[1] ?? '']
}

/** Not every host shows the header to a web page. */
function timeTold({ data, header }: ReplyContext['rawResponse']): number {
  const { timestamp, syncTime } = putRight(unpacked(data) as { timestamp?: number; syncTime?: number }) ?? {}
  return timestamp ?? syncTime ?? Date.parse(header?.date)
}

/** Signs the request for the app that sends it. The server refuses what was signed at another time than its own. */
export const encryptHeader: Middleware = {
  name: 'encryptHeader',
  fn: () => ({
    async beforeExec({ opt }, next) {
      const { client_key = '', client_sec } = await getDeviceInfoCached(opt.isMkt)
      const [content, given] = [signedContent(opt), opt.headers]
      let signedAt = 0
      const sign = () => {
        signedAt = opt.customZrcts || trueTime()
        const timestamp = String(signedAt)
        const text = [client_key, client_sec, timestamp, opt.path, ...content].join('\t')
        opt.headers = { zrcts: timestamp, zrck: client_key, zrsv: md5(text), ...given }
      }
      sign()
      opt.signAnew = (refusal) => {
        const time = timeTold(refusal)
        if (opt.customZrcts || !(Math.abs(time - signedAt) > minute)) return false
        correctClock(time)
        sign()
        return true
      }
      await next()
    },
  }),
}
