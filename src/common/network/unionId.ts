import { baseAuth } from '@/common/auth/baseAuth'
import { appLifecycleHub } from '@/common/base-core/lifecycleHub'

interface UnionIdRecord {
  unionid: string
  openid: string
}

let ids = { unionId: '', openId: '' }

function keep({ unionid, openid }: UnionIdRecord) {
  ids = { unionId: unionid, openId: openid }
}

appLifecycleHub.onGetUnionIdChange((record?: UnionIdRecord) => record && keep(record))

/** The signed-in customer's identity on the chat platform; null when there is none. */
export async function getUnionIdCached(fetch = true): Promise<typeof ids | null> {
  if (ids.unionId && ids.openId) return ids
  if (!(await baseAuth.getUser()) || !fetch) return null
  const record = (await baseAuth.getUnionId()) as UnionIdRecord | undefined
  if (!record) return null
  keep(record)
  return ids
}
