import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { AddressIcon } from '@/qv/address/components/AddressIcon'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'

interface PlaceBarProps {
  cityName?: string
  onCity(): unknown
  onSearch(): unknown
}

/** The ways to stores that are not near by. */
export function PlaceBar({ cityName = '选择城市', onCity, onSearch }: PlaceBarProps) {
  return (
    <View style={styles.bar}>
      <Pressable role="button" aria-label={`切换城市，${cityName}`} style={styles.part} onPress={onCity}>
        <Text style={styles.city}>{cityName}</Text>
        <QVIcon type="arrow-down" size={26} color={colors.text} />
      </Pressable>
      <View style={styles.divider} />
      <Pressable role="button" style={[styles.part, styles.search]} onPress={onSearch}>
        <AddressIcon type="search" size={30} />
        <Text style={styles.hint}>搜索餐厅名称或地址</Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: ypx(16),
    marginBottom: ypx(4),
    borderRadius: ypx(18),
    backgroundColor: colors.page,
  },
  part: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: ypx(4),
    height: ypx(36),
    paddingHorizontal: ypx(13),
  },
  city: { fontSize: ypx(14), fontWeight: '500', color: colors.text },
  divider: { width: 1, height: ypx(14), backgroundColor: '#ddd' },
  search: { flex: 1 },
  hint: { fontSize: ypx(13), color: colors.textFaint },
})
