import { weekdayOf } from '@/common/base-core/utilities/clock'
import { CODELESS, type EnterpriseCoupon, type TabItem } from '@/qv/enterpriseCardBag/wire'
import type { Chain } from '../../model/chain'
import type { Member } from '../../model/members'
import type { Coupon } from '../../model/offers/couponCatalogue'
import { heldCoupons, reasonAgainst, usesLeft } from '../../model/offers/coupons'
import type { ApiFamily, Call } from '../family'
import { offerRecord } from '../ordering/couponRecords'

/** The company wallet's tabs, and which coupons stand in each. */
export const walletTabs: TabItem[] = [
  { tabName: '外送', tabApiId: 1, useDefault: 1, showTemplate: 0, tabTdKey: 'delivery', channelId: '210113' },
  { tabName: '外带', tabApiId: 4, useDefault: 2, showTemplate: 0, tabTdKey: 'takeout', channelId: '210116' },
  { tabName: '餐厅', tabApiId: 2, useDefault: 0, showTemplate: 1, tabTdKey: 'store', channelId: '210114' },
  {
    tabName: '合作伙伴',
    tabApiId: 3,
    useDefault: 0,
    showTemplate: 3,
    tabTdKey: 'partner',
    channelId: '210115',
  },
]

/** In which tab a coupon stands: in each that it can be used for. */
const tabsByChannel = [
  ['Delivery', 1],
  ['CarryOut', 4],
  ['CPOS', 2],
  ['PreOrder', 2],
  ['ThirdPart', 3],
] as const

const tabsOf = ({ channels }: Coupon): number[] =>
  tabsByChannel.filter(([channel]) => channels.includes(channel)).map(([, tab]) => tab)

function couponRecord(chain: Chain, member: Member, coupon: Coupon): EnterpriseCoupon {
  const { activityDesc, icon, couponTags, extandValue } = offerRecord(chain, coupon)
  const now = chain.now()
  const isWeekend = [0, 6].includes(weekdayOf(now))
  return {
    activityId: coupon.activityId,
    activity: coupon.name,
    activityDesc,
    pictureUrlStr: icon,
    amountText: coupon.inWallet?.benefitText ?? JSON.parse(String(extandValue)).DiscountPrice ?? '',
    LimitationDesc: coupon.rule,
    validStartTime: coupon.validFrom,
    validEndTime: coupon.validUntil,
    couponCode: coupon.code,
    extandValue: coupon.inWallet?.extandValue as EnterpriseCoupon['extandValue'],
    couponTags: couponTags as string[] | undefined,
    // What only leads to a place of the menu has no code to show.
    couponType: coupon.kind === 'pointer' && coupon.menuClass ? CODELESS : undefined,
    scansTable: coupon.channels.includes('PreOrder') && !coupon.channels.includes('CPOS'),
    reuseableCount: coupon.times,
    leftCnt: usesLeft(chain, member, coupon),
    isNew: Boolean(coupon.claimedAt),
    inDateRange: coupon.validFrom <= now && (!coupon.weekendsOnly || isWeekend),
    inTimeRange: !reasonAgainst(chain, member, coupon),
  }
}

/** The coupons of the members who order for a company, tab by tab. */
export function enterpriseCouponsApi(chain: Chain): ApiFamily {
  const answer = (data: (call: Call) => unknown) => (call: Call) => ({ errCode: 0, data: data(call) })
  return {
    bases: ['coupon/api'],
    failure: ({ code, message, data }) => ({ errCode: code, errMsg: message, errData: data }),
    routes: {
      'POST /enterprise/queryCoupons': answer(({ session: { member }, params }): EnterpriseCoupon[] =>
        heldCoupons(chain, member)
          .filter((coupon) => tabsOf(coupon).includes(Number(params.tabApiId)))
          .map((coupon) => couponRecord(chain, member, coupon)),
      ),
      'POST /enterprise/countCoupons': answer(({ session: { member } }) => ({
        count: heldCoupons(chain, member).filter((coupon) => tabsOf(coupon).length > 0).length,
      })),
    },
  }
}
