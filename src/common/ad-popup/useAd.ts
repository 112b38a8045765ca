import { useEffect, useState } from 'react'
import { Image } from 'react-native'
import { baseAuth } from '@/common/auth/baseAuth'
import type { User } from '@/common/auth/users'
import { usePopupTurn } from '@/common/base-components/popups/usePopupTurn'
import { useEvent } from '@/platform/events'
import { useLatest } from '@/platform/useLatest'
import type { AdRecord } from './ad'
import type { ChoiceOptions } from './firstToShow'

interface Choice extends Required<Pick<ChoiceOptions, 'shouldContinue' | 'prepare'>> {
  userInfo?: User | null
}

/**
 * The ad that shows now. It is chosen once, when its popup is placed on a page, and waits until nothing else
 * lies over that page. It was chosen for one customer, and is gone when that is another one.
 */
export function useAd(
  choose: (choice: Choice) => Promise<AdRecord | null | undefined>,
  onChosen?: (ad: AdRecord | undefined, user?: User | null) => void,
) {
  const [ad, setAd] = useState<AdRecord>()
  const latest = useLatest({ choose, onChosen })
  const isTurn = usePopupTurn(Boolean(ad))

  useEffect(() => {
    let isPlaced = true
    async function load() {
      const userInfo = await baseAuth.getUser()
      const chosen = await latest.current.choose({
        userInfo,
        shouldContinue: () => isPlaced,
        async prepare({ path }) {
          const isDrawn = await Image.prefetch(path!).then(
            () => true,
            () => false,
          )
          if ((await baseAuth.getUser())?.token !== userInfo?.token)
            throw new Error('It is another customer.')
          return isDrawn
        },
      })
      if (!isPlaced) return
      if (chosen) setAd(chosen)
      latest.current.onChosen?.(chosen ?? undefined, userInfo)
    }
    load().catch((error) => {
      console.log('弹屏log [debug]: getVersionJson/getJson 异常', error)
      if (isPlaced) latest.current.onChosen?.(undefined)
    })
    return () => {
      isPlaced = false
    }
  }, [])

  const close = () => setAd(undefined)
  useEvent('_onLoginSuccess', close)
  useEvent('_onLoginout', close)
  return { ad: isTurn ? ad : undefined, close }
}
