import { type ReactNode, type Ref, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ModalWrapper } from '@/common/base-components/ModalWrapper'
import { playSteps } from '@/platform/motion'
import { useLatest } from '@/platform/useLatest'

export interface ScalePopupHandle {
  close(): void
}

interface ScalePopupProps {
  ref?: Ref<ScalePopupHandle>
  /** A tap beside the content closes it. */
  maskClosable?: boolean
  /** It has gone. */
  onClosed(): void
  children: ReactNode
}

const duration = 200

/** Content that grows out of the middle of the screen, and shrinks back; open from when it is drawn. */
export function ScalePopup({ ref, maskClosable = false, onClosed, children }: ScalePopupProps) {
  const box = useRef<View>(null)
  const [isLeaving, setLeaving] = useState(false)
  const close = () => setLeaving(true)
  useImperativeHandle(ref, () => ({ close: () => setLeaving(true) }), [])
  const whenClosed = useLatest(onClosed)
  useLayoutEffect(() => {
    const look = isLeaving ? { transform: 'scale(0)', opacity: 0 } : { transform: 'scale(1)', opacity: 1 }
    const run = isLeaving ? { onEnd: () => whenClosed.current() } : { delay: 100 }
    return playSteps(box.current, [{ look, duration, easing: 'linear' }], run)
  }, [isLeaving])
  return (
    <ModalWrapper
      useRootSiblings={false}
      useBackHandler={!isLeaving}
      onBack={close}
      onClick={maskClosable ? close : undefined}
    >
      <View ref={box} style={styles.box}>
        {children}
      </View>
    </ModalWrapper>
  )
}

const styles = StyleSheet.create({ box: { opacity: 0, transform: 'scale(0)' } })
