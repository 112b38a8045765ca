import { useEffect, useState } from 'react'
import { type GroupData, type SiteData, siteCodeService } from './siteCodeService'
import type { StoreParams } from './wire'

type Content = [site: SiteData | null, group: GroupData | null]

/** A site that stands for a chat group keeps its own picture and link when the store has no group. */
async function contentOf(siteCode: string, store: StoreParams): Promise<Content> {
  const site = await siteCodeService.getDataBySiteCode(siteCode)
  const group = site?.isQyBanner ? await siteCodeService.getQyData(store) : null
  return [site && group ? { ...site, pic: group.background, link: group.link } : site, group]
}

/** What the marketing side has put at a site, and the store's chat group where it stands for that. */
export function useSiteCodeData(siteCode: string, store: StoreParams = {}): Content {
  const [content, setContent] = useState<Content>([null, null])
  const { storeId, orderType, channelId, storeName } = store
  useEffect(() => {
    let isWanted = true
    contentOf(siteCode, { storeId, orderType, channelId, storeName }).then(
      (found) => isWanted && setContent(found),
    )
    return () => {
      isWanted = false
    }
  }, [siteCode, storeId, orderType, channelId, storeName])
  return content
}
