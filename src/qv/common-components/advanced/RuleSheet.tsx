/*
 * Puts a title, a scrolling body and an optional safe area into a sliding layer. The parent opens
 * and closes it through a ref, and the title's right-hand action closes it too; both end at the
 * same layer handle.
 */
import { type ReactNode, type Ref, useImperativeHandle, useRef } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { getArea, rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { SlideLayer, type SlideLayerHandle } from '@/qv/common-components/common/modal-layer/SlideLayer'
import { QVTitleView } from '@/qv/common-components/common/QVTitleView'
import { SafeArea } from '@/qv/common-components/common/SafeArea'

export interface RuleSheetHandle {
  openAction(): void
  closeAction(): void
}

export interface RuleSheetFrame {
  /**
   * Left out, it counts as true.
   */
  needSafeArea?: boolean
  /** Screen points that stay free above the sheet. */
  diffHeight?: number
}

interface RuleSheetProps extends RuleSheetFrame {
  ref?: Ref<RuleSheetHandle>
  title: string
  children?: ReactNode
}

/** A bottom sheet that explains an offer; what is too long for it scrolls. */
export function RuleSheet({ ref, title, needSafeArea = true, diffHeight = 170, children }: RuleSheetProps) {
  const layer = useRef<SlideLayerHandle>(null)
  const closeAction = () => layer.current?.closeAction()
  // The layer is looked up at the time of the call, so a call before it is mounted does nothing.
  useImperativeHandle(ref, () => ({ openAction: () => layer.current?.openAction(), closeAction }))

  // In screen points: a height of 812 leaves 642 for the sheet and 552 for the scrolling body.
  const maxHeight = getArea().height - diffHeight
  // Without flexGrow 0 the body could stretch; with it a short text gives a short sheet.
  return (
    <SlideLayer ref={layer}>
      <View style={[styles.sheet, { maxHeight }]}>
        <QVTitleView title={title} height={116} handleRight={closeAction} />
        <ScrollView style={{ flexGrow: 0, maxHeight: maxHeight - 90 }} showsVerticalScrollIndicator={false}>
          {children}
        </ScrollView>
        {needSafeArea && <SafeArea />}
      </View>
    </SlideLayer>
  )
}

/**
 * Children have to be something that may stand inside a Text.
 */
export const RuleText = ({ children }: { children?: ReactNode }) => (
  <Text style={styles.text}>{children}</Text>
)

const styles = StyleSheet.create({
  sheet: { borderTopLeftRadius: rpx(24), borderTopRightRadius: rpx(24), backgroundColor: colors.surface },
  text: {
    marginHorizontal: rpx(32),
    marginBottom: rpx(32),
    fontSize: rpx(28),
    lineHeight: rpx(44),
    color: '#373839',
  },
})
