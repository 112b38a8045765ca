import { chooseGiftUtils } from '@table/menu/chooseGift'
import type { OpenedFood } from '@table/state/menu/slice'
import type { TableMenuItem } from '@table/wire/menuItem'
import type { ChosenFood } from '@tableKit/singlePage/chosenFood'
import { sumOf } from '@/common/base-core/number'

export interface GiftProduct extends TableMenuItem {
  selectedItems?: ChosenFood[]
}

/** A chip that leaves the gifts of one size. */
export interface GiftType {
  type: string
  name: string
}

/** The level by which most gifts can be told apart, and its options. */
export function typesOf(gifts: GiftProduct[]): { typesId?: string; types: GiftType[] } {
  const [level] = gifts.flatMap(({ groupSpec = [] }) => groupSpec.slice(0, 1))
  const options = gifts.flatMap(({ groupSpec = [] }) =>
    groupSpec.filter(({ specId }) => specId === level?.specId).flatMap(({ specDetails }) => specDetails),
  )
  const named = new Map(options.map(({ specCode, specLabel }) => [specCode, specLabel]))
  if (named.size < 2) return { types: [] }
  return {
    typesId: level.specId,
    types: [
      { type: chooseGiftUtils.ALL_SPEC_TYPE, name: '全部' },
      ...[...named].map(([type, name]) => ({ type, name })),
    ],
  }
}

/** The gift can be had in the chosen size. */
export const isOfType = ({ keys = [] }: GiftProduct, typesId?: string, type?: string) =>
  !typesId ||
  !type ||
  type === chooseGiftUtils.ALL_SPEC_TYPE ||
  keys.some(({ specs = [] }) => specs.some((spec) => spec.specId === typesId && spec.specCode === type))

export const chosenUnits = (gifts: GiftProduct[]) =>
  sumOf(gifts, ({ selectedItems = [] }) => sumOf(selectedItems, ({ quantity }) => quantity))

const priced = <Food extends TableMenuItem>(food: Food): Food => ({
  ...food,
  tdKeyExtAttributeValues: {
    ...food.tdKeyExtAttributeValues,
    discountPrice: food.realPrice && food.realPrice !== food.price ? food.realPrice : undefined,
  },
})

/** The gift as the sheet for sizes takes it: it opens with the size that the chips have chosen. */
export function openedGift(gift: GiftProduct, typesId?: string, type?: string): OpenedFood {
  const { selectedItems: _selectedItems, ...product } = gift
  const isFiltered = typesId && type && type !== chooseGiftUtils.ALL_SPEC_TYPE
  const first = product.keys?.findIndex(
    ({ specs = [] }) => specs.findLast(({ specId }) => specId === typesId)?.specCode === type,
  )
  return {
    ...priced(product),
    isBuyOneGiveOne: true,
    notDependClassId: true,
    keys: product.keys?.map((key, index) => ({
      ...priced(key),
      tdKeyModifyGroupinfo: [],
      ...(isFiltered && { default: index === first ? 'Y' : 'N' }),
    })),
  }
}
