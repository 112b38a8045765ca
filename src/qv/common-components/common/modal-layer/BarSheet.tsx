/*
 * Shows a bottom sheet inside the page's own tree, with a mask behind it. The owner holds isOpen:
 * the mask, the way back and a pull downwards only call onClose, and the sheet slides away once
 * isOpen has turned false. It stays mounted until that slide has ended.
 */
import { type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { enter, isThrownAway } from '@/common/base-components/sheetFeel'
import { useBackAction } from '@/common/base-components/slideEvent'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useFocusInside, withoutFocusRing } from '@/platform/focus'
import { glide } from '@/platform/motion'
import { useLatest } from '@/platform/useLatest'
import { SAFE_BOTTOM_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { usePullDown } from './sheetMotion'

interface BarSheetProps {
  label: string
  isOpen: boolean
  onClose(): void
  children: ReactNode
}

/** A sheet that rises behind the cart bar. The other layers would cover the bar, since they lie above the page. */
export function BarSheet(props: BarSheetProps) {
  // Outlives isOpen by the length of the closing slide. A sheet that opens again during that slide
  // is still mounted and is simply sent up again.
  const [isThere, setThere] = useState(false)
  // Set while rendering, so React renders again at once with the sheet in place; the check of
  // isThere keeps this from looping.
  if (props.isOpen && !isThere) setThere(true)
  return isThere && <Sheet {...props} onGone={() => setThere(false)} />
}

function Sheet({ label, isOpen, onClose, onGone, children }: BarSheetProps & { onGone(): void }) {
  const mask = useRef<View>(null)
  const sheet = useRef<View>(null)
  // The effect below runs only when isOpen changes, while onGone is a new function at each render
  // of the parent.
  const gone = useLatest(onGone)

  // What glide returns for the sheet becomes the cleanup of the effect, so it runs before the next
  // slide begins and when the sheet unmounts.
  useLayoutEffect(() => {
    const timing = isOpen ? enter : { duration: 200, easing: 'ease-in' }
    glide(mask.current, { opacity: isOpen ? 1 : 0 }, timing)
    // Only the end of a closing slide unmounts the sheet; after an opening one isOpen is true and
    // nothing is called.
    const onEnd = () => void (isOpen || gone.current())
    return glide(sheet.current, { transform: `translateY(${isOpen ? 0 : 100}%)` }, { ...timing, onEnd })
  }, [isOpen])
  usePullDown(sheet, {
    // A duration of 0 keeps the sheet under the finger: 40 points down gives translateY(40px).
    onPull: (distance) =>
      isOpen && glide(sheet.current, { transform: `translateY(${distance}px)` }, { duration: 0 }),
    onLetGo(distance, speed) {
      if (isThrownAway(distance, speed)) onClose()
      else if (isOpen) glide(sheet.current, { transform: 'translateY(0px)' }, enter)
    },
  })
  useBackAction(isOpen, onClose)
  // The bar is still there to be used.
  useFocusInside(sheet, isOpen, false)

  return (
    <View style={[StyleSheet.absoluteFill, styles.layer]}>
      <Pressable
        ref={mask}
        aria-hidden
        tabIndex={-1}
        style={[StyleSheet.absoluteFill, styles.mask]}
        onPress={() => isOpen && onClose()}
      />
      <View
        ref={sheet}
        role="dialog"
        aria-label={label}
        tabIndex={-1}
        inert={!isOpen}
        style={[styles.sheet, withoutFocusRing]}
      >
        {children}
      </View>
    </View>
  )
}

/**
 * Mask and sheet start in their closed state, transparent and a full sheet height down, and the
 * first effect brings them in from there.
 */
const styles = StyleSheet.create({
  layer: { justifyContent: 'flex-end' },
  mask: { opacity: 0, backgroundColor: colors.mask },
  sheet: {
    maxHeight: '88%',
    paddingBottom: SAFE_BOTTOM_HEIGHT,
    borderTopLeftRadius: rpx(24),
    borderTopRightRadius: rpx(24),
    backgroundColor: colors.surface,
    transform: 'translateY(100%)',
  },
})
