import { Component } from 'react'
import { getArea, rpx } from '@/common/base-core/metrics'
import type { FlyLayout } from '@/qv/common-components/advanced/menu-card/menuProduct'
import commonComponentsTracker from '@/qv/common-components/common/tracker/commonComponentsTracker'
import { getGlobalFilterHeight } from './constants'
import { createMenuTopList, createRowHeights, getScrollTop, showsWholeMenu } from './geometry'
import type { QVMenuListProps } from './menuListProps'
import { aiRecommendKey, type MenuSection, type MenuSectionItem } from './menuSection'

/** Where a plus or minus was tapped: on a card, or in a strip of recommendations. */
type Source = 'menu' | 'recommend' | (string & {})

const noSections: MenuSection[] = []

/** What the menu list knows without drawing: where its products lie, and what taps on them tell the page. */
export class MenuListBase<State extends { menuListBannerHeight: number }> extends Component<
  QVMenuListProps,
  State
> {
  private laidOut?: { from: unknown[]; geometry: ReturnType<MenuListBase<State>['layOut']> }

  get sections() {
    return this.props.menuData ?? noSections
  }

  /** Always that of the newest inputs; worked out only when they have changed. */
  protected get geometry() {
    const { aiRecommendData } = this.props
    const from = [this.sections, aiRecommendData, showsWholeMenu(this.props), this.state.menuListBannerHeight]
    if (!this.laidOut?.from.every((input, index) => input === from[index]))
      this.laidOut = { from, geometry: this.layOut() }
    return this.laidOut.geometry
  }

  private layOut() {
    return {
      rowHeights: createRowHeights(this.props),
      menuTopList: createMenuTopList(this.sections, this.props, this.state.menuListBannerHeight),
    }
  }

  /** For sections that were changed in place. */
  calcMenuTopList() {
    this.laidOut = undefined
    this.forceUpdate()
  }

  onMenuItemImageClick = (item: MenuSectionItem) =>
    this.props.onPress?.(item, { isAiRecommend: this.getCanAiRecommend(item) })

  onMenuItemPlus = (item: MenuSectionItem, from: FlyLayout, source: Source = 'menu', extra?: unknown) => {
    this.props.onPlus?.(
      item,
      from,
      source === 'menu' ? { isAiRecommend: this.getCanAiRecommend(item) } : {},
      extra,
    )
    if (source === 'recommend') this.trackRecommended('menu_recommendadd', item)
  }

  onMenuItemMinus = (item: MenuSectionItem, source: Source = 'menu') => {
    this.props.onMinus?.(item)
    if (source === 'recommend') this.trackRecommended('menu_recommenddel', item)
  }

  onPressItemNum = (item: MenuSectionItem, change: number) => this.props.onPressNum?.(item, change)

  pointTrack = (eventId: string, id: string, params: object, kind = 'menu', options = {}) => {
    const { storeCode, orderId, gFilterName } = this.props
    commonComponentsTracker.onEvent(eventId, {
      eventType: 'onClickEvent',
      options: { id, ...options },
      params: {
        ...params,
        storecode: storeCode,
        orderid: orderId,
        ...(kind === 'menu' && { tag: gFilterName }),
      },
    })
  }

  private trackRecommended(eventId: string, item: MenuSectionItem) {
    const { nameCn, linkId, recommendIndex, uniqueId = '', preProductId } = item
    const params = {
      product: `${nameCn}_${linkId}`,
      num: recommendIndex,
      uniqueid: uniqueId,
      preproductid: preProductId,
    }
    this.pointTrack(eventId, linkId, params, 'recommend')
  }

  /** There are only so many strips, and never two on the screen at once. */
  getCanAiRecommend(item: MenuSectionItem): boolean {
    const {
      aiRecommendData = {},
      aiRecommendNum,
      styleInfo: { otherHeight = 0, shopCartheight = 0 } = {},
    } = this.props
    const strips = Object.values(aiRecommendData)
    const hasRoom = strips.length < Number(aiRecommendNum)
    if (!hasRoom || !showsWholeMenu(this.props) || aiRecommendData[aiRecommendKey(item)]) return false

    const { menuTopList } = this.geometry
    // Its place changes with every filter and fold, so a product need not know it.
    const classIndex = item.classIndex ?? this.sections.findIndex(({ data }) => data.includes(item))
    const itemIndex = item.itemIndex ?? this.sections[classIndex]?.data.indexOf(item)
    const offset = getScrollTop(menuTopList, classIndex, itemIndex)
    const reach = getArea().height - otherHeight - shopCartheight - rpx(getGlobalFilterHeight())
    return strips.every(
      (strip) =>
        Math.abs(offset - getScrollTop(menuTopList, strip?.masterClassIndex, strip?.masterItemIndex)) > reach,
    )
  }
}
