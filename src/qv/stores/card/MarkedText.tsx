import { StyleSheet, Text, type TextProps } from 'react-native'
import { colors } from '@/common/base-core/theme'
import { splitByKeywords } from '@/qv/stores/utils/splitByKeywords'

/** A text in which what was searched for stands out. */
export function MarkedText({ text, keywords, ...props }: TextProps & { text?: string; keywords?: string }) {
  return (
    <Text {...props}>
      {splitByKeywords(text, keywords).map((piece, index) =>
        piece === keywords ? (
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
