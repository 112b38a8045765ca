import { type ReactNode, useEffect, useRef } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CloseDisc } from '@/qv/common-components/common/icons/CloseDisc'
import { SlideUpLayer, type SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import { hasHomeIndicator, shared } from './look'

interface InfoSheetProps {
  title: string
  /** It has slid away. */
  onClose: () => void
  onCloseButton?: () => void
  /** Stays in sight under the text. */
  renderFooter?: (close: () => void) => ReactNode
  children: ReactNode
}

/** Something to read, which slides up as soon as it is drawn. */
export function InfoSheet({ title, onClose, onCloseButton, renderFooter, children }: InfoSheetProps) {
  const layer = useRef<SlideUpLayerHandle>(null)
  useEffect(() => layer.current?.openAction(), [])
  const close = () => layer.current?.closeAction()
  return (
    <SlideUpLayer ref={layer} onClose={onClose}>
      <View style={styles.sheet}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        <Pressable
          role="button"
          aria-label="关闭"
          style={styles.close}
          onPress={() => {
            onCloseButton?.()
            close()
          }}
        >
          <CloseDisc />
        </Pressable>
        <ScrollView contentContainerStyle={[styles.content, renderFooter && styles.aboveFooter]}>
          {children}
        </ScrollView>
        {renderFooter && <View style={[styles.footer, shared.sheetEnd]}>{renderFooter(close)}</View>}
      </View>
    </SlideUpLayer>
  )
}

const styles = StyleSheet.create({
  sheet: {
    minHeight: ypx(240),
    maxHeight: ypx(480),
    borderTopLeftRadius: ypx(12),
    borderTopRightRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  title: {
    paddingHorizontal: ypx(48),
    color: colors.text,
    fontSize: ypx(17),
    lineHeight: ypx(54),
    fontWeight: '600',
    textAlign: 'center',
  },
  close: { position: 'absolute', top: 0, right: 0, padding: ypx(15) },
  content: { paddingHorizontal: ypx(20), paddingBottom: ypx(hasHomeIndicator ? 44 : 22), gap: ypx(12) },
  aboveFooter: { paddingBottom: ypx(8) },
  footer: { paddingTop: ypx(12), paddingHorizontal: ypx(16) },
})
