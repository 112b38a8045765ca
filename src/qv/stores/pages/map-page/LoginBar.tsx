import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { StoreIcon } from '@/qv/stores/components/StoreIcon'
import { favoriteStores } from '@/qv/stores/services/favoriteStores'
import { storesLogin } from '@/qv/stores/services/storesLogin'
import { useFavorites } from '@/qv/stores/services/useFavorites'

/** Shown to a guest only. */
export function LoginBar() {
  if (!useFavorites(favoriteStores.getDataSync)?.isGuest) return null
  return (
    <View style={styles.bar}>
      <StoreIcon type="heart_like" size={14} />
      <Text style={styles.text}>登录后，可查看常去和收藏的餐厅</Text>
      <QVButton title="去登录" style={styles.button} textStyle={styles.title} onClick={storesLogin} />
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: ypx(6),
    height: ypx(32),
    marginHorizontal: ypx(12),
    paddingHorizontal: ypx(8),
    borderRadius: ypx(8),
    backgroundColor: colors.brandPale,
  },
  text: { flex: 1, fontSize: ypx(12), color: colors.text },
  button: { width: ypx(70), height: ypx(22) },
  title: { fontSize: ypx(12) },
})
