import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { ProgressStep } from '@/qv/orderDetails/model/view'

interface OrderStateProgressProps {
  stateList: ProgressStep[]
  currentStep: number
  /** Leads from the current step to the grey strip below. */
  showPointer?: boolean
}

export function OrderStateProgress({ stateList, currentStep, showPointer }: OrderStateProgressProps) {
  const last = stateList.length - 1
  return (
    <View role="list" aria-label="订单进度" style={styles.row}>
      {stateList.map(({ title, time }, place) => {
        const isCurrent = place === currentStep
        return (
          <View key={title} role="listitem" aria-current={isCurrent ? 'step' : undefined} style={styles.step}>
            {place < last && <View style={styles.line} />}
            <View style={styles.mark}>
              {isCurrent && time ? (
                <Text style={styles.pill}>{time}</Text>
              ) : (
                <View style={[styles.dot, place <= currentStep && styles.reached]} />
              )}
            </View>
            <Text style={[styles.title, isCurrent && styles.currentTitle]}>{title}</Text>
            {isCurrent && showPointer && <View style={styles.pointer} />}
          </View>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: rpx(16), overflow: 'hidden' },
  step: { flex: 1, alignItems: 'center', paddingBottom: rpx(32) },
  line: {
    position: 'absolute',
    top: rpx(14),
    left: '50%',
    width: '100%',
    height: rpx(6),
    backgroundColor: colors.line,
  },
  mark: { height: rpx(32), justifyContent: 'center' },
  dot: { width: rpx(20), height: rpx(20), borderRadius: rpx(10), backgroundColor: '#DDDDDD' },
  reached: { backgroundColor: colors.kitRed },
  pill: {
    minWidth: rpx(76),
    borderRadius: rpx(16),
    backgroundColor: colors.kitRed,
    color: colors.surface,
    fontSize: rpx(24),
    lineHeight: rpx(32),
    fontWeight: '500',
    textAlign: 'center',
    whiteSpace: 'nowrap',
  },
  title: { marginTop: rpx(6), color: '#888888', fontSize: rpx(24), whiteSpace: 'nowrap' },
  currentTitle: { color: '#111111', fontWeight: '500' },
  pointer: {
    position: 'absolute',
    bottom: -1,
    width: rpx(28),
    height: rpx(24),
    backgroundColor: colors.page,
    clipPath: 'polygon(50% 0, 100% 100%, 0 100%)',
  },
})
