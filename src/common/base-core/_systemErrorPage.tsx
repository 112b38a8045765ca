/*
 * Draws a notice in the middle of the page, with a button that goes one page back. It names the
 * page that was asked for when the page's options carry it.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { navigateBack } from '@/platform/navigation/moves'
import { usePage } from '@/platform/navigation/PageContext'
import { rpx } from './metrics'
import { colors } from './theme'

/** Where a link to a page ends that this bundle does not have. */
export default function SystemErrorPage() {
  // Undefined when there is no page around it or no such option; the line with the target is drawn
  // only for a text that is not empty.
  const target = usePage()?.options._targetPage
  return (
    <View style={styles.column}>
      <Text style={styles.message}>出错啦</Text>
      {typeof target === 'string' && target !== '' && (
        <Text style={styles.target}>{`目标页面丢失(${target})`}</Text>
      )}
      <Pressable accessibilityRole="button" style={styles.button} onPress={() => navigateBack({ delta: 1 })}>
        <Text style={styles.label}>返回</Text>
      </Pressable>
    </View>
  )
}

/**
 * The button's radius is half its height, 40 of 80, which makes its ends round, so the two change
 * together.
 */
const styles = StyleSheet.create({
  column: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: rpx(60),
    backgroundColor: colors.page,
  },
  message: { fontSize: rpx(36), fontWeight: '600', color: colors.text },
  target: { marginTop: rpx(16), fontSize: rpx(24), textAlign: 'center', color: colors.textFaint },
  button: {
    marginTop: rpx(60),
    minWidth: rpx(240),
    height: rpx(80),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.textFaint,
    borderRadius: rpx(40),
  },
  label: { fontSize: rpx(28), color: colors.text },
})
