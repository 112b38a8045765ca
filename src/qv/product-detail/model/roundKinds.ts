export const ROUND_TYPE = {
  FIXED: 'fixed',
  REQUIRED: 'required',
  FLEXIBLE: 'flexible',
  ATTACH: '56',
  GIFT: '57',
  MERGE: '58',
} as const

interface RoundLike {
  id?: string | number
  roundId?: string | number
  roundType?: string
  isPresence?: boolean
  constrainByCiMaxQty?: string
  _isMergedRound?: boolean
}

/** The numeric kinds are also the ids of their rounds. */
const isOfKind = (round: RoundLike, kind: string) =>
  round.roundType === kind || String(round.roundId ?? round.id) === kind

export const isAttachRound = (round: RoundLike) => isOfKind(round, ROUND_TYPE.ATTACH)
export const isGiftRound = (round: RoundLike) => isOfKind(round, ROUND_TYPE.GIFT)
export const isMergedRound = (round: RoundLike) =>
  Boolean(round._isMergedRound) || isOfKind(round, ROUND_TYPE.MERGE)
export const isFixedRound = (round: RoundLike) => Boolean(round.isPresence)

/** Add-ons and gifts come on top of the set meal itself. */
export const isOnTop = (round: RoundLike) => isAttachRound(round) || isGiftRound(round)

/** Its dishes count towards the limits of a promotion set meal. */
export const isCounted = (round: RoundLike) => !isOnTop(round) && round.constrainByCiMaxQty !== 'N'

export const isSuperMeal = (detail: { menuFlag?: string }) => detail.menuFlag === 'S'
