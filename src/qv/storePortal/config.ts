import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'
import type { TrackedObject } from '@/common/tracking/tracker'

declare module '@/platform/events' {
  interface AppEvents {
    [eventNames.REFRESH_LOCATION]: []
  }
}

export const eventNames = {
  /** A portal is shown again: the customer may be somewhere else by now. */
  REFRESH_LOCATION: 'REFRESH_LOCATION',
} as const

/** Each scene has a folder for every platform. */
export const envMaps = { rn: 'rn', weapp: 'wxapp', alipay: 'aliapp', h5: 'h5' }

const base = `${hostAddress('res', { test: env.configs.isUat })}CRM/qvad/portal/`
const openedAt = Date.now()

/** "{sceneKey}" and "{version}" are filled when a scene is read. */
export const versionUrl = `${base}{sceneKey}/${envMaps.rn}/index.json?t=${openedAt}`
export const jsonUrl = `${base}{sceneKey}/${envMaps.rn}/{sceneKey}_0_{version}.json?t=${openedAt}`

const reportOf = (positionId: string): TrackedObject => ({ id: 'adid', positionId })

/** How the blocks are reported. */
export const ex_config = {
  slideshow: reportOf('slideshow'),
  fullWidthPicture: reportOf('fullWidthPicture'),
  marketingBlockA: reportOf('marketingBlockA'),
  marketingBlockB: reportOf('marketingBlockB'),
  marketingBlockC: reportOf('marketingBlockC'),
  horizontalGrid: reportOf('horizontalGrid'),
  horizontalBar: reportOf('horizontalBar'),
}
