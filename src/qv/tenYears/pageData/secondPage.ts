/*
 * Turns the registration date, the level and the number of orders into the record of the second
 * page. The date feeds both the day count and the written date, which become the upper text; the
 * number of orders decides whether there is a lower text and which background is used. The day
 * count is also used for the seventh page, so a change to it shows in both places.
 */
import { trueTime } from '@/common/base-core/utilities/clock'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import type { MpsData, ReportUser, TenYearsConfig } from '@/qv/tenYears/wire'
import { highlighted } from './highlight'
import type { SecondPage } from './records'
import { getLevelName, isNormalMember } from './userDisplay'

const day = 24 * 60 * 60 * 1000

/** The day of the registration is the first. */
export const calculateCompanionDays = (registeredAt: unknown): number =>
  typeof registeredAt === 'number' && registeredAt ? Math.trunc((trueTime() - registeredAt) / day) + 1 : 0

/**
 * An unknown date, including 0, gives an empty text, matching the 0 days that the day count
 * returns for it.
 */
export function formatRegistrationDate(registeredAt: unknown): string {
  if (typeof registeredAt !== 'number' || !registeredAt) return ''
  // For 6 May 2020 the result is 2020年5月6日, without leading zeros.
  return formatTime(registeredAt, 'yyyy年MM月dd日', false)
}

export const generateLeftTopContent = (days: number, date: string) => ({
  line1: highlighted(`${days}天`, { prefix: '我们陪伴了你' }),
  line2: '',
  line3: highlighted(date),
  line4: '那是我们相遇的第一天',
})

export const generateRightBottomContent = (orderCount: number) => ({
  line1: '十年间你总共享用了',
  line2: highlighted(`${orderCount}次`, { suffix: '美味' }),
  line3: '这里一定藏着',
  line4: '许多美好的回忆',
})

interface SecondPageSources {
  userInfo: ReportUser | null
  level: number
  mpsData: MpsData | null
  cmsData: TenYearsConfig | null
}

/** How long the member has been with the brand. */
export function processSecondPageData({ userInfo, level, mpsData, cmsData }: SecondPageSources): SecondPage {
  // The caller has to catch this. An empty pic2 is accepted, and its pictures then become empty
  // texts.
  if (!userInfo || !cmsData?.pic2) throw new Error('缺少必要的数据参数')
  const { normalBg = '', otherBg = '', btn = '' } = cmsData.pic2
  // Missing figures count as no orders, so such a member gets normalBg and no lower text.
  const isNormal = isNormalMember(mpsData)
  const orderCount = mpsData?.totalTc || 0
  const levelName = getLevelName(level)
  const companionDays = calculateCompanionDays(userInfo.registeredDate)
  const registrationDate = formatRegistrationDate(userInfo.registeredDate)
  return {
    ui: {
      visible: true,
      backgroundImage: isNormal ? normalBg : otherBg,
      upArrowIcon: btn,
      showOrderStats: !isNormal,
    },
    companionDays,
    registrationDate,
    levelName,
    content: {
      leftTop: generateLeftTopContent(companionDays, registrationDate),
      rightBottom: isNormal ? null : generateRightBottomContent(orderCount),
    },
    member: { isNormalMember: isNormal, level, levelName, orderCount },
  }
}
