import { customer } from '@/common/network/customer'
import { getDeviceInfoCached } from '@/common/network/deviceInfo'
import type { AutoParam, AutoParamKey, Middleware } from '@/common/network/types'
import { getUnionIdCached } from '@/common/network/unionId'

function present<Value>(value: Value, name: string): NonNullable<Value> {
  if (!value) throw new Error(`${name} is empty`)
  return value
}

const sources: Record<AutoParamKey, () => Promise<string | undefined>> = {
  tdid: async () => (await getDeviceInfoCached()).talkingDataId,
  token: async () => present((await customer.getUser())?.token, 'token'),
  unionid: async () => present(await getUnionIdCached(), 'unionid').unionId,
  openid: async () => present(await getUnionIdCached(), 'openid').openId,
}

/** Adds what the request wants to say of the phone and its customer. */
export const autoAddParams: Middleware = {
  name: 'autoAddParams',
  fn({ autoParams = [], needTalkingDataId }) {
    const items = needTalkingDataId ? [...autoParams, 'tdid' as const] : autoParams
    if (items.length === 0) return
    return {
      async beforeExec({ opt }, next) {
        // The caller may send the same parameters again, for another customer.
        opt.params = { ...opt.params }
        for (const item of items) {
          const { key, mapping, block }: AutoParam = typeof item === 'string' ? { key: item } : item
          try {
            const value = await sources[key]()
            if (value) opt.params[mapping || key] = value
          } catch (cause) {
            if (block) throw new Error(`autoAddParams block: ${key}`, { cause })
          }
        }
        await next()
      },
    }
  },
}
