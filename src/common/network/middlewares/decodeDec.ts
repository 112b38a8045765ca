import { decryptFields } from '@/common/network/encryptedFields'
import type { Middleware } from '@/common/network/types'

/** Makes the fields readable that the caller knows to arrive encrypted. */
export const decodeDec: Middleware = {
  name: 'decodeDec',
  fn({ decodeList = [] }) {
    if (decodeList.length === 0) return
    return {
      async afterExec({ response }, next) {
        await decryptFields(response.json?.data, decodeList)
        await next()
      },
    }
  },
}
