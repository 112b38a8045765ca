import { ActivityIndicator, ScrollView, StyleSheet, Text, View } from 'react-native'
import { Header } from '@/common/base-components/Header'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useDidShow } from '@/platform/navigation/PageContext'
import { loadLevels } from './loading'
import { useMineHome } from './state'

/** How levels are reached, kept and lost. */
export default function EquityRulePage() {
  const { levelRules } = useMineHome('vipConfig')
  const isConfigured = useMineHome('isConfigured')
  useDidShow(() => {
    if (!levelRules) void loadLevels()
  })
  return (
    <View style={styles.page}>
      <Header title="等级规则" />
      <ScrollView contentContainerStyle={styles.text}>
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
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.surface },
  text: { padding: ypx(20), gap: ypx(10) },
  rule: { fontSize: ypx(14), lineHeight: ypx(24), color: colors.textSoft },
})
