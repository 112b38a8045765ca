import { md5 } from '@/common/network/crypto'
import { getDeviceInfoCached } from '@/common/network/deviceInfo'
import type { Middleware, RequestOptions } from '@/common/network/types'

/** What the server sees of the request apart from its address: the body of a POST, the query of the others. */
function signedContent({ method, params, url }: RequestOptions): string[] {
  return method === 'POST' ? ['', JSON.stringify(params) ?? ''] : [url.split('?')[1] ?? '']
}

/** Signs the request for the app that sends it. */
export const encryptHeader: Middleware = {
  name: 'encryptHeader',
  fn: () => ({
    async beforeExec({ opt }, next) {
      const { client_key = '', client_sec } = await getDeviceInfoCached(opt.isMkt)
      const timestamp = String(opt.customZrcts || Date.now())
      const text = [client_key, client_sec, timestamp, opt.path, ...signedContent(opt)].join('\t')
      opt.headers = { zrcts: timestamp, zrck: client_key, zrsv: md5(text), ...opt.headers }
      await next()
    },
  }),
}
