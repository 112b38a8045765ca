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

function siteDataOf({ siteCode, sceneName, sceneChannel, siteRecommend }: SiteRecord): SiteData {
  return {
    isQyBanner: siteRecommend?.channel === 'WeCom',
    siteCode,
    sceneName,
    sceneChannel,
    ...siteRecommend,
  }
}

export const siteCodeService = {
  /** What the sites hold, in the order of the codes; a site that holds nothing is left out. */
  async getSites(siteCodes: string[], token?: string): Promise<SiteData[]> {
    const sites = await Api.getConfigByKey(siteCodes.join(), token).catch(goWithout)
    if (!Array.isArray(sites)) return []
    return siteCodes
      .flatMap((siteCode) => sites.find((each) => each?.siteCode === siteCode) ?? [])
      .map(siteDataOf)
  },

  async getDataBySiteCode(siteCode: string, token?: string): Promise<SiteData | null> {
    return (await siteCodeService.getSites([siteCode], token))[0] ?? null
  },

  async getQyData(store: StoreParams, token?: string): Promise<GroupData | null> {
    const group = store.storeId && store.orderType && (await Api.getQyData(store, token).catch(goWithout))
    if (!group) return null
    const { icon: logo, qrcode, background, pagePath, originId } = group
    const url = addT5Link(parseJsonToUrl(pagePath, { userName: originId }))
    return { name: store.storeName, logo, qrcode, background, link: { url } }
  },
}
