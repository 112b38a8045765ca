/*
 * Draws one recommended product in the strip under another product, with its picture, name, price
 * and stepper. The number of cards in the strip sets the layout: a lone card is wide with the
 * picture beside the text, while the others stack them. Adding, by a tap on the card or on the
 * stepper's plus, first waits for the layout that the flight to the cart starts from. The page
 * gets the product back with its place in the strip and the product it follows, and tracking uses
 * the same values.
 */
import { memo } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { transition } from '@/platform/motion'
import { exposureOf } from '@/qv/common-components/advanced/menu-card/menuCardTracking'
import type { FlyLayout } from '@/qv/common-components/advanced/menu-card/menuProduct'
import { ProductStepper } from '@/qv/common-components/advanced/ProductStepper'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { QVPrice } from '@/qv/common-components/common/QVPrice'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import type { MenuSectionItem } from '@/qv/common-components/menu-list/menuSection'
import { trackingOf } from '@/qv/common-components/menu-list/menuTracking'
import { useRowStepper } from '@/qv/common-components/menu-list/useRowStepper'
import { nameLines } from './nameLines'

/**
 * What the cards of one strip have in common. Both callbacks get 'recommend' as their source,
 * which tells these changes from those made elsewhere.
 */
export interface StripSetting {
  /** The product that the strip stands under. */
  preProductId: string
  defaultImg?: string
  orderId?: string
  storeCode?: string
  isDirectAdd(item: MenuSectionItem): boolean
  onPlus(item: MenuSectionItem, from: FlyLayout, source: 'recommend'): unknown
  onMinus(item: MenuSectionItem, source: 'recommend'): unknown
}

interface AiRecommendItemProps extends StripSetting {
  /** How many cards share the strip. */
  mode: 'single' | 'two' | 'more'
  item: MenuSectionItem
  index: number
  count: number
}

/**
 * The memo compares props one by one, so it saves a render only while the parent passes the same
 * item and callbacks again.
 */
export const AiRecommendItem = memo(function AiRecommendItem(props: AiRecommendItemProps) {
  const { mode, item, index, count, preProductId, defaultImg } = props
  const { stepper, flyLayout } = useRowStepper(item, count, defaultImg)
  // The order of the spread matters. An item with its own recommendIndex of 5 keeps it at index 2,
  // and one without the field gets 2; preProductId comes last, so the strip's value always wins.
  const recommended = { recommendIndex: index, ...item, preProductId }
  // The layout is awaited first, so onPlus is called later than the tap, and not at all if that
  // promise fails.
  const add = async () => props.onPlus(recommended, await flyLayout(), 'recommend')
  const tracking = trackingOf('menu_recommend', item.linkId, {
    product: `${item.nameCn}_${item.linkId}`,
    num: recommended.recommendIndex,
    orderid: props.orderId,
    storecode: props.storeCode,
    uniqueid: item.uniqueId ?? '',
    preproductid: preProductId,
  })

  // The mode is also used as a key into the styles below, so a new mode needs a style of the same
  // name.
  const isWide = mode === 'single'
  // Once the product is in the cart the price turns transparent but keeps its space, so the card
  // does not shift while the stepper shows the count. The product area is out of the keyboard's
  // tab order; the stepper has its own way to add.
  return (
    <ExView expInfo={exposureOf(tracking)}>
      <View role="listitem" aria-label={item.nameCn} style={[styles.card, styles[mode]]}>
        <Pressable tabIndex={-1} style={[styles.product, isWide && styles.beside]} onPress={add}>
          <Picture item={item} defaultImg={defaultImg} />
          <View style={styles.texts}>
            {isWide ? <LongName item={item} /> : <Name text={item.nameCn} />}
            <View style={[styles.price, count > 0 && styles.faded]}>
              <QVPrice
                isSpecial
                inMenu
                size={32}
                step={8}
                price={item.price}
                originPrice={item.orgPrice}
                isShowQi={item.isShowQi}
              />
            </View>
          </View>
        </Pressable>
        <View style={styles.counter}>
          <ProductStepper
            {...stepper}
            isDirect={props.isDirectAdd(item)}
            onPlus={add}
            onMinus={() => props.onMinus(recommended, 'recommend')}
          />
        </View>
      </View>
    </ExView>
  )
})

