import { type ReactNode, useEffect, useRef } from 'react'
import { View } from 'react-native'
import { playSteps } from '@/platform/motion'

interface PulseViewProps {
  needActive: boolean
  /** It grows by half as much. */
  isSmall?: boolean
  children: ReactNode
}

/** Beats twice, a moment after it has been made active. */
export function PulseView({ needActive, isSmall = false, children }: PulseViewProps) {
  const view = useRef<View>(null)
  useEffect(() => {
    if (!needActive) return
    const large = { look: { transform: `scale(${isSmall ? 1.05 : 1.1})` }, duration: 250 }
    const usual = { look: { transform: 'scale(1)' }, duration: 250 }
    return playSteps(view.current, [large, usual, large, usual], { delay: 900 })
  }, [needActive, isSmall])
  return <View ref={view}>{children}</View>
}
