import { View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { getShoppingCartHeight } from '@/tableordering/ExtraWarehouse/TableorderingMain/cart/cartGeometry'
import { HelpCenterEntry } from '@/tableordering/ExtraWarehouse/TableorderingMain/header/HelpCenterEntry'

/** After the last dish: the way to the help centre, and room for the cart. */
export function ListEnd() {
  const height = useAppSelector(() => getShoppingCartHeight())
  return (
    <View style={{ paddingTop: ypx(8), paddingBottom: height, backgroundColor: colors.page }}>
      <HelpCenterEntry />
    </View>
  )
}
