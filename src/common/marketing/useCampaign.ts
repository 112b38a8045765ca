import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import type { Configs } from '@/common/base-core/env'
import { useWhenDue } from '@/common/base-core/hooks/useWhenDue'
import { useDidShow, usePage } from '@/platform/navigation/PageContext'
import { newestOnly } from '@/platform/newestOnly'
import { type ActivityInfo, type ActivityStatus, checkCampaignTime } from './activity'
import { mktApi } from './MktApi'
import { getRouterParams, type RouterParams } from './routerParams'

interface FailedLoad {
  isNetWorkError: true
  /** What `NetworkError` says; its own words when absent. */
  errorDes?: string
  activityInfo?: undefined
  activityStatus?: undefined
}

interface LoadedCampaign<Activity> {
  isNetWorkError?: undefined
  errorDes?: undefined
  activityInfo: Activity
  activityStatus: ActivityStatus
}

export type PageInfo<Activity extends ActivityInfo = ActivityInfo> = FailedLoad | LoadedCampaign<Activity>

export interface Campaign<Activity extends ActivityInfo = ActivityInfo> {
  /** Those of the page until a scanned code's own are known. */
  params: RouterParams
  /** Nothing until the first answer is there. */
  pageInfo?: PageInfo<Activity>
  /** Loads again; the retry button's action. */
  getActivityInfo(): Promise<PageInfo<Activity>>
}

/** What the service says of it; nothing where it was not reached. */
export function reasonOfFailure(error: unknown): string | undefined {
  const { desc } = (error ?? {}) as { desc?: unknown }
  return typeof desc === 'string' && desc ? desc : undefined
}

/**
 * What a campaign's page stands on: the parameters behind a scanned code, then the campaign's file by its `cid`
 * from the folder that the configuration has under `jsonUrl`. The page shows `NetworkError`, `BeginEndBlock`
 * or the campaign, by `pageInfo`; `CampaignStates` does that for it.
 */
export function useCampaign<Activity extends ActivityInfo = ActivityInfo>(
  jsonUrl: keyof Configs,
): Campaign<Activity> {
  // Whenever the customer comes back to the page, the phone names its parameters anew, with notes of its own.
  const asked = JSON.stringify(usePage<RouterParams>()?.options ?? {}, (name, value) =>
    name.startsWith('_') ? undefined : value,
  )
  const given = useMemo<RouterParams>(() => JSON.parse(asked), [asked])
  const [params, setParams] = useState(given)
  const [pageInfo, setPageInfo] = useState<PageInfo<Activity>>()
  /** A page may be opened again with other parameters. */
  const known = useRef<{ of?: RouterParams; params: RouterParams }>(undefined)
  const [loads] = useState(newestOnly)

  const getActivityInfo = useCallback(async () => {
    const isNewest = loads.ask()
    const info = await load()
    if (isNewest()) setPageInfo(info)
    return info

    async function load(): Promise<PageInfo<Activity>> {
      try {
        // A scene that could not be looked up is asked for again.
        const kept = known.current?.of === given ? known.current?.params : undefined
        const resolved = kept ?? (await getRouterParams(given, { showError: false }))
        if (isNewest()) setParams(resolved)
        const { cid } = resolved
        if (!cid) return { isNetWorkError: true, errorDes: '缺少活动参数' }
        known.current = { of: given, params: resolved }
        const activityInfo = await mktApi.readCms<Activity>({ baseUrl: jsonUrl, cid })
        return { activityInfo, activityStatus: checkCampaignTime(activityInfo) }
      } catch (error) {
        console.warn('The campaign could not be opened.', error)
        return { isNetWorkError: true, errorDes: reasonOfFailure(error) }
      }
    }
  }, [given, jsonUrl, loads])

  useEffect(() => {
    void getActivityInfo()
    return loads.forget
  }, [getActivityInfo, loads])

  const lookAtClock = () =>
    setPageInfo((info) => {
      if (!info || info.isNetWorkError) return info
      const activityStatus = checkCampaignTime(info.activityInfo)
      return activityStatus === info.activityStatus ? info : { ...info, activityStatus }
    })
  useWhenDue(pageInfo?.activityInfo?.baseData?.startTime, lookAtClock)
  // Its end waits until the customer has been elsewhere: a prize may just be on the page.
  useDidShow(lookAtClock)

  return { params, pageInfo, getActivityInfo }
}
