import { useEffect, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { toastCenter } from '@/common/base-core/layoutService/index'
import type { ToastRecord } from '@/common/base-core/layoutService/toast'
import { rpx, ypx } from '@/common/base-core/metrics'
import { registerClasses } from '@/common/base-core/styleClasses'
import { colors, layers } from '@/common/base-core/theme'
import { ModalWrapper } from './ModalWrapper'

type ShownToast = Extract<ToastRecord, { eventShow: true }>

/** Draws the toasts that are asked for through the layout service; each page has one. */
export function Toast({ zIndex = layers.toast }: { zIndex?: number }) {
  const [shown, setShown] = useState<ShownToast>()

  useEffect(() => {
    const follow = (record: ToastRecord) =>
      setShown((before) => {
        if (!record.eventShow) return undefined
        return before?.id === record.id ? before : record
      })
    toastCenter.on(follow)
    return () => toastCenter.off(follow)
  }, [])

  if (!shown) return null
  const { message, describe, position, showModal, renderMessage, renderDescribe } = shown
  const text = <Text style={styles.text}>{message}</Text>
  const description = Boolean(describe) && <Text style={styles.description}>{describe}</Text>
  return (
    <ModalWrapper
      zIndex={zIndex}
      showBgColor={false}
      useBackHandler={false}
      pointerEvents={showModal ? 'auto' : 'box-none'}
      style={position === 'bottom' && styles.low}
    >
      <View role="alert" style={styles.toast}>
        {renderMessage ? renderMessage(text) : text}
        {renderDescribe ? renderDescribe(description) : description}
      </View>
    </ModalWrapper>
  )
}

const styles = StyleSheet.create({
  low: { position: 'absolute', left: 0, right: 0, bottom: rpx(200) },
  toast: {
    maxWidth: ypx(300),
    paddingHorizontal: ypx(16),
    borderRadius: ypx(8),
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
  },
  text: {
    paddingVertical: ypx(10),
    fontSize: ypx(14),
    lineHeight: ypx(17),
    textAlign: 'center',
    color: colors.surface,
  },
  description: {
    paddingBottom: ypx(10),
    fontSize: ypx(12),
    lineHeight: ypx(15),
    textAlign: 'center',
    color: colors.textFaint,
  },
})

registerClasses({ 'y-toast': styles.toast, 'y-toast-text': styles.text })
