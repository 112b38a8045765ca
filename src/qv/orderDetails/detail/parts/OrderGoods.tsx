/*
 * Lists the dishes of an order in a card that folds when there are many, followed by the prime
 * cards and the amounts. The order type decides whether cards are set apart and whether the
 * store's name is the title.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { TitleWrapper } from '@/qv/orderDetails/components/TitleWrapper'
import type { ShownOrder } from '@/qv/orderDetails/detail/useOrderDetail'
import { ORDER_TYPE } from '@/qv/orderDetails/model/constants'
import { DataControl } from '@/qv/orderDetails/state/DataControl'
import { Amounts } from './Amounts'
import { FoodLineView } from './FoodLineView'
import { PrimeCardsStrip } from './PrimeCardsStrip'

/**
 * Five lines are shown without a fold button; with six, five are shown and the button appears.
 */
const linesAtFirst = 5

/** What was ordered and what it came to. */
export function OrderGoods({ order }: { order: ShownOrder }) {
  const [showsAll, setShowsAll] = useState(false)
  const type = DataControl.getCurrentType()
  const { normalArr } = order.formattedItems
  // Only a table order sets its cards apart. For the other types this is empty, and cards stay
  // among the dishes.
  const cards = normalArr.filter(({ lineKind }) => type === ORDER_TYPE.TABLE && lineKind === 'card')
  const lines = normalArr.filter((line) => !cards.includes(line))
  // A delivery without a store name falls back to the general title.
  const title = (type === ORDER_TYPE.DELIVERY && order.address.storeName) || '餐品详情'
  // The fold's label takes its number from the order's itemCount, not from the number of lines.
  return (
    <TitleWrapper title={title}>
      {(showsAll ? lines : lines.slice(0, linesAtFirst)).map((line) => (
        <FoodLineView key={line.id} line={line} />
      ))}
      {lines.length > linesAtFirst && (
        <Pressable role="button" onPress={() => setShowsAll(!showsAll)} style={styles.fold}>
          <Text style={styles.foldLabel}>
            {showsAll ? '收起' : `展开全部（共${order.orderItemsData.itemCount}件）`}
          </Text>
          <QVIcon type={showsAll ? 'arrow-up' : 'arrow-down'} size={26} color={colors.textFaint} />
        </Pressable>
      )}
      <PrimeCardsStrip cards={cards} phone={order.orderItemsData.phone} />
      <Amounts order={order} />
    </TitleWrapper>
  )
}

const styles = StyleSheet.create({
  fold: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', paddingBottom: rpx(24) },
  foldLabel: { color: colors.textFaint, fontSize: rpx(24) },
})
