import { Pressable, StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { transition } from '@/platform/motion'

interface QVSwitchProps {
  checked?: boolean
  /** Half of the track's sides, in design units. */
  width?: number
  height?: number
  /** Of the track, on and off. */
  color?: string
  unCheckedColor?: string
  togglerColor?: string
  /** The owner flips `checked`. */
  onChange?: () => void
  /** What it switches, in a customer's words. */
  accessibilityLabel?: string
}

export function QVSwitch({
  checked = false,
  width = 40,
  height = 20,
  color = '#FF4647',
  unCheckedColor = '#F3F3F3',
  togglerColor = '#ffffff',
  onChange,
  accessibilityLabel,
}: QVSwitchProps) {
  const knob = rpx(2 * (height - 4))
  return (
    <Pressable
      role="switch"
      aria-checked={checked}
      accessibilityLabel={accessibilityLabel}
      style={[
        styles.track,
        {
          width: rpx(2 * width),
          height: rpx(2 * height),
          borderRadius: rpx(2 * height),
          backgroundColor: checked ? color : unCheckedColor,
        },
      ]}
      onPress={() => onChange?.()}
    >
      <View
        style={[
          styles.knob,
          {
            width: knob,
            height: knob,
            borderRadius: knob / 2,
            backgroundColor: togglerColor,
            transform: [{ translateX: checked ? rpx(2 * (width - height)) : 0 }],
          },
        ]}
      />
    </Pressable>
  )
}

const switching = 309

const styles = StyleSheet.create({
  track: transition('background-color', switching),
  knob: { position: 'absolute', top: rpx(4), left: rpx(4), ...transition('transform', switching) },
})
