import { Pressable, type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'

interface ButtonRowProps {
  text: string
  /** Laid over the row's own. */
  style?: StyleProp<TextStyle>
  action?: () => unknown
}

/** A row that is one button. */
export function ListItemButtonComponent({ text, style, action }: ButtonRowProps) {
  const press = useOneAtATime(() => action?.())
  return (
    <Pressable role="button" onPress={press}>
      <Text style={[styles.row, style]}>{text}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    height: ypx(58),
    lineHeight: ypx(58),
    textAlign: 'center',
    fontSize: ypx(14),
    color: '#333',
    backgroundColor: colors.surface,
  },
})
