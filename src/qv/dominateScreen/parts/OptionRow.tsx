/*
 * Draws one choice as a pressable row, with a text that is cut to one line and an optional hint.
 * It keeps no state: the parent says whether it is chosen.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

interface OptionRowProps {
  text: string
  /** At the right. */
  hint?: string
  isChosen: boolean
  onPress(): void
}

export const OptionRow = ({ text, hint, isChosen, onPress }: OptionRowProps) => (
  <Pressable
    role="button"
    aria-pressed={isChosen}
    style={[styles.row, isChosen && styles.chosen]}
    onPress={onPress}
  >
    <Text numberOfLines={1} style={styles.text}>
      {text}
    </Text>
    {!!hint && <Text style={styles.hint}>{hint}</Text>}
  </Pressable>
)

/**
 * The border is there in both states, transparent until the row is chosen, so the text does not
 * move when the choice changes.
 */
const styles = StyleSheet.create({
  row: {
    width: rpx(638),
    height: rpx(98),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginBottom: rpx(16),
    paddingHorizontal: rpx(24),
    borderWidth: rpx(2),
    borderColor: 'transparent',
    borderRadius: rpx(16),
    backgroundColor: '#f7f7f7',
  },
  chosen: { borderColor: colors.brand, backgroundColor: colors.brandPale },
  text: { flex: 1, fontSize: rpx(28), color: colors.text },
  hint: { marginLeft: rpx(16), fontSize: rpx(24), color: colors.brand },
})
