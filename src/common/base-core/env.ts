import { isIOS, isIPhoneX, systemInfo } from './metrics'
import type { PageMappingRule } from './privacy'

/** Candidates for one key: pairs of a selector and the value it stands for. */
export type ConfigPairs = readonly (readonly [selector: string, value: any])[]
type ConfigLists = Record<string, ConfigPairs>

type Credentials = Record<'client_key' | 'client_sec', string>

export interface LoadingEntry {
  key?: string
  iconType?: string
  lottieUrl?: string
  gifUrl?: string
}

/**
 * The keys of the configuration. A module that gives a key its candidates enters it here:
 *
 *     declare module '@/common/base-core/env' {
 *       interface Configs { orderDomain: string }
 *     }
 */
export interface Configs {
  businessName: string
  envName: string
  labelName: string
  bl: string
  pureBl: string
  pd: string
  configName: string
  isUat: boolean
  bundleId: string
  rnBundleName?: string
  appId?: string
  pageContainerType?: string
  deleteStartPage?: boolean
  confirmShowTop3Dots?: boolean

  [host: `baseDomain${string}`]: string
  [prefix: `apiName${string}`]: string
  defaultApiName: string
  businessDomain: string
  mktDomain: string
  scrDomain: string
  geetestDomain: string
  geetestSdkDomain: string
  ruleConfigHost: string
  apiSecretKey: string

  // Records and hooks that only the base looks into.
  commonBaseComponentsLayout?: { loading?: LoadingEntry[] }
  /** Beside the switch, the texts of refusals by their codes. */
  geetest?: { sdkDisabled?: boolean; [code: `${number}`]: string | undefined }
  gitInfo?: { customFuncList?: { title: string; event: () => unknown }[] }
  gitInfoCustomParams?: [name: string, value: unknown][]
  login?: { md5appid?: string; [key: string]: unknown }
  maskJson?: string
  mktInfo: Credentials
  /** True means that the hook has seen to the first page. */
  navigationHook?(params: Record<string, unknown>): unknown
  openPageNotFoundMapping?: Record<string, string | PageMappingRule>
  tdsdkInfo?: { prefix?: string }
  wxLoginConfig?: { appId: string; path: string; caller: string }
  wxLoginEnvVersion?: string
  zrsInfo: Credentials
}

/** What a build says of itself. */
export interface PackageEnv {
  brand: string
  envName: string
  /** The business line a bundle starts with. */
  labelName?: string
  gitInfo?: Record<string, string>
}

const labels = [
  'takeout',
  'delivery',
  'preorder',
  'breakfast_d',
  'breakfast_p',
  'afternoon_tea_d',
  'afternoon_tea_p',
  'night_d',
  'night_p',
  'coffee_d',
  'coffee_p',
  'pizza_d',
  'pizza_p',
  'enterprise',
  'dt',
  'sweet',
  'sweet_d',
  'retail',
  'retail_d',
  'presale',
  'presale_d',
  'groupbuy_d',
  'flash_p',
  'flash_d',
  'prime',
  'enterprise_occasion_p',
  'enterprise_occasion_d',
]
const platformNames = [
  'RN',
  'WEAPP',
  'ALIPAY',
  'TT',
  'WEB',
  'WEBOTHER',
  'WEBORUAPP',
  'WEBWEAPP',
  'WEBALIPAY',
  'WEBTT',
  'WEBORUHARMONY',
]

const itself = (tags: string[]): ConfigPairs => tags.map((tag) => [tag, tag])

function businessLine(label: string): string {
  return label.startsWith('flash_') ? label : label.replace(/_[dp]$/, '')
}

function channel(label: string): string | undefined {
  if (label.endsWith('_d') || ['delivery', 'enterprise'].includes(label)) return 'd'
  if (label.endsWith('_p') || ['preorder', 'dt', 'sweet', 'retail', 'presale'].includes(label)) return 'p'
}

const baseLists: ConfigLists = {
  businessName: itself(['zdk', 'qv', 'wlm', 'orx']),
  envName: itself(['prod', 'uat', 'release', 'qa', 'pet']),
  labelName: itself(labels),
  bl: itself(labels),
  pureBl: labels.map((label) => [label, businessLine(label)]),
  pd: labels.filter(channel).map((label) => [label, channel(label)]),
  configName: itself(platformNames),
  isUat: [
    ['*', true],
    ['prod', false],
    ['release', false],
    ['pre', false],
    ['uat', true],
  ],
}

class Environment {
  /** The value that fits the running app, by key. Features may add values of their own. */
  readonly configs = {} as Configs
  readonly envType: string = 'RN'
  readonly containerType: string = ''
  buildEnv = ''
  gitInfo: Record<string, string> = {}

  readonly device = systemInfo
  readonly isIOS = isIOS
  readonly isIPhoneX = isIPhoneX
  readonly isRn = true
  readonly isWeb = false
  readonly isWeapp = false
  readonly isAlipay = false
  readonly isWebInWeapp = false
  readonly isWebInAlipay = false
  readonly isWebInTT = false
  readonly isWebInOruApp = false
  readonly isWebInHarmony = false

  private lists: ConfigLists = { ...baseLists }
  private tags?: { brand: string; envName: string; label: string }

  init(_context: unknown, packageEnv: PackageEnv) {
    const { brand, envName, labelName = '', gitInfo = {} } = packageEnv
    this.buildEnv = envName
    this.gitInfo = gitInfo
    this.tags = { brand, envName, label: labelName }
    this.resolve(Object.keys(this.lists))
  }

  addConfig(lists: ConfigLists) {
    Object.assign(this.lists, lists)
    this.resolve(Object.keys(lists))
  }

  /**
   * Switches the business line. What a bundle has chosen by the line that it starts with stays. A link may name any, and
   * what is no line would choose other systems.
   */
  changeLabel(label = '') {
    if (this.tags) this.tags.label = labels.includes(label) ? label : ''
    this.resolve(['labelName', 'bl', 'pureBl', 'pd'])
  }

  /** Until the app says what it is, nothing has a value. */
  private resolve(keys: string[]) {
    if (!this.tags) return
    const active = new Set([...Object.values(this.tags), this.envType])
    for (const key of keys) Reflect.set(this.configs, key, bestValue(this.lists[key], active))
  }
}

/** The value whose selector names the most of what is active; the empty text when none fits. */
function bestValue(pairs: ConfigPairs, active: Set<string>): unknown {
  let best: { length: number; value: unknown } = { length: -1, value: '' }
  for (const [selector, value] of pairs) {
    const tags = selector === '' || selector === '*' ? [] : selector.split('.')
    if (tags.length > best.length && tags.every((tag) => active.has(tag)))
      best = { length: tags.length, value }
  }
  return best.value
}

export const env = new Environment()
