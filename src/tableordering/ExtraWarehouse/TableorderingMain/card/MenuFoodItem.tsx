import { memo } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { CachedImage } from '@/platform/components/CachedImage'
import {
  getFoodName,
  getSingleShowName,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/menu/names'
import { getMenuItemImageL } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/menu/pictures'
import {
  dealPrice,
  getMenuShowPrice,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/menu/prices'
import { getQuantityBySelectedFoodList } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/menu/quantities'
import { getOperateType } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/menu/sale'
import { menuMinusButtonClick } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/menu/addFood'
import type { TableMenuItem } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/menuItem'
import { onProductDetailClick } from '@/tableordering/ExtraWarehouse/TableorderingMain/onProductDetailClick'
import { productDetailPlusClick } from '@/tableordering/ExtraWarehouse/TableorderingMain/productDetailPlusClick'

/** A dish of the menu with its price and how many of it the table has chosen. */
export const MenuFoodItem = memo(function MenuFoodItem({ product }: { product: TableMenuItem }) {
  const [head, rest] = getFoodName(product)
  const name = getSingleShowName(product)
  const { showPrice, showOriginPrice } = getMenuShowPrice(product)
  const quantity = useAppSelector(
    ({ menu }) => menu.selectedFoodList && getQuantityBySelectedFoodList(product),
  )
  const isSoldOut = getOperateType(product) !== 0
  return (
    <View role="group" aria-label={name} style={styles.card}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={name}
        onPress={() => onProductDetailClick(product)}
      >
        <CachedImage source={{ uri: getMenuItemImageL(product) }} style={styles.picture} />
      </Pressable>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {head}
        </Text>
        <Text numberOfLines={1} style={styles.rest}>
          {rest}
        </Text>
        <View style={styles.foot}>
          <Text style={styles.price}>
            ¥{dealPrice(showPrice)}
            {showOriginPrice > 0 && <Text style={styles.struck}> ¥{dealPrice(showOriginPrice)}</Text>}
          </Text>
          {isSoldOut ? (
            <Text style={styles.soldOut}>补货中</Text>
          ) : (
            <View style={styles.counter}>
              {quantity > 0 && (
                <>
                  <Pressable
                    accessibilityRole="button"
                    accessibilityLabel={`减少${name}`}
                    style={[styles.button, styles.minus]}
                    onPress={() => menuMinusButtonClick(product)}
                  >
                    <Text style={styles.minusSign}>−</Text>
                  </Pressable>
                  <Text style={styles.quantity}>{quantity}</Text>
                </>
              )}
              <Pressable
                accessibilityRole="button"
                accessibilityLabel={`添加${name}`}
                style={styles.button}
                onPress={({ nativeEvent: { pageX, pageY } }) =>
                  productDetailPlusClick(product, { pageX, pageY })
                }
              >
                <Text style={styles.plusSign}>+</Text>
              </Pressable>
            </View>
          )}
        </View>
      </View>
    </View>
  )
})

const styles = StyleSheet.create({
  card: { flexDirection: 'row', height: ypx(124), gap: ypx(10), padding: ypx(10) },
  picture: { width: ypx(104), height: ypx(104), borderRadius: ypx(8), backgroundColor: colors.page },
  texts: { flex: 1 },
  name: { fontSize: ypx(15), fontWeight: '600', color: colors.text },
  rest: { marginTop: ypx(2), fontSize: ypx(13), color: colors.textSoft },
  foot: { flex: 1, flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
  price: { fontSize: ypx(16), fontWeight: '600', color: colors.brand },
  struck: {
    fontSize: ypx(11),
    fontWeight: '400',
    color: colors.textFaint,
    textDecorationLine: 'line-through',
  },
  soldOut: { fontSize: ypx(12), color: colors.textFaint },
  counter: { flexDirection: 'row', alignItems: 'center' },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    width: ypx(24),
    height: ypx(24),
    borderRadius: ypx(12),
    backgroundColor: colors.brand,
  },
  minus: { backgroundColor: colors.surface, borderWidth: 1, borderColor: colors.brand },
  minusSign: { color: colors.brand, fontSize: ypx(16), lineHeight: ypx(20) },
  plusSign: { color: colors.surface, fontSize: ypx(18), lineHeight: ypx(22) },
  quantity: { minWidth: ypx(26), textAlign: 'center', fontSize: ypx(14), color: colors.text },
})
