/*
 * Draws one line of the list of dishes bought before, with the list's header above the first. The
 * dish is turned into the plain item that the shared history component expects, while the count
 * comes live from the store. Plus and minus go to the menu's own handlers with the original
 * product, not with the reduced item.
 */
import { getFoodDetailInfoData } from '@table/menu/foodDetailInfo'
import { getSingleShowName } from '@table/menu/names'
import { getMenuItemImageS } from '@table/menu/pictures'
import { getMenuShowPrice } from '@table/menu/prices'
import { getMaxQty, getQuantityBySelectedFoodList } from '@table/menu/quantities'
import { menuMinusButtonClick } from '@table/state/menu/addFood'
import type { TableMenuItem } from '@table/wire/menuItem'
import { useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { yuan } from '@/common/base-core/number'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import type { FlyLayout } from '@/qv/common-components/advanced/menu-card/menuProduct'
import { BuyHistoryListHeader } from '@/qv/common-components/menu-list/buy-history/BuyHistoryListHeader'
import { BuyHistoryListItem } from '@/qv/common-components/menu-list/buy-history/BuyHistoryListItem'
import { productDetailPlusClick } from '@/tableordering/ExtraWarehouse/TableorderingMain/productDetailPlusClick'
import { HEIGHTS } from './heights'

interface BoughtRowProps {
  product: TableMenuItem
  index: number
  /**
   * Used only by the line with index 0, which draws the header.
   */
  title?: string
}

/** A dish that the diner has had before, on one low line. */
export function BoughtRow({ product, index, title }: BoughtRowProps) {
  // The selector returns the number itself, so the line renders again only when its own count
  // changes, not at each change of the cart.
  const count = useAppSelector(({ menu }) => menu.selectedFoodList && getQuantityBySelectedFoodList(product))
  // Worked out again only for a new product. The maximum is left out and asked for at each render
  // below, so it is not held back by this memo.
  const item = useMemo(() => {
    const { showPrice, showOriginPrice } = getMenuShowPrice(product)
    const { minQty } = product.tdKeyExtAttributeValues ?? {}
    return {
      linkId: product.linkId,
      nameCn: getSingleShowName(product),
      imgUrlS: getMenuItemImageS(product),
      price: yuan(showPrice),
      orgPrice: showOriginPrice ? yuan(showOriginPrice) : undefined,
      isShowQi: getFoodDetailInfoData(product.linkId, product).isShowQi,
      minQty,
    }
  }, [product])

  // The flight starts from the middle of the pressed button: pageX 300 with width 24 gives 312. A
  // missing size counts as 0 and leaves the corner, while a missing coordinate gives undefined
  // instead of a wrong starting point.
  const add = (_item: unknown, { pageX, pageY, width = 0, height = 0 }: FlyLayout) =>
    productDetailPlusClick(
      product,
      pageX === undefined || pageY === undefined
        ? undefined
        : { pageX: pageX + width / 2, pageY: pageY + height / 2 },
    )
  return (
    <>
      {index === 0 && (
        <View style={styles.title}>
          <BuyHistoryListHeader nameCn={title} />
        </View>
      )}
      <View style={styles.row}>
        <BuyHistoryListItem
          item={{ ...item, maxQty: getMaxQty(product) }}
          boughtIndex={index}
          count={count}
          isDirectAdd={always}
          onPlus={add}
          onMinus={() => menuMinusButtonClick(product)}
          onPressNum={nothing}
        />
      </View>
    </>
  )
}

/**
 * Kept outside the component so that their identity stays the same between renders. They stand
 * below it without harm, as they are read only when it renders.
 */
const always = () => true
const nothing = () => undefined

const styles = StyleSheet.create({
  title: { justifyContent: 'center', height: HEIGHTS.RegularOrderHeader },
  // The line is as high as its margin and it together, and lies in their middle.
  row: { marginTop: ypx(-6) },
})
