/*
 * Offers one chip for all banks and one for each entry of checkBank, with the active one marked. A
 * press only reports the index through onChoose; the mark moves once activeBankIndex changes in
 * the slice. Folding is dispatched from here directly.
 */
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { bankAction } from '@/qv/bankActive/state'

const { setShowBank } = bankAction.actions

/** The banks in one line, or all of them once it is unfolded. */
export function BankFilter({ onChoose }: { onChoose(index: number | null): void }) {
  const { checkBank, showBank, activeBankIndex } = useAppSelector((state) => state.bankAction)
  // null stands for all banks, and the strict comparison keeps it apart from 0, the first bank.
  // Names are React keys, so they must differ from each other and from 全部.
  const chip = (name: string, index: number | null) => {
    const isOn = activeBankIndex === index
    return (
      <Pressable
        key={name}
        role="radio"
        aria-checked={isOn}
        style={[styles.chip, isOn && styles.on]}
        onPress={() => onChoose(index)}
      >
        <Text style={[styles.name, isOn && styles.nameOn]}>{name}</Text>
      </Pressable>
    )
  }
  // map passes each entry's position as the second argument, so two banks give chips with null, 0
  // and 1. The index therefore means a place in checkBank and holds only while that order does.
  const chips = [chip('全部', null), ...checkBank.map(chip)]
  return (
    <View style={styles.bar}>
      {showBank ? (
        <View role="radiogroup" style={[styles.chips, styles.wrapped]}>
          {chips}
        </View>
      ) : (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.chips}>
          {chips}
        </ScrollView>
      )}
      <Pressable role="button" style={styles.more} onPress={() => store.dispatch(setShowBank(!showBank))}>
        <Text style={styles.name}>{showBank ? '收起' : '更多'}</Text>
      </Pressable>
    </View>
  )
}

/**
 * A chip takes 56 + 8 + 8 = 72 in height, the same as the button beside it, which keeps that
 * button level with the first line when the chips wrap.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', paddingVertical: rpx(8), paddingLeft: rpx(25), backgroundColor: '#f5f5f5' },
  chips: { flex: 1 },
  wrapped: { flexDirection: 'row', flexWrap: 'wrap' },
  chip: {
    height: rpx(56),
    justifyContent: 'center',
    marginVertical: rpx(8),
    marginRight: rpx(16),
    paddingHorizontal: rpx(24),
    borderRadius: rpx(28),
    backgroundColor: colors.surface,
  },
  on: { backgroundColor: colors.brandPale },
  name: { fontSize: rpx(26), color: colors.textSoft },
  nameOn: { color: colors.brand },
  more: { height: rpx(72), justifyContent: 'center', paddingHorizontal: rpx(25) },
})
