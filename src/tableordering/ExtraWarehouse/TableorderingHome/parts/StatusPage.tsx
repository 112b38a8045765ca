import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CachedImage } from '@/platform/components/CachedImage'

interface Action {
  title: string
  onPress(): unknown
}

interface StatusPageProps {
  header: ReactNode
  picture: string
  title: string
  lines: string[]
  action: Action
  /** For trying again. */
  secondAction?: Action
}

/** What has come between the diner and the meal, and the way on. */
export function StatusPage({ header, picture, title, lines, action, secondAction }: StatusPageProps) {
  return (
    <BasePage disableScroll backgroundColor={colors.surface} showCustomHeader renderHeader={header}>
      <View style={styles.column}>
        <CachedImage source={{ uri: picture }} resizeMode="contain" style={styles.picture} />
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        {lines.map((line) => (
          <Text key={line} style={styles.line}>
            {line}
          </Text>
        ))}
        <View style={[styles.buttons, secondAction && styles.spread]}>
          <Button {...action} />
          {secondAction && <Button {...secondAction} outlined />}
        </View>
      </View>
    </BasePage>
  )
}

function Button({ title, onPress, outlined }: Action & { outlined?: boolean }) {
  return (
    <Pressable
      accessibilityRole="button"
      style={[styles.button, outlined ? styles.outlined : styles.filled]}
      onPress={onPress}
    >
      <Text style={[styles.buttonText, !outlined && styles.white]}>{title}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', marginTop: ypx(50) },
  picture: { width: ypx(295), height: ypx(205) },
  title: { marginTop: ypx(20), fontSize: ypx(17), fontWeight: 'bold', color: colors.text },
  line: {
    marginTop: ypx(8),
    paddingHorizontal: ypx(32),
    textAlign: 'center',
    fontSize: ypx(13),
    color: colors.textFaint,
  },
  buttons: { flexDirection: 'row', justifyContent: 'center', width: ypx(172), marginTop: ypx(24) },
  spread: { justifyContent: 'space-between' },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    width: ypx(80),
    height: ypx(32),
    borderRadius: ypx(16),
  },
  filled: { backgroundColor: colors.kitRed },
  outlined: { borderWidth: StyleSheet.hairlineWidth, borderColor: '#999' },
  buttonText: { fontSize: ypx(13), color: colors.text },
  white: { color: colors.surface },
})
