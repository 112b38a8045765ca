import { StyleSheet } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

const styles = StyleSheet.create({
  quiet: { height: rpx(32), borderWidth: StyleSheet.hairlineWidth, borderColor: '#CACACA' },
  quietText: { fontSize: rpx(20) },
})

/** The look of an option's tag that tells of a limit and not of an offer. */
export const quietTag = {
  colorStyle: { backgroundColor: colors.surface, textColor: '#888888' },
  tagStyle: styles.quiet,
  textStyle: styles.quietText,
}
