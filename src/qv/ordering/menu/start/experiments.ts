import { getAbTest } from '@/common/network/ab/getAbTest'
import { DataControl } from '@/qv/ordering/core/DataControl'

async function versionOf(name: string): Promise<string> {
  const request = { compoentName: name, functionName: `${name}Func`, defaultAbVersion: '', cityCode: '' }
  return String((await getAbTest(request)).version ?? '')
}

/** Version 1 is the group that keeps things as they were. */
const isTriedOut = (version: string) => Number(version) !== 1

/** One request answers them all. The menu does not wait for it. */
export async function loadExperiments() {
  const [filter, points, tier, categories] = await Promise.all(
    ['menuFilterNewProductAB', 'rewardPointsAB', 'tierUpgradeOrRetainAB', 'primaryCategoryStyleAB'].map(
      versionOf,
    ),
  )
  DataControl.setValues('menuFilterAb', isTriedOut(filter))
  DataControl.setValues('rewardPointsAB', isTriedOut(points))
  DataControl.setValues('tierUpgradeOrRetainAB', isTriedOut(tier))
  DataControl.setValues('tierUpgradeOrRetainABVersion', tier)
  DataControl.setValues('primaryCategoryStyleAB', categories)
}
