/*
 * Serves a member's ten-year statistics, a coupon to claim, the page's configuration and its
 * pictures. The statistics are fixed records found by member number, while the coupon's state
 * lives in the member's own coupon list, which checkCoupon reads and sendCoupon guards against a
 * second issue. One activity id ties these together: the configuration hands it to the page, and
 * sendCoupon accepts no other.
 */
import type { CouponCheck, CouponSending, MpsData, TenYearsConfig } from '@/qv/tenYears/wire'
import type { Call } from '../api/family'
import type { Feature } from '../feature'
import type { Member } from '../model/members'
import { issue } from '../model/offers/issue'
import { pictureOf } from '../model/products'
import { drawTenYearsPicture } from '../pictures/tenYears'

/**
 * Another member's record below is spread from this one, so a field added here shows up there too
 * unless it is overridden. That is why primeFirstOrderTime is set to undefined there: leaving it
 * out would keep this date. The festival figures have to agree, as 4 and 2 in festivalTc make the
 * 6 of festivalTotalTc.
 */
const regular: MpsData = {
  totalTc: 286,
  totalSales: 23_680,
  topCity: '上海',
  topCityRank: 0.926,
  topStoreName: '徐家汇店',
  topStoreTc: 64,
  topStoreRank: 0.91,
  topStoreType: 'QVD',
  cityCount: 6,
  top3CityVisitStore: ['上海-241', '杭州-28', '南京-9'],
  topYear: 2023,
  topYearTc: 52,
  topYearRank: 0.88,
  festivalTc: ['春节-4-2022', '中秋节-2-2023'],
  festivalTotalTc: 6,
  weekdayTc: 173,
  ipActivityCount: 7,
  couponUsedTc: 96,
  couponUsedCity: '上海',
  couponUsedCityRank: 0.84,
  r12mTopCategory: '披萨',
  r12mTopCategoryTcRate: 61,
  topSku: '夏威夷风光比萨',
  topSkuTc: 48,
  topSkuImages: ['夏威夷风光比萨', '蒜香橄榄油虾仁意面'].map(pictureOf),
  topDaypart: 'Lunch',
  topChannel: 'QVDI',
  firstOrderStoreName: '人民广场店',
  firstOrderStoreType: 'QVD',
  primeFirstOrderTime: '2022-03-18',
  primeTotalDiscountAmount: 1286.5,
}

/** By the member's number: whoever takes over a phone reads nothing of its former owner. Who is not here has never ordered. */
const statistics: Record<string, MpsData | undefined> = {
  QV100001: regular,
  QV100002: {
    ...regular,
    totalTc: 58,
    topCity: '杭州',
    topCityRank: 0.52,
    topStoreName: '西湖银泰店',
    topStoreTc: 23,
    topStoreRank: 0.86,
    topSku: '香辣鸡翅',
    topSkuTc: 19,
    topSkuImages: ['香辣鸡翅', '照烧鸡肉比萨'].map(pictureOf),
    topDaypart: 'Dinner',
    topChannel: 'QVHS',
    primeFirstOrderTime: undefined,
  },
  QV100003: {
    totalTc: 41,
    cityCount: 1,
    r12mTopCategory: '甜品',
    r12mTopCategoryTcRate: 55,
    topSku: '提拉米苏',
    topSkuTc: 5,
    topSkuImages: ['提拉米苏', '卡布奇诺'].map(pictureOf),
    topDaypart: 'Tea',
  },
}

const activity = '88087d62891520561369'

/**
 * Goes by the activity id alone, so a coupon counts for as long as it stays in the member's list,
 * whatever its state.
 */
const holdsCoupon = (member: Member) => member.coupons.some(({ activityId }) => activityId === activity)

function config(origin: string): TenYearsConfig {
  const picture = (id: string) => `${origin}/pictures/tenYears/${id}.svg`
  const btn = picture('arrow')
  // Kinds run from 1 to 16 and give key and address pairs for pic7. Kind 1 yields bg1 with the
  // picture "normal" and btn1; kind 3 yields bg3_1 and bg3_2, both with title-3, and btn3. Three
  // kinds have two backgrounds, which makes 19 backgrounds and 16 buttons, 35 keys in total.
  const titles = Array.from({ length: 16 }, (_, index) => index + 1).flatMap((kind) => {
    const bg = picture(kind === 1 ? 'normal' : `title-${kind}`)
    const names = [3, 5, 9].includes(kind) ? [`bg${kind}_1`, `bg${kind}_2`] : [`bg${kind}`]
    return [...names.map((name) => [name, bg]), [`btn${kind}`, btn]]
  })
  return {
    activityId: activity,
    avatar: Object.fromEntries([1, 2, 3, 4].map((level) => [level, picture(`frame-${level}`)])),
    pic1: { bg: picture('cover'), btn: picture('start') },
    pic2: { normalBg: picture('story'), otherBg: picture('together'), btn },
    pic3: { bg: picture('store'), btn },
    pic4: { bg: picture('story'), btn },
    pic5: { bg: picture('card'), btn },
    pic6: { bg: picture('coupon'), btn: picture('received') },
    pic7: Object.fromEntries(titles),
  }
}

const tenYears: Feature = {
  apis: ({ now }) => [
    {
      bases: ['appcommon/api'],
      // Shapes failures raised on the way to an answer. A refusal by sendCoupon is an ordinary
      // answer with errorCode 1 and keeps its own shape.
      failure: ({ code, message, data }) => ({ errCode: code, errMsg: message, errData: data }),
      routes: {
        'POST /member/tenYears': ({
          session: { member },
        }: Call): { errCode: number; data: MpsData | null } => ({
          errCode: 0,
          data: statistics[member.userCode] ?? null,
        }),
        'POST /member/tenYears/checkCoupon': ({ session: { member } }: Call): CouponCheck => ({
          body: { received: holdsCoupon(member) },
        }),
        'POST /member/tenYears/sendCoupon': ({ session: { member }, params }: Call): CouponSending => {
          // Has to come before issue: a member who already holds the coupon, or a request for
          // another activity, leaves here with nothing changed.
          if (params.activityId !== activity || holdsCoupon(member)) return { errorCode: 1 }
          issue(member, activity, now(), { claimedAt: now() })
          return { errorCode: 0, body: {} }
        },
      },
    },
  ],
  files: (origin) => ({ 'qvapp/jsonConfig/cmsSetting_qvTenYears.json': config(origin) }),
  painters: { tenYears: drawTenYearsPicture },
}

export default tenYears
