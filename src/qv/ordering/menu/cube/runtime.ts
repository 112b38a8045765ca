import { unpacked } from '@/common/network/unpacked'
import type { MenuClass, MenuItem } from '@/qv/ordering/state/menu/records'
import { type CubeCard, RECOMMEND_TYPE } from '@/qv/ordering/wire/cube'
import { type MarketingCubeData, toObject, toText } from './cubeRecord'

export const MARKETING_CUBE_VIEW = { BANNER: 'banner', PRODUCT: 'product', PRIME: 'prime' } as const

export interface MarketingCubeRuntime {
  hasMarketingCube: boolean
  view?: (typeof MARKETING_CUBE_VIEW)[keyof typeof MARKETING_CUBE_VIEW]
  /** Those of the cube's products that the store can sell now. */
  products: MenuItem[]
  card?: CubeCard
}

export interface Circumstances {
  marketingCubeData?: MarketingCubeData
  currentRequestKey: string
  isStoreBusy: boolean
  /** The pictures' words are Chinese. */
  isChineseLanguage: boolean
  originFormatList: Pick<MenuClass, 'menuOriginList'>[]
}

/** Fewer cards would leave a hole in the row. */
const FEWEST_PRODUCTS = 3

export const getIsMarketingCubeStoreBusy = (store: { status?: unknown; boolBusyStop?: unknown }) =>
  Number(store.status) === 3 && store.boolBusyStop === true

export const isMarketingCubeChineseLanguage = (language?: string) => /^zh($|[-_])/i.test(language || 'zh')

function getQvPrimeInfo(cards: CubeCard[], recommendType: string, primeCardId: string) {
  if (![RECOMMEND_TYPE.CARD_ON_SALE, RECOMMEND_TYPE.CARD_HELD].includes(recommendType)) return undefined
  return cards.find((card) => primeCardId && toText(card.primeCardId) === primeCardId)
}

export function getPrimeTitleIcon({ memberTypeExtandValue: value }: CubeCard): string {
  return toText(toObject(unpacked(value)).memberTypeLogoPicUrl)
}

/** Whether the cube shows, and as what. A view that lacks its content gives way to the banners. */
export function resolveMarketingCubeRuntime(now: Circumstances): MarketingCubeRuntime {
  const { marketingCubeData: data } = now
  const none = { hasMarketingCube: false, products: [] }
  if (data?.status !== 'success' || data.requestKey !== now.currentRequestKey) return none
  if (now.isStoreBusy || !now.isChineseLanguage) return none

  const onSale = now.originFormatList.flatMap((section) => section.menuOriginList)
  const products = data.qvProductList.flatMap((id) => onSale.find(({ linkId }) => linkId === id) ?? [])
  if (products.length >= FEWEST_PRODUCTS) {
    const card = getQvPrimeInfo(data.onSalePrime, data.recommendType, data.primeCardId)
    if (card) return { hasMarketingCube: true, view: MARKETING_CUBE_VIEW.PRIME, products, card }
    if (data.recommendType === RECOMMEND_TYPE.PRODUCTS)
      return { hasMarketingCube: true, view: MARKETING_CUBE_VIEW.PRODUCT, products }
  }
  if (data.bannerList.length === 0) return none
  return { hasMarketingCube: true, view: MARKETING_CUBE_VIEW.BANNER, products: [] }
}
