/*
 * Draws one product card: picture with a label, name, price and stepper. Taps go to the menu's
 * handlers, and the count comes from the menu's map, so the card keeps no cart state of its own.
 * The prime variant swaps in the card price and gives up a title row for the usual one.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { ProductStepper, startsWithMinimum } from '@/qv/common-components/advanced/ProductStepper'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { QVPrice } from '@/qv/common-components/common/QVPrice'
import { FULL_TITLE_WIDTH } from '@/qv/ordering/menu/cube/layout'
import type { useProductListProps } from '@/qv/ordering/menu/useProductListProps'
import type { MenuItem } from '@/qv/ordering/state/menu/records'
import { HotTitle } from './HotTitle'

/**
 * Also the name of a title style in ProductWindow, so a new variant needs a style there.
 */
export type Variant = 'product' | 'prime'

interface PromotionHeaderItemProps {
  data: MenuItem
  variant: Variant
  menu: ReturnType<typeof useProductListProps>
}

/**
 * The picture takes 146 and the words 72, which leaves 64 for the price and the stepper.
 * ProductWindow reckons its height with this number.
 */
export const CARD_HEIGHT = 282

/** A product in the cube's window. */
export function PromotionHeaderItem({ data, variant, menu }: PromotionHeaderItemProps) {
  // Falsy for plain products and for those without a card price; both then show the ordinary price
  // and no second line.
  const cardPrice = variant === 'prime' && data.primeLabelPrice
  // A product that isn't in the cart has no entry.
  const count = menu.productCountMap[data.linkId] ?? 0
  // With a price of 30 and a card price of 25 the second line reads 非会员 ¥30; at equal prices it
  // shows the product's own card label. Number() matters, since as text '9' would exceed '10'. The
  // notice that a product isn't delivered alone takes precedence over its sale label. A typed
  // count is passed on as a difference: from 2 to 5 is 3.
  return (
    <View role="listitem" aria-label={data.nameCn} style={styles.card}>
      <Pressable role="button" aria-label={`查看${data.nameCn}`} onPress={() => menu.onPress(data)}>
        <View>
          <QVNetImage src={data.imgUrlN} mode="aspectFit" style={styles.picture} />
          <MarketingCubeSpecCondLabel str={data.allowOrderAlone === '0' ? '单点不送' : data.hotSaleLabel} />
        </View>
        <View style={styles.words}>
          <Title data={data} lines={variant === 'product' ? 2 : 1} />
          {!!cardPrice && (
            <Text style={styles.usual}>
              {Number(data.price) > Number(cardPrice) ? `非会员 ¥${data.price}` : data.primeLabel}
            </Text>
          )}
        </View>
      </Pressable>
      <View style={styles.foot}>
        <QVPrice price={cardPrice || data.price} isShowQi={data.isShowQi} isSpecial size={30} />
        <View style={[styles.control, (count > 0 || startsWithMinimum(data, count)) && styles.mask]}>
          <ProductStepper
            pluslayout
            product={data}
            count={count}
            isDirect={menu.isDirectAdd(data)}
            textCanClick={menu.isEnterprise || menu.isOrderSecretary}
            onPlus={(tap) => menu.onPlus(data, { ...tap?.pluslayout, image: data.imgUrlS ?? '' })}
            onMinus={() => menu.onMinus(data)}
            onPressNum={({ currentCount, preCount }) => menu.onPressNum(data, currentCount - preCount)}
          />
        </View>
      </View>
    </View>
  )
}

function Title({ data: { showNameCnArr = [], hotLevel }, lines }: { data: MenuItem; lines: number }) {
  const title = showNameCnArr.join('')
  // The key remounts HotTitle when the name changes, which discards the widths measured for the
  // old one.
  if (hotLevel) return <HotTitle key={title} {...{ title, hotLevel }} mostRows={lines} style={styles.title} />
  return (
    <Text numberOfLines={lines} style={styles.title}>
      {title}
    </Text>
  )
}

function MarketingCubeSpecCondLabel({ str }: { str?: string }) {
  // Without text the padding and the dark ground would still be drawn.
  if (!str) return null
  return (
    <Text numberOfLines={1} style={styles.label}>
      {str}
    </Text>
  )
}

/**
 * The words are 72 high: 8 + 2 * 32 fills them with two title rows, 8 + 32 + 30 fits one row and
 * the usual price. Centred, 198 of 220 leaves 11 on each side, the same margin as the foot, so
 * name and price line up.
 */
const styles = StyleSheet.create({
  card: {
    width: rpx(220),
    height: rpx(CARD_HEIGHT),
    overflow: 'hidden',
    borderRadius: rpx(16),
    backgroundColor: colors.surface,
  },
  picture: { width: rpx(220), height: rpx(146) },
  label: {
    position: 'absolute',
    left: 0,
    bottom: 0,
    maxWidth: rpx(180),
    paddingHorizontal: rpx(8),
    borderTopRightRadius: rpx(14),
    backgroundColor: '#00000080',
    fontSize: rpx(20),
    lineHeight: rpx(30),
    color: colors.surface,
  },
  words: { alignSelf: 'center', width: rpx(FULL_TITLE_WIDTH), height: rpx(72), paddingTop: rpx(8) },
  title: {
    flexShrink: 1,
    fontSize: rpx(24),
    lineHeight: rpx(32),
    fontWeight: '500',
    color: colors.text,
  },
  usual: { fontSize: rpx(20), lineHeight: rpx(30), color: colors.textFaint },
  foot: { flex: 1, flexDirection: 'row', alignItems: 'center', marginHorizontal: rpx(11) },
  control: { position: 'absolute', right: 0 },
  // Unfolded, the stepper lies over the end of a long price.
  mask: { paddingLeft: rpx(12), backgroundImage: 'linear-gradient(to right, #ffffff00, #ffffff 12%)' },
})
