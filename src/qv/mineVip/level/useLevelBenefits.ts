/*
 * Asks for one level's benefits when the page is seen and keeps the answer under a key of customer
 * and level. Answers that are no longer the newest still go back to the caller of `refresh`, but
 * leave the state alone. A level of 0 is not asked for by the effect.
 */
import { useCallback, useEffect, useState } from 'react'
import { asCustomer } from '@/common/auth/asCustomer'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { newestOnly } from '@/platform/newestOnly'
import { VipBenefitApi } from '@/qv/member-rewards/VipBenefitApi'
import type { LevelBenefits } from '@/qv/mineVip/wire'

interface Shown {
  /** Whose they are, and of which level. */
  key: string
  benefits?: LevelBenefits
  isFailed?: boolean
}

/** What a level brings this customer, read anew whenever the page is shown again. */
export function useLevelBenefits(level: number, userCode = '') {
  const key = `${userCode}:${level}`
  const [shown, setShown] = useState<Shown>({ key })
  const [questions] = useState(newestOnly)
  const isSeen = usePageVisible()

  const refresh = useCallback(async (): Promise<LevelBenefits | undefined> => {
    const isNewest = questions.ask()
    try {
      const { data } = await asCustomer((token) =>
        VipBenefitApi.getInstance().getVipLevel({ token, viplevel: level }),
      )
      if (isNewest()) setShown({ key, benefits: data })
      return data
    } catch (error) {
      console.warn('useLevelBenefits', error)
      // What was there before is still of use.
      if (isNewest()) setShown((last) => (last.key === key && last.benefits ? last : { key, isFailed: true }))
    }
  }, [key, level, questions])

  useEffect(() => {
    if (isSeen && level) void refresh()
  }, [isSeen, level, refresh])

  const retry = () => {
    // Drops the failure, and benefits of before, so that the page shows neither while it asks
    // again.
    setShown({ key })
    return refresh()
  }
  // Right after a change of level the state still holds the former key; it is hidden here until
  // the new answer comes.
  return { ...(shown.key === key ? shown : { key }), refresh, retry }
}
