/** One kind of the customer's points on the benefits platform. */
export interface PointsAsset {
  assetOpenId: string
  /** In yuan. */
  balance: number | string
  /** The first asset's list goes back with the pay request, unread. */
  combinableAssets?: unknown[]
}

/** The platform's names for the fixed and the flexible points. */
export const assetIds = {
  test: {
    ChiHuoAssetId: 'c57ec79666afee70fa6bcd039b909ed2',
    LinHuoAssetId: 'eb450865a9f5e4ada4b1f14e5c6fcdea',
  },
  real: {
    ChiHuoAssetId: 'ac8f8bee9c507a4c46ff017afc534059',
    LinHuoAssetId: 'a37e4480df15cab0d297393d000bbb52',
  },
}