function Picture({ item, defaultImg }: { item: MenuSectionItem; defaultImg?: string }) {
  // An empty picture address falls back to the default like a missing one. The flag is compared as
  // text: with "1" a label of "5折" reads "低至5折", and otherwise it stands alone. The double
  // negations keep an empty string from being rendered as bare text in the View, which React
  // Native does not allow.
  const { imgUrlS, bringOneLinkId, discountLabel, discountStartFlag } = item
  return (
    <View style={styles.picture}>
      <QVNetImage src={imgUrlS || defaultImg} mode="aspectFill" style={StyleSheet.absoluteFill} />
      {!!bringOneLinkId && <Text style={[styles.tag, styles.contains]}>含此品</Text>}
      {!!discountLabel && (
        <Text numberOfLines={1} style={[styles.tag, styles.discount]}>
          {`${discountStartFlag === '1' ? '低至' : ''}${discountLabel}`}
        </Text>
      )}
    </View>
  )
}

/**
 * May shrink, so that a long name is cut short and leaves room for the icon beside it.
 */
const Name = ({ text }: { text?: string }) => (
  <Text numberOfLines={1} style={styles.name}>
    {text}
  </Text>
)

/**
 * Used on the wide card. nameLines decides both the split and the line that carries the hot icon,
 * so the icon appears at most once, and not at all without a hotLevel.
 */
function LongName({ item: { nameCn = '', hotLevel } }: { item: MenuSectionItem }) {
  const { lines, iconLine } = nameLines(nameCn)
  return (
    <View style={styles.longName}>
      {lines.map((text, line) => (
        <View key={line} style={styles.nameLine}>
          <Name text={text} />
          {!!hotLevel && line === iconLine && (
            <NetworkImage src={hotLevel} needDefaultImage={false} style={styles.hot} />
          )}
        </View>
      ))}
    </View>
  )
}

/**
 * The sizes depend on each other. A stacked card of 244 loses 16 to padding and 150 to the
 * picture, and the 78 left are exactly a name line of 36 and a price of 42. The wide card's 168
 * leaves 152 for the same picture.
 */
const styles = StyleSheet.create({
  card: { borderRadius: rpx(16), backgroundColor: colors.surface },
  single: { width: rpx(562), height: rpx(168) },
  two: { width: rpx(272), height: rpx(244) },
  more: { width: rpx(220), height: rpx(244) },
  product: { flex: 1, padding: rpx(8) },
  beside: { flexDirection: 'row', gap: rpx(8) },
  picture: {
    alignSelf: 'center',
    width: rpx(150),
    height: rpx(150),
    borderRadius: rpx(12),
    overflow: 'hidden',
    backgroundColor: colors.surface,
  },
  tag: {
    position: 'absolute',
    left: 0,
    maxWidth: '100%',
    paddingHorizontal: rpx(8),
    lineHeight: rpx(28),
    color: colors.surface,
  },
  contains: {
    top: 0,
    borderBottomRightRadius: rpx(12),
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
    fontSize: rpx(20),
  },
  discount: { bottom: 0, borderTopRightRadius: rpx(12), backgroundColor: colors.kitRed, fontSize: rpx(18) },
  texts: { flex: 1, justifyContent: 'space-between', paddingHorizontal: rpx(6) },
  name: { flexShrink: 1, fontSize: rpx(24), lineHeight: rpx(36), fontWeight: '500', color: '#111111' },
  longName: { marginTop: rpx(6) },
  nameLine: { flexDirection: 'row', alignItems: 'center', gap: rpx(4) },
  hot: { width: rpx(28), height: rpx(28) },
  price: {
    justifyContent: 'flex-end',
    height: rpx(42),
    marginRight: rpx(44),
    ...transition('opacity', 500, 'cubic-bezier(0.5, 1, 0.89, 1)'),
  },
  faded: { opacity: 0 },
  counter: {
    position: 'absolute',
    right: rpx(10),
    bottom: rpx(8),
    // A long price runs out under the button instead of ending at its edge.
    paddingLeft: rpx(12),
    backgroundImage: `linear-gradient(to right, transparent, #fff ${rpx(12)}px)`,
  },
})
