/*
 * Lets a horizontal drag slide the content aside and uncover buttons that lie just past its right
 * edge. The component keeps nothing but the running drag distance; whether the row is open belongs
 * to the parent, which hears of it through `onToggle` and answers with `isOpen`. The offset is
 * worked out from both on render, and once the distance is back at 0 a transition carries the row
 * to rest.
 */
import { type ReactNode, useState } from 'react'
import { PanResponder, Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { transition } from '@/platform/motion'
import { useLatest } from '@/platform/useLatest'

interface SwipeRowProps {
  actions: { title: string; color: string; onPress(): void }[]
  /** The list says so, because only one of its rows is open at a time. */
  isOpen: boolean
  onToggle(open: boolean): void
  children: ReactNode
}

const actionWidth = rpx(140)

/** A row that slides to the left and shows its buttons. */
export function SwipeRow({ actions, isOpen, onToggle, children }: SwipeRowProps) {
  const [dragged, setDragged] = useState(0)
  const latest = useLatest(onToggle)
  const [pan] = useState(() =>
    PanResponder.create({
      // Takes a drag that goes more than 8 across and further across than down: dx 12 with dy 5 is
      // taken, dx 12 with dy 15 is left alone.
      onMoveShouldSetPanResponderCapture: (_, { dx, dy }) => Math.abs(dx) > Math.max(8, Math.abs(dy)),
      onPanResponderMove: (_, { dx }) => setDragged(dx),
      onPanResponderRelease(_, { dx }) {
        setDragged(0)
        // The responder is created once, so `onToggle` is read through `latest`; the one from the
        // first render would go stale.
        if (Math.abs(dx) > actionWidth / 3) latest.current(dx < 0)
      },
      onPanResponderTerminate: () => setDragged(0),
    }),
  )
  const width = actions.length * actionWidth
  // Held between fully open and closed: with a width of 200, an open row dragged 60 to the right
  // sits at -140, and a closed one stays at 0.
  const shift = Math.min(0, Math.max(-width, dragged - (isOpen ? width : 0)))

  return (
    <View {...pan.panHandlers} style={styles.row}>
      <View style={[{ transform: `translateX(${shift}px)` }, dragged === 0 && styles.settling]}>
        {children}
        <View aria-hidden={!isOpen} style={styles.actions}>
          {actions.map(({ title, color, onPress }) => (
            <Pressable
              key={title}
              role="button"
              tabIndex={isOpen ? 0 : -1}
              style={[styles.action, { backgroundColor: color }]}
              onPress={() => {
                onToggle(false)
                onPress()
              }}
            >
              <Text style={styles.title}>{title}</Text>
            </Pressable>
          ))}
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { overflow: 'hidden', touchAction: 'pan-y', userSelect: 'none' },
  settling: transition('transform', 200),
  actions: { position: 'absolute', top: 0, bottom: 0, left: '100%', flexDirection: 'row' },
  action: { alignItems: 'center', justifyContent: 'center', width: actionWidth },
  title: { fontSize: rpx(28), color: '#fff' },
})
