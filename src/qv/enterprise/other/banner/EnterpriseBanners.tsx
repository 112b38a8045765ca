import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { listOf } from '@/common/base-core/utilities/listOf'
import { useOneAtATime } from '@/platform/oneAtATime'
import { enterpriseApi } from '@/qv/enterprise/api/EnterpriseApi'
import { trackEnterprise } from '@/qv/enterprise/home/trackIds'
import type { Banner } from './bannerItem'
import { MediaBannerSwiper } from './MediaBannerSwiper'

/** What the editors show, by the channel's variant. */
export interface BannerFile {
  enterprise: Banner[]
  community: Banner[]
}

const width = 375
const height = 298

/** The top of the company pages' home. Its room is kept while the banners come, and when they do not. */
export function EnterpriseBanners({
  isCommunity,
  indicatorTop,
}: {
  isCommunity: boolean
  indicatorTop: number
}) {
  const [file, setFile] = useState<Partial<BannerFile>>({})
  useEffect(() => {
    let isGone = false
    void enterpriseApi
      .jsonExec<BannerFile>({ url: 'CRM/zdkad/enterprise/banners.json' })
      .then((loaded) => !isGone && setFile(loaded))
    return () => {
      isGone = true
    }
  }, [])
  const open = useOneAtATime(async ({ id, link }: Banner) => {
    trackEnterprise('enterprisetopic_banner_click', { idindex: id })
    if (link) await nav.navigateWithAction(link)
  })
  const banners = listOf(file[isCommunity ? 'community' : 'enterprise'])
  if (banners.length === 0) return <View style={{ width: ypx(width), height: ypx(height) }} />
  return (
    <MediaBannerSwiper
      key={String(isCommunity)}
      {...{ banners, width, height, indicatorTop }}
      // The editors write where it stands otherwise.
      retryPosition={{ top: ypx(226) }}
      onShown={({ id }) => trackEnterprise('enterprisetopic_bannerpage_load', { idindex: id })}
      onPress={open}
    />
  )
}
