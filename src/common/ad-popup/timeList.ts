import { isRecord } from '@/common/base-core/utilities/isRecord'
import type { AdRecord } from './ad'
import { type AdMemory, PopupRule } from './PopupRule'
import { recall, remember } from './phoneMemory'

/** When the ads of a place have shown, by their group and id. */
type TimeList = Record<string, unknown>

/** An ad that may show, with what the phone remembers once it has. */
export type PassedAd = AdRecord & AdMemory

const keyOf = (channel: string) => `__Plugin_Ad_Timelist_${channel}`
const groupOf = ({ storageKey, positionType }: AdRecord) => String(storageKey || positionType)

export const readTimeList = async (channel: string): Promise<TimeList> =>
  (await recall<TimeList>(keyOf(channel))) ?? {}

function memoryOf(list: TimeList, ad: AdRecord): AdMemory {
  const group = list[groupOf(ad)]
  const entry = isRecord(group) ? group[String(ad.id)] : undefined
  // Older apps have kept the bare time.
  return isRecord(entry) ? entry : { expiration: Number(entry) || undefined }
}

/** The ad, if its rule lets it show now. */
export function passed(ad: AdRecord, list: TimeList, hasCustomer: boolean): PassedAd | undefined {
  const rule = new PopupRule(ad, memoryOf(list, ad), hasCustomer)
  if (rule.getCanShow()) return { ...ad, expiration: rule.expiration, ndaysPeriod: rule.ndaysPeriod }
}

export function writeTimeList(channel: string, list: TimeList, ad: PassedAd) {
  const group = groupOf(ad)
  const others = isRecord(list[group]) ? list[group] : {}
  const { expiration, ndaysPeriod } = ad
  const entry = { ...memoryOf(list, ad), ...(expiration && { expiration }), ndaysPeriod }
  remember(keyOf(channel), JSON.stringify({ ...list, [group]: { ...others, [String(ad.id)]: entry } }))
}
