import { type ReactNode, useRef } from 'react'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { classStyles } from '@/common/base-core/styleClasses'
import { playSteps } from '@/platform/motion'

interface GameImageButtonProps {
  /** What the customer calls it. */
  accessibilityLabel: string
  onClick: () => void
  renderBgImg: ReactNode
  /** Goes down with the button, but keeps its height. */
  renderTextImg: ReactNode
  disabled?: boolean
  buttonStyle?: StyleProp<ViewStyle>
  buttonTextStyle?: StyleProp<ViewStyle>
  className?: string
  /** The way down, and the way back, in milliseconds. */
  duration?: number
  /** Where a press takes it, in units of the design. */
  target?: { translateY: number; scaleY: number }
}

const pressed = { translateY: 6, scaleY: 0.93 }
const held = 20

/** A button of a machine, which goes down under the finger. Every tap counts: whoever may be asked only once locks itself. */
export function GameImageButton({
  accessibilityLabel,
  onClick,
  renderBgImg,
  renderTextImg,
  disabled = false,
  buttonStyle,
  buttonTextStyle,
  className = '',
  duration = 300,
  target = pressed,
}: GameImageButtonProps) {
  const moving = useRef<View>(null)
  const squashing = useRef<View>(null)

  function press() {
    const downAndUp = (view: View | null, down: string, up: string) =>
      playSteps(view, [
        { look: { transform: down }, duration },
        { look: { transform: down }, duration: held },
        { look: { transform: up }, duration },
      ])
    downAndUp(moving.current, `translateY(${rpx(target.translateY)}px)`, 'translateY(0px)')
    downAndUp(squashing.current, `scaleY(${target.scaleY})`, 'scaleY(1)')
    onClick()
  }

  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      disabled={disabled}
      style={[styles.button, classStyles(className)]}
      onPress={press}
    >
      <View style={buttonStyle}>
        <View ref={moving}>
          <View ref={squashing}>{renderBgImg}</View>
          <View style={buttonTextStyle}>{renderTextImg}</View>
        </View>
      </View>
    </Pressable>
  )
}

/** As large as its place, whatever lies in it. */
const styles = StyleSheet.create({ button: { flexGrow: 1 } })
