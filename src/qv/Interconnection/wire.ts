/** A site code names a place in the app where the marketing side can put a picture with a link. */

export interface SiteLink {
  url: string
}

export interface SiteRecommend {
  /** "WeCom": it stands for the chat group of the customer's store. */
  channel?: string
  channelName?: string
  pic?: string
  link?: SiteLink
  groupMember?: string
}

export interface SiteRecord {
  siteCode: string
  sceneName?: string
  sceneChannel?: string
  siteRecommend?: SiteRecommend
}

export interface StoreParams {
  storeId?: string
  orderType?: string
  channelId?: string
  storeName?: string
}

/** A store's chat group, which is joined on a page of a mini-program. */
export interface GroupRecord {
  icon?: string
  qrcode?: string
  background?: string
  pagePath: string
  originId: string
}
