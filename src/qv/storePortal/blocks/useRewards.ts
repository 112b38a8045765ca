import { useCallback, useEffect, useState } from 'react'
import { asCustomer } from '@/common/auth/asCustomer'
import { useEvent } from '@/platform/events'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { newestOnly } from '@/platform/newestOnly'
import { flattenBundleReward } from '@/qv/member-rewards/rewardCards'
import { VipBenefitApi } from '@/qv/member-rewards/VipBenefitApi'
import type { RewardRecord } from '@/qv/member-rewards/wire'

interface Rewards {
  /** Whose they are: claims of one member say nothing to the next. */
  token: string
  /** The level that they belong to. Guests see those of the first. */
  level: number
  list: RewardRecord[]
}

/** The rewards of the customer's level, read anew whenever the page is shown again. */
export function useRewards() {
  /** Null when nobody could tell. */
  const [rewards, setRewards] = useState<Rewards | null>()
  const [questions] = useState(newestOnly)
  const isSeen = usePageVisible()

  const refresh = useCallback(async (): Promise<RewardRecord[] | undefined> => {
    const isNewest = questions.ask()
    try {
      const { token, data } = await asCustomer(async (token = '') => ({
        token,
        ...(await VipBenefitApi.getInstance().getVipLevel({ token: token || undefined })),
      }))
      const { level, exposedBenefits, benefitList } = data
      const list = [...exposedBenefits.map(flattenBundleReward), ...benefitList]
      if (isNewest()) setRewards({ token, level, list })
      return list
    } catch (error) {
      console.warn('The rewards could not be read.', error)
      if (isNewest()) setRewards((last) => last ?? null)
    }
  }, [questions])

  useEffect(() => {
    if (isSeen) void refresh()
  }, [isSeen, refresh])
  // The sheet on which somebody signs in leaves the page in view.
  useEvent('_onLoginSuccess', refresh)
  useEvent('_onLoginout', refresh)
  return { rewards, refresh }
}
