/*
 * Draws the card above the application form: the numbered steps from applying to ordering, and a
 * way to pass the page on to a colleague. Apart from the share callback everything in it is fixed.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'

/**
 * The order gives the numbers, index 0 being shown as 1. The texts serve as React keys too, so no
 * two may be alike.
 */
const steps = ['提交申请', '专员审核', '员工绑定', '开始订餐']

/** How a company gets the service. */
export function ApplyStep({ onShareClick }: { onShareClick(): void }) {
  // The highlight stays on the first step whatever happens later, which fits because the register
  // page shows this card only together with the form, before anything is submitted.
  return (
    <View style={styles.card}>
      <Text role="heading" style={styles.title}>
        为公司开通企业专送
      </Text>
      <Text style={styles.hint}>免费申请，通常3个工作日内完成审核</Text>
      <View style={styles.steps}>
        {steps.map((step, index) => (
          <View key={step} style={styles.step}>
            {index > 0 && <View style={styles.line} />}
            <View style={[styles.number, index === 0 && styles.now]}>
              <Text style={[styles.numberText, index === 0 && styles.nowText]}>{index + 1}</Text>
            </View>
            <Text style={styles.stepText}>{step}</Text>
          </View>
        ))}
      </View>
      <Pressable role="button" style={styles.share} onPress={onShareClick}>
        <Text style={styles.shareText}>不是你负责？转发给行政同事</Text>
        <QVIcon type="arrow-right" size={24} color={colors.brand} />
      </Pressable>
    </View>
  )
}

/**
 * The line belongs to the later of two steps: left -50% and right 50% stretch it from the middle
 * of the previous step to the middle of its own, which holds only while the steps are equally
 * wide. The margin of 16 clears the circle's radius of 11 and leaves a gap of 5. In steps 80 wide
 * it runs from -24 to 24. Its top of 11 is half the circle's height. The first step has no
 * predecessor and so no line.
 */
const styles = StyleSheet.create({
  card: {
    margin: ypx(12),
    padding: ypx(16),
    paddingBottom: ypx(6),
    borderRadius: ypx(10),
    backgroundColor: colors.surface,
  },
  title: { fontSize: ypx(18), fontWeight: '600', color: '#111' },
  hint: { marginTop: ypx(4), fontSize: ypx(12), color: colors.textFaint },
  steps: { flexDirection: 'row', marginTop: ypx(18) },
  step: { flex: 1, alignItems: 'center' },
  line: {
    position: 'absolute',
    top: ypx(11),
    left: '-50%',
    right: '50%',
    marginHorizontal: ypx(16),
    height: 1,
    backgroundColor: '#f0cfd1',
  },
  number: {
    alignItems: 'center',
    justifyContent: 'center',
    width: ypx(22),
    height: ypx(22),
    borderRadius: ypx(11),
    backgroundColor: '#fbe4e5',
  },
  now: { backgroundColor: colors.brand },
  numberText: { fontSize: ypx(12), fontWeight: '600', color: colors.brand },
  nowText: { color: colors.surface },
  stepText: { marginTop: ypx(6), fontSize: ypx(12), color: colors.textSoft },
  share: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    height: ypx(44),
    marginTop: ypx(6),
  },
  shareText: { fontSize: ypx(13), color: colors.brand },
})
