import type { CardRuntimeContext, FlyLayout, MenuProduct, ProductCountMap } from './menuProduct'

/** What the page tells every card of a list. */
export interface CardSetting {
  productCountMap?: ProductCountMap
  /** "search_results", or nothing on the menu. */
  source_page?: string
  storeCode?: string
  currentStore?: { storeCode?: string } | null
  orderId?: string
  /** The chosen tag of the filter bar, and the business line; both for tracking. */
  gFilterName?: string
  trackingBl?: string
  /** These two may type a count. */
  isEnterprise?: boolean
  isOrderSecretary?: boolean
  cardRuntimeContext?: CardRuntimeContext
  /** The product goes into the cart without a page of choices. */
  isDirectAdd(item: MenuProduct): boolean
  onCardChooseStore?(choice: { item: MenuProduct; currentStore: CardSetting['currentStore'] }): unknown
  onArrivalReminderPress?(item: MenuProduct): unknown
}

/** How a card flashes after a jump has led to it. */
export interface CardFlash {
  animation_play_state?: 'running' | 'paused'
  /** It is the first, or the last, of the cards that flash together. */
  animation_view_start?: boolean
  animation_view_end?: boolean
  animated_duration?: number
  animation_play_state_paused?: number
  animation_play_listener?: string
}

export interface QVMenuCardProps extends CardSetting, CardFlash {
  item?: MenuProduct
  /** Its place among the search results. */
  findIndex?: number
  /** Its section and row on the menu, such as "0-0". */
  keyShowIndex?: string
  defaultImg?: string
  /** The colour behind the picture, where the page has one for all its cards. */
  menuBGColor?: string
  isSectionLastItem?: boolean
  isShowLine?: boolean
  onPlus?(item: MenuProduct, from: FlyLayout): unknown
  onMinus?(item: MenuProduct): unknown
  /** By how much the typed count differs from the one before. */
  onPressNum?(item: MenuProduct, change: number): unknown
  onImageClick?(item: MenuProduct): unknown
  pointTrack?(eventId: string, id: string, params: object, kind?: string, options?: { bl?: string }): void
}

/** A card that has its product. */
export type Card = QVMenuCardProps & { item: MenuProduct }
