import { useMemo } from 'react'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import type { Screen } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { brandOfFlow } from '@/qv/ordering/services/foodPages'
import { canDirectAdd } from '@/qv/ordering/services/foodRecords'
import { getDeliveryStoreCode } from '@/qv/ordering/services/storeRecords'
import { productActions } from './productActions'

/** What the menu and the search results both tell their cards, handlers included. */
export function useProductListProps(screen: Screen) {
  const productCountMap = useAppSelector((state) => state.menu_data.productCountMap)
  const currentStore = useAppSelector((state) => state.store_data.currentStore)
  const orderId = useAppSelector((state) => state.cart_data.cartInfo?.id)
  const lasting = useMemo(() => {
    const customer = {
      isEnterprise: DataControl.isEnterprise(),
      isOrderSecretary: DataControl.isOrderSecretary(),
    }
    return {
      ...productActions(screen),
      ...customer,
      cardRuntimeContext: customer,
      brand: brandOfFlow(),
      isDirectAdd: canDirectAdd,
    }
  }, [screen])
  return { ...lasting, productCountMap, currentStore, storeCode: getDeliveryStoreCode(currentStore), orderId }
}
