/*
 * Connects an order line to the shared dish progress and, where the line has digital pizza data,
 * to the inspection of its pizzas.
 */
import { StyleSheet } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { DishProgress, Inspection } from '@/qv/aiComponents/DishProgress'
import type { FoodLine } from '@/qv/orderDetails/model/view'

/**
 * Exported because the components of a meal open the same inspection. Missing pizza data becomes
 * an empty list.
 */
export function PizzasOfLine({ line, onClose }: { line: FoodLine; onClose(): void }) {
  const withQualityCheck = useAppSelector((state) => Boolean(state.order_detail.orderStatus?.isAITest))
  return (
    <Inspection
      pizzas={line.digitalPizzaStatusData?.itemData ?? []}
      reports={line.pizzaAIReportList}
      withQualityCheck={withQualityCheck}
      scene="orderdetails"
      onClose={onClose}
    />
  )
}

/** Under a dish of a table order: when it will be ready, and for pizzas how far each has come. */
export const LineProgress = ({ line }: { line: FoodLine }) => (
  <DishProgress
    status={line.currentStepName || line.itemStatusDesc}
    renderPizzas={
      line.digitalPizzaStatusData ? (onClose) => <PizzasOfLine line={line} onClose={onClose} /> : undefined
    }
    style={styles.row}
  />
)

/**
 * The dish row above leaves 28 below itself. Pulling up by 20 brings the progress to 8 beneath it,
 * and the 28 is then given again below.
 */
const styles = StyleSheet.create({ row: { marginTop: -rpx(20), marginBottom: rpx(28) } })
