/*
 * Draws the products that a search has found as a list of one section, with cards as its only
 * rows. The list's props travel on to each card through cardSettingOf, while a tap on the picture,
 * a plus and a minus go back to the page. The scroller is moved to the top from two sides: by the
 * page through the ref, and by an effect that watches the ids of the products.
 */
import { type Ref, useEffect, useImperativeHandle, useMemo, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { SectionedList, type SectionedListHandle } from '@/platform/components/sectioned-list/SectionedList'
import type { RowHeights } from '@/platform/components/sectioned-list/sectionLayout'
import { CARD_HEIGHT } from '@/qv/common-components/advanced/menu-card/cardHeight'
import type { FlyLayout, MenuProduct } from '@/qv/common-components/advanced/menu-card/menuProduct'
import { QVMenuCard } from '@/qv/common-components/advanced/menu-card/QVMenuCard'
import { SafeArea } from '@/qv/common-components/common/SafeArea'
import { cardSettingOf, type ProductListProps } from './menuListProps'

interface QVFindListProps extends ProductListProps {
  ref?: Ref<{ backToTop(): void }>
  findList?: MenuProduct[]
  onPress?(item: MenuProduct): unknown
  onPlus?(item: MenuProduct, from: FlyLayout): unknown
}

/**
 * A card that brings no height of its own counts as CARD_HEIGHT. The single section has neither
 * header nor footer, so both take no room.
 */
const heights: RowHeights<{ data: MenuProduct[] }> = {
  header: () => 0,
  item: (item) => rpx(item.menu_card_height ?? CARD_HEIGHT),
  footer: () => 0,
}

/** The products that a search has found. Other products, or another order of them, begin at the top again. */
export function QVFindList({ ref, findList, onPress, onPlus, ...list }: QVFindListProps) {
  const { styleInfo: { height, shopCartheight } = {}, showSafeArea, onMinus } = list
  // Keeps the same array as long as findList is the same, so a render for another reason does not
  // hand the list new sections.
  const sections = useMemo(() => [{ data: findList ?? [] }], [findList])
  const scroller = useRef<SectionedListHandle>(null)
  useImperativeHandle(ref, () => ({ backToTop: () => scroller.current?.scrollToTop() }), [])

  // A string compares by content: a new array with the same ids in the same order does not scroll,
  // while "p1,p2" turning into "p2,p1" does. A missing or empty result gives a falsy value, for
  // which the effect leaves the list alone.
  const found = findList?.map(({ linkId }) => linkId).join()
  useEffect(() => {
    if (found) scroller.current?.scrollToTop()
  }, [found])

  return (
    <View style={[styles.list, height ? { height } : styles.fill]}>
      <SectionedList
        ref={scroller}
        aria-label="搜索结果"
        sections={sections}
        heights={heights}
        sectionKey={() => 'found'}
        itemKey={({ linkId }, index) => `${linkId}_${index}`}
        renderItem={(item, { itemIndex }) => (
          <QVMenuCard
            {...cardSettingOf(list)}
            source_page="search_results"
            item={item}
            findIndex={itemIndex}
            onImageClick={onPress}
            onPlus={onPlus}
            onMinus={onMinus}
          />
        )}
        footer={
          <>
            <View style={{ height: shopCartheight }} />
            {showSafeArea && <SafeArea />}
          </>
        }
      />
    </View>
  )
}

const styles = StyleSheet.create({
  list: { backgroundColor: colors.surface },
  fill: { flex: 1 },
})
