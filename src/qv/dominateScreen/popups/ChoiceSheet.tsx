import type { ReactNode, Ref } from 'react'
import { useImperativeHandle, useRef } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { X } from '@/common/base-components/icons'
import FloatLayout from '@/common/base-components/mini-float-layout'
import { rpx, screen } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

export interface ChoiceHandle {
  open(): void
}

interface ChoiceSheetProps {
  ref: Ref<ChoiceHandle>
  title: string
  /** As high as it can be, whatever there is to choose from. */
  isTall?: boolean
  /** Marks what is chosen now: a choice that was not confirmed does not count. */
  onOpen(): void
  /** True when the choice can be taken over. */
  onConfirm(): boolean
  children: ReactNode
}

/** A sheet on which one of several is chosen and then confirmed. */
export function ChoiceSheet({ ref, title, isTall = false, onOpen, onConfirm, children }: ChoiceSheetProps) {
  const sheet = useRef<FloatLayout>(null)
  const close = () => sheet.current?.close()
  useImperativeHandle(ref, () => ({
    open() {
      onOpen()
      sheet.current?.open()
    },
  }))
  return (
    <FloatLayout ref={sheet} headerType="none" hasCloseIcon={false}>
      <View style={styles.header}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        <ThrottleButton accessibilityLabel="关闭" style={styles.close} onClick={close}>
          <X size={rpx(22)} color={colors.textSoft} accessibilityLabel="" />
        </ThrottleButton>
      </View>
      <ScrollView style={[styles.list, isTall && styles.tall]} showsVerticalScrollIndicator={false}>
        {children}
      </ScrollView>
      <ThrottleButton style={styles.button} onClick={() => onConfirm() && close()}>
        <Text style={styles.buttonText}>确定</Text>
      </ThrottleButton>
      <View style={{ height: screen.iphoneXBottomHolderHeight }} />
    </FloatLayout>
  )
}

const styles = StyleSheet.create({
  header: { height: rpx(112), alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: rpx(34), fontWeight: '600', color: colors.text },
  close: {
    position: 'absolute',
    right: rpx(24),
    width: rpx(48),
    height: rpx(48),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(24),
    backgroundColor: '#f2f2f2',
  },
  list: { minHeight: rpx(230), maxHeight: rpx(674), paddingHorizontal: rpx(24) },
  tall: { height: rpx(674) },
  button: {
    width: rpx(702),
    height: rpx(98),
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    marginVertical: rpx(24),
    borderRadius: rpx(49),
    backgroundColor: colors.brand,
  },
  buttonText: { fontSize: rpx(34), fontWeight: '500', color: colors.surface },
})
