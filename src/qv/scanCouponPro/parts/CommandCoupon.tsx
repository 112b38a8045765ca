/*
 * Draws the field for the pass-phrase and keeps no text of its own. Each edit goes up through
 * onChange and comes back as phrase, and the keyboard's done key calls onSubmit.
 */
import { StyleSheet, Text, TextInput, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

interface CommandCouponProps {
  /**
   * Shown as typed, spaces included; Main trims it when it is sent. The field takes at most 20
   * characters.
   */
  phrase: string
  onChange: (phrase: string) => void
  /**
   * Gets no text: the owner submits the phrase that it already holds from onChange.
   */
  onSubmit: () => void
}

/** Takes the pass-phrase for which the coupon is given. */
export const CommandCoupon = ({ phrase, onChange, onSubmit }: CommandCouponProps) => (
  <View style={styles.block}>
    <Text style={styles.title}>输入口令，领取好券</Text>
    <TextInput
      accessibilityLabel="口令"
      placeholder="请输入餐厅或社群里的口令"
      placeholderTextColor={colors.textFaint}
      maxLength={20}
      returnKeyType="done"
      value={phrase}
      style={styles.input}
      onChangeText={onChange}
      onSubmitEditing={onSubmit}
    />
  </View>
)

const styles = StyleSheet.create({
  block: {
    width: ypx(343),
    marginTop: ypx(15),
    padding: ypx(17),
    alignSelf: 'center',
    borderRadius: ypx(9),
    backgroundColor: colors.surface,
  },
  title: { color: colors.text, fontSize: ypx(14), fontWeight: '500' },
  input: {
    height: ypx(44),
    marginTop: ypx(12),
    paddingHorizontal: ypx(14),
    borderRadius: ypx(8),
    backgroundColor: colors.page,
    color: colors.text,
    fontSize: ypx(16),
  },
})
