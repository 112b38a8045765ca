/** Reads what the server says about a product. Fetched beside the first such answer: the menu does not need it. */
import { DataControl } from '@/qv/ordering/core/DataControl'
import { type Display, formatMealDetailInfo, formatPromotionRounds } from '@/qv/product-detail/model/detail'
import type { Promotion, RawProduct } from '@/qv/product-detail/wire'

const display = (): Display => ({
  pictureUrl: (path) => DataControl.combineImageUrl(path),
  labelThreshold: Number(DataControl.getValue('meal_label_hide_condition')),
})

export const detailOf = (raw: RawProduct) => formatMealDetailInfo(raw, display())

export const promotionRoundsOf = (promotion?: Promotion) => formatPromotionRounds(promotion, display())
