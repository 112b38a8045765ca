import type { ReactNode } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'

export interface Exception {
  picture: string
  lines: string[]
  /** The last one is the way on that is recommended. */
  buttons: { text: string; handler(): unknown }[]
  lineWidth?: number
  /** Small print under the lines. */
  children?: ReactNode
}

/** Why there is no menu, and the way on. */
export function ExceptionLayout({ picture, lines, buttons, lineWidth = 248, children }: Exception) {
  const primary = ThemeColorManager.getPrimaryColor()
  return (
    <View style={styles.view}>
      <Image aria-hidden source={{ uri: picture }} style={styles.picture} />
      {lines.map((line) => (
        <Text key={line} style={[styles.line, { maxWidth: ypx(lineWidth) }]}>
          {line}
        </Text>
      ))}
      {!!children && <Text style={styles.small}>{children}</Text>}
      <View style={styles.buttons}>
        {buttons.map(({ text, handler }, index) => {
          const isPlain = index < buttons.length - 1
          return (
            <QVButton
              key={text}
              title={text}
              bordered={isPlain}
              titleColor={isPlain ? primary : colors.surface}
              textStyle={styles.buttonText}
              style={[
                styles.button,
                buttons.length === 1 && styles.long,
                isPlain ? { borderColor: primary } : { backgroundColor: primary },
              ]}
              onClick={handler}
            />
          )
        })}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  view: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingBottom: ypx(100) },
  picture: { width: ypx(150), height: ypx(150), marginBottom: ypx(12) },
  line: { fontSize: ypx(16), lineHeight: ypx(24), textAlign: 'center', color: colors.text },
  small: { marginTop: ypx(8), fontSize: ypx(14), textAlign: 'center', color: colors.textFaint },
  buttons: { flexDirection: 'row', gap: ypx(16), marginTop: ypx(26) },
  button: { width: ypx(96), height: ypx(34) },
  long: { width: ypx(170) },
  buttonText: { fontSize: ypx(14) },
})
