import { type Ref, useEffect, useImperativeHandle, useRef } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { X } from '@/common/base-components/icons'
import FloatLayout from '@/common/base-components/mini-float-layout'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

export interface ActivityRulesHandle {
  show(): void
  hide(): void
}

interface ActivityRulesPopupProps {
  ref?: Ref<ActivityRulesHandle>
  defaultOpen?: boolean
  activityRules: string
  onClose?: () => void
}

/** The campaign's rules, from the bottom of the screen. */
export function ActivityRulesPopup({ ref, defaultOpen, activityRules, onClose }: ActivityRulesPopupProps) {
  const sheet = useRef<FloatLayout>(null)
  const hide = () => sheet.current?.close()
  useImperativeHandle(
    ref,
    () => ({ show: () => sheet.current?.open(), hide: () => sheet.current?.close() }),
    [],
  )
  useEffect(() => {
    if (defaultOpen) sheet.current?.open()
  }, [defaultOpen])
  return (
    <FloatLayout
      ref={sheet}
      scrollY
      headerType="none"
      title="活动规则"
      hasCloseIcon={false}
      maxRate={0.74}
      style={styles.panel}
      onClose={onClose}
      renderHeader={
        <View style={styles.header}>
          <Text accessibilityRole="header" style={styles.title}>
            活动规则
          </Text>
          <ThrottleButton accessibilityLabel="关闭" style={styles.close} onClick={hide}>
            <X size={48} color="#bbbbbb" accessibilityLabel="" />
          </ThrottleButton>
        </View>
      }
    >
      <Text style={styles.rules}>{activityRules}</Text>
    </FloatLayout>
  )
}

const styles = StyleSheet.create({
  panel: {
    overflow: 'hidden',
    borderTopLeftRadius: rpx(24),
    borderTopRightRadius: rpx(24),
    backgroundColor: colors.surface,
  },
  header: {
    height: rpx(78),
    paddingHorizontal: rpx(20),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: '#f7f7f7',
  },
  title: { color: '#333', fontSize: rpx(32), fontWeight: '500' },
  close: { width: rpx(28), height: rpx(28), alignItems: 'center', justifyContent: 'center' },
  rules: {
    paddingTop: rpx(16),
    paddingBottom: rpx(60),
    paddingHorizontal: rpx(20),
    color: colors.textSoft,
    fontSize: rpx(28),
    lineHeight: rpx(40),
  },
})
