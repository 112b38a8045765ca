/*
 * Draws the heading of one round: title, count, an optional note and, where the round has
 * sub-headings, a scrolling bar of chips. The parent holds the chosen chip's index and receives
 * presses, so the bar only follows that index and centres the matching chip. The whole heading
 * sits on a ground that can flash when the page points at the round.
 */
import { useEffect, useRef } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { type DragScrollHandle, DragScrollView } from '@/platform/components/drag-scroll/DragScrollView'
import { MEAL_CONST } from '@/qv/common-components/common/commonComponentsConstants'
import { separateLightPrice } from '@/qv/ordering-shared/priceCalculation'
import { MEAL_LAYOUT, type MealSection } from '@/qv/product-detail/meal/sections'
import { isSoldOutRound } from '@/qv/product-detail/meal/selection'
import type { MealRound } from '@/qv/product-detail/model/meal/layout'
import { countIn } from '@/qv/product-detail/model/meal/limits'
import { isGiftRound } from '@/qv/product-detail/model/roundKinds'
import { RoundFlash } from './RoundFlash'

interface RoundHeaderProps {
  section: MealSection
  choiceIndex: number
  hasShadow: boolean
  isFlashing: boolean
  onChoice(choiceIndex: number): void
}

/**
 * The order matters: a sold-out round says so even if it is also merged or locked. The amount
 * appears only when every dish is locked, so one unlocked dish is enough to drop it. If no case
 * fits, the result is undefined and the note stays blank.
 */
function noteOf(round: MealRound): string | undefined {
  if (isSoldOutRound(round)) return '已全部售罄'
  if (round._isMergedRound) return `限购餐品最多选${round.mergeFlexAMaxCount}份`
  if (round.itemList.every((item) => item.isPromoLocked))
    return `满${separateLightPrice(round.conditionProductMoney)}元${isGiftRound(round) ? '可得' : '可换购'}`
}

/** A round's title with the bar of its sub-headings. It stays at the top while the round scrolls by. */
export function RoundHeader({ section, choiceIndex, hasShadow, isFlashing, onChoice }: RoundHeaderProps) {
  // The round supplies the texts and sub-headings, while the count is taken from its chosen
  // counterpart.
  const { round, chosen } = section
  const [title, countTextOf] = round.showName
  // Also controls the shadow: a heading without chips never gets one, whatever hasShadow says.
  const hasChoices = round.roundChoiceLabelList.length > 0
  return (
    <RoundFlash isRunning={isFlashing} style={[styles.header, hasShadow && hasChoices && styles.shadow]}>
      <View style={styles.titleRow}>
        <Text role="heading" numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <Text style={styles.count}>{countTextOf(countIn([chosen]))}</Text>
        <Text style={styles.note}>{noteOf(round)}</Text>
      </View>
      {hasChoices && <ChoiceBar round={round} choiceIndex={choiceIndex} onChoice={onChoice} />}
    </RoundFlash>
  )
}

type ChoiceBarProps = Pick<RoundHeaderProps, 'choiceIndex' | 'onChoice'> & { round: MealRound }

function ChoiceBar({ round, choiceIndex, onChoice }: ChoiceBarProps) {
  const strip = useRef<DragScrollHandle>(null)
  // Filled by the ref callbacks of the chips, each at its own index, and set before the effect
  // below runs.
  const chips = useRef<(View | null)[]>([])
  // The index that was last dealt with. Starting at 0 means that a bar mounted on the first chip
  // stays still, while one mounted on chip 2 centres it at once.
  const shown = useRef(0)
  useEffect(() => {
    // The comparison has to come before the new index is stored, otherwise the two would always be
    // equal and the bar would never move.
    if (shown.current !== choiceIndex) strip.current?.center(chips.current[choiceIndex])
    shown.current = choiceIndex
  }, [choiceIndex])
  return (
    <DragScrollView ref={strip} horizontal contentContainerStyle={styles.chips}>
      {round.roundChoiceLabelList.map(({ id, name }, index) => (
        <Pressable
          key={id}
          ref={(chip) => void (chips.current[index] = chip)}
          role="button"
          aria-pressed={index === choiceIndex}
          style={[styles.chip, index === choiceIndex && styles.currentChip]}
          onPress={() => onChoice(index)}
        >
          <Text style={[styles.chipText, index === choiceIndex && styles.currentText]}>{name}</Text>
        </Pressable>
      ))}
    </DragScrollView>
  )
}

/**
 * The title row and the chips take their heights from shared layout constants, so a change to the
 * heading's height belongs there and not in these styles.
 */
const styles = StyleSheet.create({
  header: { flex: 1 },
  shadow: { boxShadow: '0 4px 6px rgba(0, 0, 0, 0.05)' },
  titleRow: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(8),
    height: rpx(MEAL_LAYOUT.title),
    paddingHorizontal: rpx(24),
  },
  title: { flexShrink: 1, fontSize: rpx(30), fontWeight: '600', color: '#111111' },
  count: { fontSize: rpx(24), color: '#888888' },
  note: { marginLeft: 'auto', fontSize: rpx(22), color: colors.kitRed },
  chips: { gap: rpx(16), paddingHorizontal: rpx(24) },
  chip: {
    height: rpx(MEAL_CONST.MEAL_ROUND_CHOICE_HEIGHT),
    justifyContent: 'center',
    paddingHorizontal: rpx(24),
    borderRadius: rpx(28),
    backgroundColor: '#F6F6F6',
  },
  currentChip: { backgroundColor: colors.brandPale },
  chipText: { fontSize: rpx(24), color: colors.textSoft },
  currentText: { fontWeight: '500', color: colors.kitRed },
})
