import { useState } from 'react'
import { type LayoutChangeEvent, Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'
import { PizzaPhoto } from '@/qv/aiComponents/ReportParts'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import type { AiReport } from '@/qv/orderDetails/model/view'
import { AIReportDetails } from './AIReportDetails'
import { quoted } from './reportTexts'

interface AIInspectionReportProps {
  data: AiReport
  /** The customer has folded or unfolded the text, which changes the card's height. */
  onIsorclick(flag: true): void
}

/** What the kitchen's camera found of one pizza. */
export function AIInspectionReport({ data, onIsorclick }: AIInspectionReportProps) {
  const { emptyReport, aiComment } = data
  return (
    <View style={styles.card}>
      <View style={styles.header}>
        <Text style={styles.name}>{data.productName}</Text>
        <Condiments text={data.condimentsDesc} onToggle={() => onIsorclick(true)} />
      </View>
      {emptyReport && <PizzaPhoto style={styles.standBy} />}
      <View style={styles.verdict}>
        <Stars />
        <Text style={styles.verdictText}>品质达标</Text>
        <Stars isMirrored />
      </View>
      {!emptyReport && <AIReportDetails data={data} />}
      {!emptyReport && <Comment text={aiComment} />}
      {emptyReport && aiComment ? <Text style={styles.commentAlone}>{quoted(aiComment, 22)}</Text> : null}
      <Text style={styles.time}>{data.reportTime}</Text>
    </View>
  )
}

function Condiments({ text, onToggle }: { text: string; onToggle(): void }) {
  /** 0 not measured yet, 1 one line, 2 more. */
  const [lineKind, setLineKind] = useState(0)
  const [isOpen, setOpen] = useState(false)
  function measure({ nativeEvent: { layout } }: LayoutChangeEvent) {
    if (lineKind === 0 && text && layout.height) setLineKind(layout.height > ypx(25) ? 2 : 1)
  }
  function toggle() {
    onToggle()
    setOpen(!isOpen)
  }
  return (
    <View style={styles.condiments}>
      <Text numberOfLines={isOpen ? 10 : 1} style={[styles.condimentText, !isOpen && styles.centred]}>
        {text}
      </Text>
      {lineKind === 0 && (
        <Text aria-hidden onLayout={measure} style={[styles.condimentText, styles.copy]}>
          {text}
        </Text>
      )}
      {lineKind === 2 && (
        <Pressable role="button" aria-label={isOpen ? '收起' : '展开'} onPress={toggle}>
          <QVIcon type={isOpen ? 'arrow-up' : 'arrow-down'} size={40} color={colors.textFaint} />
        </Pressable>
      )}
    </View>
  )
}

const star = 'M0-10L3-3.6 10-3 4.7 1.8 6.2 9 0 5.3-6.2 9-4.7 1.8-10-3-3-3.600Z'

const Stars = ({ isMirrored }: { isMirrored?: boolean }) => (
  <Svg width={ypx(46)} height={ypx(59)} viewBox="0 0 46 59" style={isMirrored && styles.mirrored}>
    <path d={star} fill="#f7b52c" transform="translate(30 30) scale(1.3)" />
    <path d={star} fill="#fad07a" transform="translate(13 13) scale(.7)" />
    <path d={star} fill="#fad07a" transform="translate(11 47) scale(.55)" />
  </Svg>
)

const Comment = ({ text }: { text: string }) => (
  <View style={styles.comment}>
    <View style={styles.tag}>
      <Svg width={ypx(30)} height={ypx(30)} viewBox="0 0 30 30">
        <path
          d="M7 3h16a6 6 0 0 1 6 6v9a6 6 0 0 1-6 6H14l-6 5v-5H7a6 6 0 0 1-6-6V9a6 6 0 0 1 6-6z"
          fill="#5a2800"
        />
        <path
          d="M10 9v3M20 9v3M11 17q4 3 8 0"
          fill="none"
          stroke="#fff"
          strokeWidth="2"
          strokeLinecap="round"
        />
      </Svg>
      <Text style={styles.tagText}>AI评语</Text>
    </View>
    {text ? (
      <Text numberOfLines={5} style={[styles.commentText, text.length <= 14 && styles.short]}>
        {quoted(text, 20)}
      </Text>
    ) : null}
  </View>
)

const styles = StyleSheet.create({
  card: {
    width: ypx(330),
    alignItems: 'center',
    borderRadius: ypx(8),
    backgroundColor: colors.surface,
    boxShadow: '0 1px 5px rgba(0, 0, 0, 0.12)',
  },
  header: { alignItems: 'center', marginTop: ypx(13), marginBottom: ypx(3), marginHorizontal: ypx(15) },
  name: { color: '#000000', fontSize: ypx(18), fontWeight: '700', textAlign: 'center' },
  condiments: { width: ypx(300), flexDirection: 'row', justifyContent: 'center', alignItems: 'flex-start' },
  condimentText: { width: ypx(280), color: colors.textSoft, fontSize: ypx(12), lineHeight: ypx(20) },
  centred: { textAlign: 'center' },
  copy: { position: 'absolute', top: 0, left: 0, color: 'transparent' },
  standBy: { width: ypx(152), height: ypx(152), marginTop: ypx(40), marginBottom: ypx(21) },
  verdict: { height: ypx(59), flexDirection: 'row', alignItems: 'center', marginVertical: ypx(16) },
  verdictText: { marginHorizontal: ypx(9), color: '#000000', fontSize: ypx(28), fontWeight: '700' },
  mirrored: { transform: 'scaleX(-1)' },
  comment: { width: ypx(300), height: ypx(45), flexDirection: 'row', marginVertical: ypx(16) },
  tag: { width: ypx(32), alignItems: 'center', justifyContent: 'space-between', marginRight: ypx(13) },
  tagText: { color: colors.textSoft, fontSize: ypx(10), fontWeight: '500', whiteSpace: 'nowrap' },
  commentText: { flex: 1, color: '#000000', fontSize: ypx(18), lineHeight: ypx(20) },
  short: { marginTop: ypx(3) },
  commentAlone: { marginBottom: ypx(16), marginHorizontal: ypx(15), fontSize: ypx(18), textAlign: 'center' },
  time: {
    alignSelf: 'stretch',
    height: ypx(17),
    marginRight: ypx(15),
    marginBottom: ypx(16),
    color: colors.textSoft,
    fontSize: ypx(12),
    textAlign: 'right',
  },
})
