/*
 * Prints label and value pairs as rows on a paper-coloured strip, with a fixed heading above and a
 * toothed edge below. It keeps no state. Labels serve as React keys, so they must differ within
 * one slip.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { FittedText } from '@/platform/components/FittedText'

/** The figures as a till prints them. */
export function Slip({ figures }: { figures: { label: string; value: string }[] }) {
  return (
    <View style={styles.slip}>
      <Text style={styles.head}>Torvanel · 2025</Text>
      {figures.map(({ label, value }) => (
        <View key={label} style={styles.row}>
          <Text style={styles.label}>{label}</Text>
          <FittedText style={styles.value}>{value}</FittedText>
        </View>
      ))}
      <View style={styles.edge}>
        {Array.from({ length: 21 }, (_, index) => (
          <View key={index} style={styles.tooth} />
        ))}
      </View>
    </View>
  )
}

/**
 * Shared by the slip and its teeth; in two different colours the squares would show on the paper.
 */
const paper = '#fffaf1'

/**
 * The edge hangs 5 units below the slip, so roughly the lower half of each turned square sticks
 * out as a point. The 21 teeth take 21 × 11 = 231 units, and space-between shares out the
 * remaining width.
 */
const styles = StyleSheet.create({
  slip: {
    marginTop: ypx(10),
    marginBottom: ypx(8),
    paddingHorizontal: ypx(20),
    paddingTop: ypx(14),
    paddingBottom: ypx(6),
    backgroundColor: paper,
  },
  head: { paddingBottom: ypx(8), fontSize: ypx(13), textAlign: 'center', color: '#9a7358' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: ypx(16),
    height: ypx(48),
    borderTopWidth: 1,
    borderStyle: 'dashed',
    borderColor: '#dcc5a8',
  },
  label: { fontSize: ypx(14), color: '#7a5a44' },
  value: { flex: 1, fontSize: ypx(24), fontWeight: '700', textAlign: 'right', color: '#b3201c' },
  edge: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: ypx(-5),
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  tooth: { width: ypx(11), height: ypx(11), backgroundColor: paper, transform: [{ rotate: '45deg' }] },
})
