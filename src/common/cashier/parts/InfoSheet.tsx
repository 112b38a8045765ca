import { type ReactNode, useEffect, useRef } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { X } from '@/common/base-components/icons/X'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { SlideUpLayer, type SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import { hasHomeIndicator } from './look'

interface InfoSheetProps {
  title: string
  /** It has slid away. */
  onClose: () => void
  children: ReactNode
}

/** Something to read, which slides up as soon as it is drawn. */
export function InfoSheet({ title, onClose, children }: InfoSheetProps) {
  const layer = useRef<SlideUpLayerHandle>(null)
  useEffect(() => layer.current?.openAction(), [])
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
          onPress={() => layer.current?.closeAction()}
        >
          <X size={16} color={colors.textFaint} />
        </Pressable>
        <ScrollView contentContainerStyle={styles.content}>{children}</ScrollView>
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
  close: { position: 'absolute', top: 0, right: 0, padding: ypx(19) },
  content: { paddingHorizontal: ypx(20), paddingBottom: ypx(hasHomeIndicator ? 44 : 22), gap: ypx(12) },
})
