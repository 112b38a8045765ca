export const MERGE_ROUND = '58'

interface MergeableItem {
  linkId: string
  nameCn: string
  imgUrlS?: string
}

interface RoundItems<Item> {
  id: string
  itemList: Item[]
}

interface MergeableRound {
  id: string
  name: string
  itemCount?: number
  minItemCount?: number
  mergerRoundId?: number | string
  discountFlag?: string
  itemList: MergeableItem[]
}

const mostOf = (round: MergeableRound) => round.itemCount ?? 0

function mergedRound<Round extends MergeableRound>(limited: Round, free: Round): Round {
  const most = mostOf(free)
  const name = `任选${most}项`
  const itemList = [limited, free].flatMap((source) =>
    source.itemList.map((item) => ({
      ...item,
      viewOptionValues: [{ optionClassId: MERGE_ROUND, optionId: String(item.linkId) }],
      mergeSource: {
        roundId: source.id,
        roundName: source.name,
        maxCount: mostOf(source),
        isFlexA: source === limited,
      },
    })),
  )
  const options = itemList.map(({ linkId, nameCn, imgUrlS }) => ({
    id: String(linkId),
    name: nameCn,
    imgUrl: imgUrlS,
  }))
  return {
    ...limited,
    id: MERGE_ROUND,
    name,
    type: 'M',
    minItemCount: 0,
    itemCount: most,
    constrainByCiMaxQty: 'Y',
    discountFlag: [limited.discountFlag, free.discountFlag].includes('N') ? 'N' : 'Y',
    _isMergedRound: true,
    _mergeN: most,
    mergeSourceRoundIds: [limited.id, free.id],
    mergeFlexALinkIds: limited.itemList.map(({ linkId }) => String(linkId)),
    mergeFlexAMaxCount: mostOf(limited),
    mergeFlexBMaxCount: most,
    viewOptionList: [{ id: MERGE_ROUND, name, options }],
    // The sub-headings of one source would leave the other's dishes without any.
    roundChoiceLabelList: [],
    itemList,
  }
}

function faultOf(pairs: MergeableRound[][]): string | undefined {
  const [limited, free] = pairs[0]
  if (pairs.length > 1) return '仅支持一个合并组，检测到多组配置，整体降级不合并'
  if (mostOf(limited) >= mostOf(free)) return `PRD校验失败: X(${mostOf(limited)})未小于N(${mostOf(free)})`
  if (limited.minItemCount || free.minItemCount) return '源轮次必须为灵活轮次（riMinCount=0），降级不合并'
}

/**
 * Shows two optional rounds of a set meal as one: so many dishes in all, of which only fewer from the limited round.
 * A set meal that is configured against the rules keeps its rounds.
 */
export function handleMergeRounds<Round extends MergeableRound>(rounds: Round[]): Round[] {
  const groupOf = (round: Round) => String(round.mergerRoundId ?? 0)
  const pairs = [...new Set(rounds.map(groupOf))]
    .filter((group) => group !== '0')
    .map((group) =>
      rounds.filter((round) => groupOf(round) === group).sort((one, other) => mostOf(one) - mostOf(other)),
    )
    .filter((members) => members.length === 2)
  if (pairs.length === 0) return rounds
  const fault = faultOf(pairs)
  if (fault) {
    console.warn(`[handleMergeRounds] ${fault}`)
    return rounds
  }
  const [limited, free] = pairs[0]
  return rounds
    .filter((round) => round !== free)
    .map((round) => (round === limited ? mergedRound(limited, free) : round))
}

/** A dish that is named by its own round, which may be merged with another by now. */
export function findRoundItemByLinkId<Item extends { linkId: string; mergeSource?: { roundId: string } }>(
  rounds: RoundItems<Item>[],
  roundId: string | undefined,
  linkId: string,
): Item | undefined {
  return rounds
    .flatMap(({ id, itemList }) =>
      itemList.filter(({ mergeSource }) => (mergeSource?.roundId ?? id) === String(roundId)),
    )
    .find((item) => item.linkId === linkId)
}
