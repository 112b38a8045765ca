import { env } from '@/common/base-core/env'
import { yuan } from '@/common/base-core/number'
import { timeOf, trueTime } from '@/common/base-core/utilities/clock'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import { listOf } from '@/common/base-core/utilities/listOf'
import { fieldsOf, unpacked } from '@/common/network/unpacked'
import {
  BENEFIT_USE_CHANNEL_OPTIONS,
  type BenefitTabKey,
  CAMPAIGN_TYPE_DICT,
  COUPON_STATUS,
  type CouponStatus,
  LOTTERY_MISSED_TEXT,
  LOTTERY_STATUS,
  LOTTERY_UNDRAWN_STATUS_LIST,
  VIP_LEVEL_NAME,
} from './constants'
import SHEN_QUAN_IMAGE_URL from './img/redPacket.svg'
import type { CampaignPageLink, CouponExtension, CouponKeys, RawBenefitCoupon } from './superBanner'

declare module '@/common/base-core/env' {
  interface Configs {
    /** The mall's product pictures have moved: the path that coupons still name, and where they are now. */
    mallPictures?: { oldPath: string; base: string }
  }
}

export type BenefitCoupon = ReturnType<typeof toBenefitCoupon>

export const isCouponRecalled = ({ useStatus }: Pick<RawBenefitCoupon, 'useStatus'>) =>
  Number(useStatus) === 2

export function getCouponKeys(coupon: CouponKeys): string[] {
  const { benefitKey, couponCode, displayCode, activityId, couponActivityId } = coupon
  const keys = [benefitKey, couponCode, displayCode, activityId, couponActivityId]
  return [...new Set(keys.filter(Boolean).map(String))]
}

export const getCouponKey = (coupon: CouponKeys): string => getCouponKeys(coupon)[0] ?? ''

const textOrNull = (value: unknown) => (typeof value === 'string' ? value : null)

const momentOf = (value?: string | number) => timeOf(value ?? Number.NaN) || undefined

export function formatCouponTimePeriod(start?: string | number, end?: string | number): string {
  const [from, until] = [momentOf(start), momentOf(end)]
  if (!from || !until) return ''
  const [first, last, today] = [from, until, trueTime()].map((time) => formatTime(time, 'yyyy.MM.dd', false))
  if (first === last) return first === today ? '仅今日可用' : `仅${first}可用`
  return `${first}-${first.slice(0, 4) === last.slice(0, 4) ? last.slice(5) : last}`
}

function buildCouponImageUrl({ icon, couponActivityId = '' }: RawBenefitCoupon): string {
  if (!icon) return ''
  const address = icon.endsWith('/')
    ? `${icon}${couponActivityId}_regular.jpg`
    : icon.replace(/normal.jpg/g, 'regular.jpg')
  const mall = env.configs.mallPictures
  if (!mall || !address.includes(mall.oldPath)) return address
  return mall.base + address.slice(address.indexOf(mall.oldPath) + mall.oldPath.length)
}

function getBenefitChannelTag(raw: RawBenefitCoupon, extension: CouponExtension, tab: BenefitTabKey) {
  const tier = VIP_LEVEL_NAME[extension.vipLevel ?? '']
  const membership = extension.primeCouponTagName || (tier ? `${tier}享` : '')
  const campaign = CAMPAIGN_TYPE_DICT[raw.campaignTypeDict ?? '']
  const lottery = raw.displayType === 'LOTTERY_ORDER_CAMPAIGN' ? '抽奖' : ''
  return {
    claim: membership,
    lottery,
    acquired: campaign || lottery || membership,
    pending: campaign || membership,
  }[tab]
}

/** A lottery as it was before the customer went to draw; the service names neither picture nor page afterwards. */
interface EarlierLottery {
  lotteryImageUrl?: string
  superBannerlotteryCampaignPageLinkObj?: CampaignPageLink | null
}

