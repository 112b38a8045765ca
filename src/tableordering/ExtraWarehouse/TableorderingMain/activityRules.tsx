import { ScrollView, StyleSheet, Text } from 'react-native'
import { Header } from '@/common/base-components/Header'
import { BasePage } from '@/common/base-components/page/BasePage'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'

/** The rules of a promotion. Whoever opens the page has put them into the store. */
export default function EventRulePage() {
  const rules = useAppSelector(({ components_data }) => components_data?.eventRuleContent ?? '')
  return (
    <BasePage
      showCustomHeader
      renderHeader={<Header title="活动细则" leftIcon="back_black" />}
      backgroundColor={colors.surface}
      disableScroll
    >
      <ScrollView style={styles.content}>
        <Text style={styles.text}>{rules}</Text>
      </ScrollView>
    </BasePage>
  )
}

const styles = StyleSheet.create({
  content: { flex: 1, paddingHorizontal: rpx(20) },
  text: { fontSize: rpx(36), lineHeight: rpx(64), color: colors.textSoft },
})
