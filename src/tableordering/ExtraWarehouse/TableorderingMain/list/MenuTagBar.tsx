import { useMemo } from 'react'
import { View } from 'react-native'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { GLOBAL_FILTER } from '@/qv/common-components/menu-list/constants'
import { GlobalFilterBar } from '@/qv/common-components/menu-list/GlobalFilterBar'
import type { OptionId } from '@/qv/common-components/menu-list/menuSection'
import { HEIGHTS } from './heights'
import { ALL_TAGS } from './sections'

const idOf = (tagType: string): OptionId => (tagType === ALL_TAGS ? GLOBAL_FILTER.ALL : tagType)

interface MenuTagBarProps {
  onChoose(tag: string): unknown
  backToTop(): void
}

/** The tags that filter the whole menu. */
export function MenuTagBar({ onChoose, backToTop }: MenuTagBarProps) {
  const tagList = useAppSelector(({ menu }) => menu.tagList)
  const tagsNumber = useAppSelector(({ menu }) => menu.tagsNumber)
  const storeCode = useAppSelector(({ orders }) => orders.order?.store?.storeCode)
  const tags = useMemo(
    () => tagList.map(({ tagType, tagText }) => ({ id: idOf(tagType), filterName: tagText })),
    [tagList],
  )
  const chosen = useMemo(() => tagsNumber.map(idOf), [tagsNumber])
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
