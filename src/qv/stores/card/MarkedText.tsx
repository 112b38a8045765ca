import { StyleSheet, Text, type TextProps } from 'react-native'
import { colors } from '@/common/base-core/theme'
import { splitByKeywords } from '@/qv/stores/utils/splitByKeywords'

interface MarkedTextProps extends TextProps {
  text?: string
  keywords?: string
  /** Also what is written with other letter cases stands out. */
  anyCase?: boolean
}

/** A text in which what was searched for stands out. */
export function MarkedText({ text, keywords, anyCase, ...props }: MarkedTextProps) {
  return (
    <Text {...props}>
      {splitByKeywords(text, keywords, { anyCase }).map((piece, index) =>
        index % 2 === 1 ? (
          <Text key={index} style={styles.marked}>
            {piece}
          </Text>
        ) : (
          piece
        ),
      )}
    </Text>
  )
}

const styles = StyleSheet.create({ marked: { color: colors.brand } })
