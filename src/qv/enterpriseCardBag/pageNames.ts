export const CARD_BAG_ENTRY = '@/qv/enterpriseCardBag/index'
/** The wallet's home page has no other name. */
export const CARD_BAG_HOME = 'cardBagHome'
export const CARD_BAG_DETAIL = '@/qv/enterpriseCardBag/cardBagDetail/index'
