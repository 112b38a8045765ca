import { parseLinkIds } from '@/common/marketing/linkIds'
import type { AdRecord } from './ad'
import { canShowPopup } from './popupChoice'
import { type PassedAd, passed, readTimeList, writeTimeList } from './timeList'

export type AdSource = () => AdRecord[] | Promise<AdRecord[]>

export interface ChoiceOptions {
  channel: string
  /** The kinds of ads that the page takes. */
  allowedComponentTypes: string[]
  /** Somebody is signed in. */
  hasCustomer: boolean
  /** For developers: every ad may show, whatever its rule says. */
  debugIgnoreCheck?: boolean
  /** Off once the page has gone: nothing is remembered then. */
  shouldContinue?: () => boolean
  /** Answers whether the ad can be shown after all. Fails when none may show any more. */
  prepare?: (ad: AdRecord) => Promise<boolean>
}

/** What content files hold is taken as it comes. */
export const listOf = (value: unknown): AdRecord[] =>
  Array.isArray(value) ? value.filter((ad) => ad && typeof ad === 'object') : []

/** Those for the city come before those for the country, and among them the special ones before the usual. */
export function pickAdList(set: unknown): AdRecord[] {
  const lists = Object(set)
  return (
    ['cityNoDef', 'counNoDef', 'cityDef', 'counDef']
      .map((name) => listOf(lists[name]))
      .find((list) => list.length > 0) ?? []
  )
}

/** By what its link leads to, unless the content system has told. */
function withExpInfo(ad: PassedAd): PassedAd {
  const link = ad.action?.body?.h5 || ad.action?.url
  const ids = !ad.expInfo && link ? parseLinkIds(link) : null
  return ids ? { ...ad, expInfo: { ...ids } } : ad
}

/**
 * Asks one source after the other for an ad that may show now, which then counts as shown. Null when there is
 * none, or a source has failed.
 */
export async function firstToShow(sources: AdSource[], options: ChoiceOptions): Promise<AdRecord | null> {
  const { channel, allowedComponentTypes, hasCustomer, debugIgnoreCheck, prepare } = options
  const { shouldContinue = () => true } = options
  try {
    const list = await readTimeList(channel)
    const mayShow = (ad: AdRecord): PassedAd | undefined => {
      // Every kind that there is shows a picture.
      if (!ad.path || !canShowPopup(ad, allowedComponentTypes)) return
      return debugIgnoreCheck ? ad : passed(ad, list, hasCustomer)
    }
    for (const source of sources) {
      if (!shouldContinue()) return null
      for (const found of (await source()).flatMap((ad) => mayShow(ad) ?? [])) {
        const ad = withExpInfo(found)
        if (prepare && !(await prepare(ad))) continue
        if (!shouldContinue()) return null
        console.log('弹屏log: 匹配到的数据', ad)
        writeTimeList(channel, list, ad)
        return ad
      }
    }
  } catch (error) {
    console.log('弹屏log: 没有匹配到弹屏数据', error)
  }
  return null
}
