import { Headerhm } from '@tableKit/kit/Header'
import { StyleSheet, Text } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'

/** Guests will say here how it was. */
export default function EvaluationPage() {
  return (
    <BasePage
      disableScroll
      backgroundColor={colors.surface}
      showCustomHeader
      renderHeader={<Headerhm title="用餐评价" onBack={() => nav.navigateBack()} />}
    >
      <Text style={styles.text}>用餐评价</Text>
    </BasePage>
  )
}

const styles = StyleSheet.create({
  text: { marginTop: ypx(60), textAlign: 'center', fontSize: ypx(15), color: colors.textFaint },
})
