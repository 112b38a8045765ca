/** How a product is priced, by `priceMethod`. */
export const PRICE_METHOD = {
  /** A price of its own, whatever is chosen for it. */
  WHOLE: '00001',
  /** Its dishes cost what they cost in it. */
  BY_DISH: '00002',
  /** What its dishes cost together. */
  SUMMED: '00003',
  /** The more pieces, the cheaper. */
  BY_COUNT: '00004',
} as const

export const SPECIAL_PRODUCT_FLAG = { PEPPERY: '6' } as const
