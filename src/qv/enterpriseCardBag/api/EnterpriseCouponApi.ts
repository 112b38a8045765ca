import { env } from '@/common/base-core/env'
import { BrandClient, type BrandReply } from '@/common/network/BrandClient'
import { hostAddress } from '@/common/network/deployment'
import type { CouponsQuery, EnterpriseCoupon } from '@/qv/enterpriseCardBag/wire'

declare module '@/common/base-core/env' {
  interface Configs {
    couponBaseApi: string
    cardBagDefaultApiName: string
  }
}

env.addConfig({
  couponBaseApi: [
    ['qv', hostAddress('coupon')],
    ['qv.uat', hostAddress('coupon', { test: true })],
  ],
  cardBagDefaultApiName: [['qv', 'api']],
})

/** The coupon service, for the company's wallet. Its pages tell of a failure themselves. */
export class EnterpriseCouponApi extends BrandClient {
  private static instance?: EnterpriseCouponApi
  static getInistance(): EnterpriseCouponApi {
    EnterpriseCouponApi.instance ??= new EnterpriseCouponApi()
    return EnterpriseCouponApi.instance
  }

  protected override host = () => env.configs.couponBaseApi

  private async read<Data>(url: string, params: object): Promise<Data> {
    const quietly = { apiName: env.configs.cardBagDefaultApiName, showBusy: false, showError: false }
    return (await this.post<BrandReply<Data>>(url, params as Record<string, unknown>, quietly)).data
  }

  coupons = (query: CouponsQuery) => this.read<EnterpriseCoupon[]>('/enterprise/queryCoupons', query)
  count = (token: string) => this.read<{ count: number }>('/enterprise/countCoupons', { token })
}

const api = EnterpriseCouponApi.getInistance()

export const loadCoupons = api.coupons
export const countCoupons = async (token: string) => (await api.count(token)).count
