import type { ReactNode } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import { transition } from '@/platform/motion'
import { MOVE_DURATION, type PageMove, useIsHeaderHidden } from './PageMove'
import { StoreInfoBase, useHideDistance } from './StoreInfoBase'

interface MenuFrameProps {
  move: PageMove
  onHistory(): void
  children: ReactNode
}

/** The store's header above the menu. Both move up together, so the menu gets the room that the header leaves. */
export function MenuFrame({ move, onHistory, children }: MenuFrameProps) {
  const distance = useHideDistance()
  const isHidden = useIsHeaderHidden(move)
  return (
    <View style={styles.area}>
      <View
        style={[
          styles.block,
          { bottom: -distance },
          // At rest without a transform, which would pin what a page lays over itself to the menu.
          isHidden && { transform: [{ translateY: -distance }] },
        ]}
      >
        <StoreInfoBase move={move} onHistory={onHistory} />
        {children}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  // Unlike "hidden", this cannot be scrolled by a focus that moves to what is cut off.
  area: { flex: 1, overflow: 'clip' } as unknown as ViewStyle,
  block: { ...transition('transform', MOVE_DURATION), position: 'absolute', top: 0, left: 0, right: 0 },
})
