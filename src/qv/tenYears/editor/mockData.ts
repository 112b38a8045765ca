/*
 * Creates, changes and stores the made-up member. getInitialMockData starts from the stored copy
 * or the built-in sample, applyP7Preset and updateField derive a new object from the one given,
 * and saveToLocalStorage writes it under the key that the next start reads. Neither of the two
 * changing functions touches its argument or saves anything, so the caller has to keep the result
 * and store it.
 */
import { storage } from '@/common/base-core/storage'
import { isRecord } from '@/common/base-core/utilities/isRecord'
import type { MpsData, ReportUser } from '@/qv/tenYears/wire'

/** A made-up member. */
export interface MockData {
  userInfo: ReportUser
  userLevel: number
  mpsData: MpsData
  couponClaimed: boolean
}

const key = 'testPageMockData'

/**
 * Builds a fresh object on each call, so callers never share one. The registration date is
 * midnight UTC, which the date editor shows as 2022-01-01.
 */
export const getOriginalMockData = (headImage: string): MockData => ({
  userInfo: { photo: headImage, nickname: '小塔', registeredDate: Date.UTC(2022, 0, 1) },
  userLevel: 1,
  couponClaimed: false,
  mpsData: {
    totalTc: 10,
    totalSales: 8888,
    topCity: '上海',
    topCityRank: 0.85,
    topStoreName: '徐家汇店',
    topStoreType: 'QVD',
    topStoreTc: 3,
    topStoreRank: 0.85,
    cityCount: 45,
    top3CityVisitStore: ['上海-5', '杭州-3', '南京-2'],
    topYear: 2023,
    topYearTc: 12,
    topYearRank: 0.81,
    festivalTc: ['春节-1-2023', '中秋节-3-2023', '情人节-5-2022'],
    festivalTotalTc: 3,
    weekdayTc: 6,
    ipActivityCount: 5,
    couponUsedTc: 5,
    couponUsedCity: '上海',
    couponUsedCityRank: 0.85,
    r12mTopCategory: '披萨',
    r12mTopCategoryTcRate: 60,
    topSku: '夏威夷风光比萨',
    topSkuTc: 5,
    topDaypart: 'Lunch',
    topChannel: 'QVDI',
    firstOrderStoreName: '人民广场店',
    firstOrderStoreType: 'QVD',
    primeFirstOrderTime: '2022-01-01',
    primeTotalDiscountAmount: 299.99,
  },
})

/** Misses every threshold, so that what a preset sets decides the title. */
const presetBase: MpsData = {
  cityCount: 0,
  couponUsedCityRank: 0,
  couponUsedTc: 0,
  festivalTotalTc: 0,
  ipActivityCount: 0,
  r12mTopCategoryTcRate: 0,
  topCityRank: 0,
  topStoreRank: 0,
  topStoreTc: 0,
  topYearRank: 0,
  topYearTc: 0,
  weekdayTc: 0,
  festivalTc: [],
  top3CityVisitStore: [],
  r12mTopCategory: '',
  totalTc: 1,
  topSkuTc: 5,
  topYear: 2023,
  totalSales: 8888,
  primeFirstOrderTime: '2022-01-01',
  primeTotalDiscountAmount: 299.99,
  topDaypart: 'Lunch',
  topChannel: 'QVDI',
  firstOrderStoreType: 'QVD',
  topStoreType: 'QVD',
  topCity: '上海',
  couponUsedCity: '上海',
  topStoreName: '徐家汇店',
  firstOrderStoreName: '人民广场店',
  topSku: '夏威夷风光比萨',
}

/**
 * The mpsData of a preset holds only the figures that differ from presetBase; applyP7Preset fills
 * in the rest.
 */
interface Preset {
  name: string
  data: { userLevel: number; mpsData: MpsData }
}

const preset = (name: string, mpsData: MpsData, userLevel = 2): Preset => ({
  name,
  data: { userLevel, mpsData },
})

/**
 * The category alone decides the title, since determineAchievementType only asks that the rate be
 * a number: 披萨 leads to 披萨控.
 */
const ofCategory = (category: string) =>
  preset(category, { r12mTopCategory: category, r12mTopCategoryTcRate: 60 })

/**
 * Each figure must reach its own threshold in determineAchievementType while the earlier ones stay
 * below theirs. For 巡游大神 a cityCount of 8 passes the least of 3, and topCityRank and topStoreTc
 * remain 0 from presetBase. The last, empty preset reaches nothing and ends at the default.
 */
export const presets: Preset[] = [
  preset('普通会员', { totalTc: 0 }, 1),
  preset('多金王', { topCityRank: 0.85 }, 4),
  preset('荣誉店长', { topStoreTc: 12, topStoreRank: 0.85 }, 3),
  preset('荣誉店长 无排名', { topStoreTc: 12, topStoreRank: 0.5 }),
  preset('巡游大神', { cityCount: 8, top3CityVisitStore: ['上海-5', '杭州-3', '南京-2'] }),
  preset('明日之星', { topYearTc: 12, topYearRank: 0.81 }),
  preset('明日之星 无排名', { topYearTc: 12 }),
  preset('仪式玩家', { festivalTotalTc: 4, festivalTc: ['春节-1-2023', '中秋节-3-2023'] }),
  preset('打工能量侠', { weekdayTc: 6 }),
  preset('周边收割机', { ipActivityCount: 5 }),
  preset('超惠省学霸', { couponUsedTc: 18, couponUsedCityRank: 0.85 }),
  preset('超惠省学霸 无排名', { couponUsedTc: 18 }),
  ...['披萨', '牛排', '汉堡', '面饭', '小食', '甜品'].map(ofCategory),
  preset('Torva挚友', {}),
]

/**
 * The member's previous mpsData is dropped, not merged. If the topCityRank of 0.85 from 多金王
 * stayed, it would win over every later preset, because that threshold is tried first. The name,
 * photo and coupon state are kept.
 */
export const applyP7Preset = (mock: MockData, { data }: Preset): MockData => ({
  ...mock,
  userLevel: data.userLevel,
  mpsData: { ...presetBase, ...data.mpsData },
})

/** Changes one field: of the record under the category, or without one a field of the member itself. */
export function updateField(
  mock: MockData,
  category: string | undefined,
  field: string,
  value: unknown,
): MockData {
  if (!category) return { ...mock, [field]: value }
  const record = mock[category as keyof MockData]
  // If there is no record under the category yet, a new one with just this field is started.
  return { ...mock, [category]: { ...(isRecord(record) && record), [field]: value } }
}

export async function getInitialMockData(headImage: string): Promise<MockData> {
  const stored = await storage.getStorage<Partial<MockData>>(key, null)
  // A stored copy counts only if both inner records are there. The merge is shallow: a missing
  // couponClaimed comes from the sample, but a figure missing inside the stored mpsData is not
  // filled in.
  return isRecord(stored) && isRecord(stored.userInfo) && isRecord(stored.mpsData)
    ? { ...getOriginalMockData(headImage), ...stored }
    : getOriginalMockData(headImage)
}

export async function saveToLocalStorage(mock: MockData) {
  // A failed save is only logged, so callers that await this never see it reject.
  try {
    await storage.setStorage(key, JSON.stringify(mock))
    console.log('保存数据到localStorage成功')
  } catch (error) {
    console.error('保存数据到localStorage失败:', error)
  }
}
