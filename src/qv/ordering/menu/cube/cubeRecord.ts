/*
 * Turns an untyped reply into the record that the menu state keeps. Small converters replace a
 * value of the wrong type with an empty one, normalizeMarketingCubeData applies them field by
 * field, and cubeRecord adds the status and the request key.
 */
import { productPictureHost } from '@/common/network/deployment'
import type { CubeBanner, CubeCard } from '@/qv/ordering/wire/cube'

export interface MarketingCubeData {
  status: 'idle' | 'loading' | 'success' | 'error' | 'empty'
  /** The circumstances that it was asked for. */
  requestKey: string
  bannerList: CubeBanner[]
  operationConfig: Record<string, unknown>
  onSalePrime: CubeCard[]
  recommendType: string
  qvProductList: string[]
  primeCardId: string
  isReady: boolean
}

/**
 * 17 becomes '17'; null, booleans and objects become empty text.
 */
export const toText = (value: unknown) => (['string', 'number'].includes(typeof value) ? String(value) : '')
const toArray = (value: unknown): unknown[] => (Array.isArray(value) ? value : [])
/**
 * Arrays are ruled out by name, since typeof calls them objects too.
 */
export const toObject = (value: unknown) =>
  (value && typeof value === 'object' && !Array.isArray(value) ? value : {}) as Record<string, unknown>

function parseQvProductList(value: unknown): string[] {
  const entries = Array.isArray(value) ? value : toText(value).split(',')
  // Trimmed before the Set sees them, so ' 1' and '1' count as one. The first occurrence keeps its
  // place.
  return [...new Set(entries.map((entry) => toText(entry).trim()).filter(Boolean))]
}

export function getMarketingBannerImageUrl(path = '', host = '') {
  // An absolute address needs no host. Otherwise slashes are stripped on both sides of the seam,
  // leaving exactly one.
  if (!path || /^https?:\/\//.test(path)) return path
  return `${(host || `${productPictureHost}/productoperation`).replace(/\/+$/, '')}/${path.replace(/^\/+/, '')}`
}

/**
 * A missing relationType becomes NaN, which equals no relation.
 */
function toBanner(value: unknown): CubeBanner {
  const { titleCn, futureImgUrl, relationType, linkedUrl } = toObject(value)
  return {
    titleCn: toText(titleCn),
    futureImgUrl: toText(futureImgUrl),
    relationType: Number(relationType),
    linkedUrl: toText(linkedUrl),
  }
}

/** Whatever was sent, the result can be drawn. */
export function normalizeMarketingCubeData(data?: unknown) {
  const sent = toObject(data)
  return {
    bannerList: toArray(sent.bannerList)
      .map(toBanner)
      .filter((banner) => banner.futureImgUrl),
    operationConfig: toObject(sent.operationConfig),
    onSalePrime: toArray(sent.onSalePrime).map(toObject) as unknown as CubeCard[],
    recommendType: toText(sent.recommendType),
    qvProductList: parseQvProductList(sent.qvProductList),
    primeCardId: toText(sent.primeCardId),
    isReady: true,
  }
}

export function cubeRecord(
  status: MarketingCubeData['status'],
  requestKey = '',
  data?: unknown,
): MarketingCubeData {
  // Ready means settled, not filled: 'error' and 'empty' count as well.
  const isReady = status !== 'idle' && status !== 'loading'
  // The spread comes first, because the normalized data says isReady true whatever the status.
  return { ...normalizeMarketingCubeData(data), status, requestKey, isReady }
}
