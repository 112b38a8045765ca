import { StyleSheet, Text } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import type { StoryLine } from '@/qv/tenYears/pageData/highlight'
import { texts } from './textStyles'

/** A line of which one part may stand out. */
export function StoryText({ line }: { line: StoryLine }) {
  if (typeof line === 'string') return <Text style={[texts.normal, styles.line]}>{line}</Text>
  return (
    <Text style={texts.normal}>
      {line.prefix}
      <Text style={texts.highlight}>{line.highlight}</Text>
      {line.suffix}
    </Text>
  )
}

// A line without a text parts the others.
const styles = StyleSheet.create({ line: { minHeight: ypx(29) } })