/** A lottery that was won is a coupon like any other. */
function buildLotteryFields(raw: RawBenefitCoupon, tab: BenefitTabKey, earlier: EarlierLottery) {
  const campaignStatus = raw.isMiss ? LOTTERY_STATUS.MISSED : String(raw.campaignStatus ?? '')
  const isUndrawn = tab === 'lottery' && LOTTERY_UNDRAWN_STATUS_LIST.includes(campaignStatus)
  const isMissed = tab === 'lottery' && campaignStatus === LOTTERY_STATUS.MISSED
  return {
    campaignStatus,
    isLotteryActivity: isUndrawn || isMissed,
    lotteryImageUrl:
      raw.superBannerlotteryContextConfig?.superBannerLotteryAvailableImg || earlier.lotteryImageUrl || '',
    lotteryButtonVisible: isUndrawn,
    lotteryDisabled: isMissed,
    lotteryResultText: isMissed ? LOTTERY_MISSED_TEXT : '',
    superBannerlotteryCampaignPageLinkObj:
      raw.superBannerlotteryCampaignPageLinkObj ?? earlier.superBannerlotteryCampaignPageLinkObj ?? null,
  }
}

function usesOf(raw: RawBenefitCoupon) {
  const channels = (raw.couponUsedChannels ?? '').split(',').map((name) => name.trim())
  const isOnce = Number(raw.reusableCount) === 1
  return {
    availableChannels: BENEFIT_USE_CHANNEL_OPTIONS.filter(({ channel }) => channels.includes(channel)),
    unUseReason: listOf(raw.unUseReason),
    useLimitDesc: listOf(raw.useLimitDesc),
    isMutex: String(raw.isExcluded ?? 0)[3] === '1',
    reusableCount: raw.reusableCount,
    RemainderOfTodayNumber: Number(raw.availableCount || 0) - Number(raw.usedCount || 0),
    buttonType: isOnce ? 'RADIO' : 'COUNTER_BOX',
    isUnlimitedCoupon: !isOnce && Number(raw.reusableCount || 1) <= 1 && Number(raw.availableCount) === -1,
    disable: !raw.couponReusable,
  }
}

const statusInTab: Record<BenefitTabKey, CouponStatus> = {
  claim: COUPON_STATUS.CLAIMABLE,
  lottery: COUPON_STATUS.ACQUIRED,
  acquired: COUPON_STATUS.ACQUIRED,
  pending: COUPON_STATUS.PENDING,
}

/** A coupon as its tab shows it. */
export function toBenefitCoupon(raw: RawBenefitCoupon, tab: BenefitTabKey, earlier: EarlierLottery = {}) {
  const extension = fieldsOf<CouponExtension>(raw.extandValue)
  const isShenQuan = String(raw.couponType) === '15'
  const activityId = String(raw.couponActivityId ?? '')
  const benefitPointB = textOrNull(extension.LimitationDesc)
  return {
    benefitKey: getCouponKey({ ...raw, activityId }),
    activityId,
    couponActivityId: activityId,
    couponCode: raw.couponCode ?? '',
    displayCode: String(raw.displayCode ?? ''),
    title: isShenQuan ? '膨胀神券' : raw.useProductName || raw.activityName || '',
    imageUrl: isShenQuan ? SHEN_QUAN_IMAGE_URL : buildCouponImageUrl(raw),
    timePeriod: formatCouponTimePeriod(raw.validStartTime, raw.validEndTime),
    validStartTime: momentOf(raw.validStartTime),
    validEndTime: momentOf(raw.validEndTime),
    couponTagsList: listOf(unpacked(raw.couponTags)),
    channelTag: getBenefitChannelTag(raw, extension, tab),
    isAppCoupon: String(extension.AppCoupon).toLowerCase() === 'yes',
    status: isCouponRecalled(raw) ? COUPON_STATUS.RECALLED : statusInTab[tab],
    useStatus: raw.useStatus,
    isShenQuan,
    benefitPointA: textOrNull(extension.DiscountPrice),
    benefitPointB,
    salePriceText: isShenQuan && Number(raw.salePrice) > 0 ? yuan(raw.salePrice) : '',
    thresholdText: (isShenQuan && benefitPointB) || '',
    ...usesOf(raw),
    ...buildLotteryFields(raw, tab, earlier),
  }
}
