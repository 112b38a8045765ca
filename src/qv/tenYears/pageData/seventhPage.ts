/*
 * Finds the achievement of a member and gathers what the seventh page and the poster need for it.
 * The type is determined first; it then selects the figures that are relevant, and the rank among
 * those figures selects the artwork. Type, figures and general statistics finally go into the
 * content generator. Missing figures, user or artwork lead to zeros and empty texts here, not to
 * an exception.
 */
import type { MpsData, ReportUser, TenYearsConfig } from '@/qv/tenYears/wire'
import { type City, type Festival, generateAchievementContent, type SpecificData } from './achievementContent'
import { type AchievementType, achievementTypes, determineAchievementType } from './achievementType'
import { percentOf } from './percentOf'
import type { SeventhPage } from './records'
import { calculateCompanionDays } from './secondPage'
import { isNormalMember } from './userDisplay'

/** From this rank on, in percent, it is told, and the artwork is the one with a rank. */
const highRank = 80

/**
 * The lists come from outside with unknown content, so entries that are not texts are dropped
 * before anything is split.
 */
const textsOf = (list: unknown) =>
  Array.isArray(list) ? list.filter((each): each is string => typeof each === 'string') : []

/** Reads "上海-12"; a city's own name may have a dash. */
export const processCityData = (list: unknown): City[] =>
  textsOf(list).flatMap((text) => {
    const dash = text.lastIndexOf('-')
    // Without a dash the index is -1, and slice(0, -1) would return the text minus its last
    // character. The limit of 0 makes the city empty instead.
    const city = text.slice(0, Math.max(0, dash)).trim()
    const count = Number.parseInt(text.slice(dash + 1), 10)
    // An empty array makes flatMap drop the entry, so a bad text does not spoil the rest of the
    // list.
    return dash < 0 || !city || Number.isNaN(count) ? [] : [{ city, count }]
  })

/** Reads "中秋节-2-2023", of which the year may be missing. */
export const processFestivalData = (list: unknown): Festival[] =>
  textsOf(list).flatMap((text) => {
    // Split at each dash, unlike the cities, so the name of a festival must not contain one.
    const [festival, times, ofYear] = text.split('-')
    const count = Number.parseInt(times, 10)
    const year = Number.parseInt(ofYear, 10)
    // Spreading false adds nothing, so the key year is absent when no year can be read. "中秋节-2"
    // gives just a festival and a count.
    return Number.isNaN(count) ? [] : [{ festival, count, ...(!Number.isNaN(year) && { year }) }]
  })

/**
 * These types have two backgrounds each, chosen by the rank.
 */
const byRank: AchievementType[] = ['store_visit', 'top_year', 'coupons']

export function selectBackgroundAndButton(
  cmsData: TenYearsConfig | null,
  type: string,
  { rank = 0 }: { rank?: number } = {},
  section: 'pic7' | 'pic8' = 'pic7',
) {
  const art = cmsData?.[section]
  if (!art) return { backgroundImage: '', buttonImage: '', pointIcon: '' }
  // Pictures are numbered from 1 in the order of achievementTypes, so reordering that list changes
  // the artwork of the types. An unknown type gives -1 + 1 = 0 and falls back to the last number.
  const known = achievementTypes.indexOf(type as AchievementType) + 1
  const index = known || achievementTypes.length
  // For 'store_visit', the third type, rank 80 gives bg3_1 and rank 79 gives bg3_2. The button has
  // no such variants.
  const variant = byRank.includes(type as AchievementType) ? (rank >= highRank ? '_1' : '_2') : ''
  return {
    backgroundImage: art[`bg${index}${variant}`] ?? '',
    buttonImage: art[`btn${index}`] ?? '',
    pointIcon: art.pointIcon ?? '',
  }
}

function specificDataOf(type: AchievementType, mps: MpsData): SpecificData {
  // The threshold applies to the rounded percentage: a share of 0.795 becomes 80 and is told. A
  // missing share counts as 0 and is not.
  const ranked = (share?: number) => {
    const rank = percentOf(share)
    return { rank, shouldShowRank: rank >= highRank }
  }
  switch (type) {
    case 'city_rank':
      return { city: mps.topCity, rank: percentOf(mps.topCityRank) }
    case 'store_visit':
      return { storeName: mps.topStoreName, visitCount: mps.topStoreTc, ...ranked(mps.topStoreRank) }
    case 'multi_city':
      return { cityCount: mps.cityCount, top3Cities: processCityData(mps.top3CityVisitStore) }
    case 'top_year':
      return { year: mps.topYear, count: mps.topYearTc, ...ranked(mps.topYearRank) }
    case 'festival':
      return { festivals: processFestivalData(mps.festivalTc) }
    case 'weekday':
      return { count: mps.weekdayTc }
    case 'ip_products':
      return { count: mps.ipActivityCount }
    case 'coupons':
      return { usedCount: mps.couponUsedTc, city: mps.couponUsedCity, ...ranked(mps.couponUsedCityRank) }
    // Reached by the category types, whose names are built from the category, and by those left
    // over.
    default:
      return { rate: mps.r12mTopCategoryTcRate }
  }
}

interface SeventhPageSources {
  userInfo: ReportUser | null
  mpsData: MpsData | null
  cmsData: TenYearsConfig | null
}

/** The title that the member has earned, and what for. */
export function processSeventhPageData({ userInfo, mpsData, cmsData }: SeventhPageSources): SeventhPage {
  // Type and artwork depend on this result, so it has to come first.
  const { type } = determineAchievementType({ mpsData, isNormalMember: isNormalMember(mpsData) })
  const specificData = specificDataOf(type, mpsData ?? {})
  const { totalTc, topSku, topSkuImages, topStoreName } = mpsData ?? {}
  const companionDays = calculateCompanionDays(userInfo?.registeredDate)
  return {
    type,
    ui: { visible: true, ...selectBackgroundAndButton(cmsData, type, specificData) },
    content: generateAchievementContent({
      achievementType: type,
      baseStats: { companionDays, totalTc, topSku, topStoreName },
      specificData,
    }),
    dishImage: topSkuImages?.[0],
  }
}
