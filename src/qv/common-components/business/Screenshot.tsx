/*
 * Renders nothing and runs the newest onScreenshot for each 'screenOnShot' event between mount and
 * unmount.
 */
import { useEffect } from 'react'
import { DeviceEventEmitter } from '@/common/base-core/hostServices'
import { useLatest } from '@/platform/useLatest'

/** Hears of the customer's screenshots while it is there. */
export function Screenshot({ onScreenshot }: { onScreenshot?: () => void }) {
  // The effect below subscribes once, so it reads the callback through this ref; a new function
  // from the parent needs no new subscription.
  const latest = useLatest(onScreenshot)
  useEffect(() => {
    console.log('screenshot loaded')
    try {
      const listening = DeviceEventEmitter.addListener('screenOnShot', () => {
        console.log('rn screenshot')
        latest.current?.()
      })
      return () => {
        console.log('screenshot unloaded')
        listening.remove()
      }
    } catch (error) {
      console.warn('init listener failed', error)
    }
  }, [])
  return null
}
