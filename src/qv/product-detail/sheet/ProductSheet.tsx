import { type RefObject, useEffect, useRef } from 'react'
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native'
import { getArea, rpx } from '@/common/base-core/metrics'
import { eventCenter } from '@/platform/events'
import { RATIO, SAFE_BOTTOM_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { PopLayout, type PopLayoutProps } from '@/qv/common-components/common/detail-float-layout/PopLayout'
import type { PartLayout } from '@/qv/common-components/common/detail-float-layout/usePartInView'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'

const { top, titleBarHeight } = getArea()

interface ProductSheetProps
  extends Omit<PopLayoutProps, 'titleBarHeight' | 'top_hold_min_height' | 'onOpen'> {
  layer?: RefObject<PopLayout | null>
  /** The customer has confirmed: the sheet goes. */
  isDone: boolean
}

/** The sheet of one product. It comes up when it is mounted. */
export function ProductSheet({ layer: given, isDone, ...sheet }: ProductSheetProps) {
  const own = useRef<PopLayout>(null)
  const layer = given ?? own
  useEffect(() => {
    if (isDone) layer.current?.close()
    else layer.current?.open({ zIndex: 9999 })
  }, [isDone, layer])
  return (
    <PopLayout
      ref={layer}
      titleLines={1}
      screenTop={top}
      titleBarHeight={titleBarHeight}
      top_hold_min_height={top + titleBarHeight}
      customBottom
      // A sheet that is still on its way up cannot be closed.
      onOpen={() => isDone && layer.current?.close()}
      {...sheet}
    />
  )
}

/** What covers the end of a sheet in which there is something to choose. */
export const CHOICE_FOOTER = 238 + SAFE_BOTTOM_HEIGHT * RATIO

/** The sheet scrolls to the tabs' parts by what they tell it of themselves. */
export const tellPlace =
  (layout_name: PartLayout['layout_name'], _marginBottom?: number) =>
  ({ nativeEvent }: LayoutChangeEvent) =>
    eventCenter.trigger('ON_COMBO_LAYOUT_LISTENER', { ...nativeEvent.layout, layout_name, _marginBottom })

/** The picture at the head of the sheet; a wide one runs under the title. */
export function ProductPicture({ wide, square }: { wide?: string; square?: string }) {
  return (
    <View style={wide ? styles.underTitle : styles.centred}>
      <QVNetImage
        src={wide || square}
        mode="aspectFill"
        newBgImage
        style={wide ? styles.wide : styles.square}
      />
    </View>
  )
}

const side = rpx(430) - titleBarHeight

const styles = StyleSheet.create({
  underTitle: { marginTop: -titleBarHeight, marginBottom: rpx(22) },
  centred: { alignItems: 'center' },
  wide: { width: rpx(750), height: rpx(408) },
  square: { width: side, height: side, borderRadius: rpx(16) },
})
