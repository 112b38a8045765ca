import { StyleSheet } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { QVOrderItem } from '@/qv/common-components/advanced/QVOrderItem'
import { DataControl } from '@/qv/ordering/core/DataControl'
import type { CartLine } from '@/qv/ordering/state/cart/cartLine'
import type { CartInfo } from '@/qv/ordering/state/cart/slice'
import { linePrice } from './linePrice'

const kinds: CartLine['lineKind'][] = ['card', 'packing', 'tableware', 'thermalBag']

/** What is charged beside the dishes. The delivery fee stands there with its own reductions taken off. */
export function Fees({ cart }: { cart: CartInfo }) {
  const delivery = useAppSelector((state) => state.cart_data.foodInfo.shopCartDeliveryInfo)
  const rules = useAppSelector((state) => state.initial_data.cmsData.packingFeeConfigByStoreType)
  const packingRule = (rules?.[String(cart.store.storeType)] ?? rules?.default)?.packingFeeDesc
  const fees = kinds.flatMap((kind) => cart.orderItems.filter(({ lineKind }) => lineKind === kind))
  return [...fees, ...(delivery ? [delivery] : [])].map(
    ({ keyIndex, lineKind, nameCN, price, realPrice, quantity }) => {
      const rule = lineKind === 'packing' ? packingRule : undefined
      return (
        <QVOrderItem
          key={keyIndex}
          title={nameCN}
          orderItemStyle={styles.fee}
          showLeftTip={Boolean(rule)}
          onClickLeftTip={
            rule
              ? () => DataControl.openTipLayer({ titleArr: [`${nameCN}说明`], descArr: [rule] })
              : undefined
          }
          priceProps={linePrice(realPrice * quantity, price * quantity)}
        />
      )
    },
  )
}

const styles = StyleSheet.create({
  fee: { height: rpx(68) },
})
