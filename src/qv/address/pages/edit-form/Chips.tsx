import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

interface ChipsProps {
  names: string[]
  chosen?: string
  /** A second tap takes the choice back, and gives an empty text. */
  onChoose(name: string): void
}

export function Chips({ names, chosen, onChoose }: ChipsProps) {
  return (
    <View role="radiogroup" style={styles.chips}>
      {names.map((name) => (
        <Pressable
          key={name}
          role="radio"
          aria-checked={name === chosen}
          style={[styles.chip, name === chosen && styles.chosen]}
          onPress={() => onChoose(name === chosen ? '' : name)}
        >
          <Text style={[styles.name, name === chosen && styles.chosenName]}>{name}</Text>
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', gap: rpx(16) },
  chip: {
    alignItems: 'center',
    justifyContent: 'center',
    width: rpx(104),
    height: rpx(56),
    borderWidth: 1,
    borderColor: '#ddd',
    borderRadius: rpx(10),
  },
  chosen: { borderWidth: 2, borderColor: colors.brand },
  name: { fontSize: rpx(26), color: colors.textSoft },
  chosenName: { fontWeight: '600', color: colors.brand },
})
