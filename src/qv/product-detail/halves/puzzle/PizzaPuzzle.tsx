import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import type { Half, ToppingTip } from '@/qv/product-detail/halves/pizza'
import { PuzzleHalf } from './PuzzleHalf'
import { PuzzleTip } from './PuzzleTip'
import { PuzzleTitle } from './PuzzleTitle'
import { DividingLine } from './pictures'

interface PizzaPuzzleProps {
  /** Left, then right. */
  data: Half[]
  title: string
  tips: ToppingTip[]
  /** Off: the tags only name the tastes. */
  showCloseBtn?: boolean
  /** The customer closes a half by its tag. */
  onChange(half: Half): void
}

/** The pizza from above: a taste on each half, the base's name around it and the toppings beside it. */
export function PizzaPuzzle({ data: [left, right], title, tips, showCloseBtn, onChange }: PizzaPuzzleProps) {
  const shown = { hasCheese: tips.length > 0, showCloseBtn }
  return (
    <View role="figure" aria-label={title} style={styles.area}>
      <PuzzleTitle title={title} />
      {/* Under the pizza, whose right half is closed by a tag at the same edge. */}
      {tips.map(({ text, roundId }, index) => {
        // A tip that changes or moves comes in anew.
        const key = `${roundId} ${index} ${text}`
        return text ? <PuzzleTip key={key} text={text} top={40 * index} /> : null
      })}
      <View style={styles.pizza}>
        <DividingLine />
        <PuzzleHalf {...shown} half={left} onClose={() => onChange(left)} />
        <PuzzleHalf {...shown} half={right} onClose={() => onChange(right)} isRight />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  area: { height: rpx(380), alignItems: 'center', justifyContent: 'center' },
  pizza: { flexDirection: 'row', width: rpx(600), height: rpx(340) },
})
