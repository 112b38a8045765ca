import { useEffect, useRef, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { toastCenter } from '@/common/base-core/layoutService'
import type { ToastRecord } from '@/common/base-core/layoutService/toast'
import { rpx, ypx } from '@/common/base-core/metrics'
import { registerClasses } from '@/common/base-core/styleClasses'
import { colors, layers } from '@/common/base-core/theme'
import { evenLines, useSnugText } from '@/platform/evenLines'
import { useTransition } from '@/platform/motion'
import { PageContext } from '@/platform/navigation/PageContext'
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
  return (
    // A toast belongs to no page: it stays in sight until the next page's view takes it over.
    <PageContext.Provider value={null}>
      <ModalWrapper
        zIndex={zIndex}
        showBgColor={false}
        useBackHandler={false}
        pointerEvents={shown.showModal ? 'auto' : 'box-none'}
        style={shown.position === 'bottom' && styles.low}
      >
        <ToastBox {...shown} />
      </ModalWrapper>
    </PageContext.Provider>
  )
}

/** The toast that came in last; on the next page it stands there at once. */
let lastId = ''

function ToastBox({ id, message, describe, renderMessage, renderDescribe }: ShownToast) {
  const box = useRef<View>(null)
  useTransition(box, { away: id === lastId ? {} : { opacity: 0 }, duration: 160 })
  useEffect(() => {
    lastId = id
  }, [id])

  const words = useSnugText(message)
  const text = (
    <Text ref={words} style={styles.text}>
      {message}
    </Text>
  )
  const description = Boolean(describe) && <Text style={styles.description}>{describe}</Text>
  return (
    <View ref={box} role="alert" style={styles.toast}>
      {renderMessage ? renderMessage(text) : text}
      {renderDescribe ? renderDescribe(description) : description}
    </View>
  )
}

const styles = StyleSheet.create({
  low: { position: 'absolute', left: 0, right: 0, bottom: rpx(200) },
  toast: {
    maxWidth: ypx(300),
    paddingHorizontal: ypx(16),
    borderRadius: ypx(8),
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
    // What lies beneath does not mix with the text.
    backdropFilter: 'blur(8px)',
  },
  text: {
    ...evenLines,
    // A line ends at a comma rather than inside a word.
    wordBreak: 'keep-all',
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
