import { useEffect, useRef, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { X } from '@/common/base-components/icons'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { eventCenter } from '@/platform/events'
import { SlideUpLayer, type SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'

/** The rules of a coupon, when a card asks for them. */
export function RuleLayer() {
  const sheet = useRef<SlideUpLayerHandle>(null)
  const [desc, setDesc] = useState('')
  useEffect(() => {
    const showing = eventCenter.addEventListener('CARDBAG_SHOWRULE', (rule) => {
      setDesc(rule.desc)
      sheet.current?.openAction()
    })
    return () => showing.remove()
  }, [])
  return (
    <SlideUpLayer ref={sheet} layerType="SLIDE_DOWN_UP">
      <View role="dialog" aria-label="使用规则" style={styles.sheet}>
        <Text accessibilityRole="header" style={styles.title}>
          使用规则
        </Text>
        <ScrollView style={styles.scroll}>
          <Text style={styles.text}>{desc}</Text>
        </ScrollView>
        <Pressable
          role="button"
          aria-label="关闭"
          style={styles.close}
          onPress={() => sheet.current?.closeAction()}
        >
          <X size={21.6} lineWidth={14} color={colors.textFaint} accessibilityLabel="" />
        </Pressable>
      </View>
    </SlideUpLayer>
  )
}

const styles = StyleSheet.create({
  sheet: {
    minHeight: ypx(104),
    paddingHorizontal: ypx(16),
    paddingBottom: ypx(44),
    borderTopLeftRadius: ypx(12),
    borderTopRightRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  title: {
    marginTop: ypx(16),
    marginBottom: ypx(12),
    textAlign: 'center',
    fontSize: ypx(16),
    lineHeight: ypx(22),
    fontWeight: '500',
    color: '#111',
  },
  scroll: { maxHeight: ypx(360) },
  text: { fontSize: ypx(14), lineHeight: ypx(19), color: '#555' },
  close: { position: 'absolute', top: ypx(17.15), right: ypx(17.15) },
})
