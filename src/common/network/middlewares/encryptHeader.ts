import { correctClock, trueTime } from '@/common/base-core/utilities/clock'
import { minute } from '@/common/base-core/utilities/durations'
import { md5 } from '@/common/network/crypto'
import { getDeviceInfoCached } from '@/common/network/deviceInfo'
import type { Middleware, ReplyContext, RequestOptions } from '@/common/network/types'
import { unpacked } from '@/common/network/unpacked'

/** What the server sees of the request apart from its address: the body of a POST, the query of the others. */
function signedContent({ method, params, url }: RequestOptions): string[] {
  return method === 'POST' ? ['', JSON.stringify(params) ?? ''] : [url.split('?')[1] ?? '']
}

interface Told {
  timestamp?: number
  syncTime?: number
}

/** When the server answered, if it says so. Not every host shows its headers to a web page. */
function timeTold(body: Told | null | undefined, { header }: ReplyContext['rawResponse']): number {
  const { date, age = 0 } = header ?? {}
  return body?.timestamp || body?.syncTime || Date.parse(date) + Number(age) * 1000
}

/**
 * Signs the request for the app that sends it, and hears from the reply what time it is: the server refuses what was
 * signed at another time than its own.
 */
export const encryptHeader: Middleware = {
  name: 'encryptHeader',
  fn() {
    let [askedAt, signedAt] = [0, 0]
    return {
      async beforeExec({ opt }, next) {
        const { client_key = '', client_sec } = await getDeviceInfoCached(opt.isMkt)
        const [content, given] = [signedContent(opt), opt.headers]
        const sign = () => {
          askedAt = Date.now()
          signedAt = opt.customZrcts || trueTime()
          const timestamp = String(signedAt)
          const text = [client_key, client_sec, timestamp, opt.path, ...content].join('\t')
          opt.headers = { zrcts: timestamp, zrck: client_key, zrsv: md5(text), ...given }
        }
        sign()
        opt.signAnew = (refusal) => {
          const time = timeTold(unpacked<Told>(refusal.data), refusal)
          if (opt.customZrcts || !(Math.abs(time - signedAt) > minute)) return false
          correctClock(time)
          sign()
          return true
        }
        await next()
      },
      async afterExec({ response, rawResponse }, next) {
        const time = timeTold(response.json, rawResponse)
        // Whole seconds leave out what had passed of the next one.
        if (time > 0) correctClock(time, time + Date.now() - askedAt + (time % 1000 ? 0 : 999))
        await next()
      },
    }
  },
}
