import { toFen } from '@/common/base-core/number'
import { separatePrice } from '@/qv/ordering-shared/priceCalculation'
import type { ChosenItem, ItemChoices } from '@/qv/product-detail/wire'
import type { ProductDetail, Round } from './records'

/**
 * One portion of a dish comes in two forms. The popup holds it as lines: the variant, then its condiments with
 * `roundId` and `count`. A set meal holds it as an entry: the variant, whose rounds hold only those condiments.
 */
export type Lines = ProductDetail[]

/** Units that are paid for: those beyond the recipe. */
const chargeable = ({ count = 1, defaultQty = 0 }: ProductDetail) => Math.max(0, count - defaultQty)

const chargeOf = (lines: Lines, unitPrice: (line: ProductDetail) => number) =>
  lines.reduce((sum, line) => sum + unitPrice(line) * chargeable(line), 0)

const memberFenOf = ({ showPrimePrice = 0 }: ProductDetail) => toFen(showPrimePrice)

/** Fen for one copy: what it costs, before reductions, with the card, and how much of it the condiments are. */
export function portionPrice(lines: Lines) {
  const unmergedFrom = lines.findIndex((line) => line.ban_merge_price)
  const originOf = (line: ProductDetail) =>
    line.showOriginPriceInfo?.originPrice ||
    (unmergedFrom >= 0 && lines.indexOf(line) >= unmergedFrom ? 0 : line.showPriceInfo.originPrice)
  return {
    sale: chargeOf(lines, (line) => line.showPriceInfo.originPrice),
    origin: chargeOf(lines, originOf),
    member: chargeOf(lines, memberFenOf),
    condiments: chargeOf(lines.slice(1), (line) => line.showPriceInfo.originPrice),
  }
}

function specOf({ nameCn, count = 1, defaultQty = 0, diyType }: ProductDetail): string {
  const times = (units: number) => (units > 1 ? `*${units}` : '')
  if (!defaultQty && !diyType) return count > 0 ? nameCn + times(count) : ''
  const change = count - defaultQty
  return change === 0 ? '' : (change > 0 ? '多加' : '(去)') + nameCn + times(Math.abs(change))
}

/** A portion in words: "手拍/9寸/多加芝士/(去)洋葱". */
export function buildSpecsInfo([variant, ...condiments]: Lines): string {
  return variant ? [variant.specsInfo, ...condiments.map(specOf)].filter(Boolean).join('/') : ''
}

/** The condiments of an entry. */
export const condimentsOf = (entry: ProductDetail): Lines =>
  entry.roundList.flatMap(({ id, itemList }) => itemList.map((item) => ({ ...item, roundId: id })))

/** What a round comes with when the customer says nothing. */
function usualCondiments({ itemList, itemCount, minItemCount = 0 }: Round): Lines {
  const available = itemList.filter((item) => !item.isSoldOut)
  if (minItemCount > 0 && minItemCount === itemCount && available.length === 1)
    return [{ ...available[0], count: minItemCount }]
  return available
    .filter((item) => item.defaultQty || item.defaultSelected === '1')
    .map((item) => ({ ...item, count: item.defaultQty || item.defaultSelectCount || 1 }))
}

const linesOf = (variant: ProductDetail, chosenIn: (round: Round) => Lines): Lines => [
  { ...variant, count: 1 },
  ...variant.roundList.flatMap((round) =>
    chosenIn(round).map((item) => ({ ...item, roundId: round.id, isCondiment: true })),
  ),
]

const variantsOf = (dish: ProductDetail) =>
  (dish.roundList[0]?.itemList ?? [dish]).filter((variant) => !variant.isSoldOut)

/** The dish as it comes without a word from the customer; no lines when it is sold out. */
export function usualLines(dish: ProductDetail): Lines {
  const variants = variantsOf(dish)
  const variant =
    variants.find((each) => each.aiRecommendedNum) ??
    variants.find((each) => each.defaultSelected === '1') ??
    variants[0]
  return variant ? linesOf(variant, usualCondiments) : []
}

