import type { LinkRecord } from '@/platform/host/contract'

/** One thing of a scene: a picture that leads somewhere, or a block that needs nothing but its place. */
export interface PortalItem {
  id?: string
  /** Which block draws it, such as "slideshow" or "topLocation". */
  positionType?: string
  /** The block's place in the column. Without one it comes after all that have one. */
  sortRank?: number
  title?: string
  subTitle?: string
  /** Above the whole block. */
  blockTitle?: string
  /** The address of its picture. */
  path?: string
  /** Only members may follow it. */
  needLogin?: boolean
  /** "{storeCode}" and other names in braces stand for what the page was opened with. */
  action?: Partial<LinkRecord>
}

/** A scene as its file has it: what lies at each position. */
export type SceneData = Record<string, PortalItem | PortalItem[]>

/** The pieces of one block of marketing, which the file has apart. */
export interface MarketingGroup {
  positionType: 'marketingBlockNewA'
  marketingBlockNewALeftUp: PortalItem[]
  marketingBlockNewALeftDown: PortalItem[]
  marketingBlockNewABanner: PortalItem[]
}

export type BlockValue = PortalItem | PortalItem[] | MarketingGroup

/** Names the current file of a scene. */
export interface SceneIndex {
  version?: string | number
}
