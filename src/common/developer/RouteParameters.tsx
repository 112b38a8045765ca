/*
 * Lists the page's options and the extra parameters of the configuration as lines of name and
 * value. Both sources become one list of pairs, a pair becomes one string, and that same string is
 * shown and copied on a tap.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { env } from '@/common/base-core/env'
import { rpx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { usePage } from '@/platform/navigation/PageContext'
import { copyText } from './copyText'

/**
 * Objects and arrays are written as JSON, since String would give "[object Object]". null also has
 * the type 'object' and comes out as "null"; undefined goes through String.
 */
function asText(value: unknown): string {
  return typeof value === 'object' ? JSON.stringify(value) : String(value)
}

/**
 * The press handler does not wait for the copy, so a rejection has to be caught here. The success
 * message comes from copyText.
 */
function copyLine(line: string) {
  copyText(line).catch((error) => {
    console.error('The line could not be copied.', error)
    return oru.showToast('复制失败')
  })
}

/** What the page was opened with; a tap copies a line. */
export default function RouteParameters() {
  // Pairs rather than a merged object: a name found in both sources keeps both lines, the page's
  // own first. Either source may be absent.
  const pairs: [string, unknown][] = [
    ...Object.entries(usePage()?.options ?? {}),
    ...(env.configs.gitInfoCustomParams || []),
  ]
  return (
    <View style={styles.list}>
      {pairs.map(([name, value], index) => {
        const line = `${name}：${asText(value)}`
        return (
          <Pressable key={index} accessibilityRole="button" style={styles.row} onPress={() => copyLine(line)}>
            <Text style={styles.line}>{line}</Text>
          </Pressable>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: rpx(30) },
  row: { paddingVertical: rpx(24), borderBottomWidth: 1, borderColor: colors.line },
  line: { fontSize: rpx(26), color: colors.text },
})
