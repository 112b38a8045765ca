/*
 * Draws one entry of a timeline: a marker, a label and a time, with an optional note below. A past
 * step has a hollow ring and a line down to the next; the current one has a dot in a halo and no
 * line, so the drawn path ends there.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

interface StepProps {
  label: string
  time: string
  /**
   * A step left unmarked draws its line even when nothing follows it.
   */
  isCurrent?: boolean
  /** Stands beside the line that leads on, or under the current step. */
  note?: string
}

/** One step of an appeal, a refund or a complaint; a line leads from each past step to the next. */
export function Step({ label, time, isCurrent = false, note }: StepProps) {
  return (
    <View role="listitem" aria-current={isCurrent}>
      <View style={styles.row}>
        <View style={isCurrent ? styles.halo : styles.ring}>{isCurrent && <View style={styles.dot} />}</View>
        <Text style={[styles.label, isCurrent && styles.current]}>{label}</Text>
        <Text style={styles.time}>{time}</Text>
      </View>
      <View style={!isCurrent && styles.between}>
        {!isCurrent && <View style={styles.line} />}
        {note ? <Text style={styles.note}>{note}</Text> : null}
      </View>
    </View>
  )
}

const round = (side: number) => ({ width: ypx(side), height: ypx(side), borderRadius: ypx(side / 2) })

/**
 * Ring and halo share a centre, 3 + 5 = 8 and 16 / 2 = 8, and the line at 7 runs through it. The
 * smaller margin of a current label makes up for the wider halo: 16 + 6 = 22 against 3 + 10 + 8 =
 * 21. The line stretches with a long note.
 */
const styles = StyleSheet.create({
  row: { height: ypx(20), flexDirection: 'row', alignItems: 'center' },
  halo: {
    ...round(16),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(238, 10, 36, 0.2)',
  },
  dot: { ...round(10), backgroundColor: colors.kitRed },
  ring: { ...round(10), marginLeft: ypx(3), borderWidth: 1, borderColor: colors.kitRed },
  label: {
    flex: 1,
    marginLeft: ypx(8),
    color: '#323233',
    fontSize: ypx(14),
    lineHeight: ypx(18),
    fontWeight: '500',
  },
  current: { marginLeft: ypx(6), color: colors.kitRed },
  time: {
    marginTop: ypx(2),
    marginLeft: ypx(18),
    color: colors.textFaint,
    fontSize: ypx(12),
    lineHeight: ypx(16),
  },
  between: { minHeight: ypx(43) },
  line: { position: 'absolute', top: 0, bottom: 0, left: ypx(7), width: 1, backgroundColor: '#EE0A24' },
  note: {
    marginTop: ypx(5),
    marginLeft: ypx(20),
    marginRight: ypx(3),
    color: '#969799',
    fontSize: ypx(12),
    lineHeight: ypx(16),
  },
})
