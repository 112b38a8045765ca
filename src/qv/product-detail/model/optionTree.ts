import type { OptionClass, ProductDetail, Round } from './records'

/** An option, with those of the next class that go with it. */
export interface OptionNode {
  id: string
  name: string
  imageUrl?: string
  optionDesc?: string
  defaultSelected: '0' | '1'
  aiRecommendedNum?: number
  hotLevel?: string
  promotionLabel?: string
  lightningTake?: string
  nextLevel: OptionNode[]
  /** In the last class: the product that the path of options leads to. */
  productItem?: FormattedProduct
  /** Nothing is to be had below it. */
  soldOut: boolean
}

export interface FormattedRound extends Round<FormattedProduct> {
  optionTreeInfo: OptionNode[]
}

export interface FormattedProduct extends ProductDetail {
  roundList: FormattedRound[]
}

const optionIdOf = (item: ProductDetail, { id }: OptionClass) =>
  item.viewOptionValues?.find(({ optionClassId }) => optionClassId === id)?.optionId

function sortedByOptions({ itemList, viewOptionList, roundChoiceLabelList }: Round): ProductDetail[] {
  if (roundChoiceLabelList?.length) return itemList
  const placeOf = (item: ProductDetail, optionClass: OptionClass) =>
    optionClass.options.findIndex(({ id }) => id === optionIdOf(item, optionClass))
  return itemList.toSorted(
    (one, other) =>
      viewOptionList.map((each) => placeOf(one, each) - placeOf(other, each)).find(Boolean) ?? 0,
  )
}

function treeOf(items: FormattedProduct[], [optionClass, ...below]: OptionClass[]): OptionNode[] {
  if (!optionClass) return []
  return [...new Set(items.map((item) => optionIdOf(item, optionClass)))].flatMap((id) => {
    const option = optionClass.options.find((option) => option.id === id)
    if (!option) return []
    const having = items.filter((item) => optionIdOf(item, optionClass) === id)
    const available = having.filter((item) => !item.isSoldOut)
    const [first] = having
    return {
      id: option.id,
      name: option.name,
      imageUrl: option.imgUrl,
      optionDesc: option.optionDesc,
      defaultSelected: available.some((item) => item.defaultSelected === '1') ? '1' : '0',
      aiRecommendedNum: available.find((item) => item.aiRecommendedNum)?.aiRecommendedNum,
      hotLevel: first.hotLevel,
      promotionLabel: first.promotionLabel,
      lightningTake: first.lightningTake,
      nextLevel: treeOf(having, below),
      productItem: below.length === 0 ? first : undefined,
      soldOut: available.length === 0,
    }
  })
}

/** Within a set meal a required condiment is chosen for the customer, so that the dish goes in with one tap. */
function withDefault(round: Round): Round {
  if (!round.minItemCount || round.itemList.some((item) => item.defaultSelected === '1')) return round
  const first = round.itemList.find((item) => !item.isSoldOut)
  return {
    ...round,
    itemList: round.itemList.map((item) => (item === first ? { ...item, defaultSelected: '1' } : item)),
  }
}

/** The product with the items of every round in the order of their options, and each round's tree of options. */
export function formatRoundList(detail: ProductDetail, isSetMeal = false): FormattedProduct {
  const needsDefaults = isSetMeal && detail.menuFlag === 'C' && detail.menuFlagType === '2'
  const roundList = detail.roundList.map((round) => {
    const itemList = sortedByOptions(needsDefaults ? withDefault(round) : round).map((item) =>
      formatRoundList(item, isSetMeal),
    )
    return { ...round, itemList, optionTreeInfo: treeOf(itemList, round.viewOptionList) }
  })
  return { ...detail, roundList }
}

/** Marks the first class of options as the crust and, where the brand wants the size first, turns the classes round. */
export function convertCakeBaseSizeOrder(detail: ProductDetail, cakeBaseSizeOrder = false): ProductDetail {
  const roundList = detail.roundList.map((round) => {
    const marked = round.viewOptionList.map((optionClass, index) => ({
      ...optionClass,
      cakeBase: index === 0,
    }))
    return { ...round, viewOptionList: cakeBaseSizeOrder ? marked.reverse() : marked }
  })
  return { ...detail, roundList }
}

export const isShowAttrIcon = (roundName = '') => roundName.includes('口味') && !roundName.includes('配料')
