import { useCallback, useRef, useState } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import type { ButtonRecord } from '@/common/base-components/confirm/ConfirmContent'
import { PopupContent, type PopupHandle } from '@/common/base-components/confirm/PopupContent'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

interface Question {
  title: string
  /** What is left out stays as it was. */
  content?: string
  btnList: ButtonRecord[]
  showClose?: boolean
  onClose?(): void
  bottomTxt?: string
}

export interface ConfirmPopHandle {
  openPop(question: Question): void
  closePop(): void
}

interface ConfirmPopProps {
  onRef(handle: ConfirmPopHandle): void
  /** The row below the buttons was tapped. */
  closeConfirm(how: { type: 'fromBottom' }): void
}

/** The one question that the company's home asks at a time. */
export function ConfirmPop({ onRef, closeConfirm }: ConfirmPopProps) {
  const [{ content, bottomTxt }, setTexts] = useState<Pick<Question, 'content' | 'bottomTxt'>>({})
  const latest = useRef(onRef)
  const takeHandle = useCallback((popup: PopupHandle) => {
    latest.current({
      openPop({ showClose, onClose, content, bottomTxt, ...rest }) {
        setTexts((before) => ({
          content: content ?? before.content,
          bottomTxt: bottomTxt ?? before.bottomTxt,
        }))
        popup.onOpen({ ...rest, onClose: showClose ? () => onClose?.() : undefined })
      },
      closePop: popup.onClose,
    })
  }, [])
  return (
    <PopupContent
      useRootSiblings={false}
      showTop3Dots={false}
      onRef={takeHandle}
      renderBottom={
        bottomTxt ? (
          <Pressable role="button" style={styles.bottom} onPress={() => closeConfirm({ type: 'fromBottom' })}>
            <Text style={styles.text}>{bottomTxt}</Text>
          </Pressable>
        ) : undefined
      }
    >
      <Text style={styles.text}>{content}</Text>
    </PopupContent>
  )
}

const styles = StyleSheet.create({
  text: { fontSize: ypx(14), lineHeight: ypx(20), color: colors.textSoft, textAlign: 'center' },
  bottom: { justifyContent: 'center', height: ypx(30), marginBottom: ypx(10) },
})
