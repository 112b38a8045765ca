import { StyleSheet } from 'react-native'
import { rpx } from '@/common/base-core/metrics'

const styles = StyleSheet.create({
  quiet: { height: rpx(32), borderWidth: StyleSheet.hairlineWidth, borderColor: '#CACACA' },
  quietText: { fontSize: rpx(20) },
})

/** The look of an option's tag that tells of a limit and not of an offer. */
export const quietTag = {
  colorStyle: { backgroundColor: '#fff', textColor: '#888888' },
  tagStyle: styles.quiet,
  textStyle: styles.quietText,
}
