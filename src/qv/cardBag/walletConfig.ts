import './config'
import { env } from '@/common/base-core/env'
import { fetchJSON } from '@/common/network/fetchJSON'
import { customersCity, fetchCityFile } from '@/common/network/versioned-json/fetchCityFile'
import { eventCenter } from '@/platform/events'
import carryOut from '@/qv/common-components/business/benefit-layer/parts/carryOut.svg'
import delivery from '@/qv/common-components/business/benefit-layer/parts/delivery.svg'
import type { BannerFile, JumpFile, NavJson, SwitchRecord, UseConfig, UseWay } from './configWire'
import { setWallet, wallet } from './state'
import { builtInNav, carryoutLink, deliveryLink } from './use/links'

declare module '@/platform/events' {
  interface AppEvents {
    /** Whether the wallet has a banner. */
    cardBag_bannerLoaded: [hasBanner: boolean]
  }
}

const MAIN_BRAND = 'mainBrandJumpConfig'
const SERVICE = 'service'

/** Which file says where a line's coupons are used. */
const SUB_BRAND_COUPON_USE_TYPE_MAP: Record<string, string | undefined> = {
  QVDI: MAIN_BRAND,
  QVBG: 'portalBurger',
}

export const kindOfUse = (subBrandId = '') => SUB_BRAND_COUPON_USE_TYPE_MAP[subBrandId] ?? SERVICE

const ways: UseWay[] = ['delivery', 'carryout', 'scanCode']

/** The files of the brand itself have a newer list beside each that older apps read. */
function readJumpFile(file: JumpFile | undefined, suffix: '' | 'New'): UseConfig {
  const entries = ways.map((way) => [way, file?.data?.[`${way}${suffix}`]?.[0]] as const)
  return Object.fromEntries(entries.filter(([, entry]) => entry?.action))
}

/** Where coupons of a line with a portal of its own are used when its file cannot be read. */
const usualWays: UseConfig = {
  preOrder: { action: carryoutLink, icon: carryOut },
  delivery: { action: deliveryLink, icon: delivery },
}

const loaded = new Map<string, Promise<UseConfig>>()

const isPortalKey = (type: string) => type !== MAIN_BRAND && type !== SERVICE

async function readUseConfig(type: string, city: string): Promise<UseConfig> {
  const file = await fetchCityFile<JumpFile>({
    index: `${env.configs.walletContent}index.json`,
    key: type,
    city,
  })
  return readJumpFile(file, isPortalKey(type) ? '' : 'New')
}

/** Where coupons are used, by the kind of use; read once for each city. A failed reading is tried again. */
export async function loadUseConfig(type: string = SERVICE): Promise<UseConfig> {
  const city = await customersCity()
  const key = `${type}_${city}`
  const reading = loaded.get(key) ?? readUseConfig(type, city)
  loaded.set(key, reading)
  try {
    return await reading
  } catch (error) {
    loaded.delete(key)
    console.warn('loadUseConfig', type, error)
    return isPortalKey(type) ? usualWays : {}
  }
}

/** Where coupons of this line are used. */
export async function ensureUseConfig(subBrandId?: string): Promise<UseConfig> {
  const type = kindOfUse(subBrandId)
  const known = wallet().useConfig[type]
  if (known && known !== usualWays && Object.keys(known).length > 0) return known
  const config = await loadUseConfig(type)
  setWallet({ useConfig: { ...wallet().useConfig, [type]: config } })
  return config
}

/** Nothing when the file cannot be read: each file counts by itself. */
async function read<Content>(name: string): Promise<Content | undefined> {
  try {
    return await fetchJSON<Content>(`${env.configs.walletContent}${name}.json`, undefined, 5000, false)
  } catch (error) {
    console.warn('walletConfig', name, error)
  }
}

const isOn = (switches: SwitchRecord[], key: string) =>
  switches.some((each) => each?.key === key && each.value === 'true')

async function loadBanner() {
  const file = await read<BannerFile>('banner')
  const banner = file?.couponBanner
  if (!banner?.img) eventCenter.trigger('cardBag_bannerLoaded', false)
  if (!file) return
  setWallet({
    bannerConfig: { ...banner, img: banner?.img || banner?.banner },
    primeDayVip: file.primeDayVip ?? {},
  })
}

async function loadSwitches() {
  const switchJson = await read<SwitchRecord[]>('switches')
  if (Array.isArray(switchJson))
    setWallet({ switchJson, isCouponCentreShown: isOn(switchJson, 'couponCenterShow') })
}

async function loadNav() {
  setWallet({ navJson: { ...builtInNav, ...(await read<NavJson>('nav')) } })
}

async function loadVip() {
  const vipJson = await read<Record<string, unknown>>('vip')
  if (vipJson) setWallet({ vipJson })
}

/** What the editors show above the coupons. */
export async function loadBlocks(): Promise<void> {
  await Promise.all([loadBanner(), loadSwitches()])
  setWallet({ areBlocksKnown: true })
}

/** What else they say of the wallet: it matters at a tap. */
export async function loadPageConfig({ scenarioId }: { scenarioId?: string } = {}): Promise<void> {
  const use = async () => {
    const service = await loadUseConfig(scenarioId)
    setWallet({ useConfig: { ...wallet().useConfig, [SERVICE]: service } })
  }
  await Promise.all([use(), loadNav(), loadVip(), ensureUseConfig('QVDI')])
}
