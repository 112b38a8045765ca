/*
 * Draws the header of a menu section: its name, a row of options and, for sections that also carry
 * a filter, a second row of crusts. `Options` serves two kinds of section. Where the options lead
 * to products, the marked chip comes from the shared `MenuSelection`; elsewhere it comes from the
 * `selectId` in the section's own data. Apart from an empty crust, a press ends in
 * `onFilterSelect` with the option, the filter info and the section, and the header holds no state
 * itself.
 */
import { memo } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { showToast } from '@/platform/feedback'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { ELEMENT_HEIGHTS, MENU_FILTER_TYPE } from '@/qv/common-components/menu-list/constants'
import { availableOptions, leadsToProducts } from '@/qv/common-components/menu-list/geometry'
import { type MenuSelection, useSelectedOption } from '@/qv/common-components/menu-list/MenuSelection'
import type { FilterChoice, FilterOption, MenuSection } from '@/qv/common-components/menu-list/menuSection'
import { secondaryClassTracking } from '@/qv/common-components/menu-list/menuTracking'
import { ChipRow } from './ChipRow'
import { ALL_OPTIONS, PictureChip, Pill } from './chips'

interface MenuSectionHeaderProps {
  data: MenuSection
  selection: MenuSelection
  /** The customer was sent here to choose a product that the order must have. */
  isPeppery: boolean
  /**
   * Goes only into the tracking record of a class pill.
   */
  storeCode?: string
  /** The list stays where it is when a part is chosen. */
  withoutScroll?: boolean
  onFilterSelect(choice: FilterChoice, section: MenuSection): void
}

/** Names a section and offers its parts. It fills the height that the list has kept for it. */
export const MenuSectionHeader = memo(function MenuSectionHeader(props: MenuSectionHeaderProps) {
  // With `isLeftSecondary` set, the name is still drawn but both rows of chips are left out.
  const { filterOptionInfo: info, isLeftSecondary } = props.data
  if (!info) return null
  // Needs both the flag and a filter. The label that follows from it is more than text: `Options`
  // also takes it as the sign that `selectId` may name a crust.
  const hasCrusts = info.scrollWithFilter && info.filter
  return (
    <View style={styles.header}>
      {!!info.name && (
        <View style={styles.titleRow}>
          <Text role="heading" aria-level={2} numberOfLines={1} style={styles.title}>
            {info.name}
          </Text>
          {props.isPeppery && <Text style={styles.tip}>请选择必选品哦～</Text>}
        </View>
      )}
      {!isLeftSecondary && <Options {...props} label={hasCrusts ? '口味' : undefined} />}
      {!isLeftSecondary && hasCrusts && <Crusts {...props} />}
    </View>
  )
})

/**
 * Draws pills for classes and picture chips for filters. Example with a label: the tastes have the
 * ids 1 and 2 and `selectId` is 7, a crust. As 7 is not among the tastes, the chip with id 1 is
 * marked. Without a label the 7 would be passed on and no chip marked.
 */
function Options({
  data,
  selection,
  storeCode,
  withoutScroll,
  onFilterSelect,
  label,
}: MenuSectionHeaderProps & { label?: string }) {
  const { filterOptionInfo = {} } = data
  const options = availableOptions(filterOptionInfo)
  const isClasses = leadsToProducts(filterOptionInfo)
  // Called for filters too, though its result is then unused, because a hook has to run on every
  // render. For the same reason the return for an empty list stands after it.
  const marked = useSelectedOption(selection, data)
  const selectedId = isClasses ? marked : filterOptionInfo.selectId
  if (options.length === 0) return null

  // For classes the shared selection is told before the parent. For filters only the parent is
  // told, and the mark moves when the section data comes back with another `selectId`.
  function choose(item: FilterOption) {
    if (isClasses) selection.choose(data, item.id)
    onFilterSelect({ item, filterOptionInfo, withoutScroll }, data)
  }
  return (
    <ChipRow
      label={label}
      options={options}
      // Of the pizzas' `selectId` the crusts make use, so it names no taste.
      selectedId={label && !options.some(({ id }) => id === selectedId) ? options[0].id : selectedId}
      offsets={filterOptionInfo._labelScroll_}
      renderChip={(chip) =>
        isClasses ? (
          <Pill
            key={chip.option.id}
            {...chip}
            tracking={secondaryClassTracking('menu_secondaryclassification', data, chip.option, storeCode)}
            onPress={() => choose(chip.option)}
          />
        ) : (
          <PictureChip
            key={chip.option.id}
            {...chip}
            color={colors.kitRed}
            onPress={() => choose(chip.option)}
          />
        )
      }
    />
  )
}

/**
 * Puts a chip for all crusts before the real ones. That chip is marked while `selectId` is unset
 * or 0.
 */
function Crusts({ data, selection, withoutScroll, onFilterSelect }: MenuSectionHeaderProps) {
  const { filterOptionInfo: info = {} } = data
  function choose(item: FilterOption) {
    // An empty crust is answered with a toast and nothing more: neither the selection nor the
    // parent hears of it, so the mark stays where it was.
    if (item.isEmpty)
      return showToast({ title: '暂时没有这个饼底的比萨哦～ \n再看看别的饼底吧', icon: 'none' })
    selection.selectFilterOption(data, 0)
    // A copy, so the section's own info keeps its filter type. The replaced type lets the receiver
    // tell a crust from a taste, which is sent with the info unchanged.
    const filterOptionInfo = { ...info, filterType: MENU_FILTER_TYPE.FILTER }
    onFilterSelect({ item, filterOptionInfo, withoutScroll }, data)
  }
  return (
    <View style={styles.crusts}>
      <ChipRow
        label="饼底"
        options={[{ id: ALL_OPTIONS, name: '全部' }, ...(info.filter?.options ?? [])]}
        selectedId={info.selectId || ALL_OPTIONS}
        renderChip={(chip) => (
          <PictureChip
            key={chip.option.id}
            {...chip}
            color={ThemeColorManager.getPrimaryColor()}
            onPress={() => choose(chip.option)}
          />
        )}
      />
    </View>
  )
}

/**
 * The header clips whatever is higher than the room it gets. The auto margin pushes the crusts to
 * its foot, so spare height falls between the two rows.
 */
const styles = StyleSheet.create({
  // A hair higher than its place: no product shimmers through between it and the filter bar.
  header: { flex: 1, marginTop: -1, paddingTop: 1, overflow: 'hidden', backgroundColor: colors.surface },
  titleRow: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(12),
    height: rpx(ELEMENT_HEIGHTS.SECTION_HEADER),
    paddingHorizontal: rpx(24),
  },
  title: { flexShrink: 1, fontSize: rpx(24), fontWeight: '500', color: '#111' },
  tip: {
    flexShrink: 0,
    paddingHorizontal: rpx(10),
    borderRadius: rpx(8),
    backgroundColor: '#F58219',
    fontSize: rpx(20),
    lineHeight: rpx(34),
    color: colors.surface,
  },
  crusts: { height: rpx(142), marginTop: 'auto' },
})
