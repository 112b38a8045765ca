import { memo } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { shallowEqualCreator } from '@/common/base-core/hooks/shallowEqual'
import { rpx } from '@/common/base-core/metrics'
import { MEAL_CONST } from '@/qv/common-components/common/commonComponentsConstants'
import { ITEMS_PER_ROW } from '@/qv/product-detail/meal/sections'
import { RoundFlash } from './RoundFlash'
import { RoundItem, type RoundItemProps } from './RoundItem'

interface RoundRowProps {
  heading?: string
  cards: RoundItemProps[]
  isFlashing: boolean
}

const places = Array.from({ length: ITEMS_PER_ROW }, (_, place) => place)
const isSameCard = shallowEqualCreator([])

/** A sub-heading or a row of cards. A tap changes few of them, and only those are drawn anew. */
export const RoundRow = memo(
  function RoundRow({ heading, cards, isFlashing }: RoundRowProps) {
    return (
      <RoundFlash isRunning={isFlashing} style={styles.row}>
        {heading === undefined ? (
          places.map((place) => (
            <View key={place} style={styles.place}>
              {cards[place] && <RoundItem {...cards[place]} />}
            </View>
          ))
        ) : (
          <Text style={styles.heading}>{heading}</Text>
        )}
      </RoundFlash>
    )
  },
  (before, next) =>
    before.heading === next.heading &&
    before.isFlashing === next.isFlashing &&
    places.every((place) => isSameCard(before.cards[place] ?? {}, next.cards[place] ?? {})),
)

const styles = StyleSheet.create({
  row: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: rpx(MEAL_CONST.MARGIN_SIXTEEN),
    paddingHorizontal: rpx(24),
  },
  place: { flex: 1 },
  heading: {
    fontSize: rpx(24),
    lineHeight: rpx(MEAL_CONST.MEAL_ROUND_CHOICE_LABEL_HEIGHT),
    color: '#888888',
  },
})
