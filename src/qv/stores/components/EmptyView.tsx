import type { ReactNode } from 'react'
import { Image, type ImageStyle, type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native'
import { env } from '@/common/base-core/env'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { hostAddress } from '@/common/network/deployment'

const builtIn: Record<string, string | undefined> = { '-1': 'failed', 0: 'nothing', 999: 'nowhere' }

const pictureOf = (iconIdx: number | string) =>
  `${hostAddress('res', { test: env.configs.isUat })}qvapp/stores/${builtIn[iconIdx] ?? builtIn[0]}.svg`

export interface EmptyViewProps {
  /** Lines, with "\n" between them. */
  texts?: string
  imgSrc?: string
  /** The picture without `imgSrc`: -1 something failed, 0 nothing is there, 999 no position. */
  iconIdx?: number | string
  imgStyle?: StyleProp<ImageStyle>
  txtStyle?: StyleProp<TextStyle>
  children?: ReactNode
}

/** Stands where a list of stores or addresses has nothing to show. */
export function EmptyView({ texts = '', imgSrc, iconIdx = 0, imgStyle, txtStyle, children }: EmptyViewProps) {
  return (
    <View style={styles.column}>
      <Image
        source={{ uri: imgSrc || pictureOf(iconIdx) }}
        resizeMode="contain"
        style={[styles.picture, imgStyle]}
      />
      {texts
        .split('\n')
        .filter(Boolean)
        .map((line) => (
          <Text key={line} style={[styles.line, txtStyle]}>
            {line}
          </Text>
        ))}
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  column: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: ypx(24) },
  picture: { width: ypx(120), height: ypx(120), marginBottom: ypx(6) },
  line: { fontSize: ypx(14), lineHeight: ypx(22), color: colors.textFaint, textAlign: 'center' },
})
