import { env } from '@/common/base-core/env'
import { assetIds, type PointsAsset } from './wire'

const ownIds = () => assetIds[env.configs.isUat ? 'test' : 'real']

/** All the points together, in fen. */
export const gatBalance = (assets: PointsAsset[]) =>
  Math.round(100 * assets.reduce((sum, { balance }) => sum + (Number(balance) || 0), 0))

const getAssetBalance = (assets: PointsAsset[], id: string) =>
  gatBalance(assets.filter(({ assetOpenId }) => assetOpenId === id).slice(0, 1))

export const getChiHuoBalance = (assets: PointsAsset[]) => getAssetBalance(assets, ownIds().ChiHuoAssetId)

/** What an amount takes of each kind; the fixed points go first. */
export function getDeductionList(assets: PointsAsset[], amount: number) {
  const fixed = Math.min(amount, getChiHuoBalance(assets))
  const flexible =
    gatBalance(assets) >= amount ? amount - fixed : getAssetBalance(assets, ownIds().LinHuoAssetId)
  return [
    { name: '本次扣减吃货固定积分', balance: fixed },
    { name: '本次扣减灵活积分', balance: flexible },
  ]
}

export const getPayload = (assets: PointsAsset[]) =>
  gatBalance(assets) === 0 ? '' : JSON.stringify({ combinableAssets: assets[0].combinableAssets ?? [] })
