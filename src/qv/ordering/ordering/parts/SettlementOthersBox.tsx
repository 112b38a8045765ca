import { View } from 'react-native'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { look } from '@/qv/common-components/business/bill/look'
import { remarkHint } from '@/qv/ordering/ordering/remarkText'
import type { CartInfo } from '@/qv/ordering/state/cart/slice'
import { PACK_TYPE, SALE_MODE } from '@/qv/ordering/wire/codes'
import { Row } from './Row'
import { TablewareItem } from './TablewareItem'

interface OthersProps {
  cart: CartInfo
  remark: string
  handleGoRemark(): unknown
}

export function SettlementOthersBox({ cart, remark, handleGoRemark }: OthersProps) {
  const { orderRemarkConfig, invoiceRemark } = useAppSelector((state) => state.cart_data.saveCartData)
  const isPacked = cart.packType === PACK_TYPE.PACKED
  const usualInvoiceNote =
    cart.orderType === SALE_MODE.DELIVERY
      ? '餐品送达后扫描小票上的二维\n码进行开票'
      : '该店不支持线上开票，请联系服务员'
  return (
    <View style={look.card}>
      {isPacked && <TablewareItem />}
      <Row
        label="备注"
        value={remark || remarkHint(orderRemarkConfig)}
        isHint={!remark}
        isFirst={!isPacked}
        onPress={handleGoRemark}
      />
      <Row label="发票说明" value={invoiceRemark || usualInvoiceNote} isHint />
    </View>
  )
}
