/*
 * Draws one bought product as a low line with picture, name, price and stepper. A tap on the line
 * and the stepper's plus run the same add, and the minus runs remove; each sends its reports first
 * and then hands the product to the page with the source "buyed". The row keeps no count of its
 * own: the number in the cart comes in as a prop and goes to the stepper through useRowStepper.
 */
import { memo } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { exposureOf } from '@/qv/common-components/advanced/menu-card/menuCardTracking'
import type { FlyLayout } from '@/qv/common-components/advanced/menu-card/menuProduct'
import { ProductStepper } from '@/qv/common-components/advanced/ProductStepper'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { QVPrice } from '@/qv/common-components/common/QVPrice'
import commonComponentsTracker from '@/qv/common-components/common/tracker/commonComponentsTracker'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { TDController } from '@/qv/common-components/common/tracker/TDController'
import { adClickedWithObject } from '@/qv/common-components/common/tracker/tracker'
import { ELEMENT_HEIGHTS } from '@/qv/common-components/menu-list/constants'
import type { MenuSectionItem } from '@/qv/common-components/menu-list/menuSection'
import { useRowStepper } from '@/qv/common-components/menu-list/useRowStepper'

interface BuyHistoryListItemProps {
  item: MenuSectionItem
  /**
   * The place in the list as the reports name it, both in sortnum and at the end of the position
   * id.
   */
  boughtIndex: number
  /** How many are in the cart. */
  count: number
  storeCode?: string
  brand?: string
  defaultImg?: string
  isEnterprise?: boolean
  isOrderSecretary?: boolean
  isDirectAdd(item: MenuSectionItem): boolean
  onPlus(item: MenuSectionItem, from: FlyLayout, source: 'buyed'): unknown
  onMinus(item: MenuSectionItem, source: 'buyed'): unknown
  /**
   * The change is a difference and not the new number: from 2 to 5 gives 3, from 5 to 2 gives -3.
   */
  onPressNum(item: MenuSectionItem, change: number): unknown
}

/** A product that the customer has bought before, on one low line. */
export const BuyHistoryListItem = memo(function BuyHistoryListItem(props: BuyHistoryListItemProps) {
  const { item, boughtIndex, count, storeCode, brand } = props
  const { stepper, flyLayout } = useRowStepper(item, count, props.defaultImg)
  // Shared by the exposure and both clicks, so that they can be matched by product and place.
  const params = { product: `${item.nameCn}_${item.linkId}`, sortnum: boughtIndex }

  // The first tracker gets the name with "_click" added, the second one gets it bare.
  function track(event: 'menu_boughtplus' | 'menu_boughtreduce') {
    TDController.onEvent(`${event}_click`, brand, params)
    commonComponentsTracker.onEvent(event, { eventType: 'onClickEvent', params })
    const positionId = `ordering_menu_bought_item_${boughtIndex}`
    adClickedWithObject({ id: item.linkId, positionId, ext: { storeCode } })
  }
  // The tap is reported before the wait for the picture's layout. The page hears of the product
  // only after that, since onPlus needs the place from which the picture flies.
  async function add() {
    track('menu_boughtplus')
    props.onPlus(item, await flyLayout(), 'buyed')
  }
  function remove() {
    track('menu_boughtreduce')
    props.onMinus(item, 'buyed')
  }

  // For a product that is available this is false or undefined, which a style array skips.
  const ink = item.isSoldOut && styles.soldOut
  // The line is left out of the keyboard order with tabIndex -1, because the stepper beside it
  // offers the same action.
  return (
    <ExView expInfo={exposureOf({ eventId: 'menu_bought', params })} threshold={0.5}>
      <View role="listitem" aria-label={item.nameCn} style={styles.row}>
        <Pressable tabIndex={-1} style={styles.product} onPress={add}>
          <QVNetImage src={item.imgUrlS} mode="aspectFill" lazyLoad style={styles.picture} />
          <Text numberOfLines={1} style={[styles.name, ink]}>
            {item.nameCn}
          </Text>
          <QVPrice
            size={28}
            step={4}
            price={item.price}
            originPrice={item.orgPrice}
            isShowQi={item.isShowQi}
            style={styles.price}
            priceStyle={ink}
            rmbStyle={ink}
            qiStyle={ink}
          />
        </Pressable>
        <ProductStepper
          {...stepper}
          isDirect={props.isDirectAdd(item)}
          textCanClick={props.isEnterprise || props.isOrderSecretary}
          hitSlopRn={touchArea}
          onPlus={add}
          onMinus={remove}
          onPressNum={({ currentCount, preCount }) => props.onPressNum(item, currentCount - preCount)}
        />
      </View>
    </ExView>
  )
})

/** The rows stand close: a larger area would take the taps that are meant for the next one. */
const touchArea = { top: rpx(12), bottom: rpx(12), left: rpx(12), right: rpx(20) }

/**
 * The product part stretches over the full height of the row, so a tap above or below the text
 * counts too.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(16),
    height: rpx(ELEMENT_HEIGHTS.BUYED_ITEM),
    paddingHorizontal: rpx(24),
  },
  product: { flex: 1, flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch', gap: rpx(12) },
  picture: { width: rpx(48), height: rpx(48), borderRadius: rpx(8) },
  name: { flex: 1, fontSize: rpx(26), color: '#111' },
  price: { flexShrink: 0, marginTop: 0 },
  soldOut: { color: '#888888' },
})
