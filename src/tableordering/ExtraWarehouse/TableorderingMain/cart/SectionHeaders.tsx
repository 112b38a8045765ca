import face from '@table/sameTable/diner.svg'
import type { Diner } from '@table/wire/order'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CachedImage } from '@/platform/components/CachedImage'
import { BinIcon } from '@/qv/common-components/common/icons/drawings'

const ClearAction = ({ onClear }: { onClear(): void }) => (
  <Pressable accessibilityRole="button" style={styles.clear} onPress={onClear}>
    <BinIcon size={30} />
    <Text style={styles.clearText}>清空购物车</Text>
  </Pressable>
)

/** Above what one diner has chosen. */
export const UnorderedHeader = ({ onClear }: { onClear(): void }) => (
  <View style={styles.single}>
    <Text role="heading" style={styles.title}>
      已选餐品
    </Text>
    <ClearAction onClear={onClear} />
  </View>
)

interface MultiPersonHeaderProps {
  diners: Diner[]
  ownId: string
  onClear(): void
}

const mostFaces = 5

/** Above what several diners have chosen: their faces, one's own last and on top. */
export function MultiPersonHeader({ diners, ownId, onClear }: MultiPersonHeaderProps) {
  const own = diners.find(({ id }) => id === ownId)
  const others = diners.filter((diner) => diner !== own).slice(0, mostFaces)
  return (
    <View style={styles.several}>
      {others.map((diner, place) => (
        <Face key={diner.id} diner={diner} order={others.length - place} />
      ))}
      {own && <Face diner={own} order={mostFaces + 1} />}
      <Text role="heading" numberOfLines={1} style={styles.severalTitle}>
        {diners.length}人同桌点餐中
      </Text>
      <ClearAction onClear={onClear} />
    </View>
  )
}

const Face = ({ diner, order }: { diner: Diner; order: number }) => (
  <CachedImage
    accessibilityLabel={diner.userName}
    source={{ uri: diner.userImg || face }}
    placeholder={{ uri: face }}
    style={[styles.face, { zIndex: order }]}
  />
)

export const OrderedHeader = () => (
  <View style={styles.single}>
    <Text role="heading" style={styles.title}>
      已下单餐品
    </Text>
  </View>
)

const styles = StyleSheet.create({
  single: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: ypx(40),
    paddingHorizontal: ypx(16),
    borderTopLeftRadius: ypx(12),
    borderTopRightRadius: ypx(12),
  },
  title: { fontSize: ypx(16), fontWeight: '600', color: colors.text },
  several: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(34),
    marginTop: ypx(6),
    paddingLeft: ypx(26),
    paddingRight: ypx(16),
  },
  face: {
    width: ypx(22),
    height: ypx(22),
    marginLeft: ypx(-10),
    borderWidth: 1,
    borderColor: colors.surface,
    borderRadius: ypx(11),
    backgroundColor: '#F8F5F3',
  },
  severalTitle: { flex: 1, marginLeft: ypx(8), fontSize: ypx(14), fontWeight: '500', color: colors.text },
  clear: { flexDirection: 'row', alignItems: 'center', gap: ypx(3) },
  clearText: { fontSize: ypx(12), color: '#888888' },
})
