import { useEffect } from 'react'
import { oru } from '@/common/base-core/oru'
import { usePageVisible } from '@/platform/navigation/PageContext'

/** A till reads a code better from a bright screen: it is one as long as this is there and its page is seen. */
export function FullBrightness() {
  const isSeen = usePageVisible()
  useEffect(() => {
    if (!isSeen) return
    let before: number | undefined
    let isOver = false
    oru.getBrightness().then(
      (brightness) => {
        if (isOver) return
        before = brightness
        void oru.setBrightness(1)
      },
      () => undefined,
    )
    return () => {
      isOver = true
      if (before !== undefined) void oru.setBrightness(before)
    }
  }, [isSeen])
  return null
}
