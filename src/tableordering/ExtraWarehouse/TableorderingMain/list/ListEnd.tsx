import { View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { getShoppingCartHeight } from '@/tableordering/ExtraWarehouse/TableorderingMain/cart/cartGeometry'
import { HelpCenterEntry } from '@/tableordering/ExtraWarehouse/TableorderingMain/header/HelpCenterEntry'
import { useHideDistance } from '@/tableordering/ExtraWarehouse/TableorderingMain/header/StoreInfoBase'

/** After the last dish: the way to the help centre, and room for the cart. */
export function ListEnd() {
  const cart = useAppSelector(() => getShoppingCartHeight())
  // While the store's header is there, so much of the list lies below the screen.
  const height = cart + useHideDistance()
  return (
    <View style={{ paddingTop: ypx(8), paddingBottom: height, backgroundColor: colors.page }}>
      <HelpCenterEntry />
    </View>
  )
}