/** The dish as a cart line has it, without what is no longer to be had; no lines when its variant is gone. */
export function linesOfChoices(dish: ProductDetail, choices: ItemChoices & { linkId: string }): Lines {
  const options = [choices.baseId, choices.sizeId].filter(Boolean)
  const variants = variantsOf(dish)
  const variant =
    variants.find(({ linkId }) => linkId === choices.linkId) ??
    variants.find(({ viewOptionValues }) =>
      options.every((id) => viewOptionValues?.some(({ optionId }) => optionId === id)),
    )
  const picked = [choices.condimentItems, choices.modifyItems, choices.superComboItems].flatMap(
    (list) => list ?? [],
  )
  const chosenIn = ({ itemList }: Round) =>
    itemList
      .filter((item) => !item.isSoldOut)
      .map((item) => ({
        ...item,
        count: picked.find(({ linkId }) => linkId === item.linkId)?.quantity ?? item.defaultQty ?? 0,
      }))
      .filter(({ count, defaultQty }) => count > 0 || defaultQty)
  return variant ? linesOf(variant, chosenIn) : []
}

/** Something that a cart line was made with is not among the lines that it is opened with again. */
export const hasLostChoices = (lines: Lines, { condimentItems, modifyItems }: ItemChoices) =>
  lines.length === 0 ||
  [...(condimentItems ?? []), ...(modifyItems ?? [])].some(
    ({ linkId, quantity }) => quantity > 0 && !lines.some((line) => line.linkId === linkId),
  )

/** Lines as an entry, with the paid condiments folded into its difference and its member price. */
export function entryOf(lines: Lines): ProductDetail {
  const [variant, ...condiments] = lines
  const roundList = variant.roundList.map((round) => {
    const chosen = condiments.filter(({ roundId }) => roundId === round.id)
    const forced = round.minItemCount && round.itemList.filter((item) => !item.isSoldOut).length === 1
    const itemList = chosen.length === 0 && forced ? usualCondiments(round) : chosen
    return {
      ...round,
      itemList: itemList.map((item) => ({ ...item, count: item.count ?? 1, isCondiment: true })),
    }
  })
  const kept = roundList.flatMap(({ itemList }) => itemList)
  return {
    ...variant,
    roundList,
    specsInfo: buildSpecsInfo([variant, ...kept]),
    diffPriceInfo: separatePrice(
      (variant.diffPriceInfo?.originPrice ?? 0) + chargeOf(kept, (line) => line.menuPriceInfo.originPrice),
    ),
    showPrimePrice: (memberFenOf(variant) + chargeOf(kept, memberFenOf)) / 100,
  }
}

/** Fen that the condiments of one copy of an entry cost. */
export const condimentPriceOf = (entry: ProductDetail) =>
  chargeOf(condimentsOf(entry), (line) => line.menuPriceInfo.originPrice)

/** Every required round has enough. */
export const isComplete = (entry: ProductDetail) =>
  entry.roundList.every(
    ({ itemList, minItemCount = 0 }) =>
      itemList.reduce((sum, { count = 1 }) => sum + count, 0) >= minItemCount,
  )

/** An entry as the cart is told of it. An ingredient that was taken off is named, or the kitchen would put it on. */
export function chosenItemOf(entry: ProductDetail): ChosenItem {
  const listed = (ofType: (type: string) => boolean) =>
    entry.roundList
      .filter(({ type }) => ofType(type))
      .flatMap(({ id, itemList }) =>
        itemList
          .filter(({ count, defaultQty }) => count || defaultQty)
          .map(({ linkId, count = 0 }) => ({ linkId, roundId: id, quantity: count })),
      )
  return {
    linkId: entry.linkId,
    quantity: entry.count ?? 1,
    productGroupId: entry.productGroupId,
    promotionCode: entry.promotionCode,
    condimentItems: listed((type) => type !== 'F'),
    modifyItems: listed((type) => type === 'F'),
  }
}
