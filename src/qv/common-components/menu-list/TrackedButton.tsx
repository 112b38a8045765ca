/*
 * Puts a pressable inside an exposure view, with one tracking record for both reports. The
 * remaining props, ref and children among them, reach the Pressable, and a role from the caller
 * replaces "button".
 */
import type { ReactNode, Ref } from 'react'
import { Pressable, type PressableProps, type View } from 'react-native'
import { trackMenuClick } from '@/qv/common-components/advanced/menu-card/menuCardHandlers'
import { exposureOf, type TrackingRecord } from '@/qv/common-components/advanced/menu-card/menuCardTracking'
import { ExView } from '@/qv/common-components/common/tracker/ExView'

interface TrackedButtonProps extends Pick<PressableProps, 'role' | 'aria-selected' | 'aria-label' | 'style'> {
  ref?: Ref<View>
  tracking: TrackingRecord
  onPress(): void
  children: ReactNode
}

/** Reports that it was seen, and every tap. */
export function TrackedButton({ tracking, onPress, ...button }: TrackedButtonProps) {
  return (
    <ExView expInfo={exposureOf(tracking)}>
      <Pressable
        role="button"
        {...button}
        onPress={() => {
          // Comes first, so the tap is counted even if onPress throws.
          trackMenuClick(tracking)
          onPress()
        }}
      />
    </ExView>
  )
}
