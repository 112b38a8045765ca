/** The tip that an order raises or keeps the member's tier, and the experiment that decides who sees it. */
import { adShownWithObject } from '@/qv/common-components/common/tracker/tracker'
import { DataControl } from '@/qv/ordering/core/DataControl'
import type { WireCart } from '@/qv/ordering/wire/cart'
import { COLLECT_TYPE } from '@/qv/ordering/wire/codes'

type Version = string | number | null | undefined
type Experiment = Version | { version?: Version }

interface TierTip {
  levelRemindFlag?: number
  lvRdFl?: number | string
}

const experimentIds: Record<string, string | undefined> = { 1: '升级保级A', 2: '升级保级B' }
const tipTypes: Record<string, string | undefined> = { 0: '保级', 1: '升级' }

export const getTierUpgradeOrRetainABVersion = (result: Experiment) =>
  String((typeof result === 'object' ? result?.version : result) ?? '')

export const isTierUpgradeOrRetainEnabledByAB = (result: Experiment) =>
  ['', '2'].includes(getTierUpgradeOrRetainABVersion(result))

const getTierUpgradeOrRetainExperimentID = (version: Version) => experimentIds[String(version)] ?? ''

const getTierUpgradeOrRetainType = (tip?: TierTip) =>
  tipTypes[String(tip?.levelRemindFlag ?? tip?.lvRdFl)] ?? ''

export const getTierUpgradeOrRetainExperimentParams = (version: Version) => ({
  experimentID: getTierUpgradeOrRetainExperimentID(version),
})

export function getTierUpgradeOrRetainTrackParams(tip: TierTip | undefined, version: Version) {
  const params = { ...getTierUpgradeOrRetainExperimentParams(version), type: getTierUpgradeOrRetainType(tip) }
  return params.experimentID && params.type ? params : null
}

export const getTierUpgradeOrRetainButtonTrackParams = (tip: TierTip | undefined, version: Version) => ({
  ...getTierUpgradeOrRetainExperimentParams(version),
  type: getTierUpgradeOrRetainType(tip) || '其他',
})

export const getActivityTabName = (tab?: { title?: string }) => tab?.title ?? ''

export const getActivityTabListName = (tabs: { title?: string }[] = []) =>
  tabs.map(getActivityTabName).filter(Boolean).join(';')

export function trackTierUpgradeOrRetainExposure({ discountTipList }: WireCart) {
  const tip = discountTipList?.find(({ collectType }) => collectType === COLLECT_TYPE.LEVEL_REMIND)
  const ext = getTierUpgradeOrRetainTrackParams(tip, DataControl.getValue('tierUpgradeOrRetainABVersion'))
  if (ext) adShownWithObject({ id: 'default', positionId: 'menu_abtest', ext })
}
