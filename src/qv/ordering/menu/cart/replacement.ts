interface Product {
  nameCn?: string
  mealFlag?: unknown
  mealItems?: { name?: string }[] | null
  imageUrlNew?: { S?: string }
}

/** The sold-out product of a coupon, and the one that is offered instead. */
export interface Replacement {
  mainProduct?: Product
  bakProduct?: Product
}

/** What gives way to what; a set meal is compared dish by dish. */
export function replacementLines({ mainProduct = {}, bakProduct = {} }: Replacement): string[] {
  if (!mainProduct.mealFlag) return [`${mainProduct.nameCn ?? ''}更换为${bakProduct.nameCn ?? ''}`]
  return (mainProduct.mealItems ?? []).flatMap(({ name }, index) => {
    const other = bakProduct.mealItems?.[index]?.name
    return name && other ? `${name}更换为${other}` : []
  })
}
