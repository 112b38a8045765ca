import { Api } from '@table/config/api'
import { pageFlag } from '@table/config/pages'
import { type ProductSource, productOf } from '@table/menu/menuData'
import { reBuildFood } from '@table/menu/reBuildFood'
import { tableRequest } from '@table/request/tableRequest'
import { miscState } from '@table/state/misc/slice'
import { changeOrder } from '@table/state/orders/changeOrder'
import { offerSlots } from '@table/state/orders/offerSlots'
import { orderId, tableOrder } from '@table/state/orders/slice'
import type { StorePromotion } from '@table/wire/miscCalls'
import type { TableOrderItem } from '@table/wire/order'
import type { TradeUpPromotion } from '@table/wire/promotionCalls'
import { yuan } from '@/common/base-core/number'
import { store } from '@/common/base-core/store/store'
import { oneAtATime } from '@/platform/oneAtATime'
import {
  DISCOUNT_TYPE,
  discountsActions,
  discountsState,
  type MenuPromotionGroup,
  type OfferedFood,
  type TradeUpFood,
} from './discountsSlice'
import { storePromotions } from './storePromotions'
import { vjinActions, vjinState } from './vjinSlice'

/** Offers that come by themselves once enough is ordered: gifts, amounts and shares off, dishes at a special price. */

/** The reply about the store's offers has records of its own for their dishes. */
function promoSource(): ProductSource {
  const menuMap = miscState().promoData?.promotionInfo?.menuMap ?? {}
  return { menus: menuMap, productGroup: {} }
}

function giftsOf({ items = [], code, couponTitleCn }: StorePromotion): OfferedFood[] {
  const source = promoSource()
  return items
    .filter(({ linkId, available = 1 }) => available && (productOf(linkId) || productOf(linkId, source)))
    .map(({ linkId, price, realPrice = 0 }) => ({
      ...reBuildFood({ linkId }, productOf(linkId) ? undefined : source),
      price,
      realPrice,
      code,
      couponTitleCn,
      validPromotionType: 0,
    }))
}

const isGift = ({ discountGuid, discountRelFlag }: StorePromotion) =>
  Boolean(discountGuid) && discountRelFlag === 1
const isReduction = ({ discountType }: StorePromotion) =>
  Number(discountType) === DISCOUNT_TYPE.FULL_REDUCTION
/** An offer of another kind, such as two for one, has no amount from which it holds. */
const isOnOrder = ({ satisfactionAmount }: StorePromotion) => satisfactionAmount !== undefined

/** The store's offers by kind, from the reply that the menu keeps. Without one the groups are empty. */
export function menuPromotionGroups(): {
  fullGift: MenuPromotionGroup
  fullReduction: MenuPromotionGroup
  fullDiscount: MenuPromotionGroup
} {
  const promotions = storePromotions().filter(isOnOrder)
  const gifts = promotions.filter(isGift)
  const others = promotions.filter((promotion) => !isGift(promotion))
  const group = (discountType: MenuPromotionGroup['discountType'], items: StorePromotion[]) => ({
    discountType,
    items,
    allGiveFull: [] as OfferedFood[],
  })
  return {
    fullGift: { ...group(DISCOUNT_TYPE.FULL_GIFT, gifts), allGiveFull: gifts.flatMap(giftsOf) },
    fullReduction: group(DISCOUNT_TYPE.FULL_REDUCTION, others.filter(isReduction)),
    fullDiscount: group(
      DISCOUNT_TYPE.FULL_DISCOUNT,
      others.filter((promotion) => !isReduction(promotion)),
    ),
  }
}

const nearestFirst = (promotions: StorePromotion[]) =>
  promotions
    .filter(({ available = 1 }) => available)
    .sort((one, other) => (one.satisfactionAmount ?? 0) - (other.satisfactionAmount ?? 0))

/** The lines above the menu, unless the store has lines of its own. */
export function buildMenuPromotionTips() {
  const { messages } = vjinState().mmTips
  if (messages.length > 0) return { messages, tips: messages }
  const ofType = (type: MenuPromotionGroup['discountType']) =>
    nearestFirst(
      discountsState()
        .iMenuPromotionList.filter(({ discountType }) => discountType === type)
        .flatMap(({ items }) => items),
    )
  const discountsMj = ofType(DISCOUNT_TYPE.FULL_REDUCTION)
  const discountsMz = ofType(DISCOUNT_TYPE.FULL_DISCOUNT)
  store.dispatch(vjinActions.setDiscountsData({ discountsMj, discountsMz }))
  const lines = new Set([
    ...discountsMj.map(
      ({ satisfactionAmount, promotionValue }) =>
        `满减|||满${yuan(satisfactionAmount)}元减${yuan(promotionValue)}元`,
    ),
    ...discountsMz.map(
      ({ satisfactionAmount, promotionPercent = 1 }) =>
        `折扣|||满${yuan(satisfactionAmount)}元整单${Math.round(promotionPercent * 100) / 10}折`,
    ),
  ])
  const mmTips = { messages: [...lines], tips: [...lines] }
  store.dispatch(vjinActions.setMmTips(mmTips))
  return mmTips
}

