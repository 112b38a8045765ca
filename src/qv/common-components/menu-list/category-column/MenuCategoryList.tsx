import { memo, useCallback, useRef, useSyncExternalStore } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { type DragScrollHandle, DragScrollView } from '@/platform/components/drag-scroll/DragScrollView'
import type { MenuSection } from '@/qv/common-components/menu-list/menuSection'
import { type CategorySetting, COLUMN_GREY, MenuCategoryItem } from './MenuCategoryItem'

interface MenuCategoryListProps extends CategorySetting {
  data: MenuSection[]
  /** How much of its lower end is covered or below the screen, in screen units. */
  coveredEnd: number
  /** The column itself was dragged. */
  onScrollDirection(isOnward: boolean): void
  style?: StyleProp<ViewStyle>
}

/** The column of the menu's classes; the current one is kept in its middle. */
export const MenuCategoryList = memo(function MenuCategoryList({
  data,
  coveredEnd,
  onScrollDirection,
  style,
  ...setting
}: MenuCategoryListProps) {
  const { selection } = setting
  const curIndex = useSyncExternalStore(selection.subscribe, () =>
    Math.min(selection.curIndex, data.length - 1),
  )
  const column = useRef<DragScrollHandle>(null)
  const center = useCallback((tab: View | null) => column.current?.center(tab), [])

  const drag = useRef({ offset: 0, time: 0 })
  function onDragEnd(offset: number) {
    const way = offset - drag.current.offset
    const isMeant = Math.abs(way) >= 10 || Date.now() - drag.current.time < 400
    if (way !== 0 && isMeant) onScrollDirection(way > 0)
  }

  return (
    <DragScrollView
      ref={column}
      role="tablist"
      aria-label="分类"
      style={[styles.column, style]}
      onScrollBeginDrag={(offset) => {
        drag.current = { offset, time: Date.now() }
      }}
      onScrollEndDrag={onDragEnd}
    >
      {data.map((section, index) => (
        <MenuCategoryItem
          key={section.classId}
          {...setting}
          item={section}
          classIndex={index}
          place={places[index - curIndex]}
          onCurrent={center}
        />
      ))}
      <View style={[styles.end, { minHeight: coveredEnd }]} />
    </DragScrollView>
  )
})

const places: Record<number, 'above' | 'current' | 'below' | undefined> = {
  [-1]: 'above',
  0: 'current',
  1: 'below',
}

const styles = StyleSheet.create({
  column: { width: rpx(132), borderTopRightRadius: rpx(24), backgroundColor: COLUMN_GREY },
  // Lets the last classes be scrolled clear of the cart bar.
  end: { height: rpx(262) },
})
