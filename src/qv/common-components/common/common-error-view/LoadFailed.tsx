import { Image, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import picture from '@/platform/navigation/noNetwork.svg'
import { useRetry } from '@/platform/useRetry'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'

interface LoadFailedProps {
  text?: string
  /** One part of a page among others: without the picture. */
  small?: boolean
  /** Of the words, on a coloured ground. */
  color?: string
  style?: StyleProp<ViewStyle>
  /** Another way on. */
  other?: { title: string; onPress(): unknown }
  onRetry(): unknown
}

/** Stands in the place of what could not be loaded, a whole page or a part of it. */
export function LoadFailed({
  text = '没有加载出来，请检查网络',
  small,
  color = colors.textSoft,
  style,
  other,
  onRetry,
}: LoadFailedProps) {
  const retry = useRetry(onRetry)
  return (
    <View style={[styles.column, small ? styles.part : styles.whole, style]}>
      {!small && <Image source={{ uri: picture }} style={styles.picture} />}
      <Text style={[styles.text, { color }]}>{text}</Text>
      <View style={styles.buttons}>
        {other && (
          <QVButton
            bordered
            title={other.title}
            style={styles.button}
            textStyle={styles.title}
            onClick={other.onPress}
          />
        )}
        <QVButton title="重新加载" style={styles.button} textStyle={styles.title} onClick={retry} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', justifyContent: 'center', padding: ypx(24) },
  whole: { flexGrow: 1 },
  part: { paddingVertical: ypx(16) },
  picture: { width: ypx(150), height: ypx(150), marginBottom: ypx(6) },
  text: { fontSize: ypx(14), lineHeight: ypx(22), textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: ypx(12), marginTop: ypx(14) },
  button: { width: ypx(120), height: ypx(36) },
  title: { fontSize: ypx(14), fontWeight: '600' },
})
