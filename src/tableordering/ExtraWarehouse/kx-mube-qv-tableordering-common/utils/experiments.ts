import { GlobalData } from '@table/globalData'
import { register } from '@/common/base-core/moduleRegistry'
import { getAbTest } from '@/common/network/ab/getAbTest'

/** Which version of a feature the diner gets. Where nobody knows, it is shown. */

const versionOf = ({ version }: { version?: unknown }) => String(version ?? '')

/** Tips about what is missing for the member's next level. */
export async function refreshTierUpgradeOrRetainEnabled(): Promise<boolean> {
  const version = await getAbTest({
    compoentName: 'tierUpgradeOrRetainAB',
    functionName: 'tierUpgradeOrRetainABFunc',
  }).then(versionOf, () => '')
  GlobalData.tierUpgradeOrRetainStatus = version
  GlobalData.tierUpgradeOrRetainEnabled = version === '' || version === '2'
  return GlobalData.tierUpgradeOrRetainEnabled
}

/** The points that an order brings. */
export async function refreshRewardPointsABFlag(): Promise<boolean | ''> {
  GlobalData.rewardPointsABReady = false
  const version = await getAbTest({
    compoentName: 'rewardPointsAB',
    functionName: 'rewardPointsABFunc',
  }).then(versionOf, () => undefined)
  GlobalData.rewardPointsAB = version === undefined ? '' : Number(version) !== 1
  GlobalData.rewardPointsABStatus = version ?? ''
  GlobalData.rewardPointsABReady = true
  return GlobalData.rewardPointsAB
}

const published = 'tableorderingExtraWarehouseKxmubeqvtableorderingcommonUtils'
register(`${published}Tierupgradeorretainab`, { refreshTierUpgradeOrRetainEnabled })
register(`${published}Rewardpointsab`, { refreshRewardPointsABFlag })
