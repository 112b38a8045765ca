import type { MenuCardHandlers } from '@/qv/common-components/advanced/menu-card/menuCardHandlers'
import type { Card } from '@/qv/common-components/advanced/menu-card/menuCardProps'
import { isInSearch } from '@/qv/common-components/advanced/menu-card/menuCardState'

type Unseen = `on${string}` | 'productCountMap' | 'isDirectAdd' | 'pointTrack' | 'currentStore'

/** All that decides how a card looks; while it stays the same, the card is not drawn again. */
export type CardLook = { [Name in keyof Card as Exclude<Name, Unseen>]: Card[Name] } & {
  count: number
  isDirect: boolean
  primaryColor: string
  taps: MenuCardHandlers
}

/** In design units. */
export const PICTURE = { width: 318, height: 212, top: 24 }

export const pictureInset = (card: CardLook) => (isInSearch(card) ? 24 : 8)

/** A picture lies behind the whole card, so everything on it is white. */
export const isRich = ({ item }: CardLook) => Boolean(item.imgUrlR)
