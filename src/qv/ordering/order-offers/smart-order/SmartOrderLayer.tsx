/*
 * Shows a sheet with a tab for each threshold that was open when it was opened, and the dishes
 * that help to reach the selected one. The parent opens it through the ref. `useSmartOrder` then
 * loads the data, and the sheet slides up only if there is something to show. From then on the
 * hook holds the selected tab and the counts, while the rows and tabs just draw them and pass
 * presses back. The total comes straight from the store, so it follows the cart as dishes are
 * added or removed.
 */
import { type Ref, useImperativeHandle, useRef } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { look } from '@/qv/common-components/business/bill/look'
import { OfferSheet, SheetFooter } from '@/qv/common-components/business/bill/OfferSheet'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { QVCountBox } from '@/qv/common-components/common/count-box/QVCountBox'
import type { SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { QVPrice } from '@/qv/common-components/common/QVPrice'
import type { Screen } from '@/qv/ordering/core/constants'
import type { Layer } from '@/qv/ordering/core/flowValues'
import { CloseButton } from '@/qv/ordering/order-offers/CloseButton'
import type { GatheredItem } from '@/qv/ordering/state/cart/smartOrder'
import type { CollectType } from '@/qv/ordering/wire/codes'
import { primePrice } from '@/qv/ordering-shared/priceCalculation'
import { TipText } from './TipText'
import { useSmartOrder } from './useSmartOrder'

/**
 * A minimum, in the units that `rpx` takes: a longer tip can widen its tab.
 */
const TAB_WIDTH = 316

interface Opening {
  /**
   * The tab to start on. Without it, or if that threshold is already reached, the first open one
   * is selected.
   */
  collectType?: CollectType
}

/** For each threshold that the cart has not reached, small dishes that would close the gap. */
export default function SmartOrderLayer({ ref, screen }: { ref?: Ref<Layer<Opening>>; screen: Screen }) {
  const sheet = useRef<SlideUpLayerHandle>(null)
  const total = useAppSelector((state) => state.cart_data.cartAmount)
  const order = useSmartOrder(screen)
  const closeAction = () => sheet.current?.closeAction()
  // Data comes first and the sheet second. When `start` answers false it has already shown a
  // toast, so nothing more is done here and the sheet stays shut. The default `{}` allows a call
  // without an argument.
  const openAction = useOneAtATime(async ({ collectType }: Opening = {}) => {
    if (await order.start(collectType)) sheet.current?.openAction()
  })
  // There is no dependency list, so the handle is renewed on each render and its functions belong
  // to the latest one.
  useImperativeHandle(ref, () => ({ openAction, closeAction }))

  // A tab whose threshold has been reached stays in place and shows 已满足 instead of its tip,
  // because `open` is then undefined. The rows are numbered from 1 for `onPlus`, so the first dish
  // is reported as row 1. Closing by the cross or by 选好了 does the same thing: each plus or minus
  // has already been sent to the cart, and there is no selection left to confirm or discard.
  return (
    <OfferSheet ref={sheet} name="凑单助手">
      <View style={styles.header}>
        <Text role="heading" style={styles.title}>
          凑单助手
        </Text>
        <View role="tablist" style={styles.tabs}>
          {order.tabs.map(({ collectType, title, open }) => (
            <Pressable
              key={collectType}
              role="tab"
              aria-selected={collectType === order.currentTabType}
              style={[styles.tab, collectType === order.currentTabType && styles.currentTab]}
              onPress={() => order.setCurrentTabType(collectType)}
            >
              <Text style={look.title}>{title}</Text>
              {open ? (
                <TipText tip={open} style={styles.tabTip} />
              ) : (
                <Text style={styles.reached}>已满足</Text>
              )}
            </Pressable>
          ))}
        </View>
      </View>
      <CloseButton onPress={closeAction} />
      <ScrollView
        role="list"
        style={styles.list}
        contentContainerStyle={styles.rows}
        showsVerticalScrollIndicator={false}
      >
        {order.dataList.map((product, row) => (
          <ProductRow
            key={product.linkId}
            product={product}
            count={order.selectedCountMap[product.linkId] ?? 0}
            onPlus={() => order.onPlus(product, row + 1)}
            onMinus={() => order.onMinus(product)}
          />
        ))}
      </ScrollView>
      <SheetFooter ground={colors.surface} space={48}>
        <Text style={styles.total}>{`合计 ¥${primePrice(total)}`}</Text>
        <QVButton title="选好了" style={styles.done} onClick={closeAction} />
      </SheetFooter>
    </OfferSheet>
  )
}

interface ProductRowProps {
  product: GatheredItem
  /**
   * The net number added since the sheet was opened, not the quantity in the cart. It starts at 0
   * even for a dish that the cart already holds.
   */
  count: number
  /**
   * The result is ignored: the new count arrives as a prop once the cart has accepted the change.
   */
  onPlus(): unknown
  onMinus(): unknown
}

/**
 * Keeps no state of its own, so the count box cannot run ahead of the cart. `maxQty` is the limit
 * that the box is given, while the limit of a promotion is applied later, in `onPlus` of the hook.
 */
function ProductRow({ product, count, onPlus, onMinus }: ProductRowProps) {
  return (
    <View role="listitem" aria-label={product.nameCn} style={[look.row, styles.row]}>
      <QVNetImage src={product.imgUrlS} mode="aspectFit" style={styles.picture} />
      <View style={styles.words}>
        <Text numberOfLines={1} style={look.title}>
          {product.nameCn}
        </Text>
        <QVPrice price={product.price} originPrice={product.orgPrice} size={32} />
      </View>
      <QVCountBox count={count} maxLimit={product.maxQty} onPlus={onPlus} onMinus={onMinus} />
    </View>
  )
}

/**
 * The list may shrink below its height of 860 but does not grow, so a short list leaves its space
 * empty and the sheet keeps its size when the tab changes.
 */
const styles = StyleSheet.create({
  header: { height: rpx(216), backgroundImage: 'linear-gradient(#FFE0CC, #FFFFFF)' },
  title: {
    lineHeight: rpx(100),
    textAlign: 'center',
    fontSize: rpx(38),
    fontWeight: '800',
    color: colors.kitRed,
  },
  tabs: {
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'center',
    gap: rpx(24),
    height: rpx(116),
  },
  tab: {
    minWidth: rpx(TAB_WIDTH),
    height: rpx(92),
    paddingHorizontal: rpx(8),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: rpx(16),
    backgroundColor: 'rgba(255, 255, 255, 0.6)',
  },
  currentTab: { borderColor: colors.kitRed, backgroundColor: colors.surface },
  tabTip: { fontSize: rpx(22) },
  reached: { fontSize: rpx(22), color: '#2FA866' },
  list: { flexGrow: 0, height: rpx(860), flexShrink: 1 },
  rows: { paddingHorizontal: rpx(32), paddingBottom: rpx(156) },
  row: { height: rpx(152), gap: rpx(20) },
  picture: { width: rpx(128), height: rpx(128) },
  words: { flex: 1, gap: rpx(12) },
  total: { lineHeight: rpx(80), fontSize: rpx(30), fontWeight: '500', color: colors.text },
  done: { width: rpx(240), height: rpx(80) },
})
