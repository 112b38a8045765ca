import type { ImageStyle, TextStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import type { GroupData } from './siteCodeService'

/** One thing that lies over a site's picture. */
export type SiteLayer =
  { type: 'image'; src: string; style?: ImageStyle } | { type: 'text'; txt: string; style?: TextStyle }

/** A chat group's sign, the store's name and the code by which one joins. */
export function groupLayers({ logo, name, qrcode }: GroupData): SiteLayer[] {
  const layers: (SiteLayer | false | '' | undefined)[] = [
    logo && { type: 'image', src: logo, style: { left: 0, top: 0, width: rpx(177), height: rpx(47) } },
    name && { type: 'text', txt: name, style: { left: rpx(190), right: rpx(240), top: rpx(10) } },
    qrcode && {
      type: 'image',
      src: qrcode,
      style: { top: rpx(15), right: rpx(30), width: rpx(200), height: rpx(200) },
    },
  ]
  return layers.filter((layer) => Boolean(layer)) as SiteLayer[]
}
