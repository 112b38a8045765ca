import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useLightStatusBar } from '@/common/base-core/hooks/useLightStatusBar'
import { colors } from '@/common/base-core/theme'
import type { ActivityInfo, ActivityStatus, BeginEndConfig } from './activity'
import { BeginEndBlock } from './BeginEndBlock'
import { BtnBack } from './BtnBack'
import { NetworkError } from './NetworkError'
import type { Campaign } from './useCampaign'

interface CampaignStatesProps<Activity extends ActivityInfo> {
  campaign: Campaign<Activity>
  /** What the page has nothing to show without; an editor may still be at it. */
  needs?: (activity: Activity) => unknown
  /** What the campaign's file has for the times before it and after it. */
  beginEnd?: (activity: Activity) => BeginEndConfig | undefined
  /** Draws these times, for a campaign with a look of its own. */
  away?: (activity: Activity, status: ActivityStatus) => ReactNode
  /** While it runs, the clock and the signs are not just white: the page minds them, or its title is black. */
  ownStatusBar?: boolean
  /** Draws the campaign while it runs. */
  children: (activity: Activity) => ReactNode
}

/** The campaign, or what stands in its place: a failure to load it, the wait for it, its end. */
export function CampaignStates<Activity extends ActivityInfo>({
  campaign: { pageInfo, getActivityInfo },
  needs = () => true,
  beginEnd,
  away,
  ownStatusBar = false,
  children,
}: CampaignStatesProps<Activity>) {
  const { activityInfo: known, activityStatus: time } = pageInfo ?? {}
  function hasDarkTop() {
    if (!known) return false
    if (time === 'activity') return Boolean(needs(known)) && !ownStatusBar
    const { endBg, notStartBg } = beginEnd?.(known) ?? {}
    return Boolean(away || (time === 'end' ? endBg : notStartBg))
  }
  useLightStatusBar(hasDarkTop())
  // Until then the loading view is on the page.
  if (!pageInfo) return <BtnBack />
  const instead = (words?: string) => (
    <View style={styles.instead}>
      <NetworkError showBtnBack errorDes={words} refreshFun={getActivityInfo} />
    </View>
  )
  if (pageInfo.isNetWorkError) return instead(pageInfo.errorDes)
  const { activityInfo, activityStatus } = pageInfo
  if (activityStatus === 'activity')
    return needs(activityInfo) ? children(activityInfo) : instead('活动还在准备中，请稍后再来')
  if (away) return away(activityInfo, activityStatus)
  return (
    <View>
      <BeginEndBlock status={activityStatus} config={beginEnd?.(activityInfo)} />
      <BtnBack />
    </View>
  )
}

const styles = StyleSheet.create({ instead: { flex: 1, backgroundColor: colors.surface } })
