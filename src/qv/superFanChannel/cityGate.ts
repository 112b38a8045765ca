import type { ChannelActivity } from './wire'

const ALL = '0'
const codesOf = (list: string) => String(list).split(',').filter(Boolean)

/** Where each block is shown. The file may hold anything in place of a block. */
export const cityListsOf = ({ components }: ChannelActivity): string[] =>
  (Array.isArray(components) ? components : []).map((block) => String(block?.putCityCodes || ALL))

/** Whether something is there for who is in this city; what has no list is there for all. */
export const isForCity = (list: string | undefined, city: string) =>
  !list || list === ALL || codesOf(list).includes(city)

/** The cities in which the activity has something to show: "0" for all, else their codes with commas between them. */
export function filterCitys(activity: ChannelActivity): string {
  const ofActivity = String(activity.baseData?.putCityCodes || ALL)
  const lists = cityListsOf(activity)
  const ofBlocks =
    lists.length === 0 || lists.includes(ALL) ? ALL : [...new Set(lists.flatMap(codesOf))].join(',')
  if (ofActivity === ALL) return ofBlocks
  if (ofBlocks === ALL) return ofActivity
  const known = codesOf(ofBlocks)
  return [...new Set(codesOf(ofActivity))].filter((code) => known.includes(code)).join(',')
}
