import type { OrderChange, TableOrder } from './order'
import type { Call, NoFields, PageFlag } from './reply'

interface TradeUpRound {
  roundId: string
  minCount: number
  maxCount: number
  roundItems: { linkId: string; price?: number; realPrice?: number; available?: boolean | number }[]
}

export interface TradeUpPromotion {
  code: string
  name?: string
  type?: string
  promotionItems: TradeUpRound[]
}

/** What is still missing for something, as words. */
export interface LevelTip {
  tip?: string
  labelList?: string[]
  tabTip?: string
  tabLabelList?: string[]
  levelRemind?: string
  /** In fen. */
  differenceAmount?: number
}

export interface OrderMoreTips {
  greatTips?: { available?: boolean; tips?: string; frontStatus?: number; diffYuan?: number }
  makeUpTips?: { available?: boolean; diffYuan?: number }
  levelTip?: LevelTip
}

/** 0 the settlement page, 1 the panel of suggestions, 2 the menu's cart bar. */
export type TipsModule = 0 | 1 | 2

export interface PromotionCalls {
  calculatePromotion: Call<{ frontPage?: PageFlag }, OrderChange>
  getAiPromotions: Call<
    { frontPage: PageFlag; ignoreUnavailable: number; recommendShowCount: number },
    { promotions: TradeUpPromotion[] }
  >
  /** Swaps the gift of an offer. */
  changePromotion: Call<
    {
      items: { linkId: string; quantity: number; isMenuItem?: boolean }[]
      promotionCode: string
      useCount: number
      useType: number
      validPromotionType: number
      deletePromotionItems?: { itemId: string; quantity: number }[]
    },
    TableOrder
  >
  exposurePromotion: Call<{ filterReason?: unknown }, NoFields>
  queryOrderPromotionTips: Call<
    { dayParts: string[]; ignoreUnavailable: number; frontPage: PageFlag },
    /** The words before and after the amount, with "|" between them. */
    { promotionsTips: string; order?: TableOrder }
  >
  getGodCouponAndMakeUpOrderTips: Call<
    {
      storeTypeCode?: string
      dayParts: string[]
      promotionsCouponType: 5
      frontPage: PageFlag
      frontEndModule: TipsModule
      offset?: number
      pageSize?: number
      userCode?: string
    },
    OrderMoreTips
  >
}
