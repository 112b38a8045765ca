import { useEffect, useState } from 'react'
import { useEvent } from '@/platform/events'
import { type SiteData, siteCodeService } from './siteCodeService'
import { groupLayers, type SiteLayer } from './siteLayers'
import type { StoreParams } from './wire'

type Content = [site: SiteData | null, layers: SiteLayer[]]

/** A site that stands for a chat group keeps its own picture and link when the store has no group. */
async function contentOf(siteCode: string, store: StoreParams, token?: string): Promise<Content> {
  const site = await siteCodeService.getDataBySiteCode(siteCode, token)
  const group = site?.isQyBanner ? await siteCodeService.getQyData(store, token) : null
  return site && group
    ? [{ ...site, pic: group.background, link: group.link }, groupLayers(group)]
    : [site, []]
}

/**
 * What the marketing side has put at a site, with what is drawn over its picture where that stands for the
 * store's chat group. The login is the phone's unless a token is given; another one has the site asked anew.
 */
export function useSiteCodeData(siteCode: string, store: StoreParams = {}, token?: string): Content {
  const [content, setContent] = useState<Content>([null, []])
  const { storeId, orderType, channelId, storeName } = store
  /** A guest who signs in on the page finds there what is for members. */
  const [logins, setLogins] = useState(0)
  useEvent('_onLoginSuccess', () => setLogins((count) => count + 1))
  // biome-ignore lint/correctness/useExhaustiveDependencies: each login has the site asked anew
  useEffect(() => {
    if (!siteCode) return
    let isWanted = true
    contentOf(siteCode, { storeId, orderType, channelId, storeName }, token).then(
      (found) => isWanted && setContent(found),
    )
    return () => {
      isWanted = false
    }
  }, [siteCode, storeId, orderType, channelId, storeName, token, logins])
  return content
}
