import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Arrow } from '@/common/base-components/icons'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { AddressIcon } from '@/qv/address/components/AddressIcon'
import { Card } from './Card'

interface StoreCardProps {
  isSearching: boolean
  /** Asks for the customer's position. */
  onLocate(): void
}

export function StoreCard({ isSearching, onLocate }: StoreCardProps) {
  const storeInfo = useAppSelector((state) => state.dominateScreen.storeInfo)
  return (
    <Card title="霸屏餐厅">
      {storeInfo ? (
        <View style={styles.store}>
          <View style={styles.icon}>
            <AddressIcon type="pin" size={44} color={colors.brand} />
          </View>
          <View style={styles.words}>
            <Text numberOfLines={1} style={styles.name}>
              {storeInfo.storename}
            </Text>
            <Text numberOfLines={1} style={styles.address}>
              {storeInfo.address}
            </Text>
          </View>
        </View>
      ) : (
        <Pressable role="button" disabled={isSearching} style={styles.store} onPress={onLocate}>
          <AddressIcon type="locate" size={28} color={colors.textFaint} />
          <Text style={styles.none}>{isSearching ? '正在查找附近餐厅…' : '未获取到定位，点此开启'}</Text>
          {!isSearching && <Arrow direction="right" size={rpx(24)} color="#bbb" />}
        </Pressable>
      )}
    </Card>
  )
}

const styles = StyleSheet.create({
  store: { height: rpx(104), flexDirection: 'row', alignItems: 'center' },
  icon: {
    width: rpx(68),
    height: rpx(68),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(34),
    backgroundColor: colors.brandPale,
  },
  words: { flex: 1, marginLeft: rpx(20) },
  name: { maxWidth: rpx(408), fontSize: rpx(28), fontWeight: '500', color: colors.text },
  address: { maxWidth: rpx(408), marginTop: rpx(6), fontSize: rpx(24), color: colors.textFaint },
  none: { flex: 1, marginLeft: rpx(12), fontSize: rpx(28), color: colors.textSoft },
})
