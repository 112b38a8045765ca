/*
 * Lays out an option's title as one or two centred rows and puts the heat icon at the end of the
 * last. The rows come from the caller or else from titleRows.
 */
import { memo } from 'react'
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { shallowEqualCreator } from '@/common/base-core/hooks/shallowEqual'
import { rpx } from '@/common/base-core/metrics'
import { titleRows } from './titleRows'

interface SelectorTitleLineProps {
  title?: string
  /** Instead of the usual way to break the title. */
  rows?: string[]
  hotLevel?: string
  showAttrIcon?: boolean
  /**
   * Goes on each row, whereas text_styles goes on the text inside it.
   */
  line_styles?: StyleProp<ViewStyle>
  text_styles?: StyleProp<TextStyle>
}

/** An option's name on at most two rows, with the heat icon after it. */
export const SelectorTitleLine = memo(
  function SelectorTitleLine({
    title = '',
    hotLevel,
    showAttrIcon = true,
    ...props
  }: SelectorTitleLineProps) {
    // Room for the icon depends on hotLevel alone, so turning showAttrIcon off hides the icon
    // without moving the breaks.
    const rows = props.rows ?? titleRows(title, Boolean(hotLevel))
    // The last row may be an empty text: "abcdef" with an icon gives "abcdef" and "", and the icon
    // then stands alone below. The two keys are enough for two rows, so rows must not hold more.
    return rows.map((text, index) => (
      <View key={index === 0 ? 'first' : 'second'} style={[styles.row, props.line_styles]}>
        <Text numberOfLines={1} style={[styles.text, props.text_styles]}>
          {text}
        </Text>
        {Boolean(hotLevel) && showAttrIcon && index === rows.length - 1 && (
          <NetworkImage src={hotLevel} needDefaultImage={false} style={styles.heat} />
        )}
      </View>
    ))
  },
  shallowEqualCreator(['rows', 'line_styles', 'text_styles']),
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'center', overflow: 'hidden' },
  text: { fontSize: rpx(24), lineHeight: rpx(34), fontWeight: '500' },
  heat: { width: rpx(33), height: rpx(33) },
})
