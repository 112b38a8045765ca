/*
 * Keeps a mask mounted through its fade: `drawn` rises with `isShow` and falls only when the fade
 * to 0 has ended and the inner component calls `onGone`.
 */
import { useLayoutEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, type View } from 'react-native'
import { AbovePages } from '@/platform/AbovePages'
import { glide } from '@/platform/motion'
import { floatLayerStyles } from './floatLayerStyles'

interface FloatLayerMaskProps {
  isShow: boolean
  onClick?: () => void
  /** Drawn above all pages instead of in place. */
  useRootSiblings?: boolean
}

/** A mask alone, which fades in and out. */
export function FloatLayerMask({ isShow, onClick, useRootSiblings = false }: FloatLayerMaskProps) {
  const [drawn, setDrawn] = useState(isShow)
  // Set during render, so the mask is drawn as soon as `isShow` turns true; the check on `drawn`
  // keeps the render from repeating endlessly.
  if (isShow && !drawn) setDrawn(true)
  if (!drawn) return null
  const mask = <Mask isShow={isShow} onClick={onClick} onGone={() => setDrawn(false)} />
  return useRootSiblings ? <AbovePages>{mask}</AbovePages> : mask
}

interface MaskProps extends FloatLayerMaskProps {
  onGone: () => void
}

function Mask({ isShow, onClick, onGone }: MaskProps) {
  const view = useRef<View>(null)
  // The style starts at opacity 0, so showing needs a glide just as hiding does. What `glide`
  // returns becomes the effect's cleanup.
  useLayoutEffect(
    () =>
      glide(view.current, { opacity: isShow ? 1 : 0 }, { duration: 200, onEnd: isShow ? undefined : onGone }),
    [isShow],
  )
  return (
    <Pressable
      ref={view}
      accessibilityRole="button"
      accessibilityLabel="关闭"
      style={[floatLayerStyles.maskLayer, styles.mask]}
      onPress={onClick}
    />
  )
}

const styles = StyleSheet.create({
  mask: { zIndex: 100 },
})
