import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { QVOrderItem } from '@/qv/common-components/advanced/QVOrderItem'
import { OfferRows } from '@/qv/ordering/order-offers/OfferRows'
import type { FlyPoint } from '@/qv/ordering/ordering/useFlyPoint'
import { primePrice } from '@/qv/ordering-shared/priceCalculation'

/** What comes off the whole order, between the fees and the sum. */
export function Offers({ flyPoint }: { flyPoint: FlyPoint }) {
  return (
    <>
      <OfferRows flyPoint={flyPoint} />
      <MenuPromotions />
    </>
  )
}

function MenuPromotions() {
  const { menuPromotions } = useAppSelector((state) => state.cart_data.promotionItemsInfo)
  if (menuPromotions.length === 0) return null
  return (
    <View style={styles.panel}>
      {menuPromotions.map(({ promotionCode, nameCN, promotionAmount }) => (
        <QVOrderItem
          key={promotionCode}
          title={nameCN}
          orderItemStyle={styles.row}
          priceProps={{ ...deduction, price: primePrice(promotionAmount) }}
        />
      ))}
    </View>
  )
}

const red = { color: colors.kitRed }
const deduction = { size: 30, rmbPrefix: '-', priceStyle: red, rmbStyle: red, rmbPrefixStyle: red }

const styles = StyleSheet.create({
  panel: {
    marginVertical: rpx(12),
    paddingHorizontal: rpx(20),
    borderRadius: rpx(16),
    backgroundColor: '#F9F9F9',
  },
  row: { height: rpx(76) },
})
