/*
 * Lays out a popup's title, an optional line under it and a close button that floats in the top
 * right corner, and reports a press on that button through `onClose`.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CloseDisc } from '@/qv/common-components/common/icons/CloseDisc'

interface PopupHeaderProps {
  title: string
  /**
   * An empty string counts as none, so no blank line with its margin is left under the title.
   */
  subtitle?: string
  onClose(): void
}

/** The top of a popup that asks where or when. */
export function PopupHeader({ title, subtitle, onClose }: PopupHeaderProps) {
  return (
    <View style={styles.header}>
      <Text role="heading" numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      {Boolean(subtitle) && <Text style={styles.subtitle}>{subtitle}</Text>}
      <Pressable role="button" aria-label="关闭" style={styles.close} onPress={() => onClose()}>
        <CloseDisc />
      </Pressable>
    </View>
  )
}

/**
 * The close button is out of the flow, so the title's right margin of 72 keeps a long title from
 * running under it. Its offset of 8 and padding of 24 put the disc 32 from the edge, level with
 * the header's own padding.
 */
const styles = StyleSheet.create({
  header: { paddingTop: rpx(32), paddingBottom: rpx(24), paddingHorizontal: rpx(32) },
  title: {
    marginRight: rpx(72),
    fontSize: rpx(34),
    lineHeight: rpx(48),
    fontWeight: '600',
    color: colors.text,
  },
  subtitle: { marginTop: rpx(10), fontSize: rpx(22), color: colors.textFaint },
  close: { position: 'absolute', top: rpx(8), right: rpx(8), padding: rpx(24) },
})
