import { FlatList, StyleSheet, Text } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { storesHelper } from '@/common/stores-core/storesHelper'
import { SwipeAction } from '@/common/storesModules/components/SwipeAction'
import { StorePageNames } from '@/common/storesModules/constants'
import { isFavorite, updateFavorite, useFavorites } from '@/common/storesModules/services/favorites'
import { useOneAtATime } from '@/platform/oneAtATime'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { StoreCard } from './StoreCard'
import { StoreHeader } from './StoreHeader'
import { StoreSectionList } from './StoreSectionList'

interface StoreListProps {
  stores: StoreRecord[]
  title?: string
  /** From edge to edge instead of on a card. */
  plain?: boolean
  keywords?: string
  onSelect(store: StoreRecord): unknown
}

export function StoreList({ stores, title, plain, keywords, onSelect }: StoreListProps) {
  const favorites = useFavorites()
  const showOnMap = useOneAtATime((store: StoreRecord) => {
    storesHelper.setData({ mapViewStore: store })
    return nav.navigateTo(StorePageNames.map, { nearby: 'store' })
  })
  return (
    <FlatList
      data={stores}
      extraData={favorites}
      keyExtractor={({ storecode }) => storecode}
      keyboardShouldPersistTaps="handled"
      renderScrollComponent={(props) => <StoreSectionList {...props} plain={plain} />}
      ListHeaderComponent={title ? <StoreHeader title={title} /> : null}
      ListFooterComponent={<Text style={styles.footer}>没有更多餐厅了，左滑可收藏餐厅</Text>}
      renderItem={({ item: store }) => (
        <SwipeAction
          autoClose
          options={[{ text: isFavorite(store) ? '取消收藏' : '收藏', style: styles.collect }]}
          onButtonClick={() => updateFavorite(store)}
        >
          <StoreCard
            store={store}
            isLiked={isFavorite(store)}
            keywords={keywords}
            onPress={() => onSelect(store)}
            onMap={() => showOnMap(store)}
          />
        </SwipeAction>
      )}
    />
  )
}

const styles = StyleSheet.create({
  collect: { backgroundColor: colors.brand },
  footer: { fontSize: ypx(12), lineHeight: ypx(48), color: colors.textFaint, textAlign: 'center' },
})
