import { useMemo } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { BinIcon } from '@/qv/common-components/common/icons/drawings'
import { BaseSdk, tdEvent } from '@/qv/ordering/core/BaseSdk'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { changeLineCount, clearCart } from '@/qv/ordering/menu/cart/cartChanges'
import { useCartBottomHeight } from '@/qv/ordering/menu/cart/cartGeometry'
import { CART_PAGES, type CartPage } from '@/qv/ordering/menu/cart/cartPages'
import { isSelected, packingFeeDescOf, type Selection } from '@/qv/ordering/menu/cart/cartRules'
import { RecommendedCard } from '@/qv/ordering/order-offers/prime/RecommendedCard'
import { sortCartItemsByRelation } from '@/qv/ordering/services/foodRelations'
import { editCartLine } from '@/qv/ordering/services/foodService'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { initialData } from '@/qv/ordering/state/initial/slice'
import { storeData } from '@/qv/ordering/state/store/slice'
import { CartLineItem } from './CartLineItem'
import { CartPackItem } from './CartPackItem'

function askToClear() {
  void DataControl.openTipLayer({
    titleArr: ['确认清空购物车吗？'],
    btnArr: [{ text: '再想想' }, { text: '确认清空', handler: clearCart }],
  })
}

function onOpenPackExplain(page: CartPage) {
  tdEvent('shoppingbox_packingcharge_click')
  BaseSdk.onEvent('shoppingbox_packingcharge', { eventType: 'onClickEvent' })
  tdEvent('packagfee_page_load')
  DataControl.getLayer(CART_PAGES[page].packing)?.openAction({
    packageItem: cartState().foodInfo.packageInfo,
    packingFeeDesc: packingFeeDescOf(initialData().cmsData, storeData().currentStore.storeType),
  })
}

/** The cart's lines; those that another flow has just added stand first. */
export function CartContent({ page, selection }: { page: CartPage; selection?: Selection }) {
  const { foodList, packageInfo } = useAppSelector((state) => state.cart_data.foodInfo)
  const cards = useAppSelector((state) => state.cart_data.primeInfo.primeItems)
  const count = useAppSelector((state) => state.menu_data.totalPriceInfo.totalCount)
  const bottomHeight = useCartBottomHeight()
  const lines = useMemo(() => {
    const selectedFirst = foodList.toSorted(
      (one, other) => Number(isSelected(other, selection)) - Number(isSelected(one, selection)),
    )
    return sortCartItemsByRelation([...selectedFirst, ...cards])
  }, [foodList, cards, selection])

  return (
    <View style={[styles.content, { paddingBottom: rpx(bottomHeight) }]}>
      <View style={styles.header}>
        <Text role="heading" style={styles.title}>
          已选餐品
        </Text>
        <Text style={styles.count}>{`共${count}件`}</Text>
        <Pressable accessibilityRole="button" style={styles.clear} onPress={askToClear}>
          <BinIcon size={30} />
          <Text style={styles.clearText}>清空购物车</Text>
        </Pressable>
      </View>
      <ScrollView
        role="list"
        style={styles.lines}
        contentContainerStyle={styles.linesContent}
        showsVerticalScrollIndicator={false}
      >
        <RecommendedCard />
        {lines.map((line) => (
          <CartLineItem
            key={line.id}
            item={line}
            isMarked={isSelected(line, selection)}
            onPressNum={changeLineCount}
            onMealChange={editCartLine}
          />
        ))}
        <CartPackItem packageInfo={packageInfo} onOpenPackExplain={() => onOpenPackExplain(page)} />
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  content: { flexShrink: 1 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    height: rpx(96),
    paddingLeft: rpx(32),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
  },
  title: { fontSize: rpx(32), fontWeight: '600', color: colors.text },
  count: { marginLeft: rpx(12), fontSize: rpx(24), color: colors.textFaint },
  clear: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'stretch',
    gap: rpx(6),
    marginLeft: 'auto',
    paddingHorizontal: rpx(32),
  },
  clearText: { fontSize: rpx(24), color: '#888888' },
  lines: { flexGrow: 0, maxHeight: rpx(860) },
  linesContent: { paddingVertical: rpx(8) },
})
