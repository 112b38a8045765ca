import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'
import { fetchJSON } from '@/common/network/fetchJSON'
import { FetchJSONData } from '@/common/network/versioned-json/FetchJSONData'
import type { BankActivity, BankContent, CityBanks } from './wire'

const folder = 'qvapp/jsonConfig/'
const forTests = `${hostAddress('res', { test: true })}uatFile/${folder}`
const live = hostAddress('res') + folder

const mainName = 'bankActivityNew.json'
const mainFile = new FetchJSONData(forTests + mainName, live + mainName, 'bankJson')

/** Null for a file that is not there, or cannot be read. */
export const getJson = <Content>(url: string): Promise<Content | null> =>
  fetchJSON<Content>(url, undefined, 15_000, false).catch((error) => {
    console.warn('getJson', url, error)
    return null
  })

async function cityFile(cityCode: string | number): Promise<CityBanks | null> {
  const name = `cityBank_${encodeURIComponent(cityCode)}.json`
  const content = await getJson<CityBanks & { code?: unknown }>((env.configs.isUat ? forTests : live) + name)
  return typeof content === 'object' && content && !content.code ? content : null
}

const listOf = <Item>(list: Item[] | undefined): Item[] => (Array.isArray(list) ? list : [])

let latest: BankContent | undefined

/** What there is for a city; one without a file of its own has that of all cities. */
export async function getBankJson(cityCode?: string): Promise<BankContent> {
  const [main, city] = await Promise.all([
    mainFile.getData<Partial<BankContent>>(),
    cityFile(cityCode || 0).then((found) => found ?? cityFile(0)),
  ])
  const { bankAd, bankRec, activityPic, activityTitle = '' } = main ?? {}
  latest = {
    bankAd: listOf(bankAd),
    bankRec: listOf(bankRec),
    activityPic: listOf(activityPic),
    activityTitle,
    cityData: city ?? {},
  }
  return latest
}

export const activitiesOf = ({ cityData }: BankContent): BankActivity[] => listOf(cityData.bankList)

/** Neither the city's activities nor those of all cities could be read. */
export const isUnread = ({ cityData }: BankContent) => !Array.isArray(cityData.bankList)

/** From the city that the customer has looked at last, else from their own. Fails when nothing can be read. */
export async function findActivity(
  activityId: string,
  ownCity: () => Promise<string | undefined>,
): Promise<BankActivity | undefined> {
  const find = (content?: BankContent) =>
    content && [...content.bankRec, ...activitiesOf(content)].find((each) => each.activityId === activityId)
  const known = find(latest) ?? find(await getBankJson(await ownCity()))
  if (known) return known
  const ofAll = await getBankJson()
  const found = find(ofAll)
  if (!found && isUnread(ofAll)) throw new Error('The activities could not be read.')
  return found
}
