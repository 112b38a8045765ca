import type { ReactNode, Ref } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { getArea, rpx } from '@/common/base-core/metrics'
import { look } from '@/qv/common-components/business/bill/look'
import { SlideUpLayer, type SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import { SafeArea } from '@/qv/common-components/common/SafeArea'

interface OfferSheetProps {
  ref: Ref<SlideUpLayerHandle>
  name: string
  style?: StyleProp<ViewStyle>
  /** It has slid out. */
  onClose?(): void
  children: ReactNode
}

/** A bottom sheet that leaves the page's header in view. */
export function OfferSheet({ ref, name, style, onClose, children }: OfferSheetProps) {
  return (
    <SlideUpLayer ref={ref} backToClose onClose={onClose}>
      <View
        role="region"
        aria-label={name}
        style={[look.sheet, { maxHeight: getArea().height - rpx(160) }, style]}
      >
        {children}
        <SafeArea />
      </View>
    </SlideUpLayer>
  )
}

interface SheetFooterProps {
  ground: string
  /** Below its buttons, in design units. */
  space?: number
  children: ReactNode
}

/** What lies over the end of a sheet's list, which fades out beneath it. */
export function SheetFooter({ ground, space = 24, children }: SheetFooterProps) {
  return (
    <View>
      <View
        style={[
          styles.footer,
          { paddingBottom: rpx(space), backgroundImage: `linear-gradient(transparent, ${ground} 30%)` },
        ]}
      >
        {children}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  footer: {
    position: 'absolute',
    left: 0,
    right: 0,
    // A sheet may end within a pixel, and that one would show the list.
    bottom: -1,
    zIndex: 11,
    height: rpx(156),
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'flex-end',
    gap: rpx(24),
    paddingHorizontal: rpx(24),
  },
})
