import { lazy, Suspense, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import type { FoodLine } from '@/qv/orderDetails/model/view'

const AIInspection = lazy(async () => ({
  default: (await import('@/qv/aiComponents/AIInspection/AIInspection')).AIInspection,
}))

export function PizzasOfLine({ line }: { line: FoodLine }) {
  const withQualityCheck = useAppSelector((state) => Boolean(state.order_detail.orderStatus?.isAITest))
  return (
    <Suspense>
      <AIInspection
        pizzas={line.digitalPizzaStatusData?.itemData ?? []}
        reports={line.pizzaAIReportList}
        withQualityCheck={withQualityCheck}
        scene="orderdetails"
      />
    </Suspense>
  )
}

/** Under a dish of a table order: when it will be ready, and for pizzas how far each has come. */
export function LineProgress({ line }: { line: FoodLine }) {
  const [isOpen, setOpen] = useState(false)
  const status = line.currentStepName || line.itemStatusDesc
  const hasPizzas = Boolean(line.digitalPizzaStatusData)
  if (!status && !hasPizzas) return null
  return (
    <>
      <View style={styles.row}>
        <Text style={styles.status}>{status}</Text>
        {hasPizzas && (
          <Pressable
            role="button"
            aria-expanded={isOpen}
            hitSlop={10}
            onPress={() => setOpen(!isOpen)}
            style={styles.toggle}
          >
            <Text style={styles.toggleText}>{isOpen ? '收起进度' : '查看进度'}</Text>
            <QVIcon type={isOpen ? 'arrow-up' : 'arrow-down'} size={24} color="#888888" />
          </Pressable>
        )}
      </View>
      {isOpen && <PizzasOfLine line={line} />}
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginTop: -rpx(20), marginBottom: rpx(28), marginLeft: rpx(132) },
  status: { flex: 1, color: '#111111', fontSize: rpx(24), lineHeight: rpx(32) },
  toggle: { flexDirection: 'row', alignItems: 'center' },
  toggleText: { color: '#888888', fontSize: rpx(24), lineHeight: rpx(32) },
})
