import { StyleSheet, Text } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { useOneAtATime } from '@/platform/oneAtATime'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { siteCodeTracker } from './siteCodeTracker'
import { useSiteCodeData } from './useSiteCodeData'
import type { StoreParams } from './wire'

/** The picture of a site; over that of a chat group lie the brand's sign, the store's name and the group's code. */
export function InterconnectBanner({ sitCode, storeInfo }: { sitCode: string; storeInfo?: StoreParams }) {
  const [site, group] = useSiteCodeData(sitCode, storeInfo)
  const open = useOneAtATime(async () => {
    if (!site?.link) return
    siteCodeTracker.adClickedWithObject(site)
    await nav.navigateWithAction(site.link)
  })
  if (!site?.pic) return null
  return (
    <ExView
      expInfo={siteCodeTracker.getOptionsBySitInfo(site)}
      repeatableWithInfoChanged
      accessibilityLabel={site.sceneName}
      onClick={site.link && open}
      style={styles.frame}
    >
      <NetworkImage src={site.pic} mode="aspectFill" style={styles.frame} />
      {group?.logo ? <NetworkImage src={group.logo} style={styles.logo} /> : null}
      {group?.name ? (
        <Text numberOfLines={1} style={styles.name}>
          {group.name}
        </Text>
      ) : null}
      {group?.qrcode ? <NetworkImage src={group.qrcode} style={styles.code} /> : null}
    </ExView>
  )
}

const styles = StyleSheet.create({
  frame: { width: rpx(686), height: rpx(240), borderRadius: rpx(24), overflow: 'hidden' },
  logo: { position: 'absolute', left: 0, top: 0, width: rpx(177), height: rpx(47) },
  name: {
    position: 'absolute',
    left: rpx(190),
    right: rpx(240),
    top: rpx(10),
    color: '#5a2800',
    fontSize: rpx(24),
    fontWeight: '500',
  },
  code: { position: 'absolute', top: rpx(15), right: rpx(30), width: rpx(200), height: rpx(200) },
})
