import { BrandClient, type BrandReply } from '@/common/network/BrandClient'
import type { ExchangedCoupon, WalletBenefits } from './claimsWire'
import type {
  AvailableCoupons,
  CouponCount,
  CouponQuery,
  CouponRecord,
  HistoryQuery,
  ReminderRequest,
  SummaryQuery,
  TabConfigEntry,
} from './wire'

const ofCoupons = { domainCode: 'Coupon', showBusy: false }
const quietly = { ...ofCoupons, showError: false }

/** The coupon service of all the maker's brands. The wallet shows itself when a question has failed. */
class WalletApi extends BrandClient {
  /** The position as latitude and longitude, where it is known. */
  queryTabConfig = (place: { y?: number; x?: number }) =>
    this.read<TabConfigEntry[]>('/wallet/queryTabConfig', place, quietly)

  queryAvailableCouponSummary = (query: SummaryQuery) =>
    this.read<CouponCount[]>('/wallet/queryAvailableCouponSummary', query, quietly)

  queryAvailableCouponv2 = (query: CouponQuery) =>
    this.read<AvailableCoupons>('/wallet/queryAvailableCouponv2', query, quietly)

  queryHistoryCouponV2 = (query: HistoryQuery) =>
    this.read<{ historyCoupons: CouponRecord[] }>('/wallet/queryHistoryCouponV2', query, quietly)

  /** Where a coupon of the activity belongs. */
  queryActivitySubBrand = (query: { activityId: string; token?: string }) =>
    this.read<{ subBrandId?: string }>('/wallet/queryActivitySubBrand', query, quietly)

  queryActivityDesc = (activityId: string) =>
    this.read<{ activityDesc?: string }>('/wallet/queryActivityDesc', { activityId }, ofCoupons)

  subscribeCoupon = (request: ReminderRequest) =>
    this.post<BrandReply<unknown>>('/wallet/subscribeCoupon', request, { ...quietly, showBusy: true })

  getUserLevel = (token: string) =>
    this.read<{ userLevel: number }>('/wallet/getUserLevel', { token }, quietly)

  queryBenefit = (token: string) => this.read<WalletBenefits>('/wallet/queryBenefit', { token }, quietly)

  /** A printed code for a coupon, and a paper coupon for the account; the page tells of a failure. */
  exchangeCode = (token: string, code: string) =>
    this.read<ExchangedCoupon>('/wallet/exchangeCode', { token, code }, { ...quietly, showBusy: true })

  bindCoupon = (token: string, code: string) =>
    this.read<ExchangedCoupon>('/wallet/bindCoupon', { token, code }, { ...quietly, showBusy: true })

  private async read<Data>(url: string, params: object, options: object): Promise<Data> {
    return (await this.post<BrandReply<Data>>(url, params, options)).data
  }
}

export const walletApi = new WalletApi()
