import { baseAuth } from '@/common/auth/baseAuth'
import { getUnionIdCached } from '@/common/network/unionId'
import { tdTracker } from '@/common/tracking/tdTracker'

/** The campaign's events for the analytics service, each with who the customer is. */
export const tdsdkUtils = {
  getUserCode: async (): Promise<string | null> => (await baseAuth.getUser())?.su?.userCode || null,

  async onEvent(name: string, params?: Record<string, unknown>) {
    const [ids, usercode] = await Promise.all([getUnionIdCached(), tdsdkUtils.getUserCode()])
    const customer = { ...(usercode && { usercode }), ...(ids?.unionId && { unionid: ids.unionId }) }
    tdTracker.onEvent(name, name, { ...params, ...customer })
  },
}
