import { View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useCartHeight } from '@/tableordering/ExtraWarehouse/TableorderingMain/cart/useCartHeight'
import { HelpCenterEntry } from '@/tableordering/ExtraWarehouse/TableorderingMain/header/HelpCenterEntry'
import { useHideDistance } from '@/tableordering/ExtraWarehouse/TableorderingMain/header/StoreInfoBase'

/** After the last dish: the way to the help centre, and room for the cart. */
export function ListEnd() {
  // While the store's header is there, so much of the list lies below the screen.
  const height = useCartHeight() + useHideDistance()
  return (
    <View style={{ paddingTop: ypx(8), paddingBottom: height, backgroundColor: colors.page }}>
      <HelpCenterEntry />
    </View>
  )
}
