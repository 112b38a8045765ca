/**
 * Sorts a product into a kind by its menu flag; for M, M2 and C the flag type also decides between
 * fixed and unfixed.
 */
export type ProductType =
  | 'SINGLE'
  | 'MEAL_FIXED'
  | 'MEAL_UNFIXED'
  | 'MORE_SPECIFICATIONS'
  | 'CONDIMENT_FIXED'
  | 'CONDIMENT_UNFIXED'
  | 'MODIFY'

const typesByFlag: Record<string, [fixed: ProductType, otherwise: ProductType] | undefined> = {
  P: ['SINGLE', 'SINGLE'],
  M: ['MEAL_FIXED', 'MEAL_UNFIXED'],
  M2: ['MEAL_FIXED', 'MEAL_UNFIXED'],
  S: ['MEAL_UNFIXED', 'MEAL_UNFIXED'],
  G: ['MORE_SPECIFICATIONS', 'MORE_SPECIFICATIONS'],
  C: ['CONDIMENT_FIXED', 'CONDIMENT_UNFIXED'],
  F: ['MODIFY', 'MODIFY'],
}

export function getProductItemType(product: {
  menuFlag?: string
  menuFlagType?: string
}): ProductType | undefined {
  // M with flag type '1' gives MEAL_FIXED, with any other or none MEAL_UNFIXED; a flag outside the
  // table gives undefined.
  return typesByFlag[product.menuFlag ?? '']?.[product.menuFlagType === '1' ? 0 : 1]
}
