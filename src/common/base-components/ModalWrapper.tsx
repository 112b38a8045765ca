import { memo, type ReactNode, useRef } from 'react'
import {
  type GestureResponderEvent,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native'
import { AbovePages } from '@/platform/AbovePages'
import { useFocusInside, withoutFocusRing } from '@/platform/focus'
import { useTransition } from '@/platform/motion'
import { createPanHandlers, useBackAction } from './slideEvent'

export interface ModalWrapperProps {
  children?: ReactNode
  zIndex?: number
  /** Off: what is beneath stays as bright as it is. */
  showBgColor?: boolean
  /** A tap above or below the content; beside it, level with it, nothing happens. */
  onClick?: (event: GestureResponderEvent) => void
  /** Over the style of the layer. */
  wrapStyle?: StyleProp<ViewStyle>
  /** Over the style of the box around the content. */
  style?: StyleProp<ViewStyle>
  pointerEvents?: ViewProps['pointerEvents']
  accessibilityLabel?: string
  accessibilityHint?: string
  viewProps?: ViewProps
  renderTopBackground?: ReactNode
  renderBottomBackground?: ReactNode
  /** Off: drawn where it stands instead of above all pages. */
  useRootSiblings?: boolean
  /** Off: the customer's way back still leaves the page. */
  useBackHandler?: boolean
  /** What the customer's way back does; nothing unless it is given. */
  onBack?: () => void
}

/** A layer over the whole screen with its content in the middle: shown while it is drawn. */
export const ModalWrapper = memo(function ModalWrapper({
  useRootSiblings = true,
  ...props
}: ModalWrapperProps) {
  const layer = <Layer {...props} useRootSiblings={useRootSiblings} />
  return useRootSiblings ? <AbovePages>{layer}</AbovePages> : layer
})

function Layer({
  children,
  zIndex = 1000,
  showBgColor = true,
  onClick,
  wrapStyle,
  style,
  pointerEvents,
  accessibilityLabel,
  accessibilityHint,
  viewProps,
  renderTopBackground,
  renderBottomBackground,
  useRootSiblings,
  useBackHandler = true,
  onBack,
}: ModalWrapperProps) {
  const root = useRef<View>(null)
  const isDialog = useBackHandler || showBgColor
  // What is no dialog comes in by itself.
  useTransition(root, { away: isDialog ? { opacity: 0 } : {}, duration: 160 })
  useFocusInside(root, isDialog)
  useBackAction(useBackHandler, onBack)

  const { pointerEvents: rootPointerEvents = 'box-none', ...rootProps } = viewProps ?? {}
  const touch = pointerEvents && { pointerEvents }
  const mask = {
    accessibilityLabel,
    accessibilityHint,
    accessibilityRole: accessibilityLabel ? ('button' as const) : undefined,
    tabIndex: -1 as const,
    onPress: onClick,
    style: [styles.mask, touch],
  }
  return (
    <View
      ref={root}
      {...(isDialog && { role: 'dialog', 'aria-modal': true, tabIndex: -1 })}
      {...(useRootSiblings && useBackHandler && createPanHandlers())}
      {...rootProps}
      style={[
        StyleSheet.absoluteFill,
        withoutFocusRing,
        showBgColor && styles.dimmed,
        { zIndex, pointerEvents: rootPointerEvents },
        wrapStyle,
      ]}
    >
      <Pressable {...mask}>{renderTopBackground}</Pressable>
      <View style={[styles.content, touch, style]}>{children}</View>
      <Pressable {...mask}>{renderBottomBackground}</Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  dimmed: { backgroundColor: 'rgba(0, 0, 0, 0.65)' },
  mask: { flex: 1 },
  content: { flexShrink: 0, alignItems: 'center' },
})
