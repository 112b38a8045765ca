import { ScrollView, StyleSheet, Text } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'

/** The rules of what the menu offers just now. */
export default function ActivityRulesPage() {
  const eventDetails = useAppSelector(({ misc }) => misc.menuContent?.eventDetails)
  return (
    <BasePage title="活动细则" backgroundColor={colors.surface} disableScroll>
      <ScrollView>
        <Text style={styles.text}>{eventDetails}</Text>
      </ScrollView>
    </BasePage>
  )
}

const styles = StyleSheet.create({
  text: { padding: ypx(20), fontSize: ypx(14), lineHeight: ypx(24), color: colors.textSoft },
})
