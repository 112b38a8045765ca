import { createContext, use } from 'react'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import type { RouterParams } from '@/common/marketing/routerParams'
import type { ChannelActivity } from './wire'
import './state'

interface ChannelData {
  /** What the page was opened with. */
  routerParams: RouterParams
  activityConfig: ChannelActivity
}

/** What a channel's page hands to its blocks. Several can be open, each with an activity of its own. */
export const DataControl = createContext<ChannelData>({ routerParams: {}, activityConfig: {} })

/** The page's values, and what is known of the customer. */
export function useChannel() {
  const { routerParams, activityConfig } = use(DataControl)
  const cid = routerParams.cid ?? ''
  const userInfo = useAppSelector(({ mktChannel }) => mktChannel.userInfo)
  const verifyInfo = useAppSelector(({ mktChannel }) => mktChannel.verifyInfo[cid])
  const currentCityId = useAppSelector(({ mktChannel }) => mktChannel.currentCityId[cid] ?? '')
  return { cid, routerParams, activityConfig, userInfo, verifyInfo, currentCityId }
}
