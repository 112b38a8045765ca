import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { colors } from '@/common/base-core/theme'
import type { ActivityInfo, ActivityStatus, BeginEndConfig } from './activity'
import { BeginEndBlock } from './BeginEndBlock'
import { BtnBack } from './BtnBack'
import { NetworkError } from './NetworkError'
import type { Campaign } from './useCampaign'

interface CampaignStatesProps<Activity extends ActivityInfo> {
  campaign: Campaign<Activity>
  /** What the campaign's file has for the times before it and after it. */
  beginEnd?: (activity: Activity) => BeginEndConfig | undefined
  /** Draws these times, for a campaign with a look of its own. */
  away?: (activity: Activity, status: ActivityStatus) => ReactNode
  /** Draws the campaign while it runs. */
  children: (activity: Activity) => ReactNode
}

/** The campaign, or what stands in its place: a failure to load it, the wait for it, its end. */
export function CampaignStates<Activity extends ActivityInfo>({
  campaign: { pageInfo, getActivityInfo },
  beginEnd,
  away,
  children,
}: CampaignStatesProps<Activity>) {
  // Until then the loading view is on the page.
  if (!pageInfo) return <BtnBack />
  if (pageInfo.isNetWorkError)
    return (
      <View style={styles.failed}>
        <NetworkError showBtnBack errorDes={pageInfo.errorDes} refreshFun={getActivityInfo} />
      </View>
    )
  const { activityInfo, activityStatus } = pageInfo
  if (activityStatus === 'activity') return children(activityInfo)
  if (away) return away(activityInfo, activityStatus)
  return (
    <View>
      <BeginEndBlock status={activityStatus} config={beginEnd?.(activityInfo)} />
      <BtnBack />
    </View>
  )
}

const styles = StyleSheet.create({ failed: { flex: 1, backgroundColor: colors.surface } })
