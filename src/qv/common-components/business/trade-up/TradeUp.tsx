/*
 * Shows a sideways strip of products and passes each add, removal and press up to the parent, from
 * which the quantities come back in items. All three go through onScrollLeft, which runs the
 * parent's callback and then brings the neighbour before the touched card to the front. Scrolling
 * also decides, after a short rest, whether the shadow at the right edge is still shown.
 */
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { type DragScrollHandle, DragScrollView } from '@/platform/components/drag-scroll/DragScrollView'
import { TDController } from '@/qv/common-components/common/tracker/TDController'
import { TradeUpItem } from './TradeUpItem'
import type { TradeUpProduct } from './tradeUpProduct'

interface TradeUpProps<Item> {
  title?: string
  /** The most that can be saved, in yuan. */
  price?: string
  items?: Item[]
  brand?: string
  /**
   * The field that the list keys are built from. The index is joined to it, so equal values do not
   * collide.
   */
  uniqueKey?: keyof Item
  storeCode?: string
  orderId?: string
  /**
   * maxAdd is worked out by the item from the limits of the product and its promotion, so the
   * parent need not derive it again.
   */
  onPlus(item: Item, maxAdd: number): unknown
  onMinus(item: Item): unknown
  onPress(item: Item, maxAdd: number): unknown
}

/** In design units: a card with its gap, and how much of the strip is seen. */
const CARD = 180
const IN_VIEW = 718

/** Small things that can be added to an order at a special price. */
export function TradeUp<Item extends TradeUpProduct>(props: TradeUpProps<Item>) {
  const { title = '超值加购', price, items = [], brand, uniqueKey = 'linkId', storeCode, orderId } = props
  const strip = useRef<DragScrollHandle>(null)
  const lastTarget = useRef(0)
  const showShadowTimeout = useRef<ReturnType<typeof setTimeout>>(undefined)
  const [isAtEnd, setAtEnd] = useState(false)

  // The load event is sent on mounting and again when brand changes. The cleanup drops a waiting
  // shadow timer, which would otherwise set state after the strip is gone.
  useEffect(() => {
    TDController.onEvent('confirmorder_traedup_load_click', brand)
    return () => clearTimeout(showShadowTimeout.current)
  }, [brand])

  function handleShowShadow(offset: number) {
    // Each scroll event restarts the wait, so the shadow changes only after 200 ms without one.
    // Six items reach the end past rpx(180 * 6 - 718), that is rpx(362).
    clearTimeout(showShadowTimeout.current)
    showShadowTimeout.current = setTimeout(() => setAtEnd(offset > rpx(CARD * items.length - IN_VIEW)), 200)
  }

  /** After the action, the card before this one becomes the first in view. */
  function onScrollLeft(index: number, action: () => unknown) {
    action()
    const target = rpx((index - 1) * CARD)
    // Acting again on the same card gives the same target and leaves the strip alone, even if the
    // customer has dragged it since. Index 3 asks for rpx(360); index 1 asks for 0, which equals
    // the starting value, so it moves nothing at first.
    if (target === lastTarget.current) return
    lastTarget.current = target
    strip.current?.scrollTo(target, { animated: true })
  }

  if (items.length === 0) return null
  return (
    <View style={styles.block}>
      <Text role="heading" style={styles.title}>
        {title}
        {Number(price) > 0 && (
          <>
            ，最高可省<Text style={styles.saving}>{`\u00a0¥${price}`}</Text>
          </>
        )}
      </Text>
      <View style={styles.area}>
        <DragScrollView
          ref={strip}
          horizontal
          role="list"
          aria-label={title}
          contentContainerStyle={styles.cards}
          onScroll={handleShowShadow}
        >
          {items.map((item, index) => (
            <TradeUpItem
              key={`${item[uniqueKey]}_${index}`}
              item={item}
              tradeUpIndex={index}
              storeCode={storeCode}
              orderId={orderId}
              onPlus={(maxAdd) => onScrollLeft(index, () => props.onPlus(item, maxAdd))}
              onMinus={() => onScrollLeft(index, () => props.onMinus(item))}
              onPress={(maxAdd) => onScrollLeft(index, () => props.onPress(item, maxAdd))}
            />
          ))}
        </DragScrollView>
        {items.length > 3 && !isAtEnd && <View style={styles.shadow} />}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  block: {
    marginTop: rpx(24),
    paddingBottom: rpx(18),
    overflow: 'hidden',
    borderRadius: rpx(24),
    backgroundColor: colors.surface,
    backgroundImage: 'linear-gradient(#FAF0DE, #F9DAA92B 51%, #FFF0DA52 59%, #FFFFFF6B 77%)',
  },
  title: {
    padding: rpx(24),
    paddingBottom: rpx(18),
    fontSize: rpx(28),
    fontWeight: '500',
    color: colors.text,
  },
  saving: { color: colors.kitRed },
  area: { width: rpx(686), height: rpx(200) },
  cards: { paddingLeft: rpx(24), paddingRight: rpx(12) },
  shadow: {
    position: 'absolute',
    top: rpx(4),
    right: 0,
    width: rpx(40),
    height: rpx(186),
    pointerEvents: 'none',
    backgroundImage: 'linear-gradient(90deg, #FFFFFF00, #FFFFFF)',
  },
})
