import { View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { EmptyView } from '@/qv/stores/components/EmptyView'
import { useCartHeight } from '@/tableordering/ExtraWarehouse/TableorderingMain/cart/useCartHeight'
import { HelpCenterEntry } from '@/tableordering/ExtraWarehouse/TableorderingMain/header/HelpCenterEntry'
import { useHideDistance } from '@/tableordering/ExtraWarehouse/TableorderingMain/header/StoreInfoBase'

/** After the last dish: the way to the help centre, and room for the cart. */
export function ListEnd({ isEmpty }: { isEmpty: boolean }) {
  // While the store's header is there, so much of the list lies below the screen.
  const height = useCartHeight() + useHideDistance()
  return (
    <View style={{ paddingTop: ypx(8), paddingBottom: height, backgroundColor: colors.page }}>
      {isEmpty && <NothingOnSale />}
      <HelpCenterEntry />
    </View>
  )
}

/** The restaurant has closed, or the kitchen rests. */
function NothingOnSale() {
  const hasPlaced = useAppSelector(({ orders }) => orders.order?.items.some((line) => line.isPlacedItem))
  return <EmptyView texts={hasPlaced ? '现在没有可点的餐品\n已下单的餐品仍可结算' : '现在没有可点的餐品'} />
}
