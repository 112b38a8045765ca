import type { PriceInfo } from '@/qv/ordering-shared/priceCalculation'
import { PRICE_METHOD } from '@/qv/ordering-shared/productCodes'
import type { ProductFacts, Promotion } from '@/qv/product-detail/wire'
import { ROUND_TYPE } from './roundKinds'

/** How a dish within a set meal shows its price: as a gift, as an add-on, as a difference, or as its own. */
export type DisplayMode = 'GIFT' | 'ATTACH' | 'CORE_FIXED' | 'CORE_DISCOUNT'

const HEAD_FIELDS = [
  'menuFlag',
  'menuFlagType',
  'superComboPromotionFlag',
  'promotionPriceFlag',
  'pDiscountType',
  'activityType',
  'priceMethod',
  'specialType',
  'specialResInfo',
  'couponFlag',
  'isCoupon',
  'couponHeadPriceBaseline',
  'priceDifferenceFlag',
  'rawSuperPriceDifferenceFlag',
] as const

/** What of a set meal decides the prices of its dishes. */
export type HeadInfo = Partial<Pick<ProductFacts, (typeof HEAD_FIELDS)[number]>>

export const headInfoOf = (meal: HeadInfo): HeadInfo =>
  Object.fromEntries(HEAD_FIELDS.map((field) => [field, meal[field]]))

const FIXED_CORE = 'corePromo_fixed'

interface Asked {
  detailInfo: HeadInfo
  superPromotion?: { hitPDiscountType?: string; promotionType?: string }
  roundType?: string
}

export function getItemDisplayMode({ detailInfo: head, superPromotion, roundType }: Asked): DisplayMode {
  if (roundType === ROUND_TYPE.GIFT) return 'GIFT'
  if (roundType === ROUND_TYPE.ATTACH) return 'ATTACH'
  if (head.isCoupon === true && [head.priceDifferenceFlag, head.rawSuperPriceDifferenceFlag].includes('Y'))
    return 'CORE_FIXED'
  if (head.superComboPromotionFlag === true || head.promotionPriceFlag === 'P') {
    const fixed =
      [superPromotion?.hitPDiscountType, head.pDiscountType].includes(FIXED_CORE) ||
      ['NO_MASTER_PROMO', 'FULL_FIXED'].includes(superPromotion?.promotionType ?? '')
    return fixed ? 'CORE_FIXED' : 'CORE_DISCOUNT'
  }
  const specialType = String(head.specialType ?? head.specialResInfo?.specialType ?? '')
  const special =
    head.activityType === '8' &&
    (specialType === '2' || (specialType === '1' && head.priceMethod !== PRICE_METHOD.WHOLE))
  return special || head.priceMethod === PRICE_METHOD.SUMMED || head.priceMethod === PRICE_METHOD.BY_COUNT
    ? 'CORE_DISCOUNT'
    : 'CORE_FIXED'
}

/** The way in which every screen asks: a promotion that is held fills in what the head leaves open. */
export function displayModeOf(head: HeadInfo = {}, held?: Promotion | null, roundType?: string): DisplayMode {
  return getItemDisplayMode({
    detailInfo: {
      ...head,
      superComboPromotionFlag: head.superComboPromotionFlag ?? Boolean(held),
      promotionPriceFlag: head.promotionPriceFlag || (held ? 'P' : undefined),
    },
    superPromotion: held
      ? { hitPDiscountType: held.hitSuperCombo?.pDiscountType, promotionType: held.promotionType }
      : undefined,
    roundType,
  })
}

export function resolveDisplayModeHeadInfo(sources: {
  preDetailInfo?: HeadInfo
  superComboHeadInfo?: HeadInfo | null
  fallbackPriceMethod?: string
}): HeadInfo {
  const own = sources.preDetailInfo ?? {}
  const engine = sources.superComboHeadInfo ?? {}
  const engineHasSpecial = engine.specialResInfo?.specialType != null
  return {
    ...own,
    ...Object.fromEntries(Object.entries(engine).filter(([, value]) => value != null)),
    specialResInfo: engineHasSpecial ? engine.specialResInfo : (own.specialResInfo ?? engine.specialResInfo),
    specialType: engine.specialType ?? (engineHasSpecial ? undefined : own.specialType),
    priceMethod: engine.priceMethod || sources.fallbackPriceMethod || own.priceMethod,
  }
}

type Prices = Partial<
  Record<'showOriginPriceInfo' | 'showPriceInfo' | 'menuPriceInfo', Pick<PriceInfo, 'price'>>
>

export const getCoreDiscountDisplayPrice = ({ showOriginPriceInfo, showPriceInfo, menuPriceInfo }: Prices) =>
  [showOriginPriceInfo?.price, showPriceInfo?.price, menuPriceInfo?.price].find(
    (price) => price != null && price !== '',
  )

export const shouldShowCoreDiscountDisplayPrice = (item: {
  displayMode: DisplayMode
  displayPrice?: string
  isSoldOut?: boolean
}) => item.displayMode === 'CORE_DISCOUNT' && item.displayPrice !== undefined && !item.isSoldOut
