/*
 * Shows the level rules from the shared member state, one paragraph for each line of text. When
 * the page is shown without rules it starts a load, whose result reaches the page through that
 * state and not through a return value.
 */
import { ActivityIndicator, StyleSheet, Text } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useDidShow } from '@/platform/navigation/PageContext'
import { loadLevels } from './loading'
import { useMineHome } from './state'

/** How levels are reached, kept and lost. */
export default function EquityRulePage() {
  const { levelRules } = useMineHome('vipConfig')
  // Tells the two empty cases apart: still false means the spinner, true without rules means the
  // message to go back and try again.
  const isConfigured = useMineHome('isConfigured')
  useDidShow(() => {
    if (!levelRules) void loadLevels()
  })
  return (
    <BasePage title="等级规则" backgroundColor={colors.surface} contentContainerStyle={styles.text}>
      {levelRules ? (
        levelRules.split('\n').map((rule) => (
          <Text key={rule} style={styles.rule}>
            {rule}
          </Text>
        ))
      ) : isConfigured ? (
        <Text style={styles.rule}>规则没有加载出来，请检查网络后返回重试</Text>
      ) : (
        <ActivityIndicator color={colors.textFaint} />
      )}
    </BasePage>
  )
}

const styles = StyleSheet.create({
  text: { padding: ypx(20), gap: ypx(10) },
  rule: { fontSize: ypx(14), lineHeight: ypx(24), color: colors.textSoft },
})
