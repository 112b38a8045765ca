/*
 * Draws the rounds of a set meal as a scrolling row of tabs, with the title and count text of
 * each. The parent decides which tab is current and which one flashes; a press only reports the
 * round's id and is tracked. When the current index changes, the strip scrolls by itself to follow
 * it. Exposure and press tracking use the same title and count text that the tab shows.
 */
import { memo, useEffect, useRef } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { type DragScrollHandle, DragScrollView } from '@/platform/components/drag-scroll/DragScrollView'
import { MEAL_CONST } from '@/qv/common-components/common/commonComponentsConstants'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import type { MealTracking } from '@/qv/product-detail/meal/tracking'
import type { MealRound } from '@/qv/product-detail/model/meal/layout'
import { countIn } from '@/qv/product-detail/model/meal/limits'
import { HEADER_TINT } from './MealHeader'
import { RoundFlash } from './RoundFlash'

/**
 * What the bar passes through to its tabs untouched. Both members need a stable identity between
 * renders for the memo on the tabs to be of use.
 */
interface Shared {
  track: MealTracking
  onJump(target: { roundId: string }): void
}

interface RoundBarProps extends Shared {
  selectedRoundList: MealRound[]
  currentRoundIndex: number
  flashRoundId?: string
}

/**
 * The distance from one tab's left edge to the next: tab width plus gap. The styles below use the
 * same two constants, and the scroll offset goes wrong if only one side changes.
 */
const CELL = MEAL_CONST.MEAL_ROUND_WIDTH + MEAL_CONST.MARGIN_SIXTEEN

/** One tab for each round. The tab before the current one stays in view, so that the way back is seen. */
export function RoundBar({ selectedRoundList, currentRoundIndex, flashRoundId, ...shared }: RoundBarProps) {
  const strip = useRef<DragScrollHandle>(null)
  useEffect(() => {
    // At index 3 the strip moves by two cells, which puts tab 2 at the left, behind the strip's
    // padding. Index 0 would give -1, so it is held at 0.
    strip.current?.scrollTo(Math.max(0, currentRoundIndex - 1) * rpx(CELL), { animated: true })
  }, [currentRoundIndex])
  return (
    <View style={styles.bar}>
      <DragScrollView ref={strip} horizontal role="tablist" contentContainerStyle={styles.tabs}>
        {selectedRoundList.map((round, index) => (
          <RoundTab
            key={round.id}
            {...shared}
            round={round}
            isCurrent={index === currentRoundIndex}
            isFlashing={round.id === flashRoundId}
          />
        ))}
      </DragScrollView>
    </View>
  )
}

interface RoundTabProps extends Shared {
  round: MealRound
  isCurrent: boolean
  isFlashing: boolean
}

/**
 * Takes booleans rather than the current index and the flashing id, so a move to another round
 * changes these props only for the tab left and the tab entered.
 */
const RoundTab = memo(function RoundTab({ round, isCurrent, isFlashing, track, onJump }: RoundTabProps) {
  // The name is a pair: a fixed title and a function that turns a count into text.
  const [title, countTextOf] = round.showName
  // May be empty, in which case the second line is left out and the title stands alone in the
  // centre.
  const countText = countTextOf(countIn([round]))
  return (
    <ExView expInfo={track.roundExposure([title, countText])} threshold={0.5}>
      <Pressable
        role="tab"
        aria-selected={isCurrent}
        onPress={() => {
          // Passes the id and not the index, so the receiver doesn't depend on the order of the
          // tabs.
          onJump({ roundId: round.id })
          track.round([title, countText])
        }}
      >
        <RoundFlash isRunning={isFlashing} ground={isCurrent ? undefined : 'transparent'} style={styles.tab}>
          <Text numberOfLines={1} style={[styles.title, isCurrent && styles.current]}>
            {title}
          </Text>
          {countText !== '' && <Text style={[styles.count, isCurrent && styles.current]}>{countText}</Text>}
        </RoundFlash>
      </Pressable>
    </ExView>
  )
})

const styles = StyleSheet.create({
  bar: { height: rpx(96), backgroundColor: HEADER_TINT },
  tabs: { gap: rpx(MEAL_CONST.MARGIN_SIXTEEN), paddingHorizontal: rpx(24) },
  tab: {
    width: rpx(MEAL_CONST.MEAL_ROUND_WIDTH),
    height: rpx(96),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: rpx(8),
    borderTopLeftRadius: rpx(24),
    borderTopRightRadius: rpx(24),
  },
  title: { maxWidth: '100%', fontSize: rpx(26), lineHeight: rpx(36), color: '#888888' },
  count: { fontSize: rpx(22), lineHeight: rpx(30), color: '#888888' },
  current: { fontWeight: '600', color: '#111111' },
})
