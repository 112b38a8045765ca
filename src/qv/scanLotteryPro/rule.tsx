/*
 * Shows the campaign's rules as plain text from the store. The page loads nothing itself: `rule`
 * is empty at first and after a `reset`, and then the box is too.
 */
import { StyleSheet, Text, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import './state/state'

/** The rules of the campaign that the customer comes from. */
export default function ScanLotteryRulePage() {
  // Reads `rule` without a check, so the `scanLotteryPro` slice must be in the store by the first
  // render.
  const rule = useAppSelector(({ scanLotteryPro }) => scanLotteryPro.rule)
  return (
    <BasePage title="活动规则" backgroundColor={colors.surface}>
      <View style={styles.box}>
        <Text style={styles.text}>{rule}</Text>
      </View>
    </BasePage>
  )
}

const styles = StyleSheet.create({
  box: { paddingTop: rpx(32), paddingHorizontal: rpx(40), paddingBottom: rpx(40) },
  text: { fontSize: rpx(28), lineHeight: rpx(46), color: colors.textSoft },
})
