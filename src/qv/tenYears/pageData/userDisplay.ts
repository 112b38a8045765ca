/*
 * Derives how a member is shown: name, picture, level text and frame. processUserData combines the
 * sources into one record, and the small helpers also serve the page processors and the member
 * block.
 */
import type { MpsData, NameAndImg, ReportUser, TenYearsConfig } from '@/qv/tenYears/wire'

export interface UserDisplay {
  nickname: string
  avatar: string
  level: number
  levelText: string
  avatarFrame: string
  isNormalMember: boolean
  raw: { userInfo: ReportUser; userNameAndImg: NameAndImg | null; cmsData: TenYearsConfig | null }
}

/**
 * A level outside 1 to 4 is shown as 普通, as is a missing one.
 */
const levelNames: Record<number, string | undefined> = { 1: '普通', 2: '白银', 3: '白金', 4: '黑金' }

export const getLevelName = (level?: number): string => levelNames[level ?? 1] ?? '普通'
export const getUserLevelText = (level?: number): string => `${getLevelName(level)}会员`

/**
 * An empty text means no frame, which getUserDisplayConfig turns into showFrame false.
 */
export const getUserAvatarFrame = (level: number, cmsData?: TenYearsConfig | null): string =>
  cmsData?.avatar?.[level] ?? ''

/** Somebody without a single order. */
export const isNormalMember = (mps?: MpsData | null): boolean => !mps?.totalTc || mps.totalTc < 1

interface UserSources {
  userInfo: ReportUser | null
  cmsData: TenYearsConfig | null
  mpsData: MpsData | null
  userLevel: { level: number }
  userNameAndImg: NameAndImg | null
}

export function processUserData({
  userInfo,
  cmsData,
  mpsData,
  userLevel: { level },
  userNameAndImg,
}: UserSources): UserDisplay {
  // The user is the one source that must exist; figures, artwork and the separate name and picture
  // may be null.
  if (!userInfo) throw new Error('缺少用户基础信息')
  // With || an empty name or picture also gives way to the next source, which ?? would not do.
  return {
    nickname: userNameAndImg?.nickName || userInfo.nickname || '用户',
    avatar: userNameAndImg?.headImg || userInfo.photo || '',
    level,
    levelText: getUserLevelText(level),
    avatarFrame: getUserAvatarFrame(level, cmsData),
    isNormalMember: isNormalMember(mpsData),
    raw: { userInfo, userNameAndImg: userNameAndImg || null, cmsData: cmsData || null },
  }
}

export const getUserDisplayConfig = (user?: UserDisplay | null) => ({
  visible: Boolean(user),
  showFrame: Boolean(user?.avatarFrame),
})
