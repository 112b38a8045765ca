import { memo, type ReactNode } from 'react'
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { ModalWrapper } from '@/common/base-components/ModalWrapper'
import { ypx } from '@/common/base-core/metrics'
import { register } from '@/common/base-core/moduleRegistry'
import { ornament } from '@/platform/ornament'
import { dimmed } from './dimmed'
import type { FadingGroundProps } from './FadingGround'
import { type SheetOwner, SlidingSheet, useOwnHandle } from './SlidingSheet'

interface SpFloatLayoutProps extends SheetOwner {
  /** The most that the sheet takes, in points of the design. */
  contentHeight?: number
  /** Of the whole layer. */
  style?: StyleProp<ViewStyle>
  /** Above the sheet. */
  renderOutside?: ReactNode
  /** While the sheet is dragged its owner can fade what is above it to white, and move that. */
  _opacityAnimation?: FadingGroundProps['opacity']
  headerTransformY?: FadingGroundProps['translateY']
  children?: ReactNode
}

const FadingGround = ornament(() => import('./FadingGround'))

/** A sheet that slides up over the dimmed page. The customer's way back and a tap above it close it. */
export const SpFloatLayout = memo(function SpFloatLayout({
  contentHeight = 500,
  style,
  renderOutside,
  _opacityAnimation: opacity,
  headerTransformY: translateY,
  onRef,
  ...sheet
}: SpFloatLayoutProps) {
  const [close, keepHandle] = useOwnHandle(onRef)
  return (
    <ModalWrapper
      zIndex={998}
      wrapStyle={[dimmed, style]}
      style={[StyleSheet.absoluteFill, styles.layer]}
      onBack={() => close()}
    >
      <Pressable aria-hidden tabIndex={-1} style={styles.above} onPress={() => close()}>
        {opacity && <FadingGround opacity={opacity} translateY={translateY} />}
      </Pressable>
      <SlidingSheet
        {...sheet}
        from={contentHeight}
        style={{ flexShrink: 1, maxHeight: ypx(contentHeight) }}
        onRef={keepHandle}
      />
      {renderOutside}
    </ModalWrapper>
  )
})

const styles = StyleSheet.create({
  layer: { alignItems: 'stretch' },
  above: { flex: 1 },
})

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentSpFloatLayoutIndexrn', {
  default: SpFloatLayout,
})
