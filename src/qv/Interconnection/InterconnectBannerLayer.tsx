import { StyleSheet, Text } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import type { SiteLayer } from './siteLayers'

/** One layer over a site's picture. */
export function InterconnectBannerLayer({ info }: { info: SiteLayer }) {
  if (info.type === 'image') return <NetworkImage src={info.src} style={[styles.image, info.style]} />
  return (
    <Text numberOfLines={1} style={[styles.text, info.style]}>
      {info.txt}
    </Text>
  )
}

const styles = StyleSheet.create({
  image: { position: 'absolute', top: rpx(20), right: rpx(20), width: rpx(200), height: rpx(200) },
  text: { position: 'absolute', color: '#5a2800', fontSize: rpx(24), fontWeight: '500' },
})
