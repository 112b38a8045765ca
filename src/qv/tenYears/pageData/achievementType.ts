import type { MpsData } from '@/qv/tenYears/wire'
import { percentOf } from './percentOf'

/** In the order in which they are tried; the place, from 1, numbers the artwork and the tracked pages. */
export const achievementTypes = [
  'normal',
  'city_rank',
  'store_visit',
  'multi_city',
  'top_year',
  'festival',
  'weekday',
  'ip_products',
  'coupons',
  'category_披萨',
  'category_牛排',
  'category_汉堡',
  'category_面饭',
  'category_小食',
  'category_甜品',
  'default',
] as const

export type AchievementType = (typeof achievementTypes)[number]

const categoryTitles: Record<string, string> = {
  披萨: '披萨控',
  牛排: '肉食王者',
  汉堡: '无堡不欢',
  面饭: '碳水脑袋',
  小食: '及时行乐',
  甜品: '甜点品鉴',
}

/** The title of who orders this category most; nothing for one without a title. */
export function generateCategoryTitle(category = ''): { title: string; bgIndex: number } | undefined {
  if (!Object.hasOwn(categoryTitles, category)) return
  return { title: categoryTitles[category], bgIndex: 10 + Object.keys(categoryTitles).indexOf(category) }
}

const thresholds: [field: keyof MpsData, least: number, type: AchievementType][] = [
  ['topCityRank', 0.8, 'city_rank'],
  ['topStoreTc', 10, 'store_visit'],
  ['cityCount', 3, 'multi_city'],
  ['topYearTc', 10, 'top_year'],
  ['festivalTotalTc', 3, 'festival'],
  ['weekdayTc', 5, 'weekday'],
  ['ipActivityCount', 5, 'ip_products'],
  ['couponUsedTc', 5, 'coupons'],
]

interface Decision {
  type: AchievementType
  priority: number
  /** Why, for developers. */
  condition: string
}

const decided = (type: AchievementType, condition: string): Decision => ({
  type,
  priority: achievementTypes.indexOf(type) + 1,
  condition,
})

/** What the member is praised for: the first that the figures reach. */
export function determineAchievementType(given: {
  mpsData: MpsData | null
  isNormalMember: boolean
}): Decision {
  const { mpsData, isNormalMember } = given
  if (isNormalMember) return decided('normal', '普通会员')
  if (!mpsData) return decided('default', '无MPS数据')
  for (const [field, least, type] of thresholds) {
    const value = mpsData[field]
    if (typeof value !== 'number' || value < least) continue
    const isRank = type === 'city_rank'
    return decided(type, `${field}(${isRank ? percentOf(value) : value}) ${isRank ? '> 80%' : `>= ${least}`}`)
  }
  const { r12mTopCategory: category, r12mTopCategoryTcRate: rate } = mpsData
  if (typeof rate === 'number' && generateCategoryTitle(category))
    return decided(`category_${category}` as AchievementType, `r12mTopCategory(${category})`)
  return decided('default', '默认情况')
}
