import { hasChoices } from '@table/menu/forcedCondiments'
import { getSingleShowName } from '@table/menu/names'
import { getMenuItemImageS } from '@table/menu/pictures'
import { dealPrice, getMenuShowPrice } from '@table/menu/prices'
import { getMaxQty, getQuantityBySelectedFoodList } from '@table/menu/quantities'
import { menuMinusButtonClick } from '@table/state/menu/addFood'
import type { TableMenuItem } from '@table/wire/menuItem'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { yuan } from '@/common/base-core/number'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { CachedImage } from '@/platform/components/CachedImage'
import { QVCountBox } from '@/qv/common-components/common/count-box/QVCountBox'
import { onProductDetailClick } from '@/tableordering/ExtraWarehouse/TableorderingMain/onProductDetailClick'
import { productDetailPlusClick } from '@/tableordering/ExtraWarehouse/TableorderingMain/productDetailPlusClick'

/** The dishes that the editors put into the menu's window. */
export const ShoppingWindow = ({ products }: { products: TableMenuItem[] }) => (
  <ScrollView
    horizontal
    role="list"
    aria-label="橱窗推荐"
    showsHorizontalScrollIndicator={false}
    style={styles.window}
    contentContainerStyle={styles.row}
  >
    {products.map((product) => (
      <WindowDish key={product.linkId} product={product} />
    ))}
  </ScrollView>
)

/** Keeps the window's place until it is known whether there is one. */
export const ShoppingWindowToCome = () => (
  <View aria-hidden style={[styles.row, styles.toCome]}>
    {[1, 2, 3, 4].map((place) => (
      <View key={place} style={styles.dish}>
        <View style={styles.picture} />
        <Text style={styles.name}> </Text>
        <Text style={styles.price}> </Text>
      </View>
    ))}
  </View>
)

function WindowDish({ product }: { product: TableMenuItem }) {
  const name = getSingleShowName(product)
  const { showPrice, showOriginPrice } = getMenuShowPrice(product)
  // As on its card: what has choices is described where they are made.
  const open = hasChoices(product) ? productDetailPlusClick : onProductDetailClick
  return (
    <View role="listitem" aria-label={name} style={styles.dish}>
      <Pressable role="button" onPress={() => void open(product)}>
        <CachedImage
          source={{ uri: getMenuItemImageS(product) }}
          resizeMode="contain"
          style={styles.picture}
        />
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Text style={styles.price}>
          ¥{dealPrice(showPrice)}
          {showOriginPrice > 0 && <Text style={styles.struck}> ¥{yuan(showOriginPrice)}</Text>}
        </Text>
      </Pressable>
      <Quantity product={product} />
    </View>
  )
}

/** At the upper right of the dish: how many of it are chosen. */
function Quantity({ product }: { product: TableMenuItem }) {
  const count = useAppSelector(({ menu }) => menu.selectedFoodList && getQuantityBySelectedFoodList(product))
  return (
    <View style={styles.control}>
      {count > 0 && <CachedImage source={{ uri: getMenuItemImageS(product) }} style={styles.small} />}
      <QVCountBox
        count={count}
        iconSize={38}
        maxLimit={getMaxQty(product)}
        onPlus={() => void productDetailPlusClick(product)}
        onMinus={() => void menuMinusButtonClick(product)}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  window: { flexGrow: 0 },
  row: { gap: ypx(10), paddingHorizontal: ypx(12), paddingVertical: ypx(8) },
  toCome: { flexDirection: 'row', overflow: 'hidden' },
  dish: { width: ypx(106) },
  picture: {
    width: ypx(106),
    height: ypx(92),
    borderRadius: ypx(8),
    overflow: 'hidden',
    backgroundColor: colors.page,
  },
  name: { marginTop: ypx(4), fontSize: ypx(12), color: '#111111' },
  price: { fontSize: ypx(14), fontWeight: '600', color: colors.kitRed },
  struck: {
    fontSize: ypx(10),
    fontWeight: '400',
    color: colors.textFaint,
    textDecorationLine: 'line-through',
  },
  control: {
    position: 'absolute',
    top: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(22),
    paddingLeft: ypx(8),
    paddingRight: ypx(8),
    borderTopRightRadius: ypx(8),
    borderBottomLeftRadius: ypx(11),
    backgroundColor: 'rgba(255, 255, 255, 0.92)',
  },
  small: { width: ypx(19), height: ypx(19), marginRight: ypx(4), borderRadius: ypx(9.5), overflow: 'hidden' },
})