/** Takes the store's offers over into the menu's state. */
export function takeMenuPromotions() {
  const { fullGift, fullReduction, fullDiscount } = menuPromotionGroups()
  store.dispatch(discountsActions.updateMenuPromotionlist([fullGift, fullReduction, fullDiscount]))
  const discountsMj = nearestFirst(fullReduction.items)
  const discountsMz = nearestFirst(fullDiscount.items)
  store.dispatch(vjinActions.setDiscountsData({ discountsMj, discountsMz }))
}

/** The gifts that the order has earned, for the sheet in which one is chosen; nothing when there are none. */
export function getMenuPromotions(): MenuPromotionGroup | undefined {
  const amount = tableOrder()?.totalAmount ?? 0
  const { fullGift } = menuPromotionGroups()
  const items = fullGift.items.filter(({ satisfactionAmount = 0 }) => amount >= satisfactionAmount)
  const earned = { ...fullGift, items, allGiveFull: items.flatMap(giftsOf) }
  store.dispatch(discountsActions.updateCanUserPromition(earned))
  return earned.allGiveFull.length > 0 ? earned : undefined
}

offerSlots.giftPromotions = () =>
  (miscState().promoData?.promotionInfo?.promotions ?? []).filter(({ items }) => items?.length)

/** The order's gifts that the kitchen does not have yet. */
const openGifts = () =>
  (tableOrder()?.items ?? []).filter(
    ({ isMenuDiscount, discountType, isPlacedItem }) =>
      Number(isMenuDiscount) === 1 && Number(discountType) === 1 && !isPlacedItem,
  )

/** Puts a gift on the order, in the place of the one that was chosen before. Any outcome ends the lock. */
export const selectGiveFullGift = oneAtATime(async (gift: OfferedFood): Promise<boolean> => {
  const { linkId, code, validPromotionType = 0 } = gift
  const reply = await changeOrder(Api.changePromotion, {
    items: [{ linkId, quantity: 1, isMenuItem: true }],
    promotionCode: code,
    useCount: 1,
    useType: 0,
    validPromotionType,
    deletePromotionItems: openGifts().map(({ itemId, quantity }) => ({ itemId, quantity })),
  })
  return reply.code === 0
})

function tradeUpFoods({ code, promotionItems = [] }: TradeUpPromotion): TradeUpFood[] {
  return promotionItems.flatMap(({ roundId, maxCount, roundItems = [] }) =>
    roundItems
      .filter(({ linkId, available = 1 }) => available && productOf(linkId))
      .map(({ linkId, price, realPrice }) => ({
        ...reBuildFood({ linkId }),
        roundId,
        maxCount,
        promotionCode: code,
        price: realPrice,
        orgPrice: price,
      })),
  )
}

export const queryAiPromotions = () =>
  tableRequest({
    url: Api.getAiPromotions,
    param: { orderId: orderId(), ignoreUnavailable: 0, recommendShowCount: -1, frontPage: pageFlag() },
    showLoading: false,
    confirm: false,
  })

export function takeTradeUps(promotions: TradeUpPromotion[] = []): TradeUpFood[] {
  const foods = promotions.flatMap(tradeUpFoods)
  store.dispatch(discountsActions.updateStoreTradeup(foods))
  return foods
}

/** The dishes that this order can have at a special price. */
export async function getAiPromotions(): Promise<TradeUpFood[]> {
  const reply = await queryAiPromotions().catch((error) => void console.warn('getAiPromotions', error))
  return reply?.code === 0 ? takeTradeUps(reply.data?.promotions) : []
}

/** Adds one of those dishes. */
export const addTradeUp = oneAtATime(async ({ linkId, promotionCode }: TradeUpFood): Promise<boolean> => {
  const line = { linkId, promotionCode, quantity: 1, isMenuItem: true }
  return (await changeOrder(Api.updateShoppingCart, { items: [line], syncHandle: true })).code === 0
})

/** Takes one piece off the open line that is meant; the offer may have brought it. Nothing without such a line. */
export async function takePieceOff(
  code: string | undefined,
  isMeant: (line: TableOrderItem, isOfOffer: boolean) => boolean,
  { cancelType = 1, ...options }: { cancelType?: 0 | 1; showLoading?: boolean } = {},
) {
  const { items = [], usedPromotions = [] } = tableOrder() ?? {}
  const guid = usedPromotions.find((used) => used.promotionCode === code && !used.placed)?.discountGuid
  const line = items.find(
    (each) => !each.isPlacedItem && isMeant(each, Boolean(guid) && each.discountGuid === guid),
  )
  if (!line) return
  const piece = { ...line, quantity: -1, isMenuItem: false }
  return changeOrder(
    Api.updateShoppingCart,
    { items: [piece], cancelType, cleanPrimeMark: 0, syncHandle: true },
    options,
  )
}

/** Takes one piece of a dish off that an offer has brought; of a plain dish (`byDish`) whatever lies in the cart. */
export const removePromotionLine = oneAtATime(
  async ({
    linkId,
    code,
    byDish = false,
  }: {
    linkId: string
    code: string
    byDish?: boolean
  }): Promise<boolean> => {
    const isDish = (line: TableOrderItem) =>
      [line.linkId, line.groupId].some((id) => String(id) === String(linkId))
    const reply = await takePieceOff(code, (line, isOfOffer) => isDish(line) && (byDish || isOfOffer))
    return reply?.code === 0
  },
)
