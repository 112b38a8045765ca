/*
 * Sends the requests about power banks to the base domain and loads the editors' configuration
 * from the resource host. Each request carries the member's token, and checkError turns the code,
 * text and data of a reply into what the client treats as an error. The reading methods share one
 * quiet helper and give back the data alone, while the exchange hands over its whole reply.
 */
import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'
import { fetchJSON } from '@/common/network/fetchJSON'
import { ServiceClient, toApiError } from '@/common/network/ServiceClient'
import type {
  BatteryConfig,
  BatteryRecord,
  BorrowOrder,
  BorrowWish,
  ChargingCoupon,
  ExchangeReply,
  ExchangeRequest,
} from './wire'

interface Reply<Data> {
  code?: string | number
  desc?: string
  data: Data
}

/** The power banks and what pays for them. The pages tell of its failures themselves. */
class BatteryApi extends ServiceClient {
  protected host = () => env.configs.baseDomain
  protected checkError = ({ code, desc, data }: Reply<unknown>) => toApiError(code, desc, data)

  /**
   * Turns off both the busy sign and the error message, since these reads fill a page that shows
   * its own state.
   */
  private async read<Data>(url: string, token: string): Promise<Data> {
    const quietly = { domainCode: 'appcommon', showBusy: false, showError: false }
    return (await this.post<Reply<Data>>(url, { token }, quietly)).data
  }

  record = (token: string) => this.read<BatteryRecord>('/battery/record', token)
  /** All that the member has ever borrowed, newest first. */
  orders = async (token: string) =>
    (await this.read<BorrowOrder[] | undefined>('/battery/orders', token)) ?? []
  coupons = async (token: string) =>
    (await this.read<ChargingCoupon[] | undefined>('/battery/coupons', token)) ?? []

  /**
   * Leaves showBusy at its default, unlike the reads, because the member is waiting for this one.
   */
  borrow = async (token: string, wish: BorrowWish) =>
    (
      await this.post<Reply<BatteryRecord>>(
        '/battery/borrow',
        { token, ...wish },
        { domainCode: 'appcommon', showError: false },
      )
    ).data

  /** Buys charging coupons with V-gold. */
  getVgold = (request: ExchangeRequest) =>
    this.post<ExchangeReply>(
      '/battery/exchange',
      { ...request },
      { domainCode: 'appcommon', showError: false },
    )
}

export const batteryApi = new BatteryApi()

/** What the editors say about the charging coupons. */
export async function loadBatteryConfig(): Promise<BatteryConfig> {
  // The isUat flag picks the test host, and Boolean turns a missing flag into false.
  const address = `${hostAddress('res', { test: Boolean(env.configs.isUat) })}qvapp/battery/config.json`
  return (await fetchJSON(address, undefined, undefined, false)) as BatteryConfig
}
