import { lazy, Suspense, useMemo, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { ink } from '@/qv/common-components/business/bill/look'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import type { CartItem } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/lines/cartItem'
import { applyProductionStatusToItem } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/production'
import { getAiCondimentsDesc } from './dishTexts'

const AIInspection = lazy(async () => ({
  default: (await import('@/qv/aiComponents/AIInspection/AIInspection')).AIInspection,
}))

const PIZZA = 'jcbisa'

/** Under a dish that the kitchen has: when it will be ready, and for pizzas how far each has come. */
export function LineProgress({ item }: { item: CartItem }) {
  const status = useAppSelector(({ orders }) => orders.orderAiStatus)
  const [isOpen, setOpen] = useState(false)
  if (!status || !item.isPlacedItem) return null
  const { desc, nodeItemText } = applyProductionStatusToItem<
    CartItem & { desc?: string; nodeItemText?: string }
  >(item)
  const isPizza = item.basicCategory === PIZZA
  if (!desc && !nodeItemText && !isPizza) return null
  return (
    <>
      <View style={styles.row}>
        <Text style={styles.status}>{nodeItemText || desc}</Text>
        {isPizza && (
          <Pressable
            role="button"
            aria-expanded={isOpen}
            hitSlop={10}
            style={styles.toggle}
            onPress={() => setOpen(!isOpen)}
          >
            <Text style={styles.note}>{isOpen ? '收起进度' : '查看进度'}</Text>
            <QVIcon type={isOpen ? 'arrow-up' : 'arrow-down'} size={24} color={ink.hint} />
          </Pressable>
        )}
      </View>
      {isOpen && <Pizzas item={item} withQualityCheck={status.aiByStore !== false} />}
    </>
  )
}

function Pizzas({ item, withQualityCheck }: { item: CartItem; withQualityCheck: boolean }) {
  const { productionProgress, pizzaAiReportList } = useAppSelector(({ orders }) => orders)
  const { linkId, sequenceId = '' } = item
  const pizzas = useMemo(() => {
    const isOfLine = (entry: { linkId?: string; sequnceID?: string }) =>
      entry.linkId === linkId && Boolean(entry.sequnceID?.startsWith(sequenceId))
    return productionProgress.filter(isOfLine).map((pizza) => ({ ...pizza, sequnceID: sequenceId }))
  }, [productionProgress, linkId, sequenceId])
  const reports = pizzaAiReportList
    .filter((report) => report.linkId === linkId && report.sequnceID.startsWith(sequenceId))
    .map((report) => ({ ...report, condimentsDesc: getAiCondimentsDesc(item) }))
  return (
    <Suspense>
      <AIInspection
        pizzas={pizzas}
        reports={reports}
        withQualityCheck={withQualityCheck}
        scene="settlement"
      />
    </Suspense>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginTop: rpx(-16), marginBottom: rpx(24), marginLeft: rpx(132) },
  status: { flex: 1, fontSize: rpx(24), lineHeight: rpx(32), color: ink.strong },
  toggle: { flexDirection: 'row', alignItems: 'center' },
  note: { fontSize: rpx(24), lineHeight: rpx(32), color: ink.hint },
})
