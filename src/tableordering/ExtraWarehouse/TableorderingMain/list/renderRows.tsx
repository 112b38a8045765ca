import { foodInClass, type MenuRow } from '@table/menu/menuData'
import { StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { RowAddress } from '@/platform/components/sectioned-list/sectionLayout'
import type { CategoryBannerEntry, FilterChoice } from '@/qv/common-components/menu-list/menuSection'
import { CategoryBanner } from '@/qv/common-components/menu-list/parts/CategoryBanner'
import { SectionFooter } from '@/qv/common-components/menu-list/parts/SectionFooter'
import { MenuSectionHeader } from '@/qv/common-components/menu-list/section-header/MenuSectionHeader'
import { BringOneStrip } from '@/tableordering/ExtraWarehouse/TableorderingMain/card/BringOneStrip'
import { MenuCategoryTwinkle } from '@/tableordering/ExtraWarehouse/TableorderingMain/card/MenuCategoryTwinkle'
import { MenuFoodItem } from '@/tableordering/ExtraWarehouse/TableorderingMain/card/MenuFoodItem'
import { BoughtRow } from './BoughtRow'
import { HEIGHTS } from './heights'
import type { MenuListControl } from './MenuListControl'
import { headOf, type ListedSection } from './sections'
import { type Twinkle, type TwinkleTarget, useTwinkle } from './Twinkle'

interface Handlers {
  onFilterSelect(choice: FilterChoice, section: { classId: string }): void
  onBannerClick(banner: CategoryBannerEntry & Partial<TwinkleTarget>): void
  onShowMore(section: ListedSection, unfold: boolean): void
  onShowMoreSoldOut(section: ListedSection, show: boolean): void
}

function TwinklingRow({ twinkle, row }: { twinkle: Twinkle; row: MenuRow }) {
  const key = useTwinkle(twinkle, row)
  return key > 0 && <MenuCategoryTwinkle key={key} />
}

/** How the list's parts are drawn. The functions stay the same, so that no row is drawn again for nothing. */
export const rowRenderers = ({ selection, twinkle }: MenuListControl, handlers: Handlers) => ({
  renderSectionHeader: (section: ListedSection) => (
    <View style={[styles.header, section.filterOptionInfo?.filter && styles.withTabs]}>
      <MenuSectionHeader
        data={headOf(section)}
        selection={selection}
        isPeppery={false}
        onFilterSelect={handlers.onFilterSelect}
      />
    </View>
  ),
  renderItem(row: MenuRow, { itemIndex }: RowAddress, section: ListedSection) {
    const { isGuessYouLike, nameCn, bannerArr } = section
    const { linkId, classId = '' } = row
    const product = foodInClass(classId, linkId)
    if (!product) return null
    if (isGuessYouLike) return <BoughtRow product={product} index={itemIndex} title={nameCn} />
    return (
      <>
        {itemIndex === 0 && !!bannerArr?.length && (
          <View style={styles.banner}>
            <CategoryBanner
              bannerList={bannerArr}
              firstClassName={nameCn}
              onBannerClick={handlers.onBannerClick}
            />
          </View>
        )}
        <MenuFoodItem product={product} />
        <BringOneStrip linkId={linkId} />
        <TwinklingRow twinkle={twinkle} row={row} />
      </>
    )
  },
  renderSectionFooter: (section: ListedSection) => (
    <View style={styles.footer}>
      <SectionFooter
        section={section}
        onShowMore={(unfold) => handlers.onShowMore(section, unfold)}
        onShowMoreSoldOut={(show) => handlers.onShowMoreSoldOut(section, show)}
      />
    </View>
  ),
})

const styles = StyleSheet.create({
  header: { flex: 1, backgroundColor: colors.surface },
  banner: { height: HEIGHTS.SectionBanner, overflow: 'hidden' },
  withTabs: { paddingBottom: ypx(14) },
  footer: { flex: 1, justifyContent: 'center' },
})
