import { Pressable, StyleSheet, Text } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'

/** Opens a page; without a text of its own it shows the page's name. */
export function PageLinkButton({ pageName, text = pageName }: { pageName: string; text?: string }) {
  return (
    <Pressable role="link" style={styles.button} onPress={() => nav.navigateTo(pageName)}>
      <Text style={styles.text}>{text}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: { alignSelf: 'flex-start', paddingVertical: ypx(8) },
  text: { fontSize: ypx(14), color: colors.kitRed },
})
