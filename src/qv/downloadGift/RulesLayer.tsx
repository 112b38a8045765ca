import { type Ref, useImperativeHandle, useRef } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { X } from '@/common/base-components/icons'
import FloatLayout from '@/common/base-components/mini-float-layout'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

export interface RulesHandle {
  open(): void
}

export function RulesLayer({ ref, ruleContent }: { ref: Ref<RulesHandle>; ruleContent: string[] }) {
  const sheet = useRef<FloatLayout>(null)
  useImperativeHandle(ref, () => ({ open: () => sheet.current?.open() }), [])
  return (
    <FloatLayout
      ref={sheet}
      scrollY
      headerType="none"
      hasCloseIcon={false}
      maxRate={0.8}
      zIndex={9999}
      renderHeader={
        <View style={styles.header}>
          <Text role="heading" style={styles.title}>
            活动规则
          </Text>
          <ThrottleButton
            accessibilityLabel="关闭"
            style={styles.close}
            onClick={() => sheet.current?.close()}
          >
            <X size={rpx(28)} color={colors.textSoft} accessibilityLabel="" />
          </ThrottleButton>
        </View>
      }
    >
      <View style={styles.body}>
        {ruleContent.map((paragraph, index) => (
          <Text key={index} style={styles.text}>
            {paragraph}
          </Text>
        ))}
      </View>
    </FloatLayout>
  )
}

const styles = StyleSheet.create({
  header: { height: rpx(112), alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: rpx(34), fontWeight: '600', color: colors.text },
  close: { position: 'absolute', right: 0, height: '100%', justifyContent: 'center', padding: rpx(32) },
  body: { paddingHorizontal: rpx(40), paddingBottom: rpx(60) },
  text: { marginBottom: rpx(16), fontSize: rpx(26), lineHeight: rpx(42), color: colors.textSoft },
})
