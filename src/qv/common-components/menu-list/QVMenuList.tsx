/*
 * Draws the menu and keeps the marked class, the marked secondary class and the scrolled place in
 * agreement. Scrolling comes in through onMenuListScroll and onRowsInView, which move the marks in
 * the shared MenuSelection. A tap goes the other way: the mark moves first, the list follows, and
 * until isCategoryClicking falls back the scroll handlers leave the marks alone. Delayed steps
 * wait in one map of timers by purpose. The sections and their geometry come from the base class,
 * and the title and the block around the list are moved by HeaderMotion.
 */
import { createRef } from 'react'
import { type LayoutChangeEvent, StyleSheet, View, type ViewStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { debounce } from '@/platform/callLimits'
import {
  type RowsInView,
  SectionedList,
  type SectionedListHandle,
} from '@/platform/components/sectioned-list/SectionedList'
import { eventCenter, eventsByName } from '@/platform/events'
import { TDController } from '@/qv/common-components/common/tracker/TDController'
import { MenuCategoryList } from './category-column/MenuCategoryList'
import { ANIMATED_DURATION, getGlobalFilterHeight, MENU_FILTER_TYPE } from './constants'
import { GlobalFilterBar } from './GlobalFilterBar'
import { leadsToProducts, optionIndexOf, productAt } from './geometry'
import { collapseDistance, defaultTitleHeight, HeaderMotion } from './HeaderMotion'
import { resolveTopContentTitleBackupStyle } from './headerStage'
import { flashOf, type Highlight } from './highlight'
import { MenuListBase } from './MenuListBase'
import { MenuSelection } from './MenuSelection'
import { MenuBanner } from './menu-banner/MenuBanner'
import type { QVMenuListProps } from './menuListProps'
import type { FilterChoice, MenuSection } from './menuSection'
import { ListEnd } from './parts/ListEnd'
import { ProductRow } from './parts/ProductRow'
import { SectionFooter } from './parts/SectionFooter'
import { TopContent } from './parts/TopContent'
import { MenuSectionHeader } from './section-header/MenuSectionHeader'

declare module '@/platform/events' {
  interface AppEvents {
    /** The product that the page jumped to is in view, and flashes. */
    jump_completed_event_listener: []
  }
}

interface State {
  /** The two heights that are measured; that of the top content without what lies behind the title. */
  topContainerViewHeight: number
  menuListBannerHeight: number
  /** The top content has scrolled away. */
  isHold: boolean
  /** The class whose header asks the customer to choose one of its products. */
  pepperyClassId?: string
  /**
   * Set by a jump with hasArrived false, turned to true once scrolling has come to rest, and
   * removed when the flash reports its end.
   */
  highlight?: Highlight
}

/**
 * The class id follows without a separator: "pepperyc" asks for a choice in class "c".
 */
const REQUIRED_CHOICE = 'peppery'

/** The menu: products in sections beside a category column, kept in step in both directions. */
export class QVMenuList extends MenuListBase<State> {
  override state: State = { topContainerViewHeight: 0, menuListBannerHeight: 0, isHold: false }
  private readonly list = createRef<SectionedListHandle>()
  private readonly motion = new HeaderMotion(this)
  private readonly selection = new MenuSelection()
  /** By purpose; a newer one replaces the one that waits. */
  private readonly timers = new Map<string, ReturnType<typeof setTimeout>>()
  /**
   * The last offset that the list has sent, kept for the calls that have no new one.
   */
  private scrollY = 0
  /** What the customer has just tapped stays marked, whatever the list passes on its way there. */
  private isCategoryClicking = false
  /** The last classes cannot come to the top. One that a jump has led to stays marked while it is in view. */
  private jumpedTo?: string
  private flashEnd?: { remove(): void }

  override componentDidUpdate(previous: QVMenuListProps) {
    // Only the step from no id to an id clears the class. This keeps the update from setting state
    // again and again, and the hint does not return when the id is lost later.
    if (this.props.pepperyId && !previous.pepperyId) this.setState({ pepperyClassId: undefined })
    if (this.props.menuData !== previous.menuData) {
      // A class that has come before the tapped one must not take its mark.
      const marked = previous.menuData?.[this.selection.curIndex]?.classId
      // With a new class in front, a tapped class moves from index 2 to 3 and the mark moves with
      // it. A class that is gone gives -1, and the mark stays at its number.
      const sectionIndex = this.sections.findIndex(({ classId }) => classId === marked)
      if (this.isCategoryClicking && sectionIndex >= 0) this.selection.slideToIndex(sectionIndex)
      // New sections can put another product at the same offset, so the hold and the secondary
      // class are worked out again.
      this.onMenuListScroll()
    }
    this.motion.syncStrategy(previous.topContentHeaderStrategy)
  }

  /**
   * Timers, the debounced arrival and the flash listener would otherwise call setState or the page
   * after the menu is gone.
   */
  override componentWillUnmount() {
    for (const timer of this.timers.values()) clearTimeout(timer)
    this.jump_completed_callback.cancel()
    this.flashEnd?.remove()
  }

  /**
   * The hold is released at once instead of with the scroll events, and the class of an earlier
   * jump is forgotten so that it cannot keep its mark at the top.
   */
  backToTop() {
    this.jumpedTo = undefined
    this.setHold(false)
    this.motion.reset()
    this.list.current?.scrollToTop()
  }

  /** So many products from there on flash. A tag "peppery" + class id has that class ask for a choice. */
  scrollToProduct(
    sectionIndex: number,
    itemIndex: number,
    { animated = true, highlightCount = 0, tag = '' } = {},
  ) {
    // A class that findIndex has not found arrives here as -1 and leads to no jump.
    if (sectionIndex < 0) return
    this.motion.beforeJump()
    this.jumpedTo = this.sections[sectionIndex]?.classId
    // The mark moves before the list does. onRowsInView then keeps it there for as long as the
    // class is among the rows in view.
    this.selection.slideToIndex(sectionIndex)
    this.list.current?.scrollToItem({ sectionIndex, itemIndex }, { animated })
    // A plain jump ends here and leaves an earlier highlight or a request for a choice as it is.
    if (highlightCount <= 0) return
    this.setState({
      highlight: { sectionIndex, itemIndex, count: highlightCount, hasArrived: false },
      pepperyClassId: tag.startsWith(REQUIRED_CHOICE) ? tag.slice(REQUIRED_CHOICE.length) : undefined,
    })
    // A list that is there already sends no scroll events.
    this.later('arrival', 400, this.jump_completed_callback)
    // One listener at a time: that of an earlier jump goes before the new one is added, and the
    // new one removes itself after the first event.
    this.flashEnd?.remove()
    this.flashEnd = eventsByName.addEventListener(this.flashEvent, () => {
      this.flashEnd?.remove()
      this.setState({ highlight: undefined })
    })
  }

  /** Marks a secondary class that the page has jumped to. */
  triggerSectionHeaderSelect(sectionIndex: number, optionIndex: number) {
    this.markTapped(sectionIndex)
    // By then the 1000 ms of the tap have passed and the scroll handlers may have marked something
    // else, so the wanted option is set last. Only a drag or a newer "option" step stops it.
    this.later('option', 1350, () => this.markOnly(sectionIndex, optionIndex))
  }

  /** Without an offset, for sections that have changed under a list at rest. */
  onMenuListScroll = (y?: number) => {
    // Every scroll event puts the arrival off again, so a flash does not begin while the list is
    // moving.
    this.jump_completed_callback()
    if (y !== undefined) {
      this.scrollY = y
      this.motion.onScroll(y)
    }
    // Measured from the start of the menu: with 300 of top content, a scroll of 350 gives 50 and
    // holds, while 300 gives 0 and does not.
    const offset = this.scrollY - this.state.topContainerViewHeight
    this.setHold(offset > 0)
    // The hold above follows the list even during a tap; only the marks wait.
    if (this.isCategoryClicking) return
    const { sectionIndex, itemIndex } = productAt(this.geometry.menuTopList, offset)
    const options = this.sections[sectionIndex]?.filterOptionInfo?.filterOptionArr
    if (options) this.setSelectedSecondClass(sectionIndex, optionIndexOf(options, itemIndex))
  }

  /**
   * The rows send this event and scrollToProduct listens for it. Both must take the name from
   * here, or the highlight would stay for good.
   */
  private get flashEvent() {
    return this.props.animation_play_listener ?? 'menu_list_flash_end'
  }

  /**
   * Runs after 400 ms without another call. When a jump causes no scrolling, the "arrival" timer
   * makes the first call after 400 ms, so the flash starts after about 800.
   */
  private jump_completed_callback = debounce(() => {
    const { highlight } = this.state
    // Ordinary scrolling passes here as well; without a highlight that is still to arrive nothing
    // is set and no event is sent.
    if (!highlight || highlight.hasArrived) return
    this.setState({ highlight: { ...highlight, hasArrived: true } })
    eventCenter.trigger('jump_completed_event_listener')
  }, 400)

  /**
   * The first step of a purpose clears undefined, which does nothing. Steps of different purposes
   * do not disturb each other.
   */
  private later(purpose: string, delay: number, action: () => void) {
    clearTimeout(this.timers.get(purpose))
    this.timers.set(purpose, setTimeout(action, delay))
  }

  /**
   * Kept beside the state because setState takes effect later: a second scroll event before the
   * next render would still read the old value and tell the page twice.
   */
  private toldHold = false
  private setHold(isHold: boolean) {
    if (isHold === this.toldHold) return
    this.toldHold = isHold
    this.setState({ isHold })
    this.props.onHoldChange?.(isHold)
  }

  /**
   * A second tap starts the time anew, so the end of the first cannot release the marks too early.
   */
  private markTapped(sectionIndex: number, duration = 1000) {
    this.selection.slideToIndex(sectionIndex)
    this.isCategoryClicking = true
    this.later('tap', duration, () => {
      this.isCategoryClicking = false
    })
  }

  /**
   * An index without a section, or a section whose options do not lead to products, leaves the
   * choice as it was.
   */
  private setSelectedSecondClass(sectionIndex: number, optionIndex: number) {
    const section = this.sections[sectionIndex]
    if (leadsToProducts(section?.filterOptionInfo)) this.selection.selectFilterOption(section, optionIndex)
  }

  /**
   * Only the class at the given index keeps its secondary class; the others go back to their first
   * one that has products.
   */
  private resetOtherSectionHeader(sectionIndex: number) {
    for (const index of this.sections.keys())
      if (index !== sectionIndex) this.setSelectedSecondClass(index, 0)
  }

  private markOnly(sectionIndex: number, optionIndex: number) {
    this.setSelectedSecondClass(sectionIndex, optionIndex)
    this.resetOtherSectionHeader(sectionIndex)
  }

  private onRowsInView = ({ first, last }: RowsInView) => {
    if (this.isCategoryClicking) return
    // After a jump to class 7, rows from classes 5 to 8 keep 7 marked, and rows from 3 to 6 mark
    // 3. Without a jump the search gives -1, which lies before any class in view, so the first one
    // is marked.
    const jumpedTo = this.sections.findIndex(({ classId }) => classId === this.jumpedTo)
    const isInView = jumpedTo >= first.sectionIndex && jumpedTo <= last.sectionIndex
    this.selection.slideToIndex(isInView ? jumpedTo : first.sectionIndex)
  }

  /** The list is the customer's again, so the marks follow it. */
  private onBeginDrag = () => {
    this.isCategoryClicking = false
    this.jumpedTo = undefined
    // A mark that still waits from an earlier tap would overwrite what the customer is now
    // scrolling to.
    clearTimeout(this.timers.get('option'))
    this.motion.onBeginDrag()
  }

  private onCategoryItemClick = (_section: MenuSection, sectionIndex: number) => {
    // Has to come before the jump, so that the classes which the list passes on its way do not
    // take the mark.
    this.markTapped(sectionIndex)
    this.scrollToProduct(sectionIndex, 0)
    this.motion.translate_animation({ display_status: 'hidden' })
    // Shares its purpose with the delayed mark of triggerSectionHeaderSelect, so the newer of the
    // two wins.
    this.later('option', 500, () => {
      this.markOnly(sectionIndex, 0)
      // The first class of a menu without a banner stands at the very top.
      this.motion.onScroll(this.scrollY)
    })
  }

  /** Who looks further down the column needs the room that the top content takes. */
  private onCategoryScroll = (isOnward: boolean) => {
    // Once the top content is away there is no more room to gain, and scrolling the column must
    // not pull the list back to its first product.
    if (!isOnward || this.state.isHold) return
    this.scrollToProduct(0, 0)
    // Told at once, without waiting for the offsets of the jump.
    this.setHold(true)
  }

  private onSectionFilterSelect = (choice: FilterChoice, section: MenuSection) => {
    // The choice may come from the column or from a header. Neither passes an index, so the class
    // id is looked up.
    const sectionIndex = this.sections.findIndex(({ classId }) => classId === section.classId)
    const { item } = choice
    const filterOptionInfo = {
      ...choice.filterOptionInfo,
      classId: section.classId,
      classIndex: sectionIndex,
    }
    const { filterType, scrollWithFilter, name } = filterOptionInfo
    if (filterType === MENU_FILTER_TYPE.FILTER && scrollWithFilter)
      TDController.onEvent('menu_pizzabase_click', this.props.brand, { iconName: item.name })
    // Longer than the usual 1000 ms, because the page hears of the choice only after 150 ms and
    // the list may move after that.
    this.markTapped(sectionIndex, 1300)
    clearTimeout(this.timers.get('option'))
    // The section unfolds first: an option that starts at product 12 needs that row to be there
    // before the page acts on the choice. The page hears of it 150 ms later.
    this.props.changeShowMoreMenuList?.(true, section.classId, item.firstItemIndex, 2, name)
    this.later('filter', 150, () => this.props.onFilterSelect?.({ ...choice, filterOptionInfo }))
    this.resetOtherSectionHeader(sectionIndex)
  }

  /**
   * Uses the same purpose as the jumps after folding, so only the latest of them moves the list.
   */
  private resetScrollHandler = () =>
    this.later('jump', 500, () => {
      this.scrollToProduct(0, 0)
      this.setSelectedSecondClass(0, 0)
    })

  onShowMoreMenuClick = (
    unfold: boolean,
    { classId, nameCn, isGuessYouLike }: MenuSection,
    sectionIndex: number,
  ) => {
    this.props.changeShowMoreMenuList?.(unfold, classId, undefined, 1, nameCn)
    // Folding takes rows away from under the customer, so the list returns to the start of the
    // section after 300 ms. Unfolding adds rows and needs no jump.
    if (!unfold && !isGuessYouLike) this.later('jump', 300, () => this.scrollToProduct(sectionIndex, 0))
  }

  onShowMoreSoldOut = (show: boolean, section: MenuSection, sectionIndex: number) => {
    const { classId, data, disabledMenuList = [], isClassMenuEmpty } = section
    // With 30 products of which 4 are disabled this gives 25, the last available one if the
    // disabled ones stand at the end. An empty class uses its first row.
    const lastAvailable = isClassMenuEmpty ? 0 : data.length - disabledMenuList.length - 1
    this.props.showAllSoldOut?.(show, classId)
    if (!show) this.later('jump', 300, () => this.scrollToProduct(sectionIndex, lastAvailable))
  }

  private onTopContentHeight = (topContainerViewHeight: number) => {
    const growth = topContainerViewHeight - this.state.topContainerViewHeight
    // A repeated report of the same height ends here and causes no further render. Otherwise the
    // motion is told in the callback, when the new height is already in the state.
    if (growth === 0) return
    this.setState({ topContainerViewHeight }, () => this.motion.onTopContentChange())
  }

  private getMenuBannerHeight = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
    this.setState({ menuListBannerHeight: layout.height })

  override render() {
    const { styleInfo, backgroundColor, renderTitleContent, topContentHeaderStrategy } = this.props
    const { titleHeight = defaultTitleHeight(), topContentUnderTitle } = this.props
    // Enters twice: the block reaches this far below the area, and the list gets as much extra
    // space at its end. With only the first, the last rows would stay below the screen until the
    // block has moved up.
    const slide = collapseDistance(topContentHeaderStrategy)
    return (
      <View
        style={[
          styles.area,
          styleInfo?.height && this.sections.length ? { height: styleInfo.height } : styles.fill,
        ]}
      >
        <View ref={this.motion.block} style={[styles.block, { bottom: -slide }]}>
          <View
            style={[
              styles.title,
              { height: titleHeight, backgroundColor },
              topContentUnderTitle && styles.over,
            ]}
          >
            <View ref={this.motion.title} style={styles.titleContent}>
              {renderTitleContent?.()}
            </View>
          </View>
          {this.renderList(topContentUnderTitle ? titleHeight : 0, slide)}
        </View>
      </View>
    )
  }

  /** So much of the list's top lies behind the title, and so much of its end below the screen at first. */
  private renderList(covered: number, slide: number) {
    const { props, sections, selection } = this
    const { topContainerViewHeight, isHold, highlight, pepperyClassId } = this.state
    const hasMenu = sections.length > 0
    // Pinned headers stop below the filter bar, and below the title too when the content runs
    // under it. A title with room of its own adds 0 here.
    const pinnedInset = covered + rpx(getGlobalFilterHeight())
    // With a cart bar of 50 and a slide of 40, both the column and the end of the list get 90 of
    // free space.
    const coveredEnd = (props.styleInfo?.shopCartheight ?? 0) + slide
    // These settings are the same for all rows; flashOf adds what depends on the row and the
    // current highlight.
    const flashing = {
      animated_duration: props.animated_duration ?? ANIMATED_DURATION,
      animation_play_state_paused: props.animation_play_state_paused,
      animation_play_listener: this.flashEvent,
    }
    return (
      <SectionedList
        ref={this.list}
        aria-label="菜单"
        style={styles.list}
        sections={sections}
        sectionKey={({ classId }) => classId}
        itemKey={({ keyIndex, linkId }, index) => keyIndex ?? `${linkId}_${index}`}
        heights={this.geometry.rowHeights}
        pinnedInset={pinnedInset}
        above={
          <TopContent
            covered={covered}
            height={topContainerViewHeight}
            backdrop={resolveTopContentTitleBackupStyle(props.topContentHeaderStrategy, covered)}
            isHold={isHold}
            onHeight={this.onTopContentHeight}
            bar={
              hasMenu && (
                <GlobalFilterBar
                  {...props}
                  filterArr={props.menuFilterVos}
                  resetScroll={this.resetScrollHandler}
                />
              )
            }
          >
            {props.renderTopContent?.()}
          </TopContent>
        }
        beside={
          hasMenu && (
            <MenuCategoryList
              data={sections}
              coveredEnd={coveredEnd}
              selection={selection}
              storeCode={props.storeCode}
              classificationSize={props.classificationSize}
              primaryCategoryStyleAB={props.primaryCategoryStyleAB}
              itemClick={this.onCategoryItemClick}
              onScrollDirection={this.onCategoryScroll}
              onFilterSelect={this.onSectionFilterSelect}
            />
          )
        }
        header={
          <View onLayout={this.getMenuBannerHeight}>
            {hasMenu && (
              <MenuBanner
                bannerList={props.bannerList}
                storeCode={props.storeCode}
                onBannerClick={props.onBannerClick}
              />
            )}
          </View>
        }
        footer={hasMenu && <ListEnd space={coveredEnd} showSafeArea={props.showSafeArea} />}
        renderSectionHeader={(section) => (
          <MenuSectionHeader
            data={section}
            selection={selection}
            isPeppery={!props.pepperyId && pepperyClassId === section.classId}
            storeCode={props.storeCode}
            onFilterSelect={this.onSectionFilterSelect}
          />
        )}
        renderItem={(item, row, section) => (
          <ProductRow
            {...row}
            item={item}
            section={section}
            menu={props}
            handlers={this}
            flash={{ ...flashing, ...flashOf(row, section.data.length, highlight) }}
          />
        )}
        renderSectionFooter={(section, index) => (
          <SectionFooter
            section={section}
            brand={props.brand}
            onShowMore={(unfold) => this.onShowMoreMenuClick(unfold, section, index)}
            onShowMoreSoldOut={(show) => this.onShowMoreSoldOut(show, section, index)}
          />
        )}
        onScroll={this.onMenuListScroll}
        onRowsInView={this.onRowsInView}
        onScrollBeginDrag={this.onBeginDrag}
        onScrollEndDrag={this.motion.onEndDrag}
      />
    )
  }
}

const styles = StyleSheet.create({
  // Unlike "hidden", this cannot be scrolled by a focus that moves to what is cut off.
  area: { overflow: 'clip' } as unknown as ViewStyle,
  fill: { flex: 1 },
  // Longer than the area by as much as it moves up.
  block: { position: 'absolute', top: 0, left: 0, right: 0 },
  title: { zIndex: 1, pointerEvents: 'box-none' },
  over: { position: 'absolute', top: 0, left: 0, right: 0 },
  titleContent: { flex: 1, pointerEvents: 'box-none' },
  list: { backgroundColor: colors.surface },
})
