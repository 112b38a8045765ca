import { baseAuth } from '@/common/auth/baseAuth'
import { setting } from '@/common/network/deployment'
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

  // For callers outside, who may be in a mini-program; the app is none.
  getAppId: () => '',
  login: () => baseAuth.login(),
  getOpenId: async (): Promise<string | undefined> => (await getUnionIdCached())?.openId || undefined,
  /** The plugin that asks whether messages may be sent. */
  getPluginMiniId: () => setting('VITE_SUBSCRIPTION_PLUGIN_ID') ?? '0'.repeat(32),
}
