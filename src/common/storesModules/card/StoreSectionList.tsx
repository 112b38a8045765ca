import { FlatList, StyleSheet, Text } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { storesHelper } from '@/common/stores-core/storesHelper'
import { SwipeAction } from '@/common/storesModules/components/SwipeAction'
import { StorePageNames } from '@/common/storesModules/constants'
import { isFavorite, updateFavorite, useFavorites } from '@/common/storesModules/services/favorites'
import { envUtils } from '@/common/storesModules/utils/envUtils'
import { useOneAtATime } from '@/platform/oneAtATime'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { StoreCard } from './StoreCard'

interface StoreSectionListProps {
  stores: StoreRecord[]
  /** From edge to edge instead of on a card. */
  plain?: boolean
  keywords?: string
  onSelect(store: StoreRecord): unknown
}

export function StoreSectionList({ stores, plain, keywords, onSelect }: StoreSectionListProps) {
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
      style={[styles.list, !plain && styles.card]}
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
  list: {
    flexGrow: 0,
    zIndex: 10,
    backgroundColor: colors.surface,
    boxShadow: '0 0 12px rgba(0, 0, 0, 0.04)',
  },
  card: {
    marginHorizontal: ypx(15),
    marginBottom: ypx(12) + envUtils.bottomSafeAreaHeight(),
    borderRadius: ypx(12),
  },
  collect: { backgroundColor: colors.brand },
  footer: { fontSize: ypx(12), lineHeight: ypx(48), color: colors.textFaint, textAlign: 'center' },
})
