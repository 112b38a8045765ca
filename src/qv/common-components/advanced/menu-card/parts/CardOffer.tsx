import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { getMenuCardState, isInSearch } from '@/qv/common-components/advanced/menu-card/menuCardState'
import { QVAppVipX } from '@/qv/common-components/advanced/QVAppVipX'
import { QVPrice } from '@/qv/common-components/common/QVPrice'
import { PRICE_METHOD } from '@/qv/ordering-shared/productCodes'
import { AddControl } from './AddControl'
import { type CardLook, isRich } from './cardLook'
import { STORE_BUTTON_WIDTH } from './SoldOutLayer'

/** The foot of a card: what the product costs, and the control that adds it. */
export function CardOffer({ card }: { card: CardLook }) {
  const { superCombo, allowOrderAlone, priceMethod } = card.item
  // What such a set meal costs is known only when it has been put together.
  const isPriced = !(superCombo?.ciMinCount === 0 || superCombo?.minAmount)
  return (
    <View style={styles.offer}>
      {isPriced && allowOrderAlone === '0' && (
        <Text style={[styles.chip, styles.notAlone, isRich(card) && styles.notAloneOnPicture]}>单点不送</Text>
      )}
      {isPriced && <Saving card={card} />}
      <View style={styles.lastLine}>
        {/* It answers like the name, also where no price stands. */}
        <Pressable
          tabIndex={-1}
          style={[styles.price, card.count > 0 && styles.narrow]}
          onPress={card.taps.onRightClick}
        >
          {isPriced && priceMethod !== PRICE_METHOD.BY_COUNT && <Price card={card} />}
        </Pressable>
        <View style={styles.control}>
          {getMenuCardState(card).showButton ? (
            <View style={styles.storeButton} />
          ) : (
            <AddControl card={card} />
          )}
        </View>
      </View>
    </View>
  )
}

function Saving({ card }: { card: CardLook }) {
  const { item } = card
  const rich = isRich(card)
  if (item.prime_in_line)
    return (
      <Text numberOfLines={1} style={[styles.chip, styles.prime, rich && styles.whiteChip]}>
        {`¥${item.primeLabelPrice} ${item.primeLabel}`}
      </Text>
    )
  if (item.appPromoTips) return <QVAppVipX v={item.appPromoTips} isPart={item.partPromo} whiteBg={rich} />
  if (!item.discount_in_line) return null
  return (
    <Text numberOfLines={1} style={[styles.chip, styles.discount, rich && [styles.whiteChip, styles.red]]}>
      {`${item.discountStartFlag === '1' ? '低至' : ''}${item.discountLabel}`}
    </Text>
  )
}

function Price({ card }: { card: CardLook }) {
  const { item } = card
  const inMenu = !isInSearch(card)
  const price = inMenu ? item.price : item.menuPriceInfo?.price
  if (price === undefined) return null
  const originPrice = inMenu ? item.orgPrice : item.showOriginPriceInfo?.price
  const ink = isRich(card) ? styles.white : !!originPrice && originPrice !== '0' && styles.red
  // Beside an open counter, or a button with words, a long price would be cut.
  const isLong = inMenu && `${price}${item.isShowQi ? '起' : ''}`.length > 4
  return (
    <QVPrice
      price={price}
      originPrice={originPrice}
      isShowQi={item.isShowQi}
      isSpecial={inMenu}
      inMenu={inMenu}
      size={isLong ? 30 : 36}
      step={isLong ? 10 : 12}
      priceStyle={[styles.figures, ink]}
      rmbStyle={ink}
      qiStyle={ink}
      originPriceStyle={isRich(card) && styles.white}
    />
  )
}

const styles = StyleSheet.create({
  offer: { position: 'absolute', left: 0, right: rpx(20), bottom: rpx(24), pointerEvents: 'box-none' },
  chip: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    marginTop: rpx(4),
    paddingHorizontal: rpx(8),
    borderRadius: rpx(6),
    fontSize: rpx(20),
    lineHeight: rpx(28),
    fontWeight: '500',
  },
  notAlone: { color: '#888888', backgroundColor: colors.page },
  notAloneOnPicture: { color: colors.surface, backgroundColor: 'rgba(255, 255, 255, 0.24)' },
  prime: { color: '#783000', backgroundColor: '#FBE3BC' },
  discount: { color: colors.surface, backgroundColor: colors.kitRed },
  whiteChip: { backgroundColor: colors.surface },
  lastLine: { flexDirection: 'row', alignItems: 'flex-end', height: rpx(46) },
  price: {
    flexGrow: 1,
    flexShrink: 1,
    justifyContent: 'flex-end',
    maxWidth: rpx(224),
    height: rpx(80),
    marginBottom: rpx(-18),
    paddingBottom: rpx(16),
  },
  narrow: { maxWidth: rpx(180) },
  figures: { lineHeight: rpx(44), fontWeight: '600' },
  control: { marginLeft: 'auto' },
  storeButton: { width: rpx(STORE_BUTTON_WIDTH) },
  red: { color: colors.kitRed },
  white: { color: colors.surface },
})
