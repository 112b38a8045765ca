/*
 * Turns the kind of achievement decided for a member, along with loosely typed figures, into
 * content ready to display. generateAchievementContent joins two independent halves: the
 * highlighted base texts and a main part whose fields depend on the kind. Missing figures are
 * replaced by defaults on the way, so whoever reads the main part can switch on its type without
 * checking for undefined. The colour lookup at the end stands apart and works on a finished title.
 */
import { type AchievementType, generateCategoryTitle } from './achievementType'
import { type HighlightLine, highlighted } from './highlight'

export interface City {
  city: string
  count: number
}

export interface Festival {
  festival: string
  count: number
  year?: number
}

/** What each kind of praise tells. */
interface Told {
  city_rank: { title: string; city: string; rank: number; closing: string }
  store_visit: { storeName: string; visitCount: number; showRank: boolean; rank: number }
  multi_city: { cityCount: number; cities: City[] }
  top_year: { year: number; count: number; showRank: boolean; rank: number }
  festival: { festivals: Festival[] }
  weekday: { count: number }
  ip_products: { count: number }
  coupons: { usedCount: number; showRank: boolean; city: string; rank: number }
  category: { category: string; rate: number; title: string }
  default: { title: string }
}

/**
 * The mapped type makes one variant for each key of Told, so a new entry there adds a variant
 * here. The 'normal' variant declares its title as undefined so that achievementTitle can be read
 * before the type is narrowed.
 */
export type MainContent =
  | { type: 'normal'; achievementTitle?: undefined }
  | { [Type in keyof Told]: { type: Type; achievementTitle: string } & Told[Type] }[keyof Told]

export interface BaseInfo {
  companionText: HighlightLine
  totalTcText: HighlightLine
  topSkuText: HighlightLine
  topStoreText: HighlightLine
}

export interface AchievementContent {
  baseInfo: BaseInfo | null
  mainContent: MainContent
}

interface BaseStats {
  companionDays?: number
  totalTc?: number
  topSku?: string
  topStoreName?: string
}

/** The figures of all kinds; only those of the member's own are read. */
export interface SpecificData {
  city?: string
  rank?: number
  shouldShowRank?: boolean
  storeName?: string
  visitCount?: number
  cityCount?: number
  top3Cities?: City[]
  year?: number
  count?: number
  festivals?: Festival[]
  usedCount?: number
  rate?: number
}

/**
 * An unknown figure gives an empty text without its unit, while a real zero is kept: 12 with 天
 * becomes '12天', and 0 with 次 becomes '0次'.
 */
const counted = (value: number | undefined, unit: string) =>
  highlighted(value === undefined ? '' : `${value}${unit}`)

/**
 * The defaults apply to undefined only. The store name's specialStyle comes after the spread, so
 * it overrides one that highlighted may have set.
 */
const baseInfoOf = ({ companionDays, totalTc, topSku = '', topStoreName = '' }: BaseStats): BaseInfo => ({
  companionText: counted(companionDays, '天'),
  totalTcText: counted(totalTc, '次'),
  topSkuText: highlighted(topSku),
  topStoreText: { ...highlighted(topStoreName), specialStyle: 'storeName' },
})

/**
 * Takes a plain string, since the category kinds have no case of their own: they leave the switch
 * and are worked out from their prefix below it.
 */
function mainContentOf(type: string, data: SpecificData): MainContent {
  // Read up front because several kinds share them. A missing shouldShowRank becomes false, so a
  // rank is not announced by accident.
  const { city = '', rank = 0, shouldShowRank: showRank = false, count = 0 } = data
  switch (type) {
    case 'normal':
      return { type }
    case 'city_rank':
      return { type, title: '', city, rank, closing: '不愧是', achievementTitle: '多金王' }
    case 'store_visit': {
      const { storeName = '', visitCount = 0 } = data
      return { type, storeName, visitCount, showRank, rank, achievementTitle: '荣誉店长' }
    }
    case 'multi_city':
      return {
        type,
        cityCount: data.cityCount ?? 0,
        cities: data.top3Cities ?? [],
        achievementTitle: '巡游大神',
      }
    case 'top_year':
      return { type, year: data.year ?? 0, count, showRank, rank, achievementTitle: '明日之星' }
    case 'festival':
      return { type, festivals: data.festivals ?? [], achievementTitle: '仪式玩家' }
    case 'weekday':
      return { type, count, achievementTitle: '打工能量侠' }
    case 'ip_products':
      return { type, count, achievementTitle: '周边收割机' }
    case 'coupons':
      return { type, usedCount: data.usedCount ?? 0, showRank, city, rank, achievementTitle: '超惠省学霸' }
  }
  // 'category_披萨' is cut to '披萨', which has the title 披萨控. 'default' has no prefix and gives an
  // empty category without a title, so it ends at the last return, as does a category that is not
  // in the list of titles.
  const category = type.startsWith('category_') ? type.slice('category_'.length) : ''
  const title = generateCategoryTitle(category)?.title
  if (title) return { type: 'category', category, rate: data.rate ?? 0, title, achievementTitle: title }
  return { type: 'default', title: 'Torva挚友', achievementTitle: 'Torva挚友' }
}

export function generateAchievementContent(given: {
  achievementType: AchievementType
  baseStats?: BaseStats | null
  specificData?: SpecificData
}): AchievementContent {
  const { achievementType, baseStats, specificData = {} } = given
  return {
    baseInfo: baseStats ? baseInfoOf(baseStats) : null,
    mainContent: mainContentOf(achievementType, specificData),
  }
}

/**
 * The keys are searched in this order and matched as parts of the title. None contains another
 * now; a new key that contains an existing one has to stand before it.
 */
const titleColours: Record<string, string> = {
  明日之星: 'rgb(23,141,154)',
  多金王: '#CF152D',
  荣誉店长: '#F74343',
  巡游大神: '#4B6CBF',
  人形打卡机: 'rgb(23,141,154)',
  仪式玩家: '#1E540A',
  打工能量侠: 'rgb(11,94,174)',
  周边收割机: '#F97126',
  超惠省学霸: '#344293',
  披萨控: '#F97126',
  肉食王者: '#F74343',
  无堡不欢: 'rgb(252,111,32)',
  碳水脑袋: '#F74343',
  及时行乐: '#F2612F',
  甜点品鉴: '#1E540A',
  Torva挚友: '#F74343',
}

export function getTitleHighlightColor(title?: unknown): string {
  // The title may be part of a longer text: '不愧是多金王' finds 多金王 and gives '#CF152D'. Anything that
  // is no string, or holds no known title, gets the general red.
  const key = typeof title === 'string' && Object.keys(titleColours).find((known) => title.includes(known))
  return key ? titleColours[key] : '#CE403D'
}
