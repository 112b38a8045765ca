import { useEffect } from 'react'
import { DeviceEventEmitter } from '@/common/base-core/hostServices'
import { useLatest } from '@/platform/useLatest'

/** Hears of the customer's screenshots while it is there. */
export function Screenshot({ onScreenshot }: { onScreenshot?: () => void }) {
  const latest = useLatest(onScreenshot)
  useEffect(() => {
    try {
      const listening = DeviceEventEmitter.addListener('screenOnShot', () => latest.current?.())
      return () => listening.remove()
    } catch (error) {
      console.warn('init listener failed', error)
    }
  }, [])
  return null
}
