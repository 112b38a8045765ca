import { env } from '@/common/base-core/env'
import { traits } from '@/common/base-core/traits'
import { decryptFields, encryptFields } from '@/common/network/encryptedFields'
import type { Middleware } from '@/common/network/types'

/** Encrypts the fields that the request names, and tells the server which they are. */
export const encodeDataMiddleware: Middleware = {
  name: 'encodeData',
  fn({ encodeList = [] }) {
    if (!traits.requestFieldsEncrypted || encodeList.length === 0) return
    return {
      async beforeExec({ opt }, next) {
        const given = opt.body ? JSON.parse(opt.body) : opt.params
        const fields = { ...given, encodeList, secretKey: env.configs.businessName }
        await encryptFields(fields, encodeList)
        if (opt.body) opt.body = JSON.stringify(fields)
        else opt.params = fields
        await next()
      },
    }
  },
}

/** Makes the fields readable that the reply itself names as encrypted. */
export const decodeDataMiddleware: Middleware = {
  name: 'decodeData',
  fn: ({ decodeList = [] }) =>
    traits.requestFieldsEncrypted && {
      async afterExec({ response }, next) {
        const { data, encodeList } = response.json ?? {}
        // What the caller has named is readable by now.
        const encrypted = Array.isArray(encodeList)
          ? encodeList.filter((path) => typeof path === 'string' && !decodeList.includes(path))
          : []
        if (encrypted.length > 0) await decryptFields(data, encrypted)
        await next()
      },
    },
}
