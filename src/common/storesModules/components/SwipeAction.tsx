import type { ReactNode } from 'react'
import { useEffect, useRef, useState } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { PanResponder, Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { clamp } from '@/common/base-core/number'
import { colors } from '@/common/base-core/theme'
import { transition } from '@/platform/motion'
import { useLatest } from '@/platform/useLatest'

interface SwipeOption {
  /** Differs from the row's other ones. */
  text: string
  style?: StyleProp<ViewStyle>
}

interface SwipeActionProps {
  options: SwipeOption[]
  /** For a list in which one row is open at a time. */
  isOpened?: boolean
  /** A press on a button closes the row. */
  autoClose?: boolean
  onOpened?(): void
  onClosed?(): void
  onButtonClick(option: SwipeOption, index: number): void
  children: ReactNode
}

/** A row whose content is dragged to the left, off the buttons that lie under it. */
export function SwipeAction({
  options,
  isOpened = false,
  autoClose,
  onOpened,
  onClosed,
  onButtonClick,
  children,
}: SwipeActionProps) {
  const [opened, setOpened] = useState(isOpened)
  const [width, setWidth] = useState(0)
  /** Where the finger holds the content. */
  const [dragged, setDragged] = useState<number>()
  const finger = useRef({ dx: 0, offset: 0 })
  useEffect(() => setOpened(isOpened), [isOpened])

  const rest = opened ? -width : 0

  function settle(open: boolean) {
    setDragged(undefined)
    setOpened(open)
    if (open) onOpened?.()
    else onClosed?.()
  }

  const drag = useLatest({
    begin() {
      finger.current = { dx: 0, offset: rest }
    },
    /** A finger that has gone too far takes the content along as soon as it turns back. */
    follow(dx: number) {
      const offset = clamp(finger.current.offset + dx - finger.current.dx, -width, 0)
      finger.current = { dx, offset }
      setDragged(offset)
    },
    release: () => settle(-finger.current.offset > width / 2),
  })
  const [pan] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponderCapture: (_, { dx, dy }) => Math.abs(dx) > Math.max(2, Math.abs(dy)),
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: () => drag.current.begin(),
      onPanResponderMove: (_, { dx }) => drag.current.follow(dx),
      onPanResponderRelease: () => drag.current.release(),
      onPanResponderTerminate: () => setDragged(undefined),
    }),
  )

  return (
    <View {...pan.panHandlers} style={styles.row}>
      <View
        aria-hidden={!opened}
        style={styles.box}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      >
        {options.map((option, index) => (
          <Pressable
            key={option.text}
            role="button"
            tabIndex={opened ? 0 : -1}
            style={[styles.button, option.style]}
            onPress={() => {
              if (dragged !== undefined) return
              onButtonClick(option, index)
              if (autoClose) settle(false)
            }}
          >
            <Text style={styles.label}>{option.text}</Text>
          </Pressable>
        ))}
      </View>
      <View
        style={[
          styles.content,
          { transform: `translateX(${dragged ?? rest}px)` },
          dragged === undefined && styles.settling,
        ]}
      >
        {children}
        {/* During a drag too: a mouse that lets go over the content would press it. */}
        {(opened || dragged !== undefined) && (
          <Pressable tabIndex={-1} style={StyleSheet.absoluteFill} onPress={() => settle(false)} />
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { overflow: 'hidden', touchAction: 'pan-y', userSelect: 'none' },
  box: { position: 'absolute', top: 1, right: 0.5, bottom: 1, flexDirection: 'row' },
  button: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: ypx(16) },
  label: { fontSize: ypx(14), color: colors.surface },
  /** The row cuts off at a whole pixel, which may be one too early for a line at the content's end. */
  content: { zIndex: 4, paddingBottom: 1, backgroundColor: colors.surface },
  settling: transition('transform', 260),
})
