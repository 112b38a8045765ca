import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'
import { fetchJSON } from '@/common/network/fetchJSON'
import { FetchJSONData } from '@/common/network/versioned-json/FetchJSONData'
import { fetchCityFile } from '@/common/network/versioned-json/fetchCityFile'
import { buttonMap, DETAIL_KEY, defaultOrderDetailLink, stypeMap, TAB } from '@/qv/newOrderList/constants'
import type { AppendFile, ButtonRecord, TabFile, TabRecord } from '@/qv/newOrderList/wire'
import { hostOf } from './hosts'

/** By business line, then by raw status. */
export type ButtonTable = Record<string, Record<string, ButtonRecord[] | undefined> | undefined>

const tabs: TabRecord[] = [
  { tabName: '外送', tabType: TAB.DELIVERY, brand: 'QVHS' },
  { tabName: '外带', tabType: TAB.TAKEOUT, brand: 'QVDI_CO' },
  { tabName: '堂食', tabType: TAB.TABLE },
  { tabName: 'V金商城', tabType: TAB.MALL },
  { tabName: '其他', tabType: TAB.OTHER },
]

const isTest = () => env.buildEnv !== 'prod'

const settingsFile = (name: string, test = isTest()) =>
  `${hostAddress('res', { test })}${test ? 'uatFile/' : ''}qvapp/jsonConfig/${name}.json`

const configurationFile = (name: string) =>
  `${hostAddress('res', { test: isTest() })}CRM/qvad/configuration/${name}.json`

const urls = {
  orderListConfig: (key: string) => settingsFile(`orderList_${encodeURIComponent(key)}`),
  appendOrderConfig: () => settingsFile('cmsSetting_addOrderConfig'),
  orderImgVersion: () => configurationFile('index'),
  orderImg: (version: string) => configurationFile(`picDomainOrderDetail_0_${version}`),
}

const read = new Map<string, unknown>()

/** A file is fetched once while the bundle runs; one that cannot be read is nothing, and is tried again. */
async function fetchOrderListJson<Content>(url: string, timeout = 5000): Promise<Content | undefined> {
  try {
    if (!read.has(url)) read.set(url, await fetchJSON(url, undefined, timeout, false))
  } catch (error) {
    console.warn('fetchOrderListJson', url, error)
  }
  return (read.get(url) as Content | null) ?? undefined
}

function defaultTabs(tabHide = ''): TabRecord[] {
  const hidden = tabHide.split('_').filter(Boolean).map(Number)
  return tabs.filter((_tab, position) => !hidden.includes(position))
}

/** Cards open whether or not the settings have come. */
const linesWithPages = Object.fromEntries(Object.keys(defaultOrderDetailLink).map((brand) => [brand, {}]))

/** This platform's buttons with the red ones last, and each business line's link to its orders. */
export function buttonTable(configured: TabFile['button']): ButtonTable {
  const platform = buttonMap[env.envType] ?? ''
  const redness = ({ isRed }: ButtonRecord) => Number(isRed === 'true')
  const lines = Object.entries({ ...linesWithPages, ...configured } as NonNullable<TabFile['button']>)
  return Object.fromEntries(
    lines.map(([brand, byStatus]) => {
      const url = defaultOrderDetailLink[brand]
      const rows = Object.entries(byStatus ?? {}).flatMap(([status, lists]) => {
        const list = lists?.[platform]
        return Array.isArray(list)
          ? [[status, list.toSorted((one, other) => redness(one) - redness(other))]]
          : []
      })
      return [brand, { [DETAIL_KEY]: url ? [{ buttonLink: { url } }] : [], ...Object.fromEntries(rows) }]
    }),
  )
}

export async function getOrderListConfig({ key, tabHide }: { key?: string; tabHide?: string }) {
  const [file, append] = await Promise.all([
    key ? fetchOrderListJson<TabFile>(urls.orderListConfig(key)) : {},
    fetchOrderListJson<AppendFile>(urls.appendOrderConfig()),
  ])
  const { tab, button }: TabFile = file ?? {}
  return {
    isComplete: Boolean(file && append),
    tab: Array.isArray(tab) && tab.length > 0 ? tab : defaultTabs(tabHide),
    button,
    timeLimit: Number(append?.timeLimit),
    storeCodes: append?.storeCodes ? String(append.storeCodes).split(',') : [],
    storeSwitch: String(append?.storeSwitch ?? ''),
  }
}

export async function getStoreFormats(): Promise<Record<string, string>> {
  const url = settingsFile('cmsSetting_zapStypeOrderList')
  // This one is read anew with every visit.
  read.delete(url)
  const formats = (await fetchOrderListJson<{ stypeMap?: Record<string, string> }>(url, 3000))?.stypeMap
  return formats && typeof formats === 'object' ? formats : stypeMap
}

/** What stands before the names of the dishes' pictures, under "delivery" and "takeout". */
export async function getOrderImageDomain(): Promise<Record<string, string>> {
  const index = await fetchOrderListJson<{ picDomainOrderDetail?: { version?: string } }>(
    urls.orderImgVersion(),
  )
  const version = index?.picDomainOrderDetail?.version
  if (!version) return {}
  const file = await fetchOrderListJson<{ value?: string }>(urls.orderImg(version))
  try {
    const pairs: { q: string; a: string }[] = JSON.parse(file?.value ?? '[]')
    return Object.fromEntries(pairs.map(({ q, a }) => [q, a]))
  } catch (error) {
    console.warn('getOrderImageDomain', error)
    return {}
  }
}

interface OrderPageFile {
  data?: { detailCommonConfig?: { detailCommonConfig?: { systemNumberSupportStype?: unknown[] } }[] }
}

/** The types of the stores that call out a number of their own for a carry-out order. */
export async function getSystemNumberStypes({ tabType }: { tabType: number }): Promise<string[]> {
  if (tabType !== TAB.TAKEOUT) return []
  try {
    const file = await fetchCityFile<OrderPageFile>({
      index: `${hostOf('res')}CRM/qvad/custom_v2/rn/index.json?t=${Date.now()}`,
      key: 'orderdetail',
    })
    const types = file?.data?.detailCommonConfig?.flatMap(
      ({ detailCommonConfig }) => detailCommonConfig?.systemNumberSupportStype ?? [],
    )
    return [...new Set(types?.map(String))]
  } catch (error) {
    console.warn('getSystemNumberStypes', error)
    return []
  }
}

export function getCustomJson() {
  const name = 'cmsSetting_superappCustomerLink'
  return new FetchJSONData(settingsFile(name, true), settingsFile(name, false), 'customerLink')
}
