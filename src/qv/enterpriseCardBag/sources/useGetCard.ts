import { useCallback } from 'react'
import { asMember } from '@/common/auth/asMember'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { loadCoupons } from '@/qv/enterpriseCardBag/api/EnterpriseCouponApi'
import type { TabItem } from '@/qv/enterpriseCardBag/wire'

/** The coupons of a tab, once it is known who asks. */
export function useGetCard(token?: string, tab?: TabItem) {
  const load = useCallback(async () => {
    if (!token || !tab) return undefined
    const { tabApiId, channelId } = tab
    // The login may have run out meanwhile, and be renewed.
    return { tabApiId, coupons: await asMember((now) => loadCoupons({ token: now, tabApiId, channelId })) }
  }, [token, tab])
  const { state, value, retry } = useAnswer(load)
  // The coupons of another tab are not this one's.
  const coupons = value?.tabApiId === tab?.tabApiId ? value?.coupons : undefined
  return {
    state: coupons ? 'there' : state === 'failed' ? state : 'waiting',
    coupons: coupons ?? [],
    retry,
  } as const
}
