import { type ReactNode, useState } from 'react'
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { ink, look } from '@/qv/common-components/business/bill/look'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { QVPrice } from '@/qv/common-components/common/QVPrice'
import mark from '@/qv/ordering/ordering/pictures/mark.svg'
import type { CartInfo } from '@/qv/ordering/state/cart/slice'
import { primePrice } from '@/qv/ordering-shared/priceCalculation'
import { Fees } from './Fees'
import { OrderedLine } from './OrderedLine'

const linesWhenFolded = 3

/** The bill: dishes, fees, the offers that are handed in, and what they all come to. */
export function OrderedItems({ cart, children }: { cart: CartInfo; children: ReactNode }) {
  const foodList = useAppSelector((state) => state.cart_data.foodInfo.foodList)
  const [isOpen, setOpen] = useState(false)
  const pieces = foodList.reduce((sum, { quantity }) => sum + quantity, 0)
  const discount = cart.totalDiscountInfo.totalDiscountAmount
  return (
    <View style={look.card}>
      <View style={[look.row, styles.head]}>
        <Image source={{ uri: mark }} style={styles.mark} />
        <Text role="heading" style={[look.title, styles.store]} numberOfLines={1}>
          {cart.store.storename}
        </Text>
        <Text style={look.note}>共{pieces}件</Text>
      </View>
      {(isOpen ? foodList : foodList.slice(0, linesWhenFolded)).map((line) => (
        <OrderedLine key={line.keyIndex} line={line} />
      ))}
      {foodList.length > linesWhenFolded && (
        <Pressable role="button" style={[look.row, styles.expand]} onPress={() => setOpen(!isOpen)}>
          <Text style={styles.expandText}>{isOpen ? '收起' : `展开全部（共${pieces}件）`}</Text>
          <QVIcon type={isOpen ? 'arrow-up' : 'arrow-down'} size={28} color="#919AA7" />
        </Pressable>
      )}
      <Fees cart={cart} />
      {children}
      <View style={[look.row, look.hairline, styles.sum]}>
        {Boolean(discount) && (
          <Text style={look.note}>
            已优惠 <Text style={styles.saved}>¥{primePrice(discount)}</Text>
          </Text>
        )}
        <Text style={styles.sumLabel}>小计</Text>
        <QVPrice
          price={primePrice(cart.total)}
          size={36}
          step={10}
          priceStyle={styles.strong}
          rmbStyle={styles.strong}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  head: { height: rpx(88) },
  mark: { width: rpx(28), height: rpx(28), marginRight: rpx(8) },
  store: { flex: 1, marginRight: rpx(24) },
  expand: { justifyContent: 'center', height: rpx(64) },
  expandText: { fontSize: rpx(24), color: '#919AA7' },
  sum: { justifyContent: 'flex-end', gap: rpx(12), height: rpx(100), marginTop: rpx(12) },
  saved: { color: colors.kitRed },
  sumLabel: { marginLeft: rpx(8), fontSize: rpx(26), color: ink.strong },
  strong: { color: ink.strong },
})
