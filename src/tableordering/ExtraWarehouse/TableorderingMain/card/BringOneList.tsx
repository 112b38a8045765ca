import { hasChoices } from '@table/menu/forcedCondiments'
import { getQuantityBySelectedFoodList } from '@table/menu/quantities'
import { menuMinusButtonClick } from '@table/state/menu/addFood'
import { tableOrder } from '@table/state/orders/slice'
import { scannedStoreCode } from '@table/state/store'
import type { TableMenuItem } from '@table/wire/menuItem'
import { useMemo } from 'react'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import type { FlyLayout } from '@/qv/common-components/advanced/menu-card/menuProduct'
import AiRecommendList from '@/qv/common-components/menu-list/recommend/AiRecommendList'
import { productDetailPlusClick } from '@/tableordering/ExtraWarehouse/TableorderingMain/productDetailPlusClick'
import { fingerPointOf } from './MenuFoodItem'
import { toMenuCard } from './menuCard'

interface BringOneListProps {
  /** Of the dish that they go with. */
  linkId: string
  foods: TableMenuItem[]
}

export default function BringOneList({ linkId, foods }: BringOneListProps) {
  const selected = useAppSelector(({ menu }) => menu.selectedFoodList)
  const recommendList = useMemo(() => foods.map((food) => toMenuCard(food)), [foods])
  // biome-ignore lint/correctness/useExhaustiveDependencies: the counts are read from the selection.
  const productCountMap = useMemo(
    () => Object.fromEntries(foods.map((food) => [food.linkId, getQuantityBySelectedFoodList(food)])),
    [foods, selected],
  )
  const foodOf = (item: { linkId: string }) => foods.find((food) => food.linkId === item.linkId)!
  return (
    <AiRecommendList
      preProductId={linkId}
      orderId={tableOrder()?.orderNo}
      storeCode={scannedStoreCode()}
      recommendList={recommendList}
      productCountMap={productCountMap}
      isDirectAdd={(item) => !hasChoices(foodOf(item))}
      onPlus={(item, from: FlyLayout) => productDetailPlusClick(foodOf(item), fingerPointOf(from))}
      onMinus={(item) => menuMinusButtonClick(foodOf(item))}
    />
  )
}
