/*
 * Provides the bank offers page with its content: one main file with banners, recommended offers
 * and headings, and one file of offers for each city code. Every offer passes through activity(),
 * which fills a short sketch up to a full record, so shared wording is kept in one place. The
 * logos and backgrounds that the records name are drawn by this feature's painters.
 */
import type { BankActivity, BankAd, BankContent, CityBanks } from '@/qv/bankActive/wire'
import type { Feature, Files } from '../feature'
import { farAhead } from '../model/campaignDays'
import { drawBank, drawBankGround } from '../pictures/banks'
import { posterOf } from '../pictures/campaigns'

const menu = 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/ordering/menu/menu?label=delivery'
const banks = ['江海银行', '星河银行', '青禾银行', '金穗银行', '云山银行']

/**
 * Id, title and offer are required because activity() has no default for them; any other field may
 * be given to replace one.
 */
type Sketch = Pick<BankActivity, 'activityId' | 'title' | 'offer'> & Partial<BankActivity>

const rules = [
  '1. 每位持卡人每天限享1次，名额有限，先到先得。',
  '2. 优惠由银行在扣款时直接抵扣，不与其他支付优惠同享。',
  '3. 发生退款时，按实际支付金额原路退回，优惠名额不返还。',
].join('\n')

/**
 * The bank is an index into banks, 0 to 4, and yields name, logo and payment text alike. Whatever
 * else the sketch holds is spread last and wins: BK001 gets the content '周三美味日，满100减20元' and
 * replaces '每天' with '每周三'. The title is taken out first because the content is composed from it.
 */
const activity = (bank: number, cityName: string, { title, ...more }: Sketch): BankActivity => ({
  bankName: banks[bank],
  bankLogo: `/pictures/bank/${bank}.svg?${new URLSearchParams({ name: banks[bank] })}`,
  channel: '外送、外带、堂食自助点餐',
  payment: `支付时选择银联，使用${banks[bank]}信用卡付款`,
  content: `${title}，${more.offer}`,
  cityName,
  activityTime: '每天',
  activityDetail: rules,
  title,
  ...more,
})

const everywhere = '全国'
const recommended = [
  activity(0, everywhere, {
    activityId: 'BK001',
    title: '周三美味日',
    offer: '满100减20元',
    activityTime: '每周三',
  }),
  activity(1, everywhere, { activityId: 'BK002', title: '新户首单礼', offer: '满50减15元' }),
  activity(2, everywhere, {
    activityId: 'BK003',
    title: '周末聚餐',
    offer: '满200减45元',
    activityTime: '每周六、周日',
  }),
  activity(4, everywhere, {
    activityId: 'BK004',
    title: '甜品星期五',
    offer: '满60减8元',
    activityTime: '每周五',
  }),
]

const banner = (dish: string, title: string, sub: string, tone: string) =>
  posterOf(dish, 'w=700&h=320', { tone, title, sub })

/**
 * The first banner leads to recommended offer BK001 by its id and repeats that offer in its
 * picture, so a change to one needs the same change in the other.
 */
const ads: BankAd[] = [
  {
    adPic: banner('10406', '周三刷卡日', '江海银行满100减20', 'night'),
    adType: 'bank',
    activityId: 'BK001',
  },
  { adPic: banner('10401', '新品上市', '点我去尝鲜', 'orange'), adType: 'link', appLink: menu },
]

const main: Omit<BankContent, 'cityData'> = {
  bankAd: ads,
  bankRec: recommended,
  activityPic: ['1', '2', '3'].map((rows) => `/pictures/bankGround/${rows}.svg`),
  activityTitle: '本地银行活动',
}

const ofCity = (cityName: string, sketches: [bank: number, Sketch][]): CityBanks => ({
  bankList: sketches.map(([bank, sketch]) => activity(bank, cityName, sketch)),
})

/**
 * Months count from 0 in Date.UTC, so this ends at the start of 1 January 2026 UTC, in line with
 * the last day in the text.
 */
const over: Partial<BankActivity> = { endTime: Date.UTC(2026, 0), activityTime: '2025.10.01—2025.12.31' }
/**
 * Spread into a sketch, this and the one above replace the default time text. Such offers stay in
 * the city's list with their dates; nothing here filters them out.
 */
const soon: Partial<BankActivity> = { startTime: farAhead, activityTime: '开始时间以餐厅公告为准' }

/** By the brand's own code of the city; 0 is for all that have none. */
const cityBanks: Record<string, CityBanks> = {
  0: ofCity(everywhere, [
    [0, { activityId: 'BK101', title: '刷卡立减', offer: '满80减8元' }],
    [3, { activityId: 'BK102', title: '积分抵现', offer: '500积分抵5元' }],
  ]),
  '00010': ofCity('上海', [
    [0, { activityId: 'BK201', title: '申城美味周', offer: '满120减30元' }],
    [1, { activityId: 'BK202', title: '午市立减', offer: '满80减15元' }],
    [1, { activityId: 'BK203', title: '夜宵专享', offer: '满60减12元', ...soon }],
    [2, { activityId: 'BK204', title: '早餐一元购', offer: '咖啡1元', ...over }],
    [4, { activityId: 'BK205', title: '云闪周六', offer: '满99减19元', activityTime: '每周六' }],
  ]),
  '00021': ofCity('杭州', [
    [3, { activityId: 'BK301', title: '西湖边的下午茶', offer: '满88减16元' }],
    [0, { activityId: 'BK302', title: '杭城刷卡礼', offer: '满100减25元' }],
  ]),
}

const feature: Feature = {
  painters: { bank: drawBank, bankGround: drawBankGround },
  files(): Files {
    // The codes are strings to keep their leading zeros: '00010' becomes
    // qvapp/jsonConfig/cityBank_00010.json, and 0 becomes cityBank_0.json.
    const cities = Object.entries(cityBanks).map(([code, content]) => [`cityBank_${code}.json`, content])
    const files = [['bankActivityNew.json', main], ...cities]
    return Object.fromEntries(files.map(([name, content]) => [`qvapp/jsonConfig/${name}`, content]))
  },
}

export default feature
