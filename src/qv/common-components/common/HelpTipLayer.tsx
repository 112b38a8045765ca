import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { ScrollView, type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { SlideLayer, type SlideLayerHandle } from './modal-layer/SlideLayer'
import { QVTitleView } from './QVTitleView'
import { SafeArea } from './SafeArea'

interface HelpTip {
  title?: string
  content?: string
  /** In design units. */
  titleHeight?: number
  contentStyle?: StyleProp<TextStyle>
}

export interface HelpTipLayerHandle {
  openAction(tip: HelpTip): void
  closeAction(): void
}

interface HelpTipLayerProps {
  ref?: Ref<HelpTipLayerHandle>
  needSafeArea?: boolean
}

/** A sheet with a text to read. */
export function HelpTipLayer({ ref, needSafeArea = true }: HelpTipLayerProps) {
  const layer = useRef<SlideLayerHandle>(null)
  const [{ title, content, titleHeight = 112, contentStyle }, setTip] = useState<HelpTip>({})
  const closeAction = () => layer.current?.closeAction()
  useImperativeHandle(
    ref,
    () => ({
      openAction(tip) {
        setTip(tip)
        layer.current?.openAction()
      },
      closeAction,
    }),
    [],
  )
  return (
    <SlideLayer ref={layer}>
      <View style={styles.sheet}>
        <QVTitleView title={title} height={titleHeight} handleRight={closeAction} />
        <ScrollView style={styles.scroll} showsVerticalScrollIndicator={false}>
          <Text style={[styles.content, contentStyle]}>{content}</Text>
        </ScrollView>
        {needSafeArea && <SafeArea />}
      </View>
    </SlideLayer>
  )
}

const styles = StyleSheet.create({
  sheet: {
    paddingBottom: rpx(64),
    borderTopLeftRadius: rpx(24),
    borderTopRightRadius: rpx(24),
    backgroundColor: colors.surface,
  },
  scroll: { flexGrow: 0, maxHeight: rpx(1080) },
  content: { marginHorizontal: rpx(32), fontSize: rpx(28), lineHeight: rpx(44), color: '#616161' },
})
