import { lotteryApi } from '@/common/marketing/lottery/lotteryApi'
import type { DrawnPrize } from '@/common/marketing/lottery/wire'
import { BrandClient, type BrandReply } from '@/common/network/BrandClient'
import type { SignCentre, Signed, SignedAtStore, StoreSignIn } from './wire'

export interface HistoryReply {
  body?: { dataList?: DrawnPrize[] }
}

interface Position {
  latitude: number
  longitude: number
}

/** What a member does in the sign-in centre. */
class SignService extends BrandClient {
  private async read<Data>(url: string, params: Record<string, unknown>): Promise<Data> {
    const quietly = { domainCode: 'appcommon', showBusy: false, showError: false }
    return (await this.post<BrandReply<Data>>(url, params, quietly)).data
  }
  private async change<Data>(url: string, params: Record<string, unknown>): Promise<Data> {
    return (await this.post<BrandReply<Data>>(url, params, { domainCode: 'appcommon', showError: false }))
      .data
  }

  centre = (token: string) => this.read<SignCentre>('/sign/centre', { token })
  signIn = (token: string) => this.change<Signed>('/sign/today', { token })
  remind = (token: string, isOn: boolean) => this.change<SignCentre>('/sign/remind', { token, isOn })

  /** Without a position the answer has no store, but what there is to get. */
  nearStore = (token: string, position: Position | null) =>
    this.read<StoreSignIn>('/sign/nearStore', { token, ...position })
  signInAtStore = (token: string, position: Position, storeCode: string) =>
    this.change<SignedAtStore>('/sign/atStore', { token, ...position, storeCode })

  /** Asked again with the same `requestId`, the answer is the same prize. The lottery knows the member itself. */
  signDraw = ({ activityId, requestId }: { activityId: string; requestId: string }) =>
    lotteryApi.drawPrize({ activityId, requestId })

  signHistoryDraw = (params: { token: string; activityId: string; brand: 'QV' }) =>
    this.read<HistoryReply>('/sign/historyDraw', params)
}

export const signService = new SignService()
