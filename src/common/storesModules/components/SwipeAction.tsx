import type { ReactNode } from 'react'
import { useEffect, useRef, useState } from 'react'
import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import { PanResponder, Pressable, StyleSheet, Text, View } from 'react-native'
import { isIOS, ypx } from '@/common/base-core/metrics'
import { clamp } from '@/common/base-core/number'
import { colors } from '@/common/base-core/theme'
import { transition } from '@/platform/motion'
import { useLatest } from '@/platform/useLatest'

interface SwipeOption {
  /** Differs from the row's other ones. */
  text: string
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
}

interface SwipeActionProps {
  options?: SwipeOption[]
  /** Lies under the content where there are no `options`. */
  renderRight?: ReactNode
  /** For a list in which one row is open at a time. */
  isOpened?: boolean
  /** It cannot be dragged, and closes. */
  disabled?: boolean
  /** A press on a button closes the row. */
  autoClose?: boolean
  /** Of opening and closing, in milliseconds. */
  duration?: number
  /** On Android the buttons are drawn so many milliseconds after the row. */
  rnAndroidDelayShowButton?: number
  style?: StyleProp<ViewStyle>
  /** Also when the owner opens a row that is open. */
  onOpened?(): void
  onClosed?(): void
  onButtonClick?(option: SwipeOption, index: number): void
  /** A tap on the closed row. */
  onContentClick?(): void
  onTouchStart?(): void
  onTouchMove?(): void
  onTouchEnd?(): void
  children: ReactNode
}

/** A row whose content is dragged to the left, off the buttons that lie under it. */
export function SwipeAction({
  options,
  renderRight,
  isOpened = false,
  disabled = false,
  autoClose,
  duration = 260,
  rnAndroidDelayShowButton: delay = 0,
  style,
  onOpened,
  onClosed,
  onButtonClick,
  onContentClick,
  onTouchStart,
  onTouchMove,
  onTouchEnd,
  children,
}: SwipeActionProps) {
  const [opened, setOpened] = useState(isOpened)
  const [width, setWidth] = useState(0)
  /** Where the finger holds the content. */
  const [dragged, setDragged] = useState<number>()
  const finger = useRef({ dx: 0, offset: 0 })
  const [isHeldBack, setHeldBack] = useState(!isIOS && delay > 0)
  useEffect(() => {
    if (!isHeldBack) return
    const timer = setTimeout(() => setHeldBack(false), delay)
    return () => clearTimeout(timer)
  }, [isHeldBack, delay])

  const rest = opened ? -width : 0

  function settle(open: boolean) {
    setDragged(undefined)
    setOpened(open)
    if (open) onOpened?.()
    else onClosed?.()
  }

  const row = useLatest({
    obey(open: boolean) {
      if (open || opened) settle(open)
    },
    begin() {
      finger.current = { dx: 0, offset: rest }
      if (!disabled) onTouchStart?.()
    },
    /** A finger that has gone too far takes the content along as soon as it turns back. */
    follow(dx: number) {
      if (disabled) return
      onTouchMove?.()
      const offset = clamp(finger.current.offset + dx - finger.current.dx, -width, 0)
      finger.current = { dx, offset }
      setDragged(offset)
    },
    release() {
      onTouchEnd?.()
      settle(-finger.current.offset > width / 2)
    },
  })
  useEffect(() => row.current.obey(isOpened), [isOpened])
  useEffect(() => {
    if (disabled) row.current.obey(false)
  }, [disabled])

  const [pan] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponderCapture: (_, { dx, dy }) => Math.abs(dx) > Math.max(2, Math.abs(dy)),
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: () => row.current.begin(),
      onPanResponderMove: (_, { dx }) => row.current.follow(dx),
      onPanResponderRelease: () => row.current.release(),
      onPanResponderTerminate: () => setDragged(undefined),
    }),
  )

  return (
    <View {...pan.panHandlers} style={[styles.row, style]}>
      <View
        aria-hidden={!opened}
        style={styles.box}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      >
        {!options && renderRight}
        {(isHeldBack ? [] : options)?.map((option, index) => (
          <Pressable
            key={option.text}
            role="button"
            tabIndex={opened ? 0 : -1}
            style={[styles.button, option.style]}
            onPress={() => {
              if (dragged !== undefined) return
              onButtonClick?.(option, index)
              if (autoClose) settle(false)
            }}
          >
            <Text style={[styles.label, option.textStyle]}>{option.text}</Text>
          </Pressable>
        ))}
      </View>
      <View
        style={[
          styles.content,
          { transform: `translateX(${dragged ?? rest}px)` },
          dragged === undefined && transition('transform', duration),
        ]}
      >
        {onContentClick ? <Pressable onPress={onContentClick}>{children}</Pressable> : children}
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
})
