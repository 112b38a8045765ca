import { Api } from './Api'
import { addT5Link, parseJsonToUrl } from './siteLinks'
import type { SiteLink, SiteRecommend, SiteRecord, StoreParams } from './wire'

export interface SiteData extends Omit<SiteRecord, 'siteRecommend'>, SiteRecommend {
  isQyBanner: boolean
}

export interface GroupData {
  name?: string
  logo?: string
  qrcode?: string
  background?: string
  link: SiteLink
}

/** A place whose content cannot be had stays empty. */
const goWithout = (error: unknown) => void console.warn('siteCodeService', error)

export const siteCodeService = {
  async getDataBySiteCode(siteCode: string): Promise<SiteData | null> {
    const sites = await Api.getConfigByKey(siteCode).catch(goWithout)
    const site = Array.isArray(sites) && sites.find((each) => each?.siteCode === siteCode)
    if (!site) return null
    const { sceneName, sceneChannel, siteRecommend } = site
    return {
      isQyBanner: siteRecommend?.channel === 'WeCom',
      siteCode,
      sceneName,
      sceneChannel,
      ...siteRecommend,
    }
  },

  async getQyData(store: StoreParams): Promise<GroupData | null> {
    const group = store.storeId && store.orderType && (await Api.getQyData(store).catch(goWithout))
    if (!group) return null
    const { icon: logo, qrcode, background, pagePath, originId } = group
    const url = addT5Link(parseJsonToUrl(pagePath, { userName: originId }))
    return { name: store.storeName, logo, qrcode, background, link: { url } }
  },
}
