import { Api } from '@table/config/api'
import { isOnPage } from '@table/config/pages'
import { GlobalData } from '@table/globalData'
import { tableRequest } from '@table/request/tableRequest'
import { diner } from '@table/state/global/slice'
import { getBannerlistsCopy } from '@table/state/offers/banners'
import { queryVGoldAndCouponList } from '@table/state/offers/claims'
import { takeCouponCount } from '@table/state/offers/coupons'
import { buildMenuPromotionTips, takeMenuPromotions } from '@table/state/offers/promotions'
import { loadVGoldRules, takeVInfo } from '@table/state/offers/vgold'
import { vjinActions } from '@table/state/offers/vjinSlice'
import { calculatePromotion } from '@table/state/orders/promotions'
import { orderId, tableOrder } from '@table/state/orders/slice'
import { scannedStoreCode } from '@table/state/store'
import { refreshRewardPointsABFlag, refreshTierUpgradeOrRetainEnabled } from '@table/utils/experiments'
import type { MenuBanner, Notice, ProductTip } from '@table/wire/miscCalls'
import { store } from '@/common/base-core/store/store'
import { trueTime } from '@/common/base-core/utilities/clock'
import { loadDinnerSkin, loadMenuContent } from './menuContent'
import { frontendSettings, miscActions, miscState, type PointActivityBanner } from './slice'

/** What the menu shows beside its dishes. All of it follows once the menu stands, and the menu does without it. */

const quiet = { showLoading: false, confirm: false }

/** By which the service knows what this version can show. */
export const F_VERSION = '20260727'

/** To the second, so that answers can be kept. */
const orderTime = () => tableOrder()?.orderTime ?? Math.floor(trueTime() / 1000) * 1000

const tipOf = ({ linkedUrl, textCn, iconText }: Notice): ProductTip => ({
  activeKey: linkedUrl,
  content: textCn,
  title: iconText,
})

/** Lines above the menu, what explains the discounts, and tips for single dishes. */
function takeNotices(notices: Notice[] = []) {
  const sorted = notices.toSorted((one, other) => (one.sort ?? 0) - (other.sort ?? 0))
  const ofType = (type: Notice['textType']) => sorted.filter(({ textType }) => textType === type)
  const messages = ofType('1').map(({ iconText = '', textCn = '' }) => `${iconText}|||${textCn}`)
  const productTips = ofType('3').map(tipOf)
  store.dispatch(
    miscActions.updateMisc({
      discountExplanations: ofType('2').map(tipOf),
      productTips,
      tipsVisible: miscState().tipsVisible || productTips.length > 0,
    }),
  )
  store.dispatch(vjinActions.setMmTips({ messages, tips: messages }))
}

/** The points activity is the first banner, if any is one. */
export function parsePointActivityFromBanner([banner]: MenuBanner[] = []): PointActivityBanner | null {
  if (!banner?.campaignRuleCode) return null
  const { campaignRuleCode, menuBannerImg, pageTitle, headBannerImg, ruleText } = banner
  return { campaignRuleCode, menuBannerImg, pageTitle, headBannerImg, ruleText }
}

export async function queryNotices() {
  const reply = await tableRequest({
    url: Api.queryNotices,
    param: { orderId: orderId(), orderTime: orderTime(), textType: '' },
    ...quiet,
  })
  if (reply.code === 0) takeNotices(reply.data?.noticeList)
}

/** Some banners and offers are for those who have a coupon of theirs. */
async function loadDinersOffers() {
  await getBannerlistsCopy()
  takeMenuPromotions()
  buildMenuPromotionTips()
}

/** Notices, banners and offers of the store. */
export async function queryPromoData() {
  const id = orderId()
  const knowsPointsTest = refreshRewardPointsABFlag()
  const reply = await tableRequest({
    url: Api.queryPromoData,
    param: {
      orderId: id,
      orderTime: orderTime(),
      textType: '',
      queryType: 3,
      returnMenuType: 0,
      store: tableOrder()?.store,
      fVersion: F_VERSION,
    },
    ...quiet,
  })
  if (reply.code !== 0 || !reply.data || orderId() !== id) return
  const { noticeInfo, bannerInfo } = reply.data
  store.dispatch(
    miscActions.updateMisc({
      promoData: reply.data,
      pointActivityBanner: parsePointActivityFromBanner(bannerInfo?.bannerList),
    }),
  )
  if (noticeInfo) takeNotices(noticeInfo.noticeList)
  takeMenuPromotions()
  // Not every diner is told of the points activity.
  await knowsPointsTest
  await loadDinersOffers()
}

/** V-gold and number of coupons of the signed-in diner; the card on offer comes with every order. */
export async function queryUserData() {
  const { token, userCode } = diner()
  if (!token) return
  const reply = await tableRequest({
    url: Api.queryUserData,
    param: {
      orderId: orderId(),
      promotionsCouponType: 1,
      storeTypeCode: tableOrder()?.store?.storeTypeCode,
      operateType: 1,
      value: 1,
    },
    ...quiet,
  })
  // Somebody else may have signed in meanwhile.
  if (reply.code !== 0 || !reply.data || diner().userCode !== userCode) return
  const { vgoldInfo, couponCount } = reply.data
  const { limitedInfo } = vgoldInfo ?? {}
  // V-gold that cannot be used is not told of; the restaurant's red text stays even then.
  if (limitedInfo && Number(limitedInfo.vgoldAvailable ?? 1) !== 1) limitedInfo.yellowbar = ''
  store.dispatch(miscActions.updateMisc({ userData: reply.data }))
  takeCouponCount(couponCount)
  if (vgoldInfo) takeVInfo(vgoldInfo, { withMenu: true })
  void calculatePromotion({ firstFromUserData: true })
}

/** What the restaurant switches on and off. */
export async function querySwitches() {
  const storeCode = scannedStoreCode()
  const reply = await tableRequest({ url: Api.querySwitches, param: { storeCode }, ...quiet })
  if (reply.code !== 0 || !reply.data || scannedStoreCode() !== storeCode) return
  store.dispatch(miscActions.updateMiscSwitch(reply.data))
  GlobalData.showPrePrime = Boolean(frontendSettings().showPrePrime)
}

/** What gets no answer is missing, and keeps nothing else from coming. */
const eachAlone = (questions: (Promise<unknown> | false)[]) =>
  Promise.all(
    questions
      .filter((question) => question !== false)
      .map((question) => question.catch((error) => console.warn('the menu', error))),
  )

/** Everything that follows the menu, side by side; or only what has had no answer so far. */
export function loadMenuOrnaments(which: 'all' | 'missing' = 'all') {
  const { promoData, userData, menuContent, miscSwitch } = miscState()
  const isWanted = (known: unknown) => which === 'all' || !known
  const isMember = Boolean(diner().token)
  return eachAlone([
    isWanted(miscSwitch.miscMap) && querySwitches(),
    isWanted(promoData) && queryPromoData(),
    isMember && isWanted(userData) && queryUserData(),
    which === 'all' && refreshTierUpgradeOrRetainEnabled(),
    // The table's entry has asked for it already, and may have got no answer.
    !menuContent && loadMenuContent(),
    which === 'all' && loadDinnerSkin(),
    isMember && isWanted(userData) && queryVGoldAndCouponList({ showLoading: false }),
  ])
}

/** Somebody has signed in or out: what is the diner's own comes anew. */
export const loadDinersOrnaments = () =>
  eachAlone([
    queryUserData(),
    loadDinersOffers(),
    isOnPage('settlement') && loadVGoldRules(),
    Boolean(diner().token) && queryVGoldAndCouponList({ showLoading: false }),
  ])
