import { BrandClient, type BrandReply } from '@/common/network/BrandClient'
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

  recommendations = (token: string) => this.read<Recommendations>('/recommend/tags', { token })
  switchRecommendations = (token: string, isOn: boolean) =>
    this.change<Recommendations>('/recommend/switch', { token, isOn })
  stopTag = (token: string, tag: string) => this.change<Recommendations>('/recommend/stop', { token, tag })
  resumeTag = (token: string, tag: string) =>
    this.change<Recommendations>('/recommend/resume', { token, tag })
  resetTags = (token: string) => this.change<Recommendations>('/recommend/reset', { token })

  /** When the member has joined, in milliseconds. */
  getRegisterTime = (token: string, userId: string) =>
    this.read<number>('/privacy/registerTime', { token, userId })
  getReceive = (token: string) => this.read<KeptAddresses>('/privacy/receive', { token })
  /** Ends the account and all its logins. The same `requestId` is answered alike, also when they have ended. */
  cancelAccount = async (token: string, smsCode: string, requestId: string) => {
    await this.change('/privacy/cancelAccount', { token, smsCode, requestId })
    return true
  }
}

export const memberApi = new MemberApi()
