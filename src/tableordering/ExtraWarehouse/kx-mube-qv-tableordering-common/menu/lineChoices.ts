/*
 * Turns a line of the order back into the choices a product page starts from. The line's own
 * record and each dish of a set meal go through the same conversion, which looks up the group and
 * the recipe in the loaded menu. The menu must therefore be loaded first; without it, groups are
 * left out and quantities stay as the line has them.
 */
import type { Condiment, MealItem, SpecialRequirements, TableOrderItem } from '@table/wire/order'
import type { ChosenItem, ItemChoices } from '@/qv/product-detail/wire'
import { orderedProduct, productOf } from './menuData'

/** How a line of the order was made, for the product pages to open it again. */

function wishesOf(wishes?: SpecialRequirements | null): ChosenItem[] {
  const asked =
    typeof wishes === 'string'
      ? wishes.split(',').map((text) => {
          // The middle part is skipped: "5:x:7" gives seqId "5" and linkId "7". An empty string
          // gives no linkId and is dropped below.
          const [seqId, , linkId] = text.split(':')
          return { seqId, linkId }
        })
      : (wishes ?? [])
  return asked.flatMap(({ seqId, linkId }) => (linkId ? [{ linkId, roundId: seqId, quantity: 1 }] : []))
}

/** Lines tell of a recipe's ingredients only what differs; the pages want all their units. */
function condimentsOf(linkId: string, condiments: Condiment[] = []): ChosenItem[] {
  // Default 1 and a line quantity of -1 make 0.
  const recipe = orderedProduct(linkId)?.tdProductQvDiyInfos?.diyInfoItems ?? []
  return condiments.map(({ linkId, roundId, quantity }) => ({
    linkId,
    roundId,
    quantity: quantity + (recipe.find((item) => item.linkId === linkId)?.defaultCount ?? 0),
  }))
}

type Made = Pick<MealItem, 'linkId' | 'condimentItems' | 'specialRequirement'>

function choicesOf({ linkId, condimentItems, specialRequirement }: Made) {
  const groupId = productOf(linkId)?.groupId
  return {
    linkId,
    ...(groupId && groupId !== linkId && { productGroupId: groupId }),
    condimentItems: condimentsOf(linkId, condimentItems),
    modifyItems: wishesOf(specialRequirement),
  }
}

export const choicesOfLine = (line: TableOrderItem): ItemChoices & { linkId: string } => ({
  ...choicesOf(line),
  ...(line.mealItems?.length && {
    mealItems: line.mealItems.map((item) => ({
      ...choicesOf(item),
      quantity: item.quantity,
      mealdealId: item._origRoundId ?? item.roundId,
    })),
  }),
})
