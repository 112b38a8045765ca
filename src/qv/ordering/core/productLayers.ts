import { nav } from '@/common/base-core/nav'
import { ORDERING_PAGES, PAGE_TYPE, type PageType } from './constants'
import { DataControl } from './DataControl'
import type { Layer, ProductLayerPrefix } from './flowValues'

/** Nothing when the page on top is none of the ordering pages. */
export function topPageType(): PageType | undefined {
  const { name } = nav.getCurrentPage()
  return Object.values(PAGE_TYPE).find((type) => ORDERING_PAGES[type] === name)
}

/** Each ordering page has product layers of its own; a caller may bring another. */
const layerOfTopPage =
  (prefix: ProductLayerPrefix) =>
  <Handle = Layer>(given?: Handle | null): Handle | undefined => {
    if (given) return given
    const pageType = topPageType()
    return pageType && (DataControl.getLayer(`${prefix}${pageType}`) as Handle | undefined)
  }

export const getComboViewRef = <Handle = Layer>(options?: { combo_view_ref?: Handle | null }) =>
  layerOfTopPage('COMBO_VIEW_IN_')<Handle>(options?.combo_view_ref)
export const getSingleDetailRef = layerOfTopPage('SINGLE_DETAIL_IN_')
export const getSuperGroupRef = layerOfTopPage('SUPER_GROUP_IN_')
export const getGroupDetailRef = layerOfTopPage('GROUP_DETAIL_IN_')
