import { distinctNews } from '@table/sameTable/pushMultiPersonToast'
import { isDish } from '@table/state/orders/lines/cartItem'
import { mergeCartItems, splitOrderedItems } from '@table/state/orders/lines/mergeLines'
import type { TableOrder } from '@table/wire/order'
import { ScrollView, StyleSheet, View } from 'react-native'
import { screen, ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { CachedImage } from '@/platform/components/CachedImage'
import { LoadingPoint } from '@/qv/common-components/common/LoadingPoint'
import { CartPrimeBlock } from './CartPrimeBlock'
import { CartRefresh } from './CartRefresh'
import { DiscountBlock } from './DiscountBlock'
import { GiftRow } from './GiftRow'
import { OrderedLine } from './OrderedLine'
import { PrimeAddPriceRows } from './PrimeAddPriceRow'
import { panelLight } from './pictures'
import { MultiPersonHeader, OrderedHeader, UnorderedHeader } from './SectionHeaders'
import { UnorderedLine } from './UnorderedLine'

interface CartDetailsProps {
  order: TableOrder
  isLoading: boolean
  /** What the bar covers of the panel. */
  bottom: number
  onRefresh(): void
  onClear(): void
}

/** What lies in the table's cart: first what can still be changed, then what the kitchen has. */
export function CartDetails({ order, isLoading, bottom, onRefresh, onClear }: CartDetailsProps) {
  const { userList, orderUserId, multiPersonOrderingMessage } = useAppSelector(({ orders }) => orders)
  const { orderedList, unorderedList } = splitOrderedItems(order.items.filter(isDish))
  const placed = mergeCartItems(orderedList)
  const news = distinctNews(multiPersonOrderingMessage.cart).map(({ message, showIcon, iconUrl }) => ({
    message,
    picture: showIcon ? iconUrl : undefined,
  }))

  return (
    <View style={[styles.panel, { paddingBottom: bottom }]}>
      <CachedImage source={panelLight} resizeMode="stretch" style={styles.light} />
      <CartRefresh refreshMessage={news} refreshShoppingCart={onRefresh} />
      {unorderedList.length > 0 &&
        (userList.length > 1 ? (
          <MultiPersonHeader diners={userList} ownId={orderUserId} onClear={onClear} />
        ) : (
          <UnorderedHeader onClear={onClear} />
        ))}
      <ScrollView style={styles.lines} showsVerticalScrollIndicator={false}>
        {unorderedList.length > 0 && (
          <View role="list" aria-label="已选餐品">
            {unorderedList.map((line) => (
              <UnorderedLine key={line.itemId} item={line} />
            ))}
            <PrimeAddPriceRows order={order} />
            <GiftRow order={order} />
          </View>
        )}
        <DiscountBlock order={order} />
        {placed.length > 0 && (
          <View style={styles.ordered}>
            <OrderedHeader />
            <View role="list" aria-label="已下单餐品">
              {placed.map((line) => (
                <OrderedLine key={line.itemId} item={line} />
              ))}
              <PrimeAddPriceRows order={order} isOrdered />
            </View>
          </View>
        )}
      </ScrollView>
      <CartPrimeBlock />
      {isLoading && (
        <View style={styles.loading}>
          <LoadingPoint />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  panel: { flexShrink: 1 },
  light: {
    position: 'absolute',
    top: ypx(-260),
    left: 0,
    right: 0,
    zIndex: -1,
    height: ypx(280),
    pointerEvents: 'none',
  },
  // On a low screen, too, the button above the panel stays clear of the search page's header.
  lines: { flexGrow: 0, maxHeight: Math.min(ypx(420), screen.height - ypx(320)) },
  ordered: { marginTop: ypx(8), backgroundColor: '#FAFAFA' },
  loading: { position: 'absolute', top: ypx(12), alignSelf: 'center', pointerEvents: 'none' },
})
