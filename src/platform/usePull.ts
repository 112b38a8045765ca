import { useState } from 'react'
import { PanResponder } from 'react-native'
import { useLatest } from './useLatest'

/** The handlers of a panel's handle. They tell which way it was pulled, and leave taps to what lies inside. */
export function usePull(onPulled: (isUp: boolean) => void) {
  const latest = useLatest(onPulled)
  const [pull] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponderCapture: (_, { dy }) => Math.abs(dy) > 8,
      onPanResponderRelease: (_, { dy }) => latest.current(dy < 0),
    }),
  )
  return pull.panHandlers
}
