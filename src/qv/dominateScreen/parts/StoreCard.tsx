/*
 * Shows the chosen restaurant or, while there is none, how the search for one stands. A restaurant
 * in the store goes before everything else, and a press then opens the choice. Otherwise
 * `hasPosition` decides both the text and what a press does, so the two must be kept in step.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Arrow } from '@/common/base-components/icons'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { AddressIcon } from '@/qv/address/components/AddressIcon'

interface StoreCardProps {
  /** Nothing while the restaurant is looked for. */
  hasPosition?: boolean
  /** Among the restaurants near by. */
  onChoose(): void
  /** Asks for the customer's position. */
  onLocate(): void
  onSearch(): void
}

/** The restaurant on whose screen the greeting is shown. */
export function StoreCard({ hasPosition, onChoose, onLocate, onSearch }: StoreCardProps) {
  const storeInfo = useAppSelector((state) => state.dominateScreen.storeInfo)
  if (storeInfo)
    return (
      <Pressable role="button" style={styles.card} onPress={onChoose}>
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
        <View style={styles.arrow}>
          <Arrow direction="right" size={rpx(24)} color="#bbb" />
        </View>
      </Pressable>
    )
  // Three cases: undefined means still searching, and the row is disabled; true means the position
  // is known but no restaurant was found, and a press searches again; false means there is no
  // position, and a press asks for it. A plain truth test would confuse the first case with the
  // last.
  const isSearching = hasPosition === undefined
  const none = hasPosition ? '附近没有营业中的餐厅，点此重试' : '未获取到定位，点此开启'
  return (
    <Pressable
      role="button"
      disabled={isSearching}
      style={styles.card}
      onPress={hasPosition ? onSearch : onLocate}
    >
      <AddressIcon type="locate" size={28} color={colors.textFaint} />
      <Text style={styles.none}>{isSearching ? '正在查找附近餐厅…' : none}</Text>
    </Pressable>
  )
}

/**
 * Of the 686, the padding takes 48, the icon 68, the gap 20 and the arrow 48, which leaves 502 for
 * the words. Name and address are cut earlier, at 408.
 */
const styles = StyleSheet.create({
  card: {
    width: rpx(686),
    height: rpx(104),
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    marginBottom: rpx(24),
    paddingHorizontal: rpx(24),
    borderRadius: rpx(24),
    backgroundColor: colors.surface,
  },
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
  arrow: { width: rpx(48), height: rpx(48), alignItems: 'center', justifyContent: 'center' },
  none: { flex: 1, marginLeft: rpx(12), fontSize: rpx(28), color: colors.textSoft },
})
