import { getResultFromLocalstorage, ORU_UNIONID, type UnionIdRecord } from '@/common/auth/unionIdStorage'
import { appLifecycleHub } from '@/common/base-core/lifecycleHub'
import { traits } from '@/common/base-core/traits'
import { removeStorageSync } from '@/platform/storage'
import { customer } from './customer'

const nobody = { unionId: '', openId: '' }
let ids = nobody

const known = () => Boolean(ids.unionId && ids.openId)

function keep({ unionid = '', openid = '', unionId = unionid, openId = openid }: UnionIdRecord) {
  ids = { unionId, openId }
}

appLifecycleHub.onGetUnionIdChange((record?: UnionIdRecord) => record && keep(record))
// The next customer is somebody else.
appLifecycleHub.onLoginout(() => {
  ids = nobody
  removeStorageSync(ORU_UNIONID)
})

/** The customer's identity on the chat platform; null when there is none. */
export async function getUnionIdCached(fetch = true): Promise<typeof ids | null> {
  if (known()) return ids
  if (traits.unionIdRemembered) {
    keep((await getResultFromLocalstorage()) ?? {})
    if (known()) return ids
  } else if (!(await customer.getUser())) return null
  const record = fetch && ((await customer.getUnionId()) as UnionIdRecord | undefined)
  if (!record) return null
  keep(record)
  return ids
}
