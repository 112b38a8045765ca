import { useCallback } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { baseAuth } from '@/common/auth/baseAuth'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { screen, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { getRouterParams, type RouterParams } from '@/common/marketing/routerParams'
import { customersCity } from '@/common/network/versioned-json/fetchCityFile'
import { usePage } from '@/platform/navigation/PageContext'
import { ornament } from '@/platform/ornament'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import { withPictures } from '@/qv/storePortal/content'
import { followFilled } from '@/qv/storePortal/PortalControl'
import { loadScene } from '@/qv/storePortal/scene'
import type { PortalItem } from '@/qv/storePortal/wire'
import { Banner } from './components/Banner'
import { Feeds } from './components/Feeds'
import { Grid } from './components/Grid'
import { Header } from './components/Header'
import { User } from './components/User'
import { useCustomer } from './useCustomer'
import type { ZapScene } from './wire'

const AdPopup = ornament(() => import('@/common/ad-popup/AdPopup'))

const nothing: RouterParams = {}
const usualScene = 'zap'
const businessType = 'zap'
const channel = 'qvzapportal'

async function load(given: RouterParams) {
  const params = { ...given, ...(await getRouterParams(given)) }
  const [scene, cityId] = await Promise.all([
    loadScene<ZapScene>(params.sceneKey || usualScene),
    customersCity(),
  ])
  return { params, scene: scene ?? {}, cityId }
}

/** The home of a ZAP store, which its code opens. */
export default function ZapStorePortalHome() {
  const given = usePage<RouterParams>()?.options ?? nothing
  const user = useCustomer()
  const { state, value, retry } = useAnswer(useCallback(() => load(given), [given]))
  const { params = given, scene = {} } = value ?? {}
  const isKnown = state !== 'waiting'

  const follow = async ({ action, needLogin }: PortalItem) => {
    if (user === undefined || !action) return
    if (needLogin !== false && !user) await baseAuth.login()
    else await followFilled(action, params)
  }
  return (
    <BasePage
      showCustomHeader
      disableScroll
      backgroundColor={colors.page}
      renderModelContent={
        value && (
          <AdPopup
            channel={channel}
            allowedComponentTypes={['image']}
            isNewCity
            cityId={value.cityId}
            storeCode={params.storeCode}
          />
        )
      }
    >
      <View style={[styles.statusBar, { height: screen.getArea(undefined, true).top }]} />
      <Header />
      <ScrollView showsVerticalScrollIndicator={false} style={styles.scroll}>
        <Banner
          user={user}
          init={isKnown}
          bannerList={withPictures(scene.banners ?? [])}
          keys={{ businessType, params }}
        />
        <User user={user} />
        {state === 'failed' ? (
          <LoadFailed text="餐厅的内容没有加载出来" onRetry={retry} />
        ) : (
          <>
            <Grid entries={withPictures(scene.grid ?? [])} onPress={follow} />
            <Feeds feeds={withPictures(scene.feeds ?? [])} init={isKnown} onPress={follow} />
          </>
        )}
      </ScrollView>
    </BasePage>
  )
}

const styles = StyleSheet.create({
  statusBar: { width: ypx(375), backgroundColor: colors.surface },
  scroll: { flex: 1 },
})
