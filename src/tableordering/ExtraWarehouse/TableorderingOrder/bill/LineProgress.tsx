import type { CartItem } from '@table/state/orders/lines/cartItem'
import { applyProductionStatusToItem } from '@table/state/orders/production'
import { useMemo } from 'react'
import { StyleSheet } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { DishProgress, Inspection } from '@/qv/aiComponents/DishProgress'
import { getAiCondimentsDesc } from './dishTexts'
import { isPieceOf } from './isPieceOf'

const PIZZA = 'jcbisa'

/** Under a dish that the kitchen has: when it will be ready, and for pizzas how far each has come. */
export function LineProgress({ item }: { item: CartItem }) {
  const status = useAppSelector(({ orders }) => orders.orderAiStatus)
  if (!status || !item.isPlacedItem) return null
  const { desc, nodeItemText } = applyProductionStatusToItem<
    CartItem & { desc?: string; nodeItemText?: string }
  >(item)
  const isPizza = item.basicCategory === PIZZA
  const withQualityCheck = status.aiByStore !== false
  return (
    <DishProgress
      status={nodeItemText || desc}
      renderPizzas={isPizza ? (onClose) => <Pizzas {...{ item, withQualityCheck, onClose }} /> : undefined}
      style={styles.row}
    />
  )
}

/** The kitchen names the day of a step as well. */
const clockIn = (time?: string) => time?.match(/\d\d:\d\d/)?.[0]

interface PizzasProps {
  item: CartItem
  withQualityCheck: boolean
  onClose(): void
}

function Pizzas({ item, withQualityCheck, onClose }: PizzasProps) {
  const { productionProgress, pizzaAiReportList } = useAppSelector(({ orders }) => orders)
  const { linkId, sequenceId = '' } = item
  const pizzas = useMemo(() => {
    const isOfLine = isPieceOf({ linkId, sequenceId })
    return productionProgress.filter(isOfLine).map((pizza) => ({
      ...pizza,
      sequnceID: sequenceId,
      status: pizza.status.map((step) => ({ ...step, stepTime: clockIn(step.stepTime) })),
    }))
  }, [productionProgress, linkId, sequenceId])
  // Before its check a pizza has an empty one.
  const reports = pizzaAiReportList
    .filter(({ emptyReport }) => !emptyReport)
    .filter(isPieceOf(item))
    .map((report) => ({ ...report, condimentsDesc: getAiCondimentsDesc(item) }))
  return <Inspection {...{ pizzas, reports, withQualityCheck, onClose }} scene="settlement" />
}

const styles = StyleSheet.create({ row: { marginTop: rpx(-16), marginBottom: rpx(24) } })
