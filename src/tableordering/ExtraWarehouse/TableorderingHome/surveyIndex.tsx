import { StyleSheet, Text } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

export default function SurveyIndexPage() {
  return (
    <BasePage title="用餐调研" backgroundColor={colors.surface} disableScroll>
      <Text style={styles.text}>用餐评价问卷</Text>
    </BasePage>
  )
}

const styles = StyleSheet.create({
  text: { marginTop: rpx(120), fontSize: rpx(30), color: colors.textFaint, textAlign: 'center' },
})
