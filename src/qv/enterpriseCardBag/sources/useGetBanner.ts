/*
 * Fetches the notice once on mount and picks the part meant for the platform. It stays undefined
 * while loading, after a failure, which is only logged, and on a platform not listed in `members`.
 */
import { useEffect, useState } from 'react'
import { env } from '@/common/base-core/env'
import { fetchJSON } from '@/common/network/fetchJSON'
import type { BannerContent, BannerSetting } from '@/qv/enterpriseCardBag/wire'
import { contentAddress } from './cmsLocations'

const members: Record<string, keyof BannerSetting | undefined> = { WEAPP: 'wx', RN: 'app' }

/** What the editors say to everybody above the coupons. */
export function useGetBanner(): [banner?: BannerContent] {
  const [banner, setBanner] = useState<BannerContent>()
  useEffect(() => {
    // Keeps an answer that comes after unmounting from setting state.
    let isGone = false
    fetchJSON<BannerSetting>(contentAddress('CouponBanner'), undefined, 5000, false).then(
      (setting) => {
        const member = members[env.envType]
        if (!isGone && member) setBanner(setting?.[member])
      },
      (error) => console.warn('useGetBanner', error),
    )
    return () => {
      isGone = true
    }
  }, [])
  return [banner]
}
