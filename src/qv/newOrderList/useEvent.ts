import { useEffect } from 'react'
import { eventCenter } from '@/platform/events'
import { useLatest } from '@/platform/useLatest'

/** Listens on the bundle's event centre while the component is there. */
export function useEvent<Payload>(name: string, listener: (payload: Payload) => unknown) {
  const latest = useLatest(listener)
  useEffect(() => {
    const hear = (payload: Payload) => void latest.current(payload)
    eventCenter.on(name, hear)
    return () => void eventCenter.off(name, hear)
  }, [name])
}
