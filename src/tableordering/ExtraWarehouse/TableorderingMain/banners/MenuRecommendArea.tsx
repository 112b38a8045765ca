import { menuData } from '@table/menu/menuData'
import { discountsActions } from '@table/state/offers/discountsSlice'
import { useEffect, useMemo } from 'react'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { isOut } from '@/tableordering/ExtraWarehouse/TableorderingMain/list/sections'
import { getPrimeProducts, resolveShoppingWindowType } from './bannerRules'
import { ShoppingWindow, ShoppingWindowToCome } from './ShoppingWindow'
import { TableMenuBanner } from './TableMenuBanner'

/** What the restaurant recommends above the menu: a window with dishes, banners, or nothing. */
export function MenuRecommendArea() {
  const weaponType = useAppSelector(({ orders }) => orders.weaponType)
  const hasBanner = useAppSelector(({ menu }) => menu.topBanner.length > 0)
  const dishes = useAppSelector(({ misc }) => misc.menuContent?.windowDishes ?? '')
  const isKnown = useAppSelector(({ misc }) => Boolean(misc.menuContent) || misc.areOffersThere)
  const classes = useAppSelector(() => menuData.simpleClasses)
  const outOfStock = useAppSelector(({ menu }) => menu.outOfStock)
  const selloutList = useAppSelector(({ menu }) => menu.selloutList)
  const products = useMemo(
    () =>
      getPrimeProducts(dishes, classes).filter((product) => !isOut(product, [...outOfStock, ...selloutList])),
    [dishes, classes, outOfStock, selloutList],
  )
  const type = resolveShoppingWindowType({ weaponType, productCount: products.length, hasBanner })
  const hasWindow = type === 1 || type === 3
  const haveRecommend = hasWindow || (type === 2 && hasBanner)
  useEffect(() => void store.dispatch(discountsActions.isHaveRecommend(haveRecommend)), [haveRecommend])

  if (!isKnown) return <ShoppingWindowToCome />
  if (!haveRecommend) return null
  return hasWindow ? <ShoppingWindow products={products} /> : <TableMenuBanner isTopBanner />
}
