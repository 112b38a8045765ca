import { getSingleShowName } from '@table/menu/names'
import { getMenuItemImageS } from '@table/menu/pictures'
import type { TableMenuItem } from '@table/wire/menuItem'
import { kitPictures } from '@tableKit/kit/pictures'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { yuan } from '@/common/base-core/number'
import { colors } from '@/common/base-core/theme'
import { CachedImage } from '@/platform/components/CachedImage'
import { ChooseGiftBottomBar } from './ChooseGiftBottomBar'

interface ChooseGiftCouponListProps<Food extends TableMenuItem> {
  /** What goes into the cart together; `quantity` of each, else one. */
  couponList?: Food[]
  onAddCart(list: (Food & { quantity: number })[]): void
}

/** The dishes of an offer that leaves nothing to choose. */
export function ChooseGiftCouponList<Food extends TableMenuItem>({
  couponList = [],
  onAddCart,
}: ChooseGiftCouponListProps<Food>) {
  return (
    <View style={styles.column}>
      <ScrollView contentContainerStyle={styles.list}>
        {couponList.map((food) => (
          <View key={food.linkId} role="listitem" aria-label={getSingleShowName(food)} style={styles.card}>
            <CachedImage
              source={{ uri: getMenuItemImageS(food) }}
              placeholder={kitPictures.canpinxiangqing_placeholder_img1}
              style={styles.picture}
            />
            <View style={styles.texts}>
              <Text numberOfLines={1} style={styles.first}>
                {getSingleShowName(food)}
              </Text>
              <Text style={styles.second}>{food.realPrice === 0 ? '免费赠送' : `¥${yuan(food.price)}`}</Text>
            </View>
          </View>
        ))}
      </ScrollView>
      <ChooseGiftBottomBar
        onClick={() => onAddCart(couponList.map((food) => ({ ...food, quantity: food.quantity ?? 1 })))}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  column: { flex: 1 },
  list: { alignItems: 'center', paddingTop: ypx(37), rowGap: ypx(10) },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    width: ypx(351),
    height: ypx(95),
    paddingHorizontal: ypx(16),
    columnGap: ypx(14),
    borderRadius: ypx(6),
    backgroundImage: 'linear-gradient(100deg, #FFF1F1, #FFE3DF)',
  },
  picture: { width: ypx(63), height: ypx(63), borderRadius: ypx(4), backgroundColor: colors.surface },
  texts: { flex: 1, rowGap: ypx(6) },
  first: { fontSize: ypx(16), fontWeight: '500', color: '#ea3b3f' },
  second: { fontSize: ypx(12), color: '#ea3b3f' },
})
