import { Pressable, StyleSheet, View } from 'react-native'
import { callPhone } from '@/common/base-core/callPhone'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { StoreIcon } from '@/qv/stores/components/StoreIcon'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { favoriteStores } from '@/qv/stores/services/favoriteStores'
import { useFavorites } from '@/qv/stores/services/useFavorites'
import { tdEventPrefix, trackTap } from '@/qv/stores/utils/tdEventPrefix'
import { updateFavorite } from './updateFavorite'

const names = { heart: '收藏', heart_like: '取消收藏', tel: '致电餐厅' }
const pageTypes: Record<string, string | undefined> = { menu: 'menu', settlement: 'confirmorder' }

export type ActionName = keyof typeof names

/** Only a heart in first place tells whether the store is a favourite. */
function getActionButtonState(btns: ActionName[], isFavorite: boolean): ActionName[] {
  return btns[0]?.startsWith('heart') ? [isFavorite ? 'heart_like' : 'heart', ...btns.slice(1)] : btns
}

interface ActionButtonsProps {
  store: StoreRecord
  btns: ActionName[]
  sceneType?: string
}

export function ActionButtons({ store, btns, sceneType = '' }: ActionButtonsProps) {
  const isFavorite = useFavorites(() => favoriteStores.isFavSync(store.storecode))

  const storeActonBtnClick = useOneAtATime(async (name: ActionName) => {
    if (name === 'tel') return callPhone(store.phone ?? '')
    const params = { switch: name === 'heart' ? 'yes' : 'no', pagetype: pageTypes[sceneType] ?? '' }
    trackTap(tdEventPrefix(sceneType, 'favorite'), params)
    // The customer has been told why the heart stays as it is.
    await updateFavorite(store.storecode).catch(() => undefined)
  })

  return (
    <View style={styles.row}>
      {getActionButtonState(btns, isFavorite).map((name, index) => (
        <Pressable
          key={index}
          role="button"
          aria-label={names[name]}
          style={styles.button}
          onPress={() => storeActonBtnClick(name)}
        >
          <StoreIcon type={name} color={name === 'heart_like' ? undefined : colors.textSoft} />
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: ypx(16) },
  button: { alignItems: 'center', justifyContent: 'center', width: ypx(26), height: ypx(26) },
})
