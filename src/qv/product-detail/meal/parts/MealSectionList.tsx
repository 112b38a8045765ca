/*
 * Lays out the rounds of a set meal as a sectioned list and links it to the scroll state. Each
 * section gets a header with its choices and rows of cards; cardOf works out from the chosen
 * entries and the limits what a card shows. The scroll object supplies the list's ref, the current
 * round, the flashing and the highlights, and receives the scroll events. Choices made on the
 * cards go through page, not through this component.
 */
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { SectionedList } from '@/platform/components/sectioned-list/SectionedList'
import { MEAL_CONST } from '@/qv/common-components/common/commonComponentsConstants'
import type { MealState } from '@/qv/product-detail/meal/mealState'
import type { SetMealPageLogic } from '@/qv/product-detail/meal/SetMealPageLogic'
import {
  isCustomisable,
  type MealRow,
  type MealSection,
  sectionHeights,
} from '@/qv/product-detail/meal/sections'
import { entriesOf, limitOf } from '@/qv/product-detail/meal/selection'
import type { MealScroll } from '@/qv/product-detail/meal/useMealScroll'
import { getSelectCount, type ProductDetail } from '@/qv/product-detail/model/records'
import { RoundHeader } from './RoundHeader'
import type { RoundItemProps } from './RoundItem'
import { RoundRow } from './RoundRow'

interface MealSectionListProps {
  page: SetMealPageLogic
  state: MealState
  sections: MealSection[]
  scroll: MealScroll
  /** The line for guests above the first round. */
  tip?: string
  hasCartPlate: boolean
}

const sectionKey = ({ round }: MealSection) => round.id
/**
 * The position in the section is the key, so a row that moves takes on the key of the place it
 * moves to.
 */
const rowKey = (_row: MealRow, index: number) => String(index)

/** All rounds, one under the other. */
export function MealSectionList({ page, state, sections, scroll, tip, hasCartPlate }: MealSectionListProps) {
  const { activityExplain, otherExplain } = state.detailInfo
  // Empty texts are dropped first, so that one alone leaves no blank line.
  const explanation = [activityExplain, otherExplain].filter(Boolean).join('\n')

  // Gathers the props of one card from the section's chosen entries, so the same item can have
  // different counts in different rounds.
  function cardOf(item: ProductDetail, { round, chosen }: MealSection): RoundItemProps {
    const entries = entriesOf(item, chosen)
    // One item can be chosen as several entries with different specs; count is their sum, while
    // entry is passed on just when there is exactly one.
    const count = getSelectCount(entries)
    // In a round of exactly one dish isFull stays false even without room, so its other cards are
    // not marked as full.
    const isOneOf = round.itemCount === 1
    // Room is what can still be added: with 2 chosen and room for 3, most is 5. Unlimited room is
    // infinite, and most is then left out.
    const { room } = limitOf(item, chosen, state)
    // A card lights up as the scroll target or as part of the flashing merge group. The group is
    // checked for undefined first, or every item without a mergeSource would match while nothing
    // flashes.
    const { curItemAnie, flashMergeGroupId } = scroll
    // Entries without specsInfo add nothing, so the joined text has no gaps.
    const specs = entries.flatMap(({ specsInfo }) => specsInfo || [])
    return {
      page,
      item,
      entry: entries.length === 1 ? entries[0] : undefined,
      count,
      isOneOf,
      mode: page.displayModeOf(item),
      specs: count > 0 && isCustomisable(item) ? specs.join('，') : undefined,
      most: count > 0 && Number.isFinite(room) ? count + room : undefined,
      isFull: !isOneOf && room <= 0,
      isHighlighted:
        (curItemAnie?.roundId === round.id && curItemAnie.itemIndex === item._itemIndex_) ||
        (flashMergeGroupId !== undefined && flashMergeGroupId === item.mergeSource?.roundId),
    }
  }

  return (
    <SectionedList
      ref={scroll.list}
      aria-label="套餐餐品"
      style={styles.list}
      sections={sections}
      heights={sectionHeights}
      sectionKey={sectionKey}
      itemKey={rowKey}
      header={tip && <Text style={styles.tip}>{tip}</Text>}
      renderSectionHeader={(section, index) => (
        <RoundHeader
          section={section}
          choiceIndex={index === scroll.roundIndex ? scroll.choiceIndex : 0}
          hasShadow={index === scroll.roundIndex && scroll.isScrolled}
          isFlashing={section.round.id === scroll.flashRoundId}
          onChoice={(choiceIndex) => {
            // The index refers to roundChoiceLabelList of this section's round, for the scroll and
            // for the tracked name alike.
            scroll.scrollToRoundChoice({ roundId: section.round.id, choiceIndex })
            page.track.subHeading(section.round.roundChoiceLabelList[choiceIndex].name)
          }}
        />
      )}
      renderItem={({ heading, items }, _address, section) => (
        <RoundRow
          heading={heading}
          cards={items.map((item) => cardOf(item, section))}
          isFlashing={section.round.id === scroll.flashRoundId}
        />
      )}
      footer={
        <View
          style={{ paddingBottom: rpx(hasCartPlate ? MEAL_CONST.PATE_HEIGHT : MEAL_CONST.PADDING_BOTTOM) }}
        >
          <Text style={styles.explanation}>{explanation}</Text>
        </View>
      }
      onScroll={scroll.onMealScroll}
    />
  )
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  tip: {
    height: rpx(MEAL_CONST.MEAL_NO_LOGIN_HEIGHT),
    paddingHorizontal: rpx(24),
    fontSize: rpx(20),
    lineHeight: rpx(MEAL_CONST.MEAL_NO_LOGIN_HEIGHT),
    color: '#8A5A1E',
    backgroundColor: '#FFF4DE',
  },
  explanation: { padding: rpx(24), fontSize: rpx(22), lineHeight: rpx(34), color: colors.textFaint },
})
