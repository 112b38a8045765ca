import { hasChoices } from '@table/menu/forcedCondiments'
import { foodHotLevel } from '@table/menu/hotLevel'
import { hasUsablePrimeOffer } from '@table/menu/primeOffers'
import { getQuantityBySelectedFoodList, isXAdd } from '@table/menu/quantities'
import { getOperateType } from '@table/menu/sale'
import { targetTagServeData } from '@table/menu/tags'
import { menuMinusButtonClick } from '@table/state/menu/addFood'
import { setTakeOneFn } from '@table/state/menu/recommendations'
import { menuState } from '@table/state/menu/slice'
import type { FoundItem } from '@table/wire/menuCalls'
import { TAG_TYPE, type TableMenuItem } from '@table/wire/menuItem'
import { RefillTag } from '@tableKit/kit/RefillTag'
import { memo, useMemo, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import type { FlyLayout, MenuProduct } from '@/qv/common-components/advanced/menu-card/menuProduct'
import { QVMenuCard } from '@/qv/common-components/advanced/menu-card/QVMenuCard'
import { onProductDetailClick } from '@/tableordering/ExtraWarehouse/TableorderingMain/onProductDetailClick'
import { productDetailPlusClick } from '@/tableordering/ExtraWarehouse/TableorderingMain/productDetailPlusClick'
import { trackMinus, trackPicture } from './cardTracking'
import { toFoundCard, toMenuCard } from './menuCard'
import { useReminder } from './useReminder'

/** For so many ms a second tap counts as the same one. */
const canClickDelay = 500
const canSubClickDelay = 100

/** The search page's own: what was found in the dish, and how its taps are reported. */
export interface SearchMark {
  food: FoundItem
  index: number
  onPicture(): void
  onMinus(): void
}

interface MenuFoodItemProps {
  product: TableMenuItem
  search?: SearchMark
}

/** It has a page with its picture and description, from which it can be added. */
export function isArrivalReminderSingleDetail(product: TableMenuItem): boolean {
  const { menuFlag, menuType } = product.tdKeyExtAttributeValues ?? {}
  return menuFlag === 'P' && (!hasChoices(product) || menuType === '1')
}

/** Of the levels of spiciness an order has one, so their page only offers what can still be chosen. */
function hotLevelOptions(product: TableMenuItem, add: () => unknown) {
  const { menuFoodType, isHotLevelConfirm, hotLevelAdded } = foodHotLevel({ product })
  if (!menuFoodType) return
  return {
    disableAddHotLevel: isHotLevelConfirm || hotLevelAdded === product.linkId,
    addHotLevelCallback: add,
  }
}

/** Where the dish begins its flight into the cart: the middle of the plus. */
export const fingerPointOf = ({ pageX, pageY, width = 0, height = 0 }: Partial<FlyLayout> = {}) =>
  pageX === undefined || pageY === undefined
    ? undefined
    : { pageX: pageX + width / 2, pageY: pageY + height / 2 }

/** The tags are those of the whole menu, so a dish that becomes sold out is looked up on its own. */
function useCard(product: TableMenuItem, found?: FoundItem): MenuProduct {
  const { linkId } = product
  const isSoldOut = useAppSelector(
    ({ menu }) =>
      getOperateType(product) !== 0 || menu.outOfStock.includes(linkId) || menu.selloutList.includes(linkId),
  )
  const tagServer = useAppSelector(({ menu }) => menu.tagServer)
  const cardOnSale = useAppSelector(({ orders }) => orders.onSalePrime)
  const hasCardPrice = useAppSelector(() =>
    hasUsablePrimeOffer(targetTagServeData(linkId, TAG_TYPE.PRIME).activityIds),
  )
  const hasLeast = useAppSelector(() => isXAdd(product).buttonFlag)
  // biome-ignore lint/correctness/useExhaustiveDependencies: the labels are read from the store.
  return useMemo(
    () => (found ? toFoundCard(product, found, isSoldOut) : toMenuCard(product, isSoldOut)),
    [product, found, isSoldOut, tagServer, cardOnSale, hasCardPrice, hasLeast],
  )
}

/** A dish of the menu or of the search, with how many of it the table has chosen. */
export const MenuFoodItem = memo(function MenuFoodItem({ product, search }: MenuFoodItemProps) {
  const quantity = useAppSelector(
    ({ menu }) => menu.selectedFoodList && getQuantityBySelectedFoodList(product),
  )
  const menuBGColor = useAppSelector(({ table_global }) => table_global.allQvCommonData.menuBGColorN)
  const { item, onArrivalReminderPress } = useReminder(useCard(product, search?.food))
  const openAt = useRef(0)

  /** False while the tap before still counts. */
  function canClick(pause: number) {
    if (Date.now() < openAt.current) return false
    openAt.current = Date.now() + pause
    return true
  }
  const add = (_item: unknown, from?: FlyLayout) => productDetailPlusClick(product, fingerPointOf(from))

  function menuMinusClick() {
    if (!canClick(canSubClickDelay)) return
    if (search) search.onMinus()
    else trackMinus(product)
    void menuMinusButtonClick(product)
  }
  function menuDetailClick() {
    if (!canClick(canClickDelay)) return
    if (search) search.onPicture()
    else if (menuState().tagsNumber.includes('0')) setTakeOneFn(product)
    onProductDetailClick(
      product,
      hotLevelOptions(product, () => add(item)),
    )
  }
  return (
    <View>
      <QVMenuCard
        item={item}
        source_page={search && 'search_results'}
        findIndex={search?.index}
        menuBGColor={menuBGColor}
        productCountMap={{ [product.linkId]: quantity }}
        cardRuntimeContext={atTheTable}
        trackingBl="tableOrder"
        isDirectAdd={() => !hasChoices(product) || isArrivalReminderSingleDetail(product)}
        pointTrack={(event) => event === 'menu_foodpicture' && trackPicture(product)}
        onPlus={add}
        onMinus={menuMinusClick}
        onImageClick={menuDetailClick}
        onArrivalReminderPress={onArrivalReminderPress}
      />
      {product.tdKeyExtAttributeValues?.Free_Refill === 'Y' && (
        <View style={[styles.refill, search && styles.refillInSearch]}>
          <RefillTag />
        </View>
      )}
    </View>
  )
})

/** Who sits in a restaurant is not sent to another one that has the dish. */
const atTheTable = { isOrderSecretary: true }

const styles = StyleSheet.create({
  refill: { position: 'absolute', left: ypx(4), top: ypx(12), pointerEvents: 'none' },
  refillInSearch: { left: ypx(12) },
})
