/*
 * Draws the discounts of one order as a header with the total and a scrolling list below it.
 * Discounts on products are merged into one block, a grid of pictures per discount, and the
 * remaining discounts follow as rows. Both kinds of row get their props from the same helper, and
 * amounts come in as positive fen and are shown with a minus sign. The component holds no state:
 * data, the height that is taken up below it and the close handler come from its props.
 */
import { useMemo } from 'react'
import { Pressable, ScrollView, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { getArea, rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'
import { CloseDisc } from '@/qv/common-components/common/icons/CloseDisc'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { QVPrice } from '@/qv/common-components/common/QVPrice'
import { separatePrice } from '@/qv/ordering-shared/priceCalculation'
import { QVAppVipX } from './QVAppVipX'
import { QVOrderItem } from './QVOrderItem'
import { getVipLevelIcon } from './vipLevel'

/**
 * Shared by a whole discount and by one item of it, so that the same helper can build the badges
 * for either.
 */
interface Badged {
  vipLevel?: string
  appCoupon?: boolean
  primeTag?: string
}

/**
 * The picture grid reads the image, the quantity and the promo tip; the product coupon's rows read
 * the name, the quantity, the discount and the badges.
 */
interface DiscountedItem extends Badged {
  linkId?: string
  couponCode?: string
  nameCn?: string
  imgUrl?: string
  quantity?: number
  /**
   * The amount taken off in fen, not what is left to pay: it is printed behind a minus sign.
   */
  discountPrice?: number
  appPromoTips?: string
}

/**
 * One row of the sheet. The row helper reads the name, the description, the label and the price;
 * the badges are used just for the discounts that are not on products.
 */
interface Discount extends Badged {
  discountType?: string
  discountName?: string
  discountDesc?: string
  labelUrl?: string
  /**
   * Also an amount taken off, in fen and without a sign of its own.
   */
  price?: number
  /**
   * Compared with 'redpack' alone, to draw the row as a red packet.
   */
  usecate?: string
  /**
   * Drawn for product promotions and for the product coupon; other discounts ignore it.
   */
  items?: DiscountedItem[]
}

export interface QVPromotionListProps {
  /** In fen. The first two lists are promotions on products. */
  totalDiscountInfo?: {
    totalDiscountAmount?: number
    discountType1?: Discount[]
    discountType3?: Discount[]
    /**
     * Drawn below the product block, in the order given.
     */
    discountOther?: Discount[]
  } | null
  containerStyle?: StyleProp<ViewStyle>
  /** Of what covers the screen below the sheet, in design units. */
  bottomHeight?: number
  /**
   * Takes a further 34 points off the height of the list.
   */
  needSafeBottom?: boolean
  closeAction?: () => void
  brand?: string
  /** The picture that marks an app-only coupon. */
  appCouponTag?: string
}

/** The coupon whose products are listed one by one. */
const PRODUCT_COUPON = '2'

/** The sheet that lists every discount of an order with its amount. */
export function QVPromotionList(props: QVPromotionListProps) {
  const { bottomHeight = 0, needSafeBottom = false, closeAction, brand, appCouponTag } = props
  // The fallback is needed because the info may be null, and destructuring null throws.
  const { totalDiscountAmount, discountType1, discountType3, discountOther } = props.totalDiscountInfo ?? {}
  // The order matters: first the type 1 promotions, then type 3, and both share one frame and one
  // count of pieces.
  const onProducts = [...(discountType1 ?? []), ...(discountType3 ?? [])]
  // This limits the scrolling part; the header lies outside it. With a bottomHeight of 100 the
  // screen height loses the top inset and rpx(284). The 34 stays outside rpx because it is in
  // screen points, not design units. The area is read again when one of the two props changes.
  const maxHeight = useMemo(() => {
    const { height, top } = getArea()
    return height - (top + rpx(184 + bottomHeight) + (needSafeBottom ? 34 : 0))
  }, [bottomHeight, needSafeBottom])

  // The first of the other rows gets a top padding of 8 in place of 18 when no product block
  // stands above it. Keys include the index because two discounts may have the same type.
  return (
    <View style={[styles.sheet, props.containerStyle]}>
      <View style={styles.header}>
        <Text role="heading" numberOfLines={1} style={styles.heading}>
          共优惠
        </Text>
        <QVPrice size={32} step={8} {...deduction(totalDiscountAmount)} />
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="关闭"
          style={styles.close}
          onPress={() => closeAction?.()}
        >
          <CloseDisc />
        </Pressable>
      </View>
      <ScrollView
        style={{ maxHeight }}
        contentContainerStyle={styles.list}
        showsVerticalScrollIndicator={false}
      >
        {onProducts.length > 0 && <Goods discounts={onProducts} brand={brand} />}
        {discountOther?.map((discount, index) => (
          <View
            key={`${discount.discountType}_${index}`}
            style={[styles.other, index === 0 && onProducts.length === 0 && styles.firstOther]}
          >
            <OtherDiscount discount={discount} appCouponTag={appCouponTag} />
          </View>
        ))}
      </ScrollView>
    </View>
  )
}

/**
 * Props for a red, negative price. It reads styles, which are declared further down, so it may be
 * called while rendering but not while the module loads.
 */
const deduction = (fen?: number) => ({
  rmbPrefix: '-',
  price: separatePrice(fen).price,
  priceStyle: styles.red,
  rmbStyle: styles.red,
  rmbPrefixStyle: styles.red,
})

/**
 * Maps a discount to the props of an order row. The price is handed on in fen and is split in
 * deduction.
 */
const rowOf = ({ discountName, discountDesc, labelUrl, price }: Discount) => ({
  orderItemStyle: styles.row,
  title: discountName,
  descText: discountDesc,
  labelUrl,
  priceProps: deduction(price),
})

function Goods({ discounts, brand }: { discounts: Discount[]; brand?: string }) {
  // Counts pieces, not lines, over all the discounts: one item with quantity 2 gives 2, just as
  // two items with quantity 1 do. Missing items or quantities add nothing.
  const pieces = discounts
    .flatMap(({ items }) => items ?? [])
    .reduce((sum, { quantity }) => sum + (quantity ?? 0), 0)
  // A single piece stays without frame and ribbon.
  const isBestOffer = pieces > 1
  // The right margin goes from every fifth cell, places 4, 9 and so on. A full row then takes 5 ×
  // 124 + 4 × 12 = 668 of the grid's 676; with the fifth margin it would need 680 and wrap after
  // four. The picture's corner count appears from 2 pieces on.
  return (
    <View style={[styles.goods, isBestOffer && styles.framed]}>
      {isBestOffer && <Ribbon />}
      {discounts.map((discount, index) => (
        <View key={`${discount.discountType}_${index}`}>
          <QVOrderItem {...rowOf(discount)} />
          <View style={styles.grid}>
            {discount.items?.map(({ linkId, imgUrl, quantity = 0, appPromoTips }, place) => (
              <View key={`${linkId}_${place}`} style={[styles.cell, place % 5 === 4 && styles.lastCell]}>
                <QVNetImage src={imgUrl} mode="aspectFill" style={styles.picture} />
                {quantity > 1 && <Text style={styles.quantity}>{`x${quantity}`}</Text>}
                <QVAppVipX v={appPromoTips} size="mini" brand={brand} style={styles.memberPrice} />
              </View>
            ))}
          </View>
        </View>
      ))}
    </View>
  )
}

function Ribbon() {
  // The shape comes first so that the spark and the text are painted over it.
  return (
    <View style={styles.ribbon}>
      <Svg width={rpx(300)} height={rpx(48)} viewBox="0 0 300 48" style={StyleSheet.absoluteFill}>
        <path d="M16 0H300C280 0 284 48 256 48H0V16A16 16 0 0 1 16 0Z" fill={colors.kitRed} />
      </Svg>
      <Svg width={rpx(16)} height={rpx(18)} viewBox="0 0 16 18" style={styles.spark}>
        <path d="M10 0L0 10.5H6.5L5.5 18L16 7H9.2Z" fill="#FAD7A0" />
      </Svg>
      <Text style={styles.ribbonText}>已享最佳商品优惠</Text>
    </View>
  )
}

function OtherDiscount({ discount, appCouponTag }: { discount: Discount; appCouponTag?: string }) {
  // The coupon picture is the same for the whole sheet, so it comes from the enclosing props and
  // is passed on just where appCoupon is set.
  const badgesOf = ({ vipLevel, appCoupon, primeTag }: Badged) => ({
    tagSize: 'small' as const,
    vipLevelIcon: getVipLevelIcon(vipLevel),
    appCouponTag: appCoupon ? appCouponTag : undefined,
    primeTag,
  })
  // For this type the badges move from the discount's own row to the rows of its items.
  const listsItems = discount.discountType === PRODUCT_COUPON
  // Spreading false adds no props, which is how the badges are left out. An item's key joins
  // product and coupon, so that pair has to be unique within a discount. A missing quantity is
  // shown as x1 here, while the grid counts it as 0.
  return (
    <>
      <QVOrderItem
        {...rowOf(discount)}
        isRedPacket={discount.usecate === 'redpack'}
        {...(!listsItems && badgesOf(discount))}
      />
      {listsItems && (
        <View style={styles.couponItems}>
          {discount.items?.map((item) => (
            <QVOrderItem
              key={`${item.linkId}_${item.couponCode}`}
              {...badgesOf(item)}
              orderItemStyle={styles.row}
              title={item.nameCn}
              titleStyle={styles.itemName}
              descText={`x${item.quantity ?? 1}`}
              rightText={`-${separatePrice(item.discountPrice).price}`}
              rightTextStyle={styles.red}
            />
          ))}
        </View>
      )}
    </>
  )
}

/**
 * Some sizes depend on each other. The ribbon is shifted by -2 to lie over the frame's border of
 * 2, and the framed block's top padding of 64 keeps the rows clear of its height of 48. The frame
 * leaves 718 - 2 × 24 - 2 × 2 = 666 for content, less than the 668 of five cells, hence the grid's
 * own width.
 */
const styles = StyleSheet.create({
  sheet: {
    width: '100%',
    borderTopLeftRadius: rpx(24),
    borderTopRightRadius: rpx(24),
    backgroundColor: colors.surface,
  },
  header: { flexDirection: 'row', alignItems: 'center', height: rpx(96), paddingLeft: rpx(40) },
  heading: { marginRight: rpx(12), fontSize: rpx(32), fontWeight: '500', color: '#333333' },
  close: { marginLeft: 'auto', padding: rpx(24) },
  red: { color: colors.kitRed },
  list: { paddingHorizontal: rpx(16), paddingBottom: rpx(30) },
  row: { height: rpx(44) },
  goods: { width: rpx(718), paddingHorizontal: rpx(24), paddingTop: rpx(8), backgroundColor: colors.surface },
  framed: {
    paddingTop: rpx(64),
    paddingBottom: rpx(8),
    borderWidth: rpx(2),
    borderRadius: rpx(16),
    borderColor: colors.kitRed,
  },
  ribbon: {
    position: 'absolute',
    top: rpx(-2),
    left: rpx(-2),
    flexDirection: 'row',
    alignItems: 'center',
    width: rpx(300),
    height: rpx(48),
    paddingLeft: rpx(20),
  },
  spark: { position: 'relative', marginRight: rpx(8) },
  ribbonText: { position: 'relative', fontSize: rpx(24), color: colors.surface },
  // Five cells are a little wider than what the frame leaves.
  grid: { flexDirection: 'row', flexWrap: 'wrap', width: rpx(676), marginTop: rpx(12), marginBottom: rpx(4) },
  cell: { width: rpx(124), height: rpx(124), marginRight: rpx(12), marginBottom: rpx(12) },
  lastCell: { marginRight: 0 },
  picture: { width: rpx(124), height: rpx(124), borderRadius: rpx(8), overflow: 'hidden' },
  quantity: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingHorizontal: rpx(6),
    borderTopRightRadius: rpx(6),
    borderBottomLeftRadius: rpx(6),
    backgroundColor: 'rgba(0, 0, 0, 0.3)',
    fontSize: rpx(20),
    lineHeight: rpx(22),
    color: colors.surface,
  },
  memberPrice: { position: 'absolute', left: 0, bottom: rpx(-16) },
  other: { paddingHorizontal: rpx(24), paddingTop: rpx(18) },
  firstOther: { paddingTop: rpx(8) },
  couponItems: { marginVertical: rpx(12), marginLeft: rpx(42) },
  itemName: { fontSize: rpx(24), color: '#888888' },
})
