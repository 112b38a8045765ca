import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { ModalWrapper } from '@/common/base-components/ModalWrapper'

interface GiftPopContainerProps {
  label: string
  /** Lies in the page where it stands, without a mask. */
  page?: boolean
  style?: StyleProp<ViewStyle>
  /** For the customer's way back. */
  onBack(): void
  children: ReactNode
}

/** What a gift lies on: the darkened screen, or the page that was made for it. */
export function GiftPopContainer({ page = false, ...props }: GiftPopContainerProps) {
  return page ? <View style={[styles.inPage, props.style]}>{props.children}</View> : <Layer {...props} />
}

function Layer({ label, style, onBack, children }: GiftPopContainerProps) {
  return (
    <ModalWrapper
      zIndex={799}
      onBack={onBack}
      wrapStyle={[styles.mask, style]}
      viewProps={{ 'aria-label': label }}
    >
      {children}
    </ModalWrapper>
  )
}

const styles = StyleSheet.create({
  inPage: { zIndex: 1, flex: 1, alignItems: 'center', justifyContent: 'center' },
  mask: { backgroundColor: 'rgba(0, 0, 0, 0.5)' },
})
