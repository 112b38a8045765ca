import type { ProductDetail, Round } from '@/qv/product-detail/model/records'
import { isAttachRound, isCounted, isFixedRound, isGiftRound } from '@/qv/product-detail/model/roundKinds'
import type { ConfigType } from './limits'

/** One place on the plate above the footer: a copy of a chosen dish, or an empty one. */
export interface PlateSlot {
  /** Without one, any round can fill it. */
  roundId?: string
  /** The round's entry, whose `count` is that of all its copies. Empty places have none. */
  entry?: ProductDetail
  /** Which of the entry's copies it stands for. */
  copy?: number
  isFixed?: boolean
  /** A gift that is not earned yet. */
  lockedGift?: ProductDetail
}

const isSameCopy = (one: PlateSlot, other: PlateSlot) =>
  one.entry !== undefined &&
  one.entry.linkId === other.entry?.linkId &&
  one.entry.specsInfo === other.entry.specsInfo &&
  one.entry.aiRecommendedNum === other.entry.aiRecommendedNum

const emptySlots = (count: number, roundId?: string): PlateSlot[] =>
  Array.from({ length: Math.max(0, count) }, () => ({ roundId }))

/** Copies keep the places they had; a new or changed one takes the first that is free. */
function slotsOf(round: Round, old: PlateSlot[], removed?: PlateSlot): PlateSlot[] {
  const waiting: PlateSlot[] = round.itemList.flatMap((entry) =>
    Array.from({ length: entry.count ?? 0 }, (_, copy) => ({
      roundId: round.id,
      entry,
      copy,
      isFixed: isFixedRound(round),
    })),
  )
  const places = Math.max(waiting.length, round.minItemCount ?? 0)
  const kept = old
    .filter(({ roundId }) => roundId === round.id)
    .map((before) => {
      const index = before === removed ? -1 : waiting.findIndex((slot) => isSameCopy(slot, before))
      return index < 0 ? undefined : waiting.splice(index, 1)[0]
    })
  const slots = [...kept.map((slot) => slot ?? waiting.shift()), ...waiting]
  while (slots.length > places) slots.splice(slots.lastIndexOf(undefined), 1)
  return [
    ...slots.map((slot) => slot ?? { roundId: round.id }),
    ...emptySlots(places - slots.length, round.id),
  ]
}

interface PlateInput {
  selectedRoundList: Round[]
  /** The plate before the change, and the place whose dish the customer took off it. */
  old?: PlateSlot[]
  removedIndex?: number
  /** Of a set meal priced by count: the places that its next level asks for, fixed dishes aside. */
  needSelectNum?: number
}

export function convertPlate({
  selectedRoundList,
  old = [],
  removedIndex = -1,
  needSelectNum = 0,
}: PlateInput): PlateSlot[] {
  const slots = selectedRoundList.flatMap((round) => slotsOf(round, old, old[removedIndex]))
  return [
    ...slots,
    ...emptySlots(
      needSelectNum - slots.filter(({ isFixed }) => !isFixed).length,
      selectedRoundList.at(-1)?.id,
    ),
  ]
}

/** The plate of a promotion set meal: gifts (earned or not) first, add-ons last, and only the empty places that must be filled. */
export function promotionPlate(input: {
  selectedMeals: PlateSlot[]
  mealList: Round[]
  configType: ConfigType
  ciMinCount: number
}): PlateSlot[] {
  const { selectedMeals, mealList, configType, ciMinCount } = input
  const slotsIn = (isOfKind: (round: Round) => boolean) =>
    selectedMeals.filter(({ roundId }) => mealList.some((round) => round.id === roundId && isOfKind(round)))
  const locked = (mealList.find(isGiftRound)?.itemList ?? [])
    .filter(
      (gift, index, all) =>
        gift.isPromoLocked &&
        all.findIndex(({ promotionCode }) => promotionCode === gift.promotionCode) === index,
    )
    .map((lockedGift) => ({ roundId: lockedGift.roundId, lockedGift }))
  const core = slotsIn((round) => !isGiftRound(round) && !isAttachRound(round)).filter(
    ({ entry }) => entry || configType !== 'A',
  )
  const missing = configType === 'C' ? ciMinCount - slotsIn(isCounted).length : 0
  return [...slotsIn(isGiftRound), ...locked, ...core, ...emptySlots(missing), ...slotsIn(isAttachRound)]
}
