import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'

/** Degrees by which a character is turned. */
const angleOf = (index: number, length: number) => (length % 2 ? 0 : 2) + 6 * (index - Math.floor(length / 2))

/** The title along an arc: each character stands at the top of a column that turns about its middle. */
export function PuzzleTitle({ title }: { title: string }) {
  const characters = [...title]
  return (
    <View aria-hidden style={styles.box}>
      {characters.map((character, index) => (
        <View
          key={index}
          style={[styles.column, { transform: `rotate(${angleOf(index, characters.length)}deg)` }]}
        >
          <Text style={styles.character}>{character}</Text>
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    position: 'absolute',
    top: rpx(-30),
    width: rpx(600),
    height: rpx(300),
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  column: { position: 'absolute', left: rpx(286), width: rpx(28), height: rpx(600) },
  character: { fontSize: rpx(28), lineHeight: rpx(30), textAlign: 'center', color: '#b17626' },
})
