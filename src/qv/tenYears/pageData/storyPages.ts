/*
 * Builds the three story pages from the member's figures. Each processor writes its lines as a
 * list in which an unknown figure leaves a falsy entry; known removes those, and page wraps the
 * rest with the artwork. A page left without lines is marked invisible, so missing data hides a
 * page and raises no error.
 */
import type { MpsData, TenYearsConfig } from '@/qv/tenYears/wire'
import { highlighted, type StoryLine } from './highlight'
import { percentOf } from './percentOf'
import type { StoryPage } from './records'

/**
 * A code that is not listed gives undefined, and the lines built on it are left out.
 */
const dayparts: Record<string, string | undefined> = {
  Breakfast: '早餐',
  Lunch: '午餐',
  Tea: '下午茶',
  Dinner: '晚餐',
  Night: '夜宵',
}

const channels: Record<string, string | undefined> = { QVDI: '堂食', QVDI_CO: '自提', QVHS: '外送' }

/**
 * Conditions such as topSkuTc && … may yield 0, '' or undefined; these are removed here so that
 * the cast holds. An empty text therefore cannot serve as a blank line on these pages.
 */
const known = (lines: (StoryLine | false | undefined | 0 | '')[]): StoryLine[] =>
  lines.filter((line) => Boolean(line)) as StoryLine[]

/**
 * Absent artwork gives empty texts, unlike on the second and sixth pages, where it throws.
 */
function page(art: { bg?: string; btn?: string } | undefined, lines: StoryLine[]): StoryPage {
  return {
    ui: { visible: lines.length > 0, backgroundImage: art?.bg ?? '', upArrowIcon: art?.btn ?? '' },
    lines,
  }
}

/** The member's own store, with what is ordered there and how. */
export function processThirdPageData(mps: MpsData | null, cmsData: TenYearsConfig | null): StoryPage {
  const { topStoreName, topStoreTc, topStoreRank = 0, r12mTopCategory, topChannel = '' } = mps ?? {}
  // Both the name and a number of visits other than 0 are needed; otherwise the whole page is
  // hidden, even if a category or channel is known.
  if (!topStoreName || !topStoreTc) return page(cmsData?.pic3, [])
  // Tested after rounding, so a share of 0.004 becomes 0 and its line is left out.
  const rank = percentOf(topStoreRank)
  const channel = channels[topChannel]
  return page(
    cmsData?.pic3,
    known([
      '有一家店，你总会回去',
      { ...highlighted(topStoreName), specialStyle: 'storeName' },
      highlighted(`${topStoreTc}次`, { prefix: '你去过' }),
      rank > 0 && highlighted(`${rank}%`, { prefix: '超过了本店', suffix: '的会员' }),
      r12mTopCategory && highlighted(r12mTopCategory, { prefix: '最近一年最爱点' }),
      channel && highlighted(channel, { prefix: '最习惯的方式是' }),
    ]),
  )
}

/** When the member comes, and for what. */
export function processFourthPageData(mps: MpsData | null, cmsData: TenYearsConfig | null): StoryPage {
  const { topSku, topSkuTc, topDaypart = '' } = mps ?? {}
  // The time of day and the dish are independent: either one alone is enough to show the page.
  const daypart = dayparts[topDaypart]
  return page(
    cmsData?.pic4,
    known([
      daypart && '你最常在这个时候想起我们',
      daypart && highlighted(daypart),
      topSku && '有一种味道，你百吃不厌',
      topSku && highlighted(topSku),
      topSku && topSkuTc && highlighted(`${topSkuTc}次`, { prefix: '一共点了' }),
    ]),
  )
}

/** What the paid card has brought; nothing for who never had one. */
export function processFifthPageData(mps: MpsData | null, cmsData: TenYearsConfig | null): StoryPage {
  const { primeFirstOrderTime, primeTotalDiscountAmount: saved = 0 } = mps ?? {}
  // The whole text must have the form 2021-03-05; with anything before or after it there is no
  // match, year stays undefined and the page is hidden. Number then removes the leading zeros:
  // 2021年3月5日.
  const [year, month, day] = /^(\d{4})-(\d\d)-(\d\d)$/.exec(primeFirstOrderTime ?? '')?.slice(1) ?? []
  if (!year) return page(cmsData?.pic5, [])
  return page(
    cmsData?.pic5,
    known([
      highlighted(`${year}年${Number(month)}月${Number(day)}日`),
      '你第一次用尊享卡点餐',
      saved > 0 && '从那以后，它一共为你省下',
      saved > 0 && highlighted(`${Number(saved.toFixed(2))}元`),
    ]),
  )
}
