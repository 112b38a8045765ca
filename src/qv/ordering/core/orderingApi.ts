import type { OrderingPath, ParamsOf } from '@/qv/ordering/wire/calls'
import { type CallOptions, FetchUtil } from './FetchUtil'
import { isSignedIn } from './orderingLogin'
import { gotNoAnswer, isLoginFailure, isSubmitRefusal, REQUEST_FAILED } from './replyCodes'

/** A call that the customer waits for, unless the caller says otherwise. */
const blocking =
  <Path extends OrderingPath>(path: Path, options?: CallOptions) =>
  (params: ParamsOf<Path>, loading = true, own?: CallOptions) =>
    FetchUtil.post(path, params, { ...options, loading, ...own })

/** A call for something that the page can do without: no loading, and no word of a failure. */
const quiet =
  <Path extends OrderingPath>(path: Path, options?: CallOptions) =>
  (params: ParamsOf<Path>, loading = false, own?: CallOptions) =>
    FetchUtil.post(path, params, { hideTip: true, ...options, loading, ...own })

const addressFields = [
  'address.phone',
  'address.address',
  'address.mainAddress',
  'address.supplementalAddress',
]
const namedAddress = [...addressFields, 'address.name']

const cartCreation: CallOptions = {
  encodeList: namedAddress,
  isNeedPortalSource: true,
}

/** A guest who is to sign in first is shown the login. */
const asksForLogin = ({ code }: { code: number }) => isLoginFailure(code) && !isSignedIn()

const submission: CallOptions = {
  loading: true,
  // The caller explains these to the customer.
  errorHandler: (reply) => isSubmitRefusal(reply.code) || gotNoAnswer(reply.code) || asksForLogin(reply),
  needFingerPrint: true,
  encodeList: ['phone', ...namedAddress.map((field) => `place.${field}`)],
}

/** Asked while a login is being mended, so they must not wait for that themselves. */
const duringLogin: CallOptions = { checkLogin: true }

/** One function for each call of the ordering service: `(params, loading?, options?)`. */
export const orderingApi = {
  initSession: blocking('/api/v2/init/session'),
  login: blocking('/api/v2/init/login'),
  getOpenId: quiet('/api/v2/init/openId', duringLogin),
  getSubBrandConfig: quiet('/api/v2/init/subBrand', duringLogin),
  getServerTime: () => FetchUtil.post('/api/v2/init/serverTime', {}, { hideTip: true }),
  lbsStore: blocking('/api/v2/init/lbsStore', { encodeList: ['mylng', 'mylat'] }),
  combineDelivery: blocking('/api/v2/init/combine/delivery', { isNeedPortalSource: true }),
  combinePreOrder: blocking('/api/v2/init/combine/preorder', { isNeedPortalSource: true }),
  queryCms: quiet('/api/v2/cms/query'),

  getMenuList: blocking('/api/v2/menu/list'),
  getMenuLabelFilter: quiet('/api/v2/menu/labelFilter'),
  getSpecialBanner: quiet('/api/v2/menu/specialBanner'),
  getYouLike: quiet('/api/v2/menu/guessYouLike'),
  queryNotice: quiet('/api/v2/menu/notice'),
  getWordLinks: quiet('/api/v2/menu/wordLinks'),
  intelligentSearch: blocking('/api/v2/menu/search'),
  getRecommend: quiet('/api/v2/menu/recommend'),

  createCart: blocking('/api/v2/cart/create', cartCreation),
  createEnterpriseCart: blocking('/api/v2/enterprise/create', { ...cartCreation, encodeList: addressFields }),
  reCreateCart: blocking('/api/v2/cart/reCreate', cartCreation),
  confirmCart: blocking('/api/v2/cart/confirm'),
  refreshCart: blocking('/api/v2/cart/refresh'),
  createQRCart: blocking('/api/v2/cart/createByQr', { isNeedPortalSource: true }),
  buyAgain: blocking('/api/v2/cart/buyAgain', { isNeedPortalSource: true }),
  queryCanAppendOrder: quiet('/api/v2/cart/queryCanAppend'),
  createAppendCart: blocking('/api/v2/cart/createAppend', { isNeedPortalSource: true }),
  querySmartOrderYellowTips: quiet('/api/v2/cart/smartTips'),
  queryCollectOrderData: quiet('/api/v2/cart/collectProducts'),
  getTimeoutReward: quiet('/api/v2/cart/timeoutReward'),

  getCouponList: quiet('/api/v2/coupon/list'),
  couponQueryClaimActivity: quiet('/api/v2/coupon/queryClaimActivity'),
  useCouponCode: blocking('/api/v2/coupon/use'),
  cancelCoupon: blocking('/api/v2/coupon/cancel'),
  couponExchangeCoupon: quiet('/api/v2/coupon/exchangeCoupon'),
  couponExchangeClaimActivity: quiet('/api/v2/coupon/exchangeClaimActivity'),
  redEnvelopeExpand: blocking('/api/v2/coupon/redEnvelopeExpand'),
  queryAvailablePrime: quiet('/api/v2/prime/queryAvailable'),
  usePrime: blocking('/api/v2/prime/use'),
  queryVGold: quiet('/api/v2/vgold/query'),
  useVGold: blocking('/api/v2/vgold/use'),
  exchangeVGold: blocking('/api/v2/vgold/exchange'),

  /** Success without an order tells as little as no answer. */
  async submitOrder(params: ParamsOf<'/api/v2/order/submit'>) {
    const reply = await FetchUtil.post('/api/v2/order/submit', params, submission)
    return reply.code === 0 && !reply.data ? { ...reply, code: REQUEST_FAILED } : reply
  },
}
