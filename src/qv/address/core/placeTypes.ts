import { env } from '@/common/base-core/env'
import { fetchJSON } from '@/common/network/fetchJSON'

/** The kinds of places, in the map service's codes, that can be an address. */
const types =
  '010000|020000|030000|040000|050000|060000|070000|080000|090000|100000|110000|120000|130000|140000|150000|160000|170000|180000|200000|220000|970000|990000|190100|190200|190400|190500|190600|190700|080100|141200'

type SearchSettings = Record<string, { AMapSearchType?: string } | undefined>

let settings: Promise<SearchSettings | undefined> | undefined

/** Few cities have settings of their own, so a file that does not come is done without until the next search. */
async function getSearchTypes(gbCityCode: string | number) {
  const file = `${env.configs.baseDomainRes}map/searchTypes.json`
  settings ??= fetchJSON<SearchSettings>(file, undefined, 2000, false).catch(() => (settings = undefined))
  return (await settings)?.[gbCityCode]
}

export async function placeTypesOf(gbCityCode?: string | number): Promise<string> {
  return (gbCityCode && (await getSearchTypes(gbCityCode))?.AMapSearchType) || types
}
