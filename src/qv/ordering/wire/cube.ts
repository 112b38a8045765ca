import type { Call } from './calls'
import type { WirePrimeCard } from './offers'

export const RECOMMEND_TYPE = { BANNER: '1', PRODUCTS: '2', CARD_ON_SALE: '3', CARD_HELD: '4' }

/** Any other kind of banner opens its link. */
export const CUBE_RELATION = { COUPONS: 3, DEEP_LINK: 6, BOOKING: 9, PRODUCT: 12 }

export interface CubeBanner {
  titleCn?: string
  futureImgUrl: string
  relationType?: number
  linkedUrl?: string
}

export type CubeCard = Pick<WirePrimeCard, 'primeCardId' | 'primeMemberTypeName' | 'memberTypeExtandValue'>

export interface CubeReply {
  bannerList?: CubeBanner[]
  operationConfig?: { title?: string }
  onSalePrime?: CubeCard[]
  recommendType?: string
  /** Link ids, as a list or joined by commas. */
  qvProductList?: string[] | string
  primeCardId?: string
}

declare module './calls' {
  interface OrderingCalls {
    '/api/v2/activity/magicCube': Call<
      { mylng: string; mylat: string; queryMorePrimeFlag: boolean },
      CubeReply
    >
  }
}
