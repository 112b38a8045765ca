/*
 * Draws the two layouts without a picture, where the title stands in a bordered chip. One is
 * always ticked as a whole; the other may carry a stepper on its lower edge. Border and text take
 * their colours from colorsOf, and marks supplies the rest.
 */
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { specMainTitle } from '@/qv/ordering-shared/commonUtils'
import { CornerTag, LabelBelow, SoldOutVeil, Stepper, Supplement } from './marks'
import { SelectorTitleLine } from './SelectorTitleLine'
import { colorsOf, hasStepper, type SelectorProps } from './selectorProps'

/**
 * The title is broken by specMainTitle and not by titleRows. The description keeps its first ten
 * characters, and textSelectorStyle comes last so that it can override the chip, border colour
 * included.
 */
export function TextSelector(props: SelectorProps) {
  const { title, desc, hotLevel, showAttrIcon } = props
  const { borderColor, color } = colorsOf(props)
  return (
    <>
      <View style={[styles.chip, styles.plain, { borderColor }, props.textSelectorStyle]}>
        <SelectorTitleLine
          rows={specMainTitle(title)}
          hotLevel={hotLevel}
          showAttrIcon={showAttrIcon}
          text_styles={{ color }}
        />
        {Boolean(desc) && <Text style={[styles.description, { color }]}>{desc?.slice(0, 10)}</Text>}
        {props.soldout && <SoldOutVeil />}
        <CornerTag {...props} />
      </View>
      <LabelBelow {...props} />
    </>
  )
}

/**
 * With isRadio or is_contain the stepper goes away and isSelected decides the colours. Otherwise
 * the count does: 2 looks chosen, 0 does not.
 */
export function TextCountSelector(props: SelectorProps) {
  const { borderColor, color } = colorsOf(props)
  return (
    <>
      <View style={[styles.chip, styles.counted, { borderColor }, props.textSelectorStyle]}>
        <SelectorTitleLine
          title={props.title}
          hotLevel={props.hotLevel}
          showAttrIcon={props.showAttrIcon}
          line_styles={styles.row}
          text_styles={{ color }}
        />
        {props.soldout && <SoldOutVeil />}
        <CornerTag {...props} />
      </View>
      {hasStepper(props) && <Stepper {...props} />}
      <Supplement {...props} />
    </>
  )
}

/**
 * At its widest, a counted chip has 240 - 8 for the borders - 48 for the row margins, so 184 units
 * for the title. Its lower margin of 2 takes from the stepper's pull of 20, which leaves an
 * overlap of 18.
 */
const styles = StyleSheet.create({
  chip: {
    alignItems: 'center',
    justifyContent: 'center',
    margin: rpx(2),
    borderWidth: rpx(4),
    borderRadius: rpx(8),
    backgroundColor: colors.surface,
  },
  plain: { minWidth: rpx(152), minHeight: rpx(96), paddingHorizontal: rpx(38) },
  counted: { minWidth: rpx(156), maxWidth: rpx(240), height: rpx(108) },
  row: { marginHorizontal: rpx(24) },
  description: { fontSize: rpx(20), lineHeight: rpx(28) },
})
