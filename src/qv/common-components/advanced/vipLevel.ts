import { vipLevelIcon } from '@/qv/common-components/common/commonComponentsConstants'

/** The badge of a member tier. Levels are texts; only the two highest have one. */
export const getVipLevelIcon = (level?: string | number | null): string | undefined =>
  level === '3' || level === '4' ? vipLevelIcon[Number(level)] : undefined
