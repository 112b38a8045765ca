import { env } from '@/common/base-core/env'
import { wxService } from '@/common/base-core/hostServices'
import { layoutService } from '@/common/base-core/layoutService'
import { nav } from '@/common/base-core/nav'
import { mktApi } from '@/common/marketing/MktApi'
import { miniPrograms, verifyCampaigns } from '@/common/network/partnerApps'
import { brandCode } from '@/common/student-verify/brand'
import type { StudentVerifyProps, VerifyJumpConfig } from '@/common/student-verify/props'
import { eventCenter } from '@/platform/events'
import { deviceEvents, type Subscription } from '@/platform/host/bridge'

declare module '@/platform/events' {
  interface AppEvents {
    /** The member is back from a verification outside the app. */
    RN_REFRESH_VERIFY_INFO: []
  }
}

type JumpOptions = Pick<
  StudentVerifyProps,
  'source' | 'storeCode' | 'alipayAppId' | 'verifyJumpConfig' | 'getVerifyJumpConfig'
>

const brandOf = (rows: object) => (env.configs.businessName in rows ? env.configs.businessName : 'zdk')

/** In which campaign the mini-program lets the member verify. */
function defaultCampaign(): string {
  const campaigns: Record<string, Record<'uat' | 'prod', string> | undefined> = verifyCampaigns
  return campaigns[env.configs.businessName]?.[env.configs.isUat ? 'uat' : 'prod'] ?? ''
}

/** Fails when the source cannot be looked up; the customer has read of it then. */
async function campaignOf(source?: string): Promise<string> {
  if (!source) return defaultCampaign()
  const { error, body } = await mktApi.parseSource({ source, brand: brandCode() })
  return (String(error) === '0' && body) || defaultCampaign()
}

/** The super-fan page as the brand's mini-programs open it. */
function verifyPath(cid: string, { source, storeCode }: JumpOptions): string {
  const page = env.configs.businessName === 'qv' ? '@/qv/superFanChannel/index' : '@/zdk/superFanChannel/home'
  const more = Object.entries({ storeCode, source }).filter(([, value]) => value)
  return [
    `packages/mube-oru-common/start/index?pageName=${page}&cid=${encodeURIComponent(cid)}&opentype=fromapp`,
    ...more.map(([name, value]) => `${name}=${encodeURIComponent(value!)}`),
  ].join('&')
}

/** Where the page wants its members to go, if it says so. */
function ownTargets({ getVerifyJumpConfig, verifyJumpConfig }: JumpOptions): VerifyJumpConfig | undefined {
  const targets = getVerifyJumpConfig ? getVerifyJumpConfig() : verifyJumpConfig
  return targets && Object.keys(targets).length > 0 ? targets : undefined
}

let lastVisit: Subscription | undefined

/** Opens a mini-program of the chat app. Whoever verifies members hears when the customer is back, once. */
async function visitWeChat(name: string, path: string): Promise<boolean> {
  // Before the launch, because some phones answer it only when the visit is over.
  lastVisit?.remove()
  const back = deviceEvents.addListener('containerShown', () => {
    back.remove()
    eventCenter.trigger('RN_REFRESH_VERIFY_INFO')
  })
  lastVisit = back
  try {
    if (!wxService) throw new Error('This phone cannot open mini-programs.')
    await wxService.launchMini(name, path, env.configs.isUat ? 2 : 0)
    return true
  } catch (error) {
    back.remove()
    console.warn('The mini-program did not open.', error)
    layoutService.toast('没有打开微信，请确认已安装微信后再试')
    return false
  }
}

/** Hands the member over to the brand's mini-program in the chat app; answers whether it opened. */
export async function jumpToWeapp(options: JumpOptions): Promise<boolean> {
  const cid = await campaignOf(options.source)
  const targets = ownTargets(options)
  if (targets) {
    const { appId, url } = targets.weapp ?? {}
    if (appId && url) return visitWeChat(appId, url)
    console.warn('weapp jump config invalid')
    return false
  }
  if (cid)
    return visitWeChat(
      miniPrograms.weChatNames[brandOf(miniPrograms.weChatNames) as 'qv'],
      verifyPath(cid, options),
    )
  console.warn('cid为空')
  return false
}

/** The same with the payment app, where teachers can verify too. */
export async function jumpToAlipay(options: JumpOptions): Promise<void> {
  const cid = await campaignOf(options.source)
  const targets = ownTargets(options)
  const scheme = env.configs.businessName === 'qv' ? 'qvapplinkurl' : 'zdkapplinkurl'
  const url = targets
    ? targets.alipay?.url
    : `${scheme}://t6/${options.alipayAppId || miniPrograms.alipayId}/${verifyPath(cid, options)}`
  if (!url) return console.warn('alipay jump config invalid')
  try {
    await nav.navigateWithAction({ url })
  } catch (error) {
    console.warn('The mini-program did not open.', error)
    layoutService.toast('没有打开支付宝，请确认已安装支付宝后再试')
  }
}
