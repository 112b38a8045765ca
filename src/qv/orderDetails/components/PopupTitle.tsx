/*
 * Draws the head of a sheet, a title cut to one centred line with a close button at the right, and
 * exports the look of the sheet around it.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CloseDisc } from '@/qv/common-components/common/icons/CloseDisc'

export function PopupTitle({ title, closeAction }: { title: string; closeAction(): void }) {
  return (
    <View style={styles.row}>
      <Text role="heading" numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      <Pressable role="button" aria-label="关闭" onPress={closeAction} style={styles.close}>
        <CloseDisc />
      </Pressable>
    </View>
  )
}

/** The sheet that such a title heads. */
export const popupSheet = {
  width: ypx(375),
  borderTopLeftRadius: ypx(12),
  borderTopRightRadius: ypx(12),
  backgroundColor: colors.surface,
}

/**
 * The title fills the lowest 24 of 47 units, so it starts at 23, level with the close button. The
 * side padding of 40 keeps a long title clear of that button.
 */
const styles = StyleSheet.create({
  row: { height: ypx(47), justifyContent: 'flex-end', paddingHorizontal: ypx(40) },
  title: {
    color: colors.text,
    fontSize: ypx(16),
    lineHeight: ypx(24),
    fontWeight: '500',
    textAlign: 'center',
  },
  close: { position: 'absolute', top: ypx(23), right: ypx(16) },
})
