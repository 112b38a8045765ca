import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

/** The rules of a campaign or a coupon, a line for each in its text. */
export const RuleLines = ({ text = '' }: { text?: string }) => (
  <View style={styles.column}>
    {text.split('\n').map((line, index) => (
      <Text key={index} style={styles.line}>
        {line.replaceAll('\r', '')}
      </Text>
    ))}
  </View>
)

const styles = StyleSheet.create({
  column: { gap: ypx(9), paddingHorizontal: ypx(15), paddingVertical: ypx(5) },
  line: { minHeight: ypx(20), color: colors.textSoft, fontSize: ypx(13), lineHeight: ypx(20) },
})
