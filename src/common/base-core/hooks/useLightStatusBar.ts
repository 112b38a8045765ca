import { useEffect } from 'react'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { statusBar } from '@/platform/statusBar'

/** White clock and signs while the page is seen, for one with a dark ground. */
export function useLightStatusBar(isLight: boolean) {
  const isSeen = usePageVisible()
  useEffect(() => {
    if (!isSeen || !isLight) return
    statusBar.apply({ barStyle: 'light-content' })
    return () => statusBar.apply({ barStyle: 'dark-content' })
  }, [isSeen, isLight])
}
