/*
 * Shows one coupon code on a single line, with a button that puts it on the clipboard and a toast
 * that tells how that went. The text itself is selectable, and the toast after a failure relies on
 * that: a long press on the code still copies it.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { setClipboardData } from '@/platform/system'

/** A coupon's code, to be copied. */
export function CodeBox({ code }: { code: string }) {
  // Both outcomes are handled in the one `then`, so a refused clipboard ends in a toast instead of
  // an unhandled rejection.
  const copy = () =>
    setClipboardData({ data: code }).then(
      () => oru.showToast('券码已复制'),
      () => oru.showToast('没有复制成功，请长按券码复制'),
    )
  return (
    <View style={styles.box}>
      <Text selectable numberOfLines={1} style={styles.code}>
        {code}
      </Text>
      <Pressable role="button" aria-label="复制券码" onPress={copy}>
        <Text style={styles.copy}>复制</Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    width: ypx(313),
    height: ypx(44),
    paddingHorizontal: ypx(14),
    borderRadius: ypx(6),
    backgroundColor: '#f7f7f7',
  },
  code: { flex: 1, fontSize: ypx(14), fontWeight: '500', color: '#111' },
  copy: { marginLeft: ypx(10), fontSize: ypx(14), color: colors.kitRed },
})
