/*
 * Shows the dishes of a search answer as menu cards in a list of one section. Each found item is
 * matched with the loaded menu by its link id, and what the menu does not list is dropped. The
 * rows carry their own tracking calls, tied to the ids of the search that found them. `heights`
 * tells the list how tall each card is before it is drawn.
 */
import { foodInClass, menuData } from '@table/menu/menuData'
import type { FoundItem } from '@table/wire/menuCalls'
import type { TableMenuItem } from '@table/wire/menuItem'
import { useMemo } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { SectionedList } from '@/platform/components/sectioned-list/SectionedList'
import type { RowHeights } from '@/platform/components/sectioned-list/sectionLayout'
import {
  MenuFoodItem,
  type SearchMark,
} from '@/tableordering/ExtraWarehouse/TableorderingMain/card/MenuFoodItem'
import { toFoundCard } from '@/tableordering/ExtraWarehouse/TableorderingMain/card/menuCard'
import { useCartHeight } from '@/tableordering/ExtraWarehouse/TableorderingMain/cart/useCartHeight'
import { type SearchContext, trackedName, trackSearch } from './searchTracking'

interface Row {
  product: TableMenuItem
  search: SearchMark
}

/**
 * The height comes from the same found item that the row hands to its card, so both inputs must
 * stay the same or the list's places no longer fit. The single section has no header or footer,
 * hence the zeros.
 */
const heights: RowHeights<{ data: Row[] }> = {
  header: () => 0,
  item: ({ product, search }) => rpx(toFoundCard(product, search.food).menu_card_height),
  footer: () => 0,
}

/** The menu's class that lists the dish; what none lists cannot be had here. */
const getParentClassId = (linkId: string) =>
  menuData.simpleClasses.find(({ keys }) => keys.some((key) => key.linkId === linkId))?.classId

function rowsOf(foods: FoundItem[], context: SearchContext): Row[] {
  return foods.flatMap((food, index) => {
    // If several classes list the dish, the first in menu order gives the product.
    const classId = getParentClassId(food.linkId)
    const product = classId && foodInClass(classId, food.linkId)
    // An empty array makes `flatMap` skip the item, so no gap is left in the list.
    if (!product) return []
    const tapped = { product: trackedName(product) }
    // `index` is the place in the answer, not in the list. If the second of three items is
    // dropped, the others keep 0 and 2, and `sortnum` reports those.
    const search = {
      food,
      index,
      onPicture: () => trackSearch('searchresult_productpicture', context, tapped),
      onMinus: () => trackSearch('searchresult_productreduce', context, { ...tapped, sortnum: index }),
    }
    return { product, search }
  })
}

/** The dishes that a search has come to. */
export function FoundFoods({ foods, context }: { foods: FoundItem[]; context: SearchContext }) {
  const sections = useMemo(() => [{ data: rowsOf(foods, context) }], [foods, context])
  // Called before the early return below, because hooks must run in the same order on every
  // render. The height becomes an empty footer, so the last dish can be scrolled clear of the
  // cart.
  const bottom = useCartHeight()
  // Tests the matched rows and not `foods`, so an answer whose dishes are all missing from the
  // menu gets this text too.
  if (sections[0].data.length === 0) return <Text style={styles.none}>没有相关餐品哦，换个词试试吧～</Text>
  return (
    <View style={styles.list}>
      <SectionedList
        aria-label="搜索结果"
        sections={sections}
        heights={heights}
        sectionKey={() => 'found'}
        itemKey={({ product }) => product.linkId}
        renderItem={(row) => <MenuFoodItem {...row} />}
        footer={<View style={{ height: bottom }} />}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  none: { marginTop: rpx(240), fontSize: rpx(28), color: colors.textSoft, textAlign: 'center' },
})
