import { BrandClient, type BrandReply } from '@/common/network/BrandClient'
import { putRight } from '@/common/network/putRight'
import type {
  BalanceSettings,
  ChangedProfile,
  KeptAddresses,
  MemberAssets,
  OwnProfile,
  ProfileChange,
  Recommendations,
} from './wire'

type Params = Record<string, unknown>

/** An empty list may be left out. */
async function withLists(answer: Promise<Partial<Recommendations>>): Promise<Recommendations> {
  const { isOn = false, tags = [], stopped = [] } = await answer
  return { isOn, tags, stopped }
}

/** What a member has, and decides about. Who only asks is not made to wait. Whoever calls tells of a failure. */
class MemberApi extends BrandClient {
  private async read<Data>(url: string, params: Params): Promise<Data> {
    const quietly = { domainCode: 'appcommon', showBusy: false, showError: false }
    return (await this.post<BrandReply<Data>>(url, params, quietly)).data
  }
  private async change<Data>(url: string, params: Params): Promise<Data> {
    return (await this.post<BrandReply<Data>>(url, params, { domainCode: 'appcommon', showError: false }))
      .data
  }

  assets = (token: string) => this.read<MemberAssets>('/member/assets', { token })

  profile = (token: string) => this.read<OwnProfile>('/member/profile', { token })
  changeProfile = (token: string, change: ProfileChange) =>
    this.change<ChangedProfile>('/member/changeProfile', { token, ...change })

  balance = (token: string) => this.read<BalanceSettings>('/member/balance', { token })
  payWithoutPassword = (token: string, isOn: boolean) =>
    this.change<BalanceSettings>('/member/passwordFree', { token, isOn })

  recommendations = (token: string) => withLists(this.read('/recommend/tags', { token }))
  switchRecommendations = (token: string, isOn: boolean) =>
    withLists(this.change('/recommend/switch', { token, isOn }))
  stopTag = (token: string, tag: string) => withLists(this.change('/recommend/stop', { token, tag }))
  resumeTag = (token: string, tag: string) => withLists(this.change('/recommend/resume', { token, tag }))
  resetTags = (token: string) => withLists(this.change('/recommend/reset', { token }))

  /** When the member has joined, in milliseconds. */
  getRegisterTime = async (token: string, userId: string) =>
    // The answer's field does not say that it is a time.
    putRight({ time: await this.read<number>('/privacy/registerTime', { token, userId }) }).time
  getReceive = (token: string) => this.read<KeptAddresses>('/privacy/receive', { token })
  /** Ends the account and all its logins. The same `requestId` is answered alike, also when they have ended. */
  cancelAccount = async (token: string, smsCode: string, requestId: string) => {
    await this.change('/privacy/cancelAccount', { token, smsCode, requestId })
    return true
  }
}

export const memberApi = new MemberApi()
