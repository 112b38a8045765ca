import { listOf } from '@/common/base-core/utilities/listOf'
import { type BenefitCoupon, isCouponRecalled } from './benefitCoupon'
import { type BenefitData, type BenefitTab, convertSuperBannerData, isDrawn } from './benefitDataModel'
import type { BenefitSession } from './claimSession'
import { COUPON_STATUS } from './constants'
import { formatOrderExclusiveGiftItems, GIFT_ITEM_STATUS, GIFT_SLOT_TYPE, type GiftItem } from './giftItem'
import GIFT_DEFAULT_IMAGE from './img/gift.svg'
import LOTTERY_FIXED_IMAGE from './img/lottery.svg'
import type { SuperBannerData } from './superBanner'

export interface OrderExclusiveGiftData {
  show: boolean
  title: string
  items: GiftItem[]
  obtainedCount: number
  /** "view" for a badge without a number. */
  badgeVariant: 'count' | 'view'
  showBadge: boolean
  rawData: SuperBannerData | null
  benefitData: BenefitData | null
  sessionState: BenefitSession
}

export const getEmptyOrderExclusiveGift = (): OrderExclusiveGiftData => ({
  show: false,
  title: '本单专属好礼',
  items: [],
  obtainedCount: 0,
  badgeVariant: 'count',
  showBadge: false,
  rawData: null,
  benefitData: null,
  sessionState: {},
})

const idOf = (coupon: BenefitCoupon) =>
  coupon.couponCode || coupon.displayCode || coupon.activityId || coupon.benefitKey

const giftOf = (coupon: BenefitCoupon) => ({
  id: idOf(coupon),
  title: coupon.title,
  image: coupon.imageUrl,
  rawCoupon: coupon,
})

/** Nothing when there is none to be had, and none was: somebody else at the table was quicker. */
function claimItem({ coupons }: BenefitTab): GiftItem | false {
  const open = coupons.find(({ status }) => status === COUPON_STATUS.CLAIMABLE)
  const shown = open ?? coupons.find(({ status }) => status === COUPON_STATUS.CLAIMED)
  if (!shown) return false
  return {
    ...giftOf(shown),
    status: open ? GIFT_ITEM_STATUS.TO_CLAIM : GIFT_ITEM_STATUS.CLAIMED,
    slotType: GIFT_SLOT_TYPE.BANNER,
    action: { type: 'redeem' },
  }
}

function lotteryItem({ coupons }: BenefitTab): GiftItem {
  const open = coupons.find((coupon) => !isDrawn(coupon))
  return {
    id: idOf(open ?? coupons[0]) || 'lottery',
    title: '抽奖活动',
    image: LOTTERY_FIXED_IMAGE,
    status: open ? GIFT_ITEM_STATUS.TO_DRAW : GIFT_ITEM_STATUS.DRAWN,
    slotType: GIFT_SLOT_TYPE.LOTTERY,
    // What came of it can still be looked at.
    actionType: 'button',
    action: { type: 'lottery' },
  }
}

const pendingItem = ({ coupons: [first], badgeCount }: BenefitTab): GiftItem => ({
  ...giftOf(first),
  id: idOf(first) || 'pending',
  status: GIFT_ITEM_STATUS.PENDING,
  slotType: GIFT_SLOT_TYPE.PENDING,
  pendingCount: badgeCount,
  action: { type: 'none' },
})

const viewItem = (coupon: BenefitCoupon): GiftItem => ({
  ...giftOf(coupon),
  status: isCouponRecalled(coupon) ? GIFT_ITEM_STATUS.REVOKED : GIFT_ITEM_STATUS.TO_VIEW,
  action: { type: 'view' },
})

/** What is still to be had comes first; only without any of it the card shows the coupons that were given. */
function cardOf({
  claimTab,
  lotteryTab,
  pendingTab,
  acquiredTab,
}: BenefitData): Partial<OrderExclusiveGiftData> {
  const { coupons: granted, badgeCount: obtainedCount } = acquiredTab
  const slots = [
    claimItem(claimTab),
    lotteryTab.visible && lotteryItem(lotteryTab),
    pendingTab.visible && pendingItem(pendingTab),
  ].filter((item) => item !== false)
  if (slots.length > 0) return { show: true, items: slots, obtainedCount, showBadge: obtainedCount > 0 }
  if (granted.length === 0) return {}

  const card = { show: true, items: granted.slice(0, 3).map(viewItem) }
  if (obtainedCount === 0) return { ...card, badgeVariant: 'view', showBadge: true }
  return granted.length > 3 ? { ...card, obtainedCount, showBadge: true } : card
}

interface SuperBannerResponse {
  errCode?: number | string
  code?: number | string
  data?: SuperBannerData | null
}

export function parseSuperBannerResponse(
  { errCode, code, data }: SuperBannerResponse,
  sessionState: BenefitSession = {},
): OrderExclusiveGiftData {
  const empty = getEmptyOrderExclusiveGift()
  if (Number(errCode ?? code ?? 0) !== 0 || !data || Object.keys(data).length === 0) return empty
  const benefitData = convertSuperBannerData(data, sessionState)
  return { ...empty, ...cardOf(benefitData), rawData: data, benefitData, sessionState }
}

type GiftPayload = Partial<Omit<OrderExclusiveGiftData, 'items'>> & { items?: Partial<GiftItem>[] }

function completed(item: Partial<GiftItem>, place: number): GiftItem {
  const { id, title, image, status = GIFT_ITEM_STATUS.TO_CLAIM, pendingCount } = item
  const isLottery = status === GIFT_ITEM_STATUS.TO_DRAW || status === GIFT_ITEM_STATUS.DRAWN
  return {
    ...item,
    id: id || `oeg_item_${place}`,
    title: title || '',
    image: isLottery ? LOTTERY_FIXED_IMAGE : image || GIFT_DEFAULT_IMAGE,
    status,
    pendingCount: pendingCount || 0,
    action: item.action ?? { type: 'none' },
  }
}

/** A record that somebody else has made, with all that it leaves open. */
export function parseOrderExclusiveGiftPayload(payload: GiftPayload = {}): OrderExclusiveGiftData {
  const record = { ...getEmptyOrderExclusiveGift(), ...payload }
  const items = formatOrderExclusiveGiftItems(listOf(payload.items).map(completed))
  const obtainedCount = Number(record.obtainedCount) || 0
  const isCounted = record.badgeVariant === 'count' && obtainedCount > 0
  const hasSomething = items.length > 0 || record.showBadge || obtainedCount > 0
  return {
    ...record,
    items,
    obtainedCount,
    show: record.show && hasSomething,
    showBadge: record.showBadge || isCounted,
  }
}
