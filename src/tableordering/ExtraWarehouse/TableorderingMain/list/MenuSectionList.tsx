import type { MenuRow } from '@table/menu/menuData'
import { tellListSeen } from '@table/orderStep/menuStands'
import { menuState } from '@table/state/menu/slice'
import { memo, useEffect, useMemo, useState } from 'react'
import { StyleSheet } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { afterPaint } from '@/platform/afterPaint'
import { SectionedList } from '@/platform/components/sectioned-list/SectionedList'
import { useEvent } from '@/platform/events'
import { useLatest } from '@/platform/useLatest'
import { MenuCategoryList } from '@/qv/common-components/menu-list/category-column/MenuCategoryList'
import { MENU_FILTER_TYPE } from '@/qv/common-components/menu-list/constants'
import { TopContent } from '@/qv/common-components/menu-list/parts/TopContent'
import { MenuRecommendArea } from '@/tableordering/ExtraWarehouse/TableorderingMain/banners/MenuRecommendArea'
import { TableMenuBanner } from '@/tableordering/ExtraWarehouse/TableorderingMain/banners/TableMenuBanner'
import {
  cartBarHeight,
  yellowStripHeight,
} from '@/tableordering/ExtraWarehouse/TableorderingMain/cart/cartGeometry'
import type { PageMove } from '@/tableordering/ExtraWarehouse/TableorderingMain/header/PageMove'
import { columnWidth, createRowHeights, HEIGHTS, recommendedIn } from './heights'
import { ListEnd } from './ListEnd'
import { MenuJumps } from './MenuJumps'
import { MenuListControl } from './MenuListControl'
import { MenuTagBar } from './MenuTagBar'
import { rowRenderers } from './renderRows'
import { ALL_CODE, type ListedSection } from './sections'
import { useListedSections } from './useListedSections'

declare module '@/platform/events' {
  interface AppEvents {
    menuScrollsToTop: []
  }
}

/** The menu in its classes, beside the column in which they can be chosen. */
export const MenuSectionList = memo(function MenuSectionList({ move }: { move: PageMove }) {
  const listing = useListedSections()
  const { sections } = listing
  const latest = useLatest(listing)
  const [control] = useState(() => new MenuListControl(() => latest.current, move))
  useEffect(() => () => control.stop(), [control])
  useEffect(() => {
    const takeBack = afterPaint(() => tellListSeen(true))
    return () => {
      takeBack()
      tellListSeen(false)
    }
  }, [])
  useEvent('menuScrollsToTop', control.backToTop)

  const [renderers] = useState(() =>
    rowRenderers(control, {
      onFilterSelect(choice, { classId }) {
        const { item, filterOptionInfo } = choice
        if (filterOptionInfo.filterType !== MENU_FILTER_TYPE.FILTER) return control.rightChildrenClick(choice)
        const { childrenClassId = '' } = menuState().childrenClass ?? {}
        latest.current.filterClass(classId, typeof item.id === 'string' ? item.id : ALL_CODE)
        return control.scrollToClassPart(classId, childrenClassId)
      },
      onBannerClick: (banner) => void control.show(banner),
      onShowMore({ classId, isGuessYouLike }, unfold) {
        if (isGuessYouLike) return latest.current.showAllBought(unfold)
        latest.current.foldMore(classId, !unfold)
        if (!unfold) control.scrollByClassId(classId)
      },
      onShowMoreSoldOut: ({ classId }, show) => latest.current.showSoldOut(classId, show),
    }),
  )

  const menuFoodList = useAppSelector(({ menu }) => recommendedIn(menu))
  const menuHeightArr = useAppSelector(({ menu }) => menu.menuHeightArr)
  const heights = useMemo(
    () => createRowHeights({ menuFoodList, menuHeightArr }),
    [menuFoodList, menuHeightArr],
  )

  const [topHeight, setTopHeight] = useState(0)
  const [isHold, setHold] = useState(false)
  const onScroll = (y: number) => {
    setHold(y > topHeight)
    control.onScroll(y)
  }

  return (
    <>
      <SectionedList
        ref={control.list}
        aria-label="菜单"
        style={styles.list}
        sections={sections}
        sectionKey={classIdOf}
        itemKey={rowKey}
        heights={heights}
        pinnedInset={HEIGHTS.tagListHight}
        above={
          <TopContent
            covered={0}
            height={topHeight}
            isHold={isHold}
            onHeight={setTopHeight}
            bar={<MenuTagBar onChoose={listing.chooseTag} backToTop={control.scrollToMenu} />}
          >
            <MenuRecommendArea />
          </TopContent>
        }
        beside={
          <MenuCategoryList
            data={sections}
            style={styles.column}
            coveredEnd={cartBarHeight + yellowStripHeight}
            selection={control.selection}
            classificationSize
            itemClick={control.onCategoryClick}
            onScrollDirection={control.onCategoryScroll}
            onFilterSelect={control.rightChildrenClick}
          />
        }
        header={<TableMenuBanner />}
        footer={<ListEnd isEmpty={sections.length === 0} />}
        {...renderers}
        onScroll={onScroll}
        onRowsInView={control.onRowsInView}
        onScrollBeginDrag={control.onBeginDrag}
        onScrollEndDrag={move.onEndDrag}
      />
      <MenuJumps control={control} />
    </>
  )
})

const classIdOf = ({ classId }: ListedSection) => classId
const rowKey = ({ linkId, childrenClassId }: MenuRow, index: number) =>
  `${childrenClassId}_${linkId}_${index}`

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colors.surface },
  column: { width: columnWidth, borderTopRightRadius: ypx(12) },
})
