import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { StepMark } from '@/qv/aiComponents/AIInspection/StepMark'
import { useAIReportSheet } from '@/qv/aiComponents/useAIReportSheet'
import { QVScanPizza } from '@/qv/common-components/advanced/QVScanPizza'
import { cardShadow } from '@/qv/orderDetails/components/TitleWrapper'
import type { ShownOrder } from '@/qv/orderDetails/detail/useOrderDetail'
import type { ProgressStep } from '@/qv/orderDetails/model/view'
import { AICardTitle, AIReportSwiper } from './AIReportSwiper'
import { LateCard } from './LateCard'

/** The kitchen's camera: at work while the pizzas are made, and its reports once all have passed. */
export function AIReportSection({ order: { orderStatus } }: { order: ShownOrder }) {
  const { isShowAITestView, pizzaAIReportList = [], stateList = [], currentStep = 0 } = orderStatus
  const [openReport, sheet] = useAIReportSheet(pizzaAIReportList)
  const making = stateList[currentStep]?.aiKey
  if (!isShowAITestView && !making) return null
  return (
    <LateCard>
      <View role="group" aria-label="AI质检" style={[styles.card, cardShadow]}>
        <View style={styles.grey}>
          {isShowAITestView ? (
            <AIReportSwiper
              data={pizzaAIReportList}
              title="您的比萨已通过AI质检"
              onShowAIReportView={openReport}
            />
          ) : (
            <Testing steps={stateList.filter(({ aiKey }) => aiKey)} current={Number(making)} />
          )}
        </View>
        {sheet}
      </View>
    </LateCard>
  )
}

const Testing = ({ steps, current }: { steps: ProgressStep[]; current: number }) => (
  <View style={styles.testing}>
    <AICardTitle title="比萨现点现做，AI全程把关" />
    <View style={styles.row}>
      <QVScanPizza />
      <View style={styles.list}>
        {steps.map(({ title, aiKey, time }) => (
          <View key={aiKey} style={styles.step}>
            <Text style={styles.label}>{title}</Text>
            <StepMark step={Number(aiKey)} current={current} />
            <Text style={styles.time}>{time}</Text>
          </View>
        ))}
      </View>
    </View>
  </View>
)

const styles = StyleSheet.create({
  card: { padding: ypx(16), borderRadius: ypx(12), backgroundColor: colors.surface },
  grey: { height: ypx(190), borderRadius: ypx(8), overflow: 'hidden', backgroundColor: colors.page },
  testing: { paddingHorizontal: ypx(16) },
  row: { flexDirection: 'row', alignItems: 'center' },
  list: { flex: 1, gap: ypx(4), marginTop: ypx(6.5), marginLeft: ypx(12) },
  step: { height: ypx(17), flexDirection: 'row', alignItems: 'center' },
  label: { minWidth: ypx(50), marginRight: ypx(4), color: '#111111', fontSize: ypx(12) },
  time: { marginLeft: 'auto', color: colors.textFaint, fontSize: ypx(12) },
})
