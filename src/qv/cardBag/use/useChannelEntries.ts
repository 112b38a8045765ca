import type { UseConfig, UseWay } from '@/qv/cardBag/configWire'
import carryOut from '@/qv/common-components/business/benefit-layer/parts/carryOut.svg'
import delivery from '@/qv/common-components/business/benefit-layer/parts/delivery.svg'
import dineIn from '@/qv/common-components/business/benefit-layer/parts/dineIn.svg'
import { carryoutLink, deliveryLink, scanLink } from './links'

interface ChannelEntry {
  icon: string
  title: string
  link: string
}

/** "{storeType}" stands for the kind of store that the line has. */
const defaults: Record<UseWay, { path: string; title: string; action: string }> = {
  delivery: { path: delivery, title: '外送', action: `${deliveryLink}&includeStypes={storeType}` },
  carryout: { path: carryOut, title: '外带', action: `${carryoutLink}&includeStypes={storeType}` },
  scanCode: { path: dineIn, title: '堂食', action: scanLink },
}

/** Of the lines that have stores of their own. */
const SUB_BRAND_STORE_TYPE: Record<string, string | undefined> = { QZAP: '28' }

/**
 * The ways to use a coupon of a line: as its editors have configured them, and else the usual ones. When they have
 * not configured all that are `offered`, all take the usual pictures, so that they match.
 */
export function buildUseChannelEntries(
  configured: UseConfig,
  subBrandId: string,
  offered: readonly UseWay[],
): Record<UseWay, ChannelEntry> {
  const storeType = SUB_BRAND_STORE_TYPE[subBrandId] ?? ''
  const known = Object.keys(defaults).filter((way) => configured[way as UseWay]).length
  const takesUsual = offered.length > known
  const entries = Object.entries(defaults).map(([way, { path, title, action }]) => {
    const own = configured[way as UseWay]
    const entry: ChannelEntry = {
      icon: (!takesUsual && own?.icon) || path,
      title: own?.title || title,
      link: own?.action || action.replaceAll('{storeType}', storeType),
    }
    return [way, entry]
  })
  return Object.fromEntries(entries)
}
