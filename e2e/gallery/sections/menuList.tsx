/*
 * Runs the whole menu list on local data: sections, filter tags, sold-out products and a cart. The
 * list keeps none of this itself: it reports a tag, a plus or a request for sold-out products, the
 * state here changes, and the new data comes back as props. Scrolling is the exception and goes
 * through the ref.
 */
import { useRef, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { MENU_FILTER_TYPE } from '@/qv/common-components/menu-list/constants'
import type { MenuSection, OptionId } from '@/qv/common-components/menu-list/menuSection'
import { QVMenuList } from '@/qv/common-components/menu-list/QVMenuList'
import { largeMenu, standardMenu } from '../../../backend/model/products'
import { isDirectAdd, sectionsOf } from '../data/menu'

/** With "&large" in the address, a thousand products. */
const wholeMenu = sectionsOf(new URLSearchParams(location.search).has('large') ? largeMenu : standardMenu)

/**
 * The id -1 means no filter. It is also the first selection and the value that `menuData` is
 * chosen by, so the three must agree.
 */
const tags = [
  { id: -1, filterName: '全部' },
  { id: 1, filterName: '优惠', bubble: '低至5折' },
  { id: 2, filterName: '热销' },
  { id: 3, filterName: '尊享卡' },
  { id: 4, filterName: '新品' },
  { id: 5, filterName: '一人食' },
]

/**
 * Keeps products with an original price and drops sections left with none. Whichever tag other
 * than the first is chosen, this one list is shown. It is taken from `wholeMenu` at load, so
 * showing sold-out products elsewhere does not alter it.
 */
const reducedOnly = wholeMenu
  .map(({ classId, nameCn, data }) => ({
    classId,
    nameCn,
    filterOptionInfo: { name: nameCn },
    data: data.filter(({ orgPrice }) => orgPrice),
  }))
  .filter(({ data }) => data.length > 0)

/**
 * Starts from the available products each time, so asking twice adds nothing twice. With 10
 * available and 2 in `disabledMenuList`, showing gives 12, showing again still 12, and hiding
 * gives 10.
 */
function withSoldOut(section: MenuSection, show: boolean): MenuSection {
  const available = section.data.filter(({ isSoldOut }) => !isSoldOut)
  return {
    ...section,
    isShowAllSoldOut: show,
    data: show ? [...available, ...(section.disabledMenuList ?? [])] : available,
  }
}

export default function MenuListSection() {
  const list = useRef<QVMenuList>(null)
  const [sections, setSections] = useState(wholeMenu)
  const [selectedIds, setSelectedIds] = useState<OptionId[]>([-1])
  const [counts, setCounts] = useState<Record<string, number>>({})
  // Takes the counts as they are when the update runs, so quick presses add up.
  const add = (linkId: string, change: number) =>
    setCounts((now) => ({ ...now, [linkId]: (now[linkId] ?? 0) + change }))
  // A press on the banner jumps without animation to the product at index 1 of section index 4, so
  // the menu needs at least five sections. For sold-out products only the section with the given
  // `classId` is replaced, and the others keep their identity.
  return (
    <QVMenuList
      ref={list}
      menuData={selectedIds[0] === -1 ? sections : reducedOnly}
      menuFilterVos={tags}
      gFselectedIds={selectedIds}
      productCountMap={counts}
      classificationSize
      backgroundColor="#fff"
      styleInfo={{ shopCartheight: 80 }}
      isDirectAdd={isDirectAdd}
      renderTitleContent={() => <Text style={styles.title}>外送 · 静安寺店</Text>}
      renderTopContent={() => (
        <View style={styles.notice}>
          <Text>满 99 元免外送费，约 30 分钟送达</Text>
        </View>
      )}
      filterChange={setSelectedIds}
      onPlus={({ linkId }) => add(linkId, 1)}
      onMinus={({ linkId }) => add(linkId, -1)}
      onBannerClick={() =>
        list.current?.scrollToProduct(4, 1, {
          animated: false,
          highlightCount: 2,
          tag: `peppery${sections[4].classId}`,
        })
      }
      showAllSoldOut={(show, classId) =>
        setSections(
          sections.map((section) => (section.classId === classId ? withSoldOut(section, show) : section)),
        )
      }
      onFilterSelect={({ item, filterOptionInfo: { filterType, classIndex = 0 } }) => {
        // Other filter types do nothing here. A missing section or item index counts as 0, which
        // is the start of the menu or of the section.
        if (filterType === MENU_FILTER_TYPE.SCROLL_TO)
          list.current?.scrollToProduct(classIndex, item.firstItemIndex ?? 0)
      }}
    />
  )
}

const styles = StyleSheet.create({
  title: { margin: 'auto', fontSize: 17, fontWeight: '600' },
  notice: { margin: 12, padding: 20, borderRadius: 12, backgroundColor: '#FFF3E4' },
})
