import type { PortalItem } from '@/qv/storePortal/wire'

/** The home's scene: what lies at each of its places, in the order of the lists. */
export interface ZapScene {
  banners?: PortalItem[]
  grid?: PortalItem[]
  feeds?: PortalItem[]
}

/** A banner as its carousel shows it. */
export type BannerItem = Pick<PortalItem, 'id' | 'needLogin' | 'action' | 'path' | 'title'>
