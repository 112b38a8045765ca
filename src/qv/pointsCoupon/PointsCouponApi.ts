import { asMember } from '@/common/auth/asMember'
import { reloginTerms } from '@/common/auth/BaseApi'
import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'
import { ServiceClient } from '@/common/network/ServiceClient'
import type { ApiError } from '@/common/network/types'
import type { ExchangeRecord, PointsAccount, PointsOffer, PointsReply } from './wire'

declare module '@/common/base-core/env' {
  interface Configs {
    /** The service that gives rewards for points. */
    POINTS_COUPON: string
  }
}

env.addConfig({
  POINTS_COUPON: [
    ['qv.uat', hostAddress('datareward', { test: true })],
    ['qv', hostAddress('datareward')],
    ['zdk.uat', hostAddress('zdkdatareward', { test: true })],
    ['zdk', hostAddress('zdkdatareward')],
  ],
})

/** The page tells of failures itself: it knows what they mean for the member's V-gold. */
const quietly = { apiName: 'api', showError: false }

class PointsCouponApi extends ServiceClient {
  protected host = () => env.configs.POINTS_COUPON

  protected checkError = ({ errCode, errMsg, errData }: Partial<PointsReply<unknown>>): ApiError | null =>
    errCode ? { code: errCode, desc: errMsg, data: errData } : null

  /** What can be exchanged, for everybody to see. */
  offers = async (activityIds: string[]): Promise<PointsOffer[]> => {
    const params = { activityIds: activityIds.join() }
    return (await this.get<PointsReply<PointsOffer[]>>('/points/offers', params, quietly)).data
  }

  account = () =>
    this.forMember(async (token) => {
      const options = { ...quietly, showBusy: false }
      const { data } = await this.get<PointsReply<Partial<PointsAccount>>>(
        '/points/account',
        { token },
        options,
      )
      const { gold, held = [], exchanges = [] } = data
      if (gold === undefined) throw new Error('The account does not tell the V-gold.')
      return { gold, held, exchanges }
    })

  /**
   * Gives V-gold for a coupon, unless it costs something else than `gold` by now. Who still holds one of the kind
   * gets that one, and pays nothing.
   */
  exchange = (activityId: string, gold: number) =>
    this.forMember(async (token) => {
      const params = { token, activityId, gold }
      return (await this.post<PointsReply<ExchangeRecord>>('/points/exchange', params, quietly)).data
    })

  private forMember<Reply>(ask: (token: string) => Promise<Reply>) {
    return asMember(ask, { ...reloginTerms(), calls: 3 })
  }
}

export const pointsCouponApi = new PointsCouponApi()
