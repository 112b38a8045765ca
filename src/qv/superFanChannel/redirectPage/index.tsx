/*
 * Fetches the city's activity file, takes the jump link from it and opens that link with the store
 * code and source from this page's own route. Meanwhile the page is blank, apart from an error
 * with a retry when the search fails. The ref `hasLeft` ties leaving to returning: `follow` sets
 * it just before the link opens, and the next showing of the page then navigates back.
 */
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { env } from '@/common/base-core/env'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { openLink } from '@/common/base-core/linkOpener'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { campaignFolder } from '@/common/marketing/campaignFolder'
import { getPlatformUrl, withQuery } from '@/common/marketing/jumpLinks'
import { NetworkError } from '@/common/marketing/NetworkError'
import type { RouterParams } from '@/common/marketing/routerParams'
import { fetchCityFile } from '@/common/network/versioned-json/fetchCityFile'
import { useDidShow, usePage } from '@/platform/navigation/PageContext'
import type { ActivityLand } from '@/qv/superFanChannel/wire'

declare module '@/common/base-core/env' {
  interface Configs {
    superFanChannelRedirectPage: string
  }
}

env.addConfig({ superFanChannelRedirectPage: campaignFolder('qvapp/campaigns/activityLand') })

/**
 * A file without a usable link throws, so it ends in the same failed state, with the same retry,
 * as a lost network.
 */
async function findTarget(): Promise<string> {
  const file = await fetchCityFile<ActivityLand>({
    index: `${env.configs.superFanChannelRedirectPage}/index.json`,
    key: 'commonActivityLand',
    timeout: 15_000,
  })
  const target = getPlatformUrl(file?.data?.jumpLinkObj)
  if (!target) throw new Error('No activity is on for this city.')
  return target
}

/** Behind codes that lead to whatever is on in the customer's city. It is gone when the customer comes back. */
export default function RedirectPage() {
  const { storeCode, utm_source } = (usePage<RouterParams>()?.options ?? {}) as RouterParams
  const hasLeft = useRef(false)
  // The ref keeps one function for all renders, so `useAnswer` is not handed a new one each time;
  // the route's parameters are those of the first render.
  const follow = useRef(async () => {
    const target = withQuery(await findTarget(), { storeCode, utm_source })
    // Set after the target is found, so a page that failed stays when it is shown again, and
    // before the await, so a return is recognised even while `openLink` is pending.
    hasLeft.current = true
    // A page of this bundle takes the place of this one; any other lies on it.
    await openLink(target, '', true)
  }).current
  const { state, retry } = useAnswer(follow)
  useDidShow(() => {
    if (hasLeft.current) void nav.navigateBack()
  })
  return (
    <BasePage title=" " disableScroll>
      <View style={styles.page}>
        {state === 'failed' && <NetworkError errorDes="暂时打不开活动，请稍后再试" refreshFun={retry} />}
      </View>
    </BasePage>
  )
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.surface } })
