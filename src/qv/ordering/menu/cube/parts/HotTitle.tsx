/*
 * Measures a title and then breaks it. Hidden probes report the width of each beginning, the
 * layout helper turns these into one or two rows, and the image of the hot level ends the last
 * row. Until the widths are known, the whole title shows on one row.
 */
import { useState } from 'react'
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import {
  FULL_TITLE_WIDTH,
  HOT_LEVEL_HEIGHT,
  resolveMarketingCubeMeasuredTitleRows,
} from '@/qv/ordering/menu/cube/layout'

interface HotTitleProps {
  title: string
  hotLevel: string
  mostRows: number
  style: StyleProp<TextStyle>
}

/** A name that its hot level follows. Where it may break, its beginnings are first laid out unseen. */
export function HotTitle({ title, hotLevel, mostRows, style }: HotTitleProps) {
  // Keyed by length in characters, not by text, so the widths hold for one title: a new title
  // needs a new mount.
  const [prefixWidths, setPrefixWidths] = useState<Record<number, number>>({})
  // Starts as a square; the real width replaces it after layout and may move the break.
  const [hotLevelWidth, setHotLevelWidth] = useState(rpx(HOT_LEVEL_HEIGHT))
  // Spreading keeps a surrogate pair together, so a break can't cut a character in half.
  const characters = [...title]
  const widths = { prefixWidths, hotLevelWidth, fullTitleWidth: rpx(FULL_TITLE_WIDTH) }
  const rows = mostRows > 1 ? resolveMarketingCubeMeasuredTitleRows(characters, widths) : [title]
  const [first, second] = rows ?? [title]

  const row = (text: string) => (
    <Text numberOfLines={1} style={style}>
      {text}
    </Text>
  )
  // Several probes can report before the next render, so each adds to the latest state instead of
  // replacing it. Spaces are preserved, or a beginning that ends in one would measure too short.
  const probe = (length: number) => (
    <Text
      key={length}
      aria-hidden
      style={[style, styles.probe]}
      onLayout={({ nativeEvent: { layout } }) =>
        layout.width > 0 && setPrefixWidths((known) => ({ ...known, [length]: layout.width }))
      }
    >
      {characters.slice(0, length).join('')}
    </Text>
  )
  return (
    <>
      {!rows && characters.map((_, index) => probe(index + 1))}
      {!!second && row(first)}
      <View style={styles.lastRow}>
        {row(second || first)}
        <View onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && setHotLevelWidth(layout.width)}>
          <QVNetImage src={hotLevel} mode="heightFix" style={styles.hotLevel} />
        </View>
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  probe: { position: 'absolute', opacity: 0, whiteSpace: 'pre', pointerEvents: 'none' } as TextStyle,
  lastRow: { flexDirection: 'row', alignItems: 'center' },
  hotLevel: { height: rpx(HOT_LEVEL_HEIGHT) },
})
