import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { FlashAnimation } from '@/qv/common-components/common/FlashAnimation'
import { animation_play_listener } from '@/qv/product-detail/meal/useMealScroll'

interface RoundFlashProps {
  isRunning: boolean
  /** The colour between the flashes. */
  ground?: string
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** The ground of everything that belongs to a round, which flashes when the page points at that round. */
export function RoundFlash({ isRunning, ground, style, children }: RoundFlashProps) {
  return (
    <FlashAnimation
      animation_play_state={isRunning ? 'running' : 'paused'}
      animated_duration={1200}
      animation_play_state_paused={4800}
      animation_view_loading_completed
      animation_play_listener={animation_play_listener}
      background_color_start={ground}
      styles={style}
    >
      {children}
    </FlashAnimation>
  )
}
