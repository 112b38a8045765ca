import { memo, useEffect, useRef } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { trackedPath } from '@/qv/common-components/advanced/menu-card/menuCardTracking'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { type MenuSelection, useSelectedOption } from '@/qv/common-components/menu-list/MenuSelection'
import type { CategoryLook } from '@/qv/common-components/menu-list/menuListProps'
import type { FilterChoice, MenuSection } from '@/qv/common-components/menu-list/menuSection'
import { secondaryClassTracking, trackingOf } from '@/qv/common-components/menu-list/menuTracking'
import { TrackedButton } from '@/qv/common-components/menu-list/TrackedButton'
import { categoryTitle, inLinesOfFive, pictureAddress } from './categoryTexts'

export const COLUMN_GREY = '#F4F4F4'

export interface CategorySetting extends CategoryLook {
  selection: MenuSelection
  storeCode?: string
  itemClick(section: MenuSection, index: number): void
  onFilterSelect(choice: FilterChoice, section: MenuSection): void
}

interface MenuCategoryItemProps extends CategorySetting {
  item: MenuSection
  classIndex: number
  /** The current tab is white like the products, and its neighbours round their corners towards it. */
  place?: 'above' | 'current' | 'below'
  onCurrent(tab: View | null): void
}

export const MenuCategoryItem = memo(function MenuCategoryItem(props: MenuCategoryItemProps) {
  const { item, classIndex, place, storeCode, classificationSize, itemClick, onCurrent } = props
  const isCurrent = place === 'current'
  const tab = useRef<View>(null)
  useEffect(() => {
    if (isCurrent) onCurrent(tab.current)
  }, [isCurrent, onCurrent])

  const color = ThemeColorManager.getPrimaryColor()
  const icon = isCurrent && String(props.primaryCategoryStyleAB) !== '2' && pictureAddress(item.imgUrl)
  const bubble = !isCurrent && pictureAddress(item.tipInfo?.imageUrl)
  const iconName = trackedPath(item.nameCn, item.classId)
  return (
    <View ref={tab} style={place && styles.white}>
      <TrackedButton
        role="tab"
        aria-label={item.nameCn}
        aria-selected={isCurrent}
        tracking={trackingOf('menu_primaryclassification', item.classId, { iconName, storecode: storeCode })}
        style={[styles.tab, place && styles[place]]}
        onPress={() => itemClick(item, classIndex)}
      >
        {isCurrent && (
          <View style={[styles.indicator, { top: rpx(icon ? 48 : 20), backgroundColor: color }]} />
        )}
        {icon && (
          <View style={styles.iconWindow}>
            <NetworkImage
              src={icon}
              needDefaultImage={false}
              mode="aspectFill"
              style={{ width: rpx(56), height: rpx(classificationSize ? 56 : 112) }}
            />
          </View>
        )}
        {bubble && (
          <NetworkImage src={bubble} needDefaultImage={false} mode="aspectFit" style={styles.bubble} />
        )}
        <View style={isCurrent && styles.currentTitleBox}>
          <Text numberOfLines={2} style={[styles.title, isCurrent && [styles.currentTitle, { color }]]}>
            {categoryTitle(item.nameCn)}
          </Text>
        </View>
      </TrackedButton>
      {isCurrent && item.isLeftSecondary && <SecondaryClasses {...props} />}
    </View>
  )
})

function SecondaryClasses({ item: section, selection, storeCode, onFilterSelect }: MenuCategoryItemProps) {
  const selectedId = useSelectedOption(selection, section)
  const color = ThemeColorManager.getPrimaryColor()
  const { filterOptionInfo = {} } = section
  return filterOptionInfo.filterOptionArr
    ?.filter(({ firstItemIndex }) => firstItemIndex !== -1)
    .map((item) => (
      <TrackedButton
        key={item.id}
        role="tab"
        aria-label={item.name}
        aria-selected={item.id === selectedId}
        tracking={secondaryClassTracking('menu_leftsecondarysort', section, item, storeCode)}
        style={styles.secondary}
        onPress={() => {
          selection.choose(section, item.id)
          onFilterSelect({ item, filterOptionInfo }, section)
        }}
      >
        {item.id === selectedId && <QVIcon type="like" size={16} color={color} />}
        <Text style={[styles.title, { color: item.id === selectedId ? color : '#141414' }]}>
          {inLinesOfFive(item.name)}
        </Text>
      </TrackedButton>
    ))
}

const styles = StyleSheet.create({
  white: { backgroundColor: colors.surface },
  tab: { alignItems: 'center', paddingVertical: rpx(33), backgroundColor: COLUMN_GREY },
  above: { borderBottomRightRadius: rpx(24) },
  current: { paddingVertical: rpx(20), backgroundColor: colors.surface },
  below: { borderTopRightRadius: rpx(24) },
  indicator: {
    position: 'absolute',
    left: 0,
    width: rpx(8),
    height: rpx(56),
    borderTopRightRadius: rpx(8),
    borderBottomRightRadius: rpx(8),
  },
  // The usual picture holds two icons above each other, of which the lower is that of the current class.
  iconWindow: { justifyContent: 'flex-end', width: rpx(56), height: rpx(56), overflow: 'hidden' },
  bubble: { position: 'absolute', top: rpx(5), width: rpx(120), height: rpx(28) },
  title: { fontSize: rpx(22), lineHeight: rpx(30), textAlign: 'center', color: '#333' },
  currentTitleBox: { justifyContent: 'center', minHeight: rpx(56) },
  currentTitle: { fontSize: rpx(24), lineHeight: rpx(32), fontWeight: '600' },
  secondary: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: rpx(2),
    paddingVertical: rpx(20),
  },
})
