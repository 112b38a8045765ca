import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'

interface HintProps {
  text: string
  /** The way on. */
  action?: string
  onPress?(): unknown
}

/** Says why a list has nothing to show. */
export function Hint({ text, action, onPress }: HintProps) {
  return (
    <View style={styles.hint}>
      <Text style={styles.text}>{text}</Text>
      {action && (
        <QVButton bordered title={action} style={styles.button} textStyle={styles.title} onClick={onPress} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  hint: { alignItems: 'center', gap: rpx(32), paddingVertical: rpx(120), paddingHorizontal: rpx(48) },
  text: { fontSize: rpx(28), color: colors.textFaint, textAlign: 'center' },
  button: { width: rpx(280), height: rpx(72) },
  title: { fontSize: rpx(28) },
})
