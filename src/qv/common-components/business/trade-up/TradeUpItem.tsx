/*
 * Draws one product card: a picture and name that can be pressed, and below them a price that
 * fades out once the product is in the order, beside a count box. It derives how many more may be
 * added and hands that figure up with a press or an add. The quantity is not kept here but comes
 * down in the item. Each tap goes to two trackers before the parent's callback runs.
 */
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { transition } from '@/platform/motion'
import { QVCountBox } from '@/qv/common-components/common/count-box/QVCountBox'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { QVPrice } from '@/qv/common-components/common/QVPrice'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import commonComponentsTracker from '@/qv/common-components/common/tracker/commonComponentsTracker'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { adClickedWithObject, calculate_base_params } from '@/qv/common-components/common/tracker/tracker'
import { mostToAdd, type TradeUpProduct } from './tradeUpProduct'

interface TradeUpItemProps {
  item: TradeUpProduct
  /**
   * Counts from zero and becomes part of the ad position, as in ordering_settlement_tradeup_0.
   */
  tradeUpIndex: number
  storeCode?: string
  orderId?: string
  onPlus(maxAdd: number): void
  onMinus(): void
  onPress(maxAdd: number): void
}

export function TradeUpItem({ item, tradeUpIndex, storeCode, orderId, ...on }: TradeUpItemProps) {
  // A badge takes its room from the name, which narrows from 142 to 120 design units when hotLevel
  // is set.
  const { linkId, productName, productNameDesc, hotLevel, currentQuantity } = item
  const color = ThemeColorManager.getPrimaryColor()
  // With 3 of 5 taken in the promotion and 1 of 4 of the product, this is min(5 - 3, 4 - 1) = 2.
  // Without a maxQuantity only the promotion limits it. A conflicting product gives 1 whatever the
  // counts, which is why the plus button tests conflicted separately.
  const maxAdd = mostToAdd(item)
  const params = { product: `${productName}_${linkId}` }
  // All cards share this position when they are seen and are told apart by name and linkId; an ad
  // click carries the index in its position instead.
  const exposure = { positionId: 'confirmorder_tradeup', id: 'default', ext: params }
  const trackClick = (name: string) =>
    commonComponentsTracker.onEvent(name, { eventType: 'onClickEvent', params })
  const trackAd = () =>
    adClickedWithObject({
      id: linkId,
      positionId: `ordering_settlement_tradeup_${tradeUpIndex}`,
      ext: { orderId, storeCode },
    })

  function press() {
    trackAd()
    trackClick('confirmorder_tradeuppicture')
    // A press is not held back as the plus button is, so maxAdd can be 0 or less here and the
    // parent has to expect that.
    on.onPress(maxAdd)
  }
  // Serves both plus and minus. Only the event name tells them apart for the trackers, since the
  // ad click is the same for the two.
  function step(event: string, action: () => void) {
    trackClick(event)
    trackAd()
    action()
  }

  return (
    <ExView threshold={0.5} expInfo={calculate_base_params({ original_params: exposure })}>
      <View role="listitem" aria-label={productName} style={styles.card}>
        <Pressable role="button" aria-label={`查看${productName}`} style={styles.product} onPress={press}>
          <QVNetImage src={item.imagePath} mode="aspectFill" lazyLoad style={styles.picture} />
          <View style={styles.nameRow}>
            <Text numberOfLines={1} style={[styles.name, { width: rpx(hotLevel ? 120 : 142) }]}>
              {productNameDesc ? `${productName}(${productNameDesc})` : productName}
            </Text>
            {!!hotLevel && <Image source={{ uri: hotLevel }} resizeMode="contain" style={styles.badge} />}
          </View>
        </Pressable>
        <View style={styles.foot}>
          <View style={[styles.price, currentQuantity > 0 && styles.faded]}>
            <QVPrice isSpecial size={24} step={4} price={item.showPrice} originPrice={item.showOriginPrice} />
          </View>
          <View style={styles.stepper}>
            <QVCountBox
              iconSize={36}
              count={currentQuantity}
              maxLimit={item.maxQuantity}
              plusDisable={item.conflicted || maxAdd <= 0}
              plusStyle={{ backgroundColor: color, borderColor: color }}
              minusIconColor={color}
              onPlus={() => step('confirmorder_tradeupadd', () => on.onPlus(maxAdd))}
              onMinus={() => step('confirmorder_tradeupreduce', on.onMinus)}
            />
          </View>
        </View>
      </View>
    </ExView>
  )
}

/**
 * The card's width and right margin, 168 + 12, make the 180 that TradeUp scrolls by and measures
 * the strip with, so they must change together. The price is placed outside the flow and takes no
 * room from the stepper.
 */
const styles = StyleSheet.create({
  card: {
    width: rpx(168),
    height: rpx(194),
    marginRight: rpx(12),
    overflow: 'hidden',
    borderWidth: rpx(2),
    borderRadius: rpx(16),
    borderColor: '#F5E5CB',
    backgroundColor: colors.surface,
  },
  product: { alignItems: 'center', paddingTop: rpx(8) },
  picture: { width: rpx(100), height: rpx(100), borderRadius: rpx(12) },
  nameRow: { flexDirection: 'row', alignItems: 'center' },
  name: { fontSize: rpx(22), lineHeight: rpx(34), color: colors.text },
  badge: { width: rpx(24), height: rpx(24) },
  foot: { flex: 1, justifyContent: 'center' },
  price: {
    position: 'absolute',
    left: rpx(10),
    whiteSpace: 'nowrap',
    ...transition('opacity', 500, 'cubic-bezier(0.5, 1, 0.89, 1)'),
  },
  faded: { opacity: 0 },
  stepper: {
    alignSelf: 'flex-end',
    paddingHorizontal: rpx(8),
    backgroundImage: `linear-gradient(90deg, #FFFFFF00, #FFFFFF ${rpx(8)}px)`,
  },
})
