import { Pressable, StyleSheet, Text, View } from 'react-native'
import { screen, ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { navClose } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/utils/dialogs'
import { Headerhm } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/Header'

/** The restaurant, its table and the way out. */
export function MenuHeader({ onHistory }: { onHistory(): void }) {
  const store = useAppSelector(({ orders }) => orders.order?.store)
  const title = [store?.storeName, store?.seatNum && `桌号${store.seatNum}`].filter(Boolean).join(' ')
  return (
    <View>
      <Headerhm title={title} onBack={navClose} />
      <Pressable accessibilityRole="button" style={styles.history} onPress={onHistory}>
        <Text style={styles.text}>历史订单</Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  history: {
    position: 'absolute',
    zIndex: 4,
    right: 0,
    top: screen.getArea().top,
    height: ypx(44),
    justifyContent: 'center',
    paddingHorizontal: ypx(12),
  },
  text: { fontSize: ypx(12), color: colors.textSoft },
})
