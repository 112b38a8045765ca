/*
 * Decides what a press on a coupon does and carries it out. `goToUseCoupon` stores the code if the
 * coupon asks for that, loads the settings and hands over to `openOwn` or `openElsewhere` by
 * brand. These either open one of the page's layers, show a toast, or call `jumpToCouponUse`,
 * which builds the address and navigates. The popup comes back in through `orderWithCoupon` once a
 * way is chosen. Both entries run inside `attempt`, so a failure on the way ends as a toast.
 */
import { env } from '@/common/base-core/env'
import { storageService } from '@/common/base-core/hostServices'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { ofCustomer } from '@/platform/customerStorage'
import { oneAtATime } from '@/platform/oneAtATime'
import type { NavJson, UseConfig, UseWay } from '@/qv/cardBag/configWire'
import { BRAND_ID, FILTER_TAGS } from '@/qv/cardBag/constants'
import { type PageParams, tabSelectedItem, wallet } from '@/qv/cardBag/state'
import { ensureUseConfig } from '@/qv/cardBag/walletConfig'
import type { WalletCoupon } from '@/qv/cardBag/walletCoupon'
import type { Channel } from '@/qv/cardBag/wire'
import { buildUseChannelEntries } from './useChannelEntries'
import { buildUseQuery, CHANNEL_INDEX, type ChannelIndex, mergeUrlQuery, type Query } from './useLink'

/**
 * Turns `CHANNEL_INDEX` round: CarryOut is 2 there, and 2 gives `carryout` here. A new channel
 * needs its line in both.
 */
const wayOf: Record<ChannelIndex, UseWay> = { 0: 'scanCode', 1: 'delivery', 2: 'carryout' }

/**
 * Any other tag gives undefined, which leaves the choice to the coupon's own channels.
 */
const filterChannels: Record<string, ChannelIndex | undefined> = {
  [FILTER_TAGS.PRE_ORDER]: CHANNEL_INDEX.PreOrder,
  [FILTER_TAGS.DELIVERY]: CHANNEL_INDEX.Delivery,
  [FILTER_TAGS.CARRY_OUT]: CHANNEL_INDEX.CarryOut,
}

const isHttp = (address: string) => /^https?:\/\//i.test(address)

function convertToNum(value: unknown): number {
  // Text that is no number gives NaN, which the second fallback turns into 0: 'abc' gives 0, '2'
  // gives 2.
  return Number(value || 0) || 0
}

/** Only testers open anything but the released mini-program. */
function miniProgramType({ miniProgramType: type }: WalletCoupon['extandValue']): number {
  // Outside the test environment the coupon's own value is not looked at. Inside it, null or empty
  // text gives 2, and '1' gives 1.
  if (!env.configs.isUat) return 0
  return type === null || type === '' ? 2 : convertToNum(type)
}

/** Opens the page where such orders begin, with the coupon. */
export function configNavFunction(coupon: WalletCoupon, channel: ChannelIndex, use: UseConfig, query: Query) {
  const way = wayOf[channel]
  // Only the link is read, and the list of offered ways has a say in the pictures alone, so
  // passing the one way is enough.
  const { link } = buildUseChannelEntries(use, coupon.subBrandId, [way])[way]
  return nav.navigateWithAction({ url: mergeUrlQuery(link, query) })
}

interface UseSettings {
  navJson: NavJson
  useConfig: UseConfig
  pageParams: PageParams
}

/** Follows a coupon to where it is used: the menu of a way to order, or else its own link. */
export async function jumpToCouponUse(
  coupon: WalletCoupon,
  channel: ChannelIndex | undefined,
  { navJson, useConfig, pageParams }: UseSettings,
): Promise<void> {
  const { usecate, extandValue } = coupon
  // Stands before everything else, so such a coupon gets the toast even when a way to order was
  // chosen.
  if (usecate === 'thirdpartb')
    return void oru.showToast('请查阅本券规则，具体使用方式\n及兑换步骤以券详情说明为准')
  // Without a channel the query leaves out what the editors add for a way to order.
  const query = buildUseQuery(coupon, channel, pageParams)
  // Compared with undefined because PreOrder is 0, which a plain truth test would take for no
  // channel.
  if (channel !== undefined) return configNavFunction(coupon, channel, useConfig, query)

  // An empty address counts as none, so the second field gets its turn.
  const link = extandValue.AppExternalURL || extandValue.ExternalURL
  const userName = navJson[extandValue.WechatMiniTag ?? '']
  const page = extandValue.WechatExternalURL
  // A link wins over a mini-program when the coupon has both. A web address is wrapped and travels
  // as `h5` in the body; any other link is opened itself, with the values in its query and in the
  // body.
  if (link) {
    const address = mergeUrlQuery(link, query)
    return nav.navigateWithAction(
      isHttp(link) ? { url: 'qvapplinkurl://t2/', body: { h5: address } } : { url: address, body: query },
    )
  }
  // Both are needed: a tag that `navJson` does not know ends at the toast below, as does a missing
  // page.
  if (userName && page) {
    const { couponCode, activityId } = coupon
    const type = String(miniProgramType(extandValue))
    // The leading slash goes, so '/p?x=1' and 'p?x=1' lead to the same address.
    const address = `qvapplinkurl://t5/${page.replace(/^\//, '')}`
    const values = {
      userName,
      miniProgramType: type,
      couponCode,
      couponcode: couponCode,
      ActivityID: activityId,
    }
    return nav.navigateWithAction({ url: mergeUrlQuery(address, values) })
  }
  oru.showToast('这张券没有使用入口，请查看使用规则')
}

