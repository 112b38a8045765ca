/** A site code names a place in the app where the marketing side can put a picture with a link. */

export interface SiteLink {
  url: string
}

export interface SiteRecommend {
  /** "WeCom": it stands for the chat group of the customer's store. */
  channel?: string
  channelName?: string
  pic?: string
  /** The address of a vector animation that takes the picture's place. */
  lottie?: string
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

/** How often something may be shown. The rules' editors leave a field empty in several ways. */
export interface Allowance {
  frequency?: number | string | null
  /** The period: 0 and 3 a day, 1 a week, 2 a month. */
  frequencyType?: number | string | null
}

/** Notifications that a position of the app asks the customer to switch on. */
export interface PositionRule extends Allowance {
  /** Only 2 counts. */
  status: number
  /** The group whose allowance the position draws from. */
  groupKey?: string
  positionKey?: string
  positionName?: string
  /** The words of the tip bar. */
  showText?: string
  /** The picture of the sheet or the popup. */
  showImg?: string
  template?: { tmplId: string }[]
}

export interface GroupRule extends Allowance {
  /** Only 1 counts. */
  status: number
  groupKey: string
}
