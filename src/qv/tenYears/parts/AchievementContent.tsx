/*
 * Draws the praise text of the seventh page. achievementLines splits the content into lines of
 * spans, and each span's look decides how Piece draws it. The colour is taken from the title once
 * and handed to all pieces, so the figures match the title.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { getTitleHighlightColor, type MainContent } from '@/qv/tenYears/pageData/achievementContent'
import { achievementLines, type Span } from './achievementLines'
import { isBrushed } from './brush'
import { TextWithBrush } from './TextWithBrush'
import { texts } from './textStyles'

function Piece({ text, look, color }: Span & { color: string }) {
  if (look === 'plain') return <Text style={texts.normal}>{text}</Text>
  if (look === 'tinted') return <Text style={[texts.normal, { color }]}>{text}</Text>
  // A figure that isBrushed refuses falls through to the plain highlight below, so this test has
  // to stand before it.
  if (look === 'figure' && isBrushed(text)) return <TextWithBrush color={color}>{text}</TextWithBrush>
  return <Text style={[texts.highlight, look === 'italic' && texts.italic, { color }]}>{text}</Text>
}

/** What the member is praised for. */
export function AchievementContent({ mainContent }: { mainContent?: MainContent | null }) {
  const lines = achievementLines(mainContent)
  // Content without lines, for instance null, draws no empty box.
  if (!lines.length) return null
  const color = getTitleHighlightColor(mainContent?.achievementTitle)
  return (
    <View>
      {lines.map((line, index) => (
        <View key={index} style={styles.line}>
          {line.map((span, place) => (
            <Piece key={place} {...span} color={color} />
          ))}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    minHeight: ypx(29),
    columnGap: ypx(4),
  },
})
