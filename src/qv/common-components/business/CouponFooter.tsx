/*
 * Shows a confirm button over a white fade at the bottom of its container. usePulse moves the
 * wrapper around the button, once on request or without end, while the button itself handles
 * loading and taps. The disabled state and the disabled look are separate, so a button can be off
 * and still appear active.
 */
import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { glide, playSteps } from '@/platform/motion'
import { QVButtonLoading } from '@/qv/common-components/common/buttons/QVButtonLoading'
import { GradientLabel } from '@/qv/common-components/common/gradients/GradientLabel'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'

interface CouponFooterProps {
  txt?: string
  disabled?: boolean
  /** Off: a disabled button keeps its colour. */
  visualDisabled?: boolean
  onConfirm?: () => unknown
  /** A switch: a tap on the disabled button calls `onConfirm` all the same. */
  onDisabledClick?: unknown
  background_image?: string
  /** One pulse each time it turns on. */
  playAnimation?: boolean
  loopAnimation?: boolean
}

/**
 * Grows, shrinks and settles in three steps of 240 ms, 720 in all. It ends at scale 1, so a single
 * pulse needs no reset.
 */
const pulse = [1.08, 0.95, 1].map((scale) => ({ look: { transform: `scale(${scale})` }, duration: 240 }))

function usePulse(once: boolean, endless: boolean) {
  const view = useRef<View>(null)
  // Starts with the first value, so a button mounted with playAnimation already on does not pulse.
  const wasAsked = useRef(once)
  useEffect(() => {
    if (!endless) return
    const button = view.current
    playSteps(button, pulse, { isEndless: true })
    // The loop may be stopped halfway through a step, so the scale is set back to 1 at once.
    return () => void glide(button, { transform: 'scale(1)' }, { duration: 0 })
  }, [endless])
  // Pulses on the change from off to on, and not while the loop runs. The request is noted even
  // then, so that ending the loop does not play it late.
  useEffect(() => {
    if (once && !wasAsked.current && !endless) playSteps(view.current, pulse)
    wasAsked.current = once
  }, [once, endless])
  return view
}

/** The wide button that lies over the lower end of a coupon panel. */
export function CouponFooter({
  txt = '确认使用',
  disabled = false,
  visualDisabled = disabled,
  onConfirm,
  playAnimation = false,
  loopAnimation = false,
  ...button
}: CouponFooterProps) {
  const pulsing = usePulse(playAnimation, loopAnimation)
  // Serves as both the normal and the disabled style. With disabled on and visualDisabled off, the
  // button keeps the primary colour; with both on, no colour is set here.
  const look = [styles.button, !visualDisabled && { backgroundColor: ThemeColorManager.getPrimaryColor() }]
  return (
    <View style={styles.footer}>
      <GradientLabel
        startColor="#ffffff"
        startOpacity={0}
        stopColor="#ffffff"
        config={{ x2: 0, y2: 1 }}
        styleInfo={StyleSheet.absoluteFill}
      />
      <View ref={pulsing}>
        <QVButtonLoading
          {...button}
          title={txt}
          disabled={disabled}
          style={look}
          disabledStyle={look}
          onClick={onConfirm}
        />
      </View>
    </View>
  )
}

/**
 * The button's 702 units and the padding of 24 on both sides add up to 750.
 */
const styles = StyleSheet.create({
  footer: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    zIndex: 11,
    alignItems: 'flex-end',
    padding: rpx(24),
  },
  button: { width: rpx(702), height: rpx(98) },
})
