/*
 * Talks to the gift service: one client for newcomers and one for returning members, each with a
 * query for the offer and a draw that claims coupons. Both take their host and their reading of
 * errors from a shared base class.
 */
import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'
import { ServiceClient, toApiError } from '@/common/network/ServiceClient'
import type { DrawReply, GiftReply } from './wire'

declare module '@/common/base-core/env' {
  interface Configs {
    qvNewMemberGiftDomain: string
  }
}

const forTests = hostAddress('membergift', { test: true })

// Three labels share the test host and "qv" has its own. The tuples need "as const", or each pair
// would widen to a plain array.
env.addConfig({
  qvNewMemberGiftDomain: [
    ...['qv.uat', 'qv.qa', 'qv.dev'].map((label) => [label, forTests] as const),
    ['qv', hostAddress('membergift')],
  ],
})

export interface GiftQuery {
  token: string
  media?: string
}

export interface GiftDraw extends GiftQuery {
  /** The chosen codes with "," between them, as Base64 text. */
  coupons: string
}

const service = { apiName: 'api' }
/** The popup tells of a failure when it knows what came of it. */
const quietly = { ...service, showError: false }

interface Failure {
  errCode?: string | number
  errMsg?: string
  errData?: unknown
}

class GiftApi extends ServiceClient {
  /**
   * A function, so the setting is read when the host is asked for and not when the clients are
   * created below.
   */
  protected host = () => env.configs.qvNewMemberGiftDomain
  protected checkError = ({ errCode, errMsg, errData }: Failure) => toApiError(errCode, errMsg, errData)
}

class NewGuests extends GiftApi {
  /**
   * An arrow function in a field, so it can be handed on without its object and keep "this".
   */
  queryNewGuestCoupon = (query: GiftQuery) =>
    this.get<GiftReply>('/lr/queryNewGuestCoupon', { ...query }, { ...quietly, showBusy: false })
  drawNewGuestCoupon = (draw: GiftDraw) =>
    this.post<DrawReply>('/lr/drawNewGuestCoupon', { ...draw }, quietly)
}

class OldGuests extends GiftApi {
  queryOldGuestCoupon = (query: GiftQuery) =>
    this.get<GiftReply>('/lr/queryOldGuestCoupon', { ...query }, { ...quietly, showBusy: false })
  drawOldGuestCoupon = (draw: GiftDraw) =>
    this.post<DrawReply>('/lr/drawOldGuestCoupon', { ...draw }, quietly)
}

export const NewMemberGiftApi = new NewGuests()
export const OldMemberGiftApi = new OldGuests()
