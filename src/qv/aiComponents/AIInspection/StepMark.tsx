import { StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVRadio } from '@/qv/common-components/common/QVRadio'

/** A check behind a step that is over, a dot behind the one under way, a ring behind those to come. */
export function StepMark({ step, current }: { step: number; current: number }) {
  const name = step < current ? '已完成' : step === current ? '进行中' : '未开始'
  return (
    <View role="img" aria-label={name} style={styles.box}>
      {step === current ? <View style={styles.dot} /> : <QVRadio size={24} isSelected={step < current} />}
    </View>
  )
}

const styles = StyleSheet.create({
  box: { width: ypx(17), height: ypx(17), alignItems: 'center', justifyContent: 'center' },
  dot: {
    width: ypx(7),
    height: ypx(7),
    borderRadius: ypx(4),
    backgroundColor: colors.kitRed,
    boxShadow: `0 0 0 ${ypx(3)}px rgba(210, 35, 51, 0.2)`,
  },
})
