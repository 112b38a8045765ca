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

/** Empty lists may be left out. */
const whole = (centre: SignCentre): SignCentre => ({
  ...centre,
  days: (centre.days ?? []).map((day, index) => ({ ...day, number: index + 1, rewards: day.rewards ?? [] })),
})

/** A store without its name or distance is none that somebody could sign in at. */
const atStore = ({ store, rewards = [], ...answer }: StoreSignIn): StoreSignIn => ({
  ...answer,
  store: store?.name && store.distance !== undefined ? store : undefined,
  rewards,
})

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

  centre = async (token: string) => {
    const centre = whole(await this.read<SignCentre>('/sign/centre', { token }))
    if (centre.days.length === 0) throw new Error('The centre has no days.')
    return centre
  }
  signIn = async (token: string) => {
    const { centre, rewards = [] } = await this.change<Signed>('/sign/today', { token })
    return { centre: whole(centre), rewards }
  }
  remind = async (token: string, isOn: boolean) =>
    whole(await this.change<SignCentre>('/sign/remind', { token, isOn }))

  /** Without a position the answer has no store, but what there is to get. */
  nearStore = async (token: string, position: Position | null) =>
    atStore(await this.read<StoreSignIn>('/sign/nearStore', { token, ...position }))
  signInAtStore = async (token: string, position: Position, storeCode: string) => {
    const answer = await this.change<SignedAtStore>('/sign/atStore', { token, ...position, storeCode })
    return { ...atStore(answer), brought: answer.brought ?? [] }
  }

  /** Asked again with the same `requestId`, the answer is the same prize. The lottery knows the member itself. */
  signDraw = ({ activityId, requestId }: { activityId: string; requestId: string }) =>
    lotteryApi.drawPrize({ activityId, requestId })

  signHistoryDraw = (params: { token: string; activityId: string; brand: 'QV' }) =>
    this.read<HistoryReply>('/sign/historyDraw', params)
}

export const signService = new SignService()
