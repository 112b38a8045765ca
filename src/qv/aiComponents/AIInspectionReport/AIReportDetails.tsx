import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'
import { PizzaPhoto } from '@/qv/aiComponents/ReportParts'
import type { AiReport } from '@/qv/orderDetails/model/view'

/** Clockwise from the top left. An arrow runs from its label to a point on the pizza. */
const places = [
  {
    label: { right: ypx(236), top: ypx(48.5), alignItems: 'flex-end' },
    arrow: { width: 38, height: 21, at: { left: ypx(67), top: ypx(51) }, way: 'M0 4H20', to: [35, 18] },
  },
  {
    label: { left: ypx(237), top: ypx(52.5) },
    arrow: { width: 48, height: 29, at: { right: ypx(68), top: ypx(65) }, way: 'M48 1H28', to: [3, 26] },
  },
  {
    label: { left: ypx(237), top: ypx(195) },
    arrow: { width: 50, height: 49, at: { right: ypx(48), top: ypx(153) }, way: 'M46 40V26', to: [3, 3] },
  },
  {
    label: { right: ypx(236), top: ypx(185), alignItems: 'flex-end' },
    arrow: { width: 48, height: 29, at: { left: ypx(70), top: ypx(162) }, way: 'M0 28H20', to: [45, 3] },
  },
] as const

function TipArrow({ index }: { index: number }) {
  const { width, height, at, way, to } = places[index].arrow
  return (
    <Svg
      width={ypx(width)}
      height={ypx(height)}
      viewBox={`0 0 ${width} ${height}`}
      style={[styles.arrow, at]}
    >
      <path d={`${way}L${to.join(' ')}`} fill="none" stroke="#5a2800" />
      <circle cx={to[0]} cy={to[1]} r="2.4" fill="#ffffff" stroke="#5a2800" />
    </Svg>
  )
}

/** The photo, with what each of the four rules found around it. */
export function AIReportDetails({ data }: { data: AiReport }) {
  const tips = data.tips.slice(0, places.length)
  return (
    <View style={styles.block}>
      <PizzaPhoto url={data.photoUrl} style={styles.photo} />
      {tips.map((_, index) => (
        <TipArrow key={index} index={index} />
      ))}
      {tips.map(({ name, evaluation }, index) => (
        <View key={index} style={[styles.label, places[index].label]}>
          <Text style={styles.name}>{name.slice(0, 6)}</Text>
          <Text style={styles.evaluation}>{evaluation.slice(0, 6)}</Text>
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  block: {
    width: ypx(300),
    height: ypx(275),
    alignItems: 'center',
    justifyContent: 'center',
    marginVertical: ypx(2),
    borderRadius: ypx(5),
    backgroundColor: colors.page,
  },
  photo: {
    width: ypx(150),
    height: ypx(150),
    borderRadius: ypx(7),
    overflow: 'hidden',
    backgroundColor: colors.surface,
    boxShadow: '0 4px 8px rgba(0, 0, 0, 0.15)',
  },
  arrow: { position: 'absolute', zIndex: 5 },
  label: { position: 'absolute', width: ypx(65) },
  name: { marginBottom: ypx(3), color: colors.textSoft, fontSize: ypx(10), fontWeight: '700' },
  evaluation: { color: '#000000', fontSize: ypx(10) },
})
