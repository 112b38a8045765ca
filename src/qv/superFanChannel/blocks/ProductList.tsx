/*
 * Shows products as cells of picture, name and price, and leads on to more of them. Taps on a
 * product and on a linked "more" button share one handler, which tracks the tap, asks isNeedVerify
 * and then opens the link with the store code and source from the route. Without a link of the
 * block's own, the button unfolds the rest of the list in place, and that state lives in the
 * component alone.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { yuan } from '@/common/base-core/number'
import { colors } from '@/common/base-core/theme'
import { openJumpLink } from '@/common/marketing/jumpLinks'
import { CachedImage, drawnPicture } from '@/platform/components/CachedImage'
import { useOneAtATime } from '@/platform/oneAtATime'
import { useChannel } from '@/qv/superFanChannel/DataControl'
import { isNeedVerify } from '@/qv/superFanChannel/membership'
import { onTdEvent } from '@/qv/superFanChannel/tracking'
import type { BlockProps, Product } from '@/qv/superFanChannel/wire'

/**
 * Counts products, not rows: 4 of them at two in a row make two rows.
 */
const firstRows = 4

/**
 * Drawn once when the module loads and shared by all prices.
 */
const goldIcon = drawnPicture(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 28 28"><circle cx="14" cy="14" r="13" fill="#f5b335"/><circle cx="14" cy="14" r="10" fill="#ffd873"/><path d="M9 9l5 10 5-10" fill="none" stroke="#b8741a" stroke-width="2.500" stroke-linecap="round" stroke-linejoin="round"/></svg>',
)
const arrow = drawnPicture(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 16"><path d="M1 1l7 7-7 7" fill="none" stroke="#999" stroke-width="1.500" stroke-linecap="round" stroke-linejoin="round"/></svg>',
)

/** Dishes with their prices, two in a row; what is beyond the first rows comes on demand. */
export function ProductList({ data }: BlockProps<'ProductList'>) {
  // The default covers a list that is left out; the length check below then hides the block.
  const { products = [], jumpLinkObj } = data.configObj
  const { cid, routerParams, userInfo, verifyInfo } = useChannel()
  const [isOpen, setOpen] = useState(false)
  // Called with an index for a product and without one for the "more" button, which is how the
  // tracked taps differ.
  const open = useOneAtATime(async (link: Product['jumpLinkObj'], index?: number) => {
    onTdEvent('productListClick', { cid, index, peopletype: verifyInfo?.type })
    // The link is looked at first, so a product without one never starts a verification. When
    // isNeedVerify answers true, the tap ends here and the link stays closed.
    if (!link || (await isNeedVerify(data, verifyInfo, userInfo, cid))) return
    const { storeCode, utm_source } = routerParams
    await openJumpLink(link, undefined, { storeCode, utm_source })
  })
  // An empty list draws nothing at all, not even the card or a linked "more" button.
  if (products.length === 0) return null
  // With a link the button stays and the list is never unfolded, so six products show as four.
  // Without one, a tap sets isOpen, slice(0, undefined) gives all six, and the button goes.
  const hasMore = jumpLinkObj || (!isOpen && products.length > firstRows)
  return (
    <View style={styles.card}>
      <View style={styles.cells}>
        {products.slice(0, isOpen ? undefined : firstRows).map((product, index) => (
          <Pressable
            key={index}
            accessibilityRole="button"
            accessibilityLabel={product.name}
            style={styles.cell}
            onPress={() => open(product.jumpLinkObj, index)}
          >
            <NetworkImage src={product.imgUrl} mode="aspectFill" style={styles.picture} />
            <Text numberOfLines={2} style={styles.name}>
              {product.name}
            </Text>
            <Price product={product} />
          </Pressable>
        ))}
      </View>
      {hasMore && (
        <ThrottleButton style={styles.more} onClick={() => (jumpLinkObj ? open(jumpLinkObj) : setOpen(true))}>
          <Text style={styles.moreText}>查看更多</Text>
          <CachedImage source={arrow} style={styles.arrow} />
        </ThrottleButton>
      )}
    </View>
  )
}

/**
 * A price of 0 is shown, while a gold or list price of 0 is left out. The double negation matters:
 * a bare 0 would itself be rendered, and React Native does not allow text outside a Text.
 */
const Price = ({ product: { gold, price, listPrice } }: { product: Product }) => (
  <View style={styles.price}>
    {!!gold && (
      <>
        <CachedImage source={goldIcon} accessibilityLabel="V金" style={styles.gold} />
        <Text style={styles.value}>{gold}</Text>
        <Text style={styles.plus}>+</Text>
      </>
    )}
    {price !== undefined && (
      <>
        <Text style={styles.unit}>¥</Text>
        <Text style={styles.value}>{yuan(price)}</Text>
      </>
    )}
    {!!listPrice && <Text style={styles.listPrice}>¥{yuan(listPrice)}</Text>}
  </View>
)

/**
 * The card keeps 702 - 2 × 24 = 654 for its cells, so two of 326 fit in a row and a third wraps.
 * The name has a fixed height of two lines, 2 × 38 = 76, so that prices in a row line up under
 * short and long names alike.
 */
const styles = StyleSheet.create({
  card: {
    width: rpx(702),
    paddingTop: rpx(32),
    paddingHorizontal: rpx(24),
    paddingBottom: rpx(4),
    borderRadius: rpx(16),
    backgroundColor: colors.surface,
  },
  cells: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: rpx(326), marginBottom: rpx(28), alignItems: 'center' },
  picture: { width: rpx(296), height: rpx(296), borderRadius: rpx(16) },
  name: {
    width: rpx(296),
    height: rpx(76),
    marginTop: rpx(12),
    color: colors.text,
    fontSize: rpx(32),
    fontWeight: 'bold',
    lineHeight: rpx(38),
  },
  price: { width: rpx(296), height: rpx(50), flexDirection: 'row', alignItems: 'center' },
  gold: { width: rpx(28), height: rpx(28), marginRight: rpx(4) },
  unit: { marginTop: rpx(6), color: colors.brand, fontSize: rpx(20) },
  value: { color: colors.brand, fontSize: rpx(32), fontWeight: 'bold' },
  plus: { marginHorizontal: rpx(4), color: colors.textFaint, fontSize: rpx(30) },
  listPrice: {
    marginTop: rpx(6),
    marginLeft: rpx(8),
    color: colors.textFaint,
    fontSize: rpx(20),
    textDecorationLine: 'line-through',
  },
  more: {
    width: rpx(152),
    height: rpx(50),
    marginLeft: rpx(250),
    marginBottom: rpx(16),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  moreText: { color: colors.textFaint, fontSize: rpx(24) },
  arrow: { width: rpx(9), height: rpx(16), marginLeft: rpx(8) },
})
