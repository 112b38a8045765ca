import { type ReactNode, useEffect, useLayoutEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useBackAction } from '@/common/base-components/slideEvent'
import { colors } from '@/common/base-core/theme'
import { AbovePages } from '@/platform/AbovePages'
import { glide } from '@/platform/motion'

interface SlideUpLayerProps {
  /** Hands over what slides the content down again; the parent then removes the layer. */
  onRef?(layer: { close(): void }): void
  /** The phone's way back. */
  onBack(): void
  children: ReactNode
}

const below = 1000
/** In ms. */
export const slideTime = 200

const slide = (content: View | null, distance: number, easing: string) =>
  glide(content, { transform: `translateY(${distance}px)` }, { duration: slideTime, easing })

/** Content that slides up to the middle of the screen as soon as the layer is there. */
export const SlideUpLayer = (props: SlideUpLayerProps) => (
  <AbovePages>
    <Layer {...props} />
  </AbovePages>
)

function Layer({ onRef, onBack, children }: SlideUpLayerProps) {
  const content = useRef<View>(null)
  useLayoutEffect(() => slide(content.current, 0, 'ease-out'), [])
  useEffect(() => void onRef?.({ close: () => void slide(content.current, below, 'ease-in') }))
  useBackAction(true, onBack)
  return (
    <View style={[StyleSheet.absoluteFill, styles.layer]}>
      <View ref={content} role="dialog" aria-modal style={styles.content}>
        {children}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { zIndex: 1001, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.mask },
  content: { transform: `translateY(${below}px)` },
})
