import { useEffect, useMemo, useRef, useState } from 'react'
import type { LayoutChangeEvent } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import type { SectionedListHandle } from '@/platform/components/sectioned-list/SectionedList'
import { layOutSections, rowAt } from '@/platform/components/sectioned-list/sectionLayout'
import { eventCenter } from '@/platform/events'
import { MEAL_CONST } from '@/qv/common-components/common/commonComponentsConstants'
import { isPromoRoundVisible } from '@/qv/product-detail/model/meal/promotion'
import { isAttachRound } from '@/qv/product-detail/model/roundKinds'
import { type MealSection, sectionHeights } from './sections'

declare module '@/platform/events' {
  interface AppEvents {
    [animation_play_listener]: []
  }
}

export const animation_play_listener = 'MEAL_ROUND'

/** For so long after a jump the list's motion is the jump's own, and its marks stand. */
const JUMP = 700
const JUMP_COMPLETED = 400

/** A value that holds for a while. Setting it again starts the while anew. */
function usePassing<Value>(duration: number) {
  const [value, setValue] = useState<Value>()
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])
  function set(next: Value) {
    setValue(next)
    clearTimeout(timer.current)
    timer.current = setTimeout(() => setValue(undefined), duration)
  }
  return [value, set] as const
}

/** The round that flashes; it begins when the list has come to it. */
function useRoundFlash() {
  const [roundId, setRoundId] = useState<string>()
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => {
    const end = () => setRoundId(undefined)
    eventCenter.on(animation_play_listener, end)
    return () => {
      eventCenter.off(animation_play_listener, end)
      clearTimeout(timer.current)
    }
  }, [])
  function arm(id: string) {
    setRoundId(undefined)
    clearTimeout(timer.current)
    timer.current = setTimeout(() => setRoundId(id), JUMP_COMPLETED)
  }
  return [roundId, arm] as const
}

/** Keeps the list, the round bar and the bars of sub-headings in step. `sectionsTop` is what lies above the rounds. */
export function useMealScroll(sections: MealSection[], sectionsTop: number) {
  const list = useRef<SectionedListHandle>(null)
  const places = useMemo(() => layOutSections(sections, sectionHeights), [sections])
  const offset = useRef(-sectionsTop)
  const jumpedAt = useRef(-Infinity)
  const [listHeight, setListHeight] = useState(0)
  const [roundIndex, setRoundIndex] = useState(0)
  const [choiceIndex, setChoiceIndex] = useState(0)
  const [isScrolled, setScrolled] = useState(false)
  const [isAddOnAway, setAddOnAway] = useState(false)
  const [hidesPrompt, hidePrompt] = usePassing<boolean>(200)
  const [hidesPlate, hidePlate] = usePassing<boolean>(800)
  const [curItemAnie, highlightItem] = usePassing<{ roundId: string; itemIndex: number }>(3000)
  const [flashMergeGroupId, triggerMergeGroupFlash] = usePassing<string>(1600)
  const [flashRoundId, animationPlayRunning] = useRoundFlash()

  function updateRoundBubbleVisible() {
    const place = places[sections.findIndex(({ round }) => isAttachRound(round))]
    if (!place || listHeight === 0) return setAddOnAway(false)
    const scrollTop = offset.current
    const visibleBottom = scrollTop + listHeight - rpx(MEAL_CONST.PATE_HEIGHT)
    setAddOnAway(
      !isPromoRoundVisible({ promoRoundTop: place.top, roundHeight: place.height, scrollTop, visibleBottom }),
    )
  }
  useEffect(updateRoundBubbleVisible, [places, sections, listHeight])

  function mark(sectionIndex: number, rowIndex: number) {
    setRoundIndex(sectionIndex)
    setChoiceIndex(sections[sectionIndex].data[rowIndex]?.choiceIndex ?? 0)
  }

  function scrollToRoundChoice(target: { roundId: string; choiceIndex?: number; itemIndex?: number }) {
    const { roundId, choiceIndex = 0, itemIndex } = target
    const sectionIndex = sections.findIndex(({ round }) => round.id === roundId)
    if (sectionIndex < 0) return
    const rowIndex = sections[sectionIndex].data.findIndex((row) =>
      itemIndex === undefined
        ? row.choiceIndex === choiceIndex
        : row.items.some((item) => item._itemIndex_ === itemIndex),
    )
    jumpedAt.current = performance.now()
    list.current?.scrollToItem({ sectionIndex, itemIndex: rowIndex }, { animated: true })
    mark(sectionIndex, rowIndex)
    if (itemIndex !== undefined) highlightItem({ roundId, itemIndex })
  }

  function onMealScroll(y: number) {
    offset.current = y - sectionsTop
    setScrolled(y > 0)
    hidePrompt(true)
    updateRoundBubbleVisible()
    if (performance.now() - jumpedAt.current < JUMP) return
    const { sectionIndex } = rowAt(places, offset.current + 1)
    const underHeader = rowAt(places, offset.current + places[sectionIndex].edges[0] + 1)
    const isPastRound = underHeader.sectionIndex > sectionIndex
    mark(sectionIndex, isPastRound ? sections[sectionIndex].data.length - 1 : underHeader.itemIndex)
    hidePlate(true)
  }

  return {
    list,
    roundIndex,
    choiceIndex,
    isScrolled,
    isAddOnAway,
    hidesPrompt,
    hidesPlate,
    curItemAnie,
    flashRoundId,
    flashMergeGroupId,
    scrollToRoundChoice,
    animationPlayRunning,
    triggerMergeGroupFlash,
    onMealScroll,
    onSectionListLayout: ({ nativeEvent }: LayoutChangeEvent) => setListHeight(nativeEvent.layout.height),
  }
}

export type MealScroll = ReturnType<typeof useMealScroll>
