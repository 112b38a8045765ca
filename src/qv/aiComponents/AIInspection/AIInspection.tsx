import { useContext, useEffect, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { trackAi } from '@/qv/aiComponents/aiTracker'
import { PizzaPhoto, QualityStamp, ReportButton } from '@/qv/aiComponents/ReportParts'
import { useAIReportSheet } from '@/qv/aiComponents/useAIReportSheet'
import { QVScanPizza } from '@/qv/common-components/advanced/QVScanPizza'
import type { AiReport, PizzaProgress } from '@/qv/orderDetails/model/view'
import { StepMark } from './StepMark'
import { AI_STEP, AIInspectionContext, AIInspectionContextNoSwitch, LAST_STEP } from './steps'

interface AIInspectionProps {
  pizzas: PizzaProgress[]
  reports?: AiReport[]
  withQualityCheck: boolean
  /** The page that it stands on. */
  scene: 'orderdetails' | 'settlement'
}

const isReportOf = (pizza: PizzaProgress) => (report: AiReport) =>
  report.linkId === pizza.linkId &&
  report.keyIndex === pizza.keyIndex &&
  report.sequnceID === (pizza.sequnceID ?? '') + (pizza.sequnceBakID ?? '')

/** The pizzas of one line, each step by step until it has its report. */
export function AIInspection({ pizzas, reports = [], withQualityCheck, scene }: AIInspectionProps) {
  const [openReport, sheet] = useAIReportSheet(reports)
  function showReport(index: number) {
    trackAi(`ai_${scene}_viewreport_click`)
    openReport(index)
  }
  return (
    <View>
      {pizzas.map((pizza, place) => {
        const index = reports.findIndex(isReportOf(pizza))
        return (
          <View key={place} role="group" aria-label={`${pizza.name}制作进度`} style={styles.pizza}>
            <Pizza
              pizza={pizza}
              lead={pizzas.length > 1 ? `第${place + 1}份：` : ''}
              withQualityCheck={withQualityCheck}
              onReport={index < 0 ? undefined : () => showReport(index)}
            />
          </View>
        )
      })}
      {sheet}
    </View>
  )
}

interface PizzaProps {
  pizza: PizzaProgress
  lead: string
  withQualityCheck: boolean
  /** Given once the pizza has passed. */
  onReport?(): void
}

function Pizza({ pizza, lead, withQualityCheck, onReport }: PizzaProps) {
  const steps = useContext(withQualityCheck ? AIInspectionContext : AIInspectionContextNoSwitch)
  const { stepList, stepDesc, aiDuration } = steps
  const hasReport = Boolean(onReport)
  const [showsReport, setShowsReport] = useState(hasReport)
  useEffect(() => {
    const timer = setTimeout(() => setShowsReport(hasReport), aiDuration)
    return () => clearTimeout(timer)
  }, [hasReport, aiDuration])

  if (onReport && showsReport) return <Finished pizza={pizza} lead={lead} onReport={onReport} />
  const current = hasReport ? AI_STEP : pizza.currentStep
  if (current === LAST_STEP) return <AISimpleDesc desc={lead + stepDesc[LAST_STEP]} />
  const timeOf = (step: number) => pizza.status.find(({ stepNo }) => Number(stepNo) === step)?.stepTime
  return (
    <>
      <Text style={styles.state}>{lead + stepDesc[current]}</Text>
      <View style={styles.row}>
        <View style={styles.scanBox}>
          <PizzaPhoto url={pizza.imageUrl} style={styles.photo} />
          {current === AI_STEP && <AIScanView />}
        </View>
        <View style={styles.steps}>
          {stepList.map((title, step) =>
            title ? (
              <View key={title} style={styles.step}>
                <Text style={styles.label}>{title}</Text>
                <StepMark step={step} current={current} />
                <Text style={styles.time}>{timeOf(step)}</Text>
              </View>
            ) : null,
          )}
        </View>
      </View>
    </>
  )
}

const AIScanView = () => (
  <View style={StyleSheet.absoluteFill}>
    <QVScanPizza />
  </View>
)

const AISimpleDesc = ({ desc }: { desc: string }) => <Text style={[styles.state, styles.alone]}>{desc}</Text>

function Finished({ pizza, lead, onReport }: { pizza: PizzaProgress; lead: string; onReport(): void }) {
  return (
    <>
      <Text style={styles.state}>
        {lead + (pizza.currentStep === LAST_STEP ? pizza.desc : 'AI质检已通过')}
      </Text>
      <View style={styles.row}>
        <PizzaPhoto url={pizza.photoUrl} style={[styles.photo, styles.rounder]} />
        <View style={styles.result}>
          <Text numberOfLines={2} style={styles.comment}>
            {pizza.aiComment}
          </Text>
          <ReportButton isBold onPress={onReport} />
        </View>
        <QualityStamp />
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  pizza: {
    marginBottom: ypx(12),
    paddingVertical: ypx(10),
    paddingHorizontal: ypx(16),
    borderRadius: ypx(8),
    backgroundColor: colors.page,
  },
  state: {
    marginTop: ypx(10),
    marginBottom: ypx(20),
    color: '#111111',
    fontSize: ypx(14),
    fontWeight: '700',
  },
  alone: { marginBottom: ypx(10) },
  row: { flexDirection: 'row', alignItems: 'center', marginBottom: ypx(10) },
  scanBox: { borderRadius: ypx(10), overflow: 'hidden' },
  photo: { width: ypx(114), height: ypx(114) },
  rounder: { borderRadius: ypx(12), overflow: 'hidden' },
  steps: { flex: 1, marginLeft: ypx(12) },
  step: { height: ypx(17), flexDirection: 'row', alignItems: 'center', marginVertical: ypx(2.5) },
  label: { width: ypx(50), marginRight: ypx(2), color: '#111111', fontSize: ypx(12) },
  time: { marginLeft: 'auto', color: colors.textFaint, fontSize: ypx(12) },
  result: {
    flex: 1,
    height: ypx(98),
    justifyContent: 'space-between',
    marginLeft: ypx(12),
    paddingVertical: ypx(8),
  },
  comment: { color: '#111111', fontSize: ypx(12) },
})
