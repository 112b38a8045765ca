import { filterFoodsByTags } from '@table/menu/foodDetailInfo'
import { menuActions } from '@table/state/menu/slice'
import { useEffect, useMemo } from 'react'
import { View } from 'react-native'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { GLOBAL_FILTER } from '@/qv/common-components/menu-list/constants'
import { GlobalFilterBar } from '@/qv/common-components/menu-list/GlobalFilterBar'
import type { OptionId } from '@/qv/common-components/menu-list/menuSection'
import { HEIGHTS } from './heights'
import { ALL_TAGS } from './sections'

const idOf = (tagType: string): OptionId => (tagType === ALL_TAGS ? GLOBAL_FILTER.ALL : tagType)

const foodOf = (linkId: string) => ({ linkId })

interface MenuTagBarProps {
  onChoose(tag: string): unknown
  backToTop(): void
}

/** The tags that filter the whole menu. */
export function MenuTagBar({ onChoose, backToTop }: MenuTagBarProps) {
  const tagList = useAppSelector(({ menu }) => menu.tagList)
  const tagsNumber = useAppSelector(({ menu }) => menu.tagsNumber)
  const storeCode = useAppSelector(({ orders }) => orders.order?.store?.storeCode)
  // Of the card's prices only those count that the diner can have.
  const cards = useAppSelector(({ orders }) => orders.order?.primeInfos)
  // biome-ignore lint/correctness/useExhaustiveDependencies: the cards are read from the store.
  const tags = useMemo(
    () =>
      tagList
        .filter(({ tagType, linkIdArr }) => filterFoodsByTags(linkIdArr.map(foodOf), [tagType]).length > 0)
        .map(({ tagType, tagText }) => ({ id: idOf(tagType), filterName: tagText })),
    [tagList, cards],
  )
  const chosen = useMemo(() => tagsNumber.map(idOf), [tagsNumber])
  const isGone = tags.length > 0 && !tags.some(({ id }) => chosen.includes(id))
  const tagFlag = useAppSelector(({ menu }) => menu.tagFlag)
  useEffect(() => {
    if (!isGone && !tagFlag) return
    const timer = setTimeout(() => {
      onChoose(ALL_TAGS)
      if (tagFlag) store.dispatch(menuActions.updateTagFlag(false))
    })
    return () => clearTimeout(timer)
  }, [isGone, tagFlag, onChoose])
  return (
    <View style={{ height: HEIGHTS.tagListHight }}>
      <GlobalFilterBar
        filterArr={tags}
        gFselectedIds={chosen}
        storeCode={storeCode}
        filterChange={([id]) => onChoose(id === GLOBAL_FILTER.ALL ? ALL_TAGS : String(id))}
        resetScroll={backToTop}
      />
    </View>
  )
}
