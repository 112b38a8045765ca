import type { PriceTip, ServerAttachPromotion } from './mealPromotion'
import type { RegularOrder, TableMenuClass, TableMenuItem, TableMenuReply } from './menuItem'
import type { Call, NoFields, PageFlag } from './reply'

export interface LinkedMenu {
  menus: Record<string, TableMenuItem>
  productGroup: Record<string, TableMenuItem>
  /** Live prices of a promotion set meal. */
  midcSuperMealdealCalculateV2Response?: PriceOfMeal
}

/** What a promotion set meal costs as it is put together now, in fen. */
export interface PriceOfMeal {
  corePromotionCode?: string
  unitPrice?: number | string
  unitNetPrice?: number | string
  unitNetPrimePrice?: number | string
  meetTips?: PriceTip
  notMeetTips?: PriceTip
  giftAttachPromos?: ServerAttachPromotion[]
  attachPromotion?: ServerAttachPromotion[]
}

export interface PricedItem {
  linkId: string
  quantity: number
  /** Its round. */
  mealdealId?: string
  superComboItems?: { linkId: string; quantity: number; mealdealId: string }[]
}

/** Products that suit the gap of a tab; `flag` names the tab's kind. */
export interface AssistItem {
  linkId: string
  flag?: string | number
}

export interface AssistMenu {
  menuByStoreInfo: {
    menuData: {
      menus: Record<string, TableMenuItem>
      productGroup: Record<string, TableMenuItem>
      classes: TableMenuClass[]
    }
  }
  couponItems?: AssistItem[]
  drItems?: AssistItem[]
  levelItems?: AssistItem[]
}

interface RecommendedGroup {
  limit: number
  uniqueId: string
  list: { linkId: string; bringOneLinkId: string }[]
}

/** What was found; "<em>" stands around the matching words. */
export interface FoundItem extends TableMenuItem {
  extraParam?: { name?: string; descCn?: string; contentsDescCn?: string }
}

export interface MenuCalls {
  getMenu: Call<{ storeCode: string; from?: string; versionChannelId?: string }, TableMenuReply>
  getMenuByLinkId: Call<
    {
      linkIds: string[]
      items?: object[]
      couponCode?: string
      promotionCode?: string
      includeSuperRelationMenu?: boolean
      filterTestMenu?: boolean | number
      versionChannelId?: string
    },
    LinkedMenu
  >
  queryAssistMenuByStore: Call<
    {
      promotions?: object[]
      page?: string | number
      couponDiffYuan?: number
      drDiffYuan?: number
      levelDifferenceAmount?: number
      filterTestMenu?: boolean | number
      filterTestMenuTag?: boolean | number
      versionChannelId?: string
      user?: object
      orderTime?: number
      showGroupDetail?: 0 | 1
      liteMenuType?: number
      ignoreUnavailable?: 0 | 1
      recommendShowCount?: number
      frontPage?: PageFlag
    },
    AssistMenu
  >
  getAiShowButton: Call<{ storecode: string }, { linkList: string[]; uniqueId: string }>
  getAiShowCase: Call<
    { scene: string; tableCode?: string; getMenuTime?: number; eventLinkId?: string },
    RecommendedGroup[]
  >
  queryRegularOrder: Call<{ userCode?: string }, { result: RegularOrder[] }>
  search: Call<
    { orderTime?: number; queryMsg: string; daypart?: string; orderNo?: string; user?: unknown },
    { context: { uniqueId: string; bucketId: string }; list: FoundItem[] }
  >
  realTimeCalculate: Call<{ linkId: string; items: PricedItem[]; promotionCode?: string }, PriceOfMeal>
  exposeRegularOrder: Call<
    { userCode?: string; aiInfo: { classId: string; keys: { linkId: string; sortnum: number }[] }[] },
    NoFields
  >
}