/** The list around the card, and the page's two layers. */
interface UseContext {
  filterTag: string
  brandName: string
  openGoUse(coupon: WalletCoupon): void
  openDefaultUse(options: { couponInfo: WalletCoupon; title: string }): void
}

/** A partner reads its code. */
export const isForPartner = ({ couponUsedChannelsList, extandValue }: WalletCoupon) =>
  couponUsedChannelsList.includes('ThirdPart') ||
  String(extandValue.ThirdPartyShowCode).toLowerCase() === 'yes'

async function openOwn(coupon: WalletCoupon, settings: UseSettings, { filterTag, openGoUse }: UseContext) {
  const channels = coupon.couponUsedChannelsList
  const isOrdering = (channel: Channel): channel is keyof typeof CHANNEL_INDEX =>
    Object.hasOwn(CHANNEL_INDEX, channel)
  const ordering = channels.filter(isOrdering)
  // Comes before the filter, since a coupon for the till alone has no page to order from.
  if (channels.length === 1 && channels[0] === 'CPOS') return openGoUse(coupon)
  const chosen = filterChannels[filterTag]
  // The filtered way is taken at once, without a look at `ordering`, so a coupon for several ways
  // skips the popup here.
  if (chosen !== undefined) return jumpToCouponUse(coupon, chosen, settings)
  // With no way to order, a partner's coupon shows its code, and the rest follow their own link.
  if (ordering.length === 0)
    return isForPartner(coupon) ? openGoUse(coupon) : jumpToCouponUse(coupon, undefined, settings)
  // PreOrder is then the single way to order, but the till is a second way to use the coupon, so
  // the customer is asked.
  const isForTable = channels.includes('PreOrder') && channels.includes('CPOS')
  if (ordering.length > 1 || isForTable) return openGoUse(coupon)
  return jumpToCouponUse(coupon, CHANNEL_INDEX[ordering[0]], settings)
}

function openElsewhere(
  coupon: WalletCoupon,
  settings: UseSettings,
  { brandName, openDefaultUse }: UseContext,
) {
  const channels = coupon.couponUsedChannelsList
  // The till goes first: with CPOS and Delivery together the layer opens and the toast about the
  // app is not reached.
  if (channels.includes('CPOS'))
    return openDefaultUse({ couponInfo: coupon, title: `请至${brandName}门店下单` })
  const isOrdered = (['PreOrder', 'Delivery', 'DT'] as const).some((channel) => channels.includes(channel))
  // Passing undefined skips the menus of the brand's own ordering, so only the coupon's link or
  // mini-program counts.
  if (!isOrdered) return jumpToCouponUse(coupon, undefined, settings)
  oru.showToast(`请至${coupon.brandId === BRAND_ID.ZDK ? 'Zedoka' : '品牌'}APP/小程序使用`)
}

async function settingsNow(): Promise<UseSettings> {
  const useConfig = await ensureUseConfig(tabSelectedItem()?.subBrandId)
  // Read after the wait, so that the values are those in the wallet once the configuration is
  // there.
  const { navJson, pageParams } = wallet()
  return { useConfig, navJson, pageParams }
}

/** Tells the customer when the phone or the link has failed. */
async function attempt(work: () => Promise<unknown>) {
  try {
    // The await keeps a later rejection inside the try. Without it the promise would fail outside
    // and the customer would be told nothing.
    await work()
  } catch (error) {
    console.warn('goToUseCoupon', error)
    oru.showToast('没有打开，请再试一次')
  }
}

/** The press on a coupon's use button, once for a double tap. */
export const goToUseCoupon = oneAtATime((coupon: WalletCoupon, context: UseContext) =>
  attempt(async () => {
    // Whoever takes the code asks the phone for it.
    if (coupon.redeemCodeShow)
      await storageService?.persistProperty(ofCustomer('couponCode'), coupon.couponCode)
    // The write above is awaited, so the code is stored before anything opens, and a failed write
    // ends in the toast with nothing opened.
    const open = coupon.brandId === BRAND_ID.QVHS ? openOwn : openElsewhere
    await open(coupon, await settingsNow(), context)
  }),
)

/** The customer has chosen in which way to order with the coupon. */
export const orderWithCoupon = oneAtATime((coupon: WalletCoupon, channel: ChannelIndex) =>
  attempt(async () => jumpToCouponUse(coupon, channel, await settingsNow())),
)
