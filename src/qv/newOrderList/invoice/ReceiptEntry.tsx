import type { ReactNode } from 'react'
import type { ImageStyle, StyleProp, TextStyle, ViewStyle } from 'react-native'
import { Image, StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { ypx } from '@/common/base-core/metrics'
import invoice from '@/qv/newOrderList/img/invoice.svg'
import { onGoInvoice, type ShowHelp } from './onGoInvoice'
import type { InvoiceOrder } from './ReceiptApi'

export interface ReceiptEntryProps extends InvoiceOrder {
  /** Is called first with every tap. */
  beforeNavToRec?(): void
  onShowCustomModal?: ShowHelp
  /** The children are what is tapped. */
  customBtn?: boolean
  style?: StyleProp<ViewStyle>
  imgUri?: string
  imgStyle?: StyleProp<ImageStyle>
  txtValue?: string
  txtStyle?: StyleProp<TextStyle>
  children?: ReactNode
}

/** The way to an order's invoice. */
export function ReceiptEntry({
  beforeNavToRec,
  onShowCustomModal,
  customBtn = false,
  style,
  imgUri = invoice,
  imgStyle,
  txtValue = '开发票',
  txtStyle,
  children,
  ...order
}: ReceiptEntryProps) {
  function ask() {
    beforeNavToRec?.()
    return onGoInvoice(order, onShowCustomModal)
  }
  return (
    <ThrottleButton onClick={ask} style={style}>
      {customBtn ? (
        children
      ) : (
        <View style={styles.row}>
          <Image source={{ uri: imgUri }} resizeMode="contain" style={[styles.picture, imgStyle]} />
          <Text style={[styles.text, txtStyle]}>{txtValue}</Text>
        </View>
      )}
    </ThrottleButton>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: ypx(10), height: ypx(30) },
  picture: { width: ypx(24), height: ypx(24) },
  text: { fontSize: ypx(14), color: '#de7f85' },
})
