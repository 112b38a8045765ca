import { BrandClient } from '@/common/network/BrandClient'
import { readEitherError } from '@/common/network/replyErrors'
import type { LevelBenefits } from '@/qv/mineVip/wire'
import type { ClaimReply, ClaimRequest } from './wire'

interface LevelQuestion {
  /** Guests have none. */
  token?: string
  /** The level that is looked at; the member's own if it is not named. */
  viplevel?: number
  /** Of one benefit, or of a group of them. */
  code?: string
  isGroupCode?: boolean
}

const path = '/vip/queryBenefitForDetailPage'
const ofCoupons = { domainCode: 'appcoupon', showError: false }

/** What a level does not bring may be left out. */
const listsOf = ({
  benefits = [],
  exposedBenefits = [],
  benefitList = [],
  otherBenefitList = [],
  primeBenefitList = [],
}: Partial<LevelBenefits>) => ({ benefits, exposedBenefits, benefitList, otherBenefitList, primeBenefitList })

/** What the levels bring, and the claim of a reward. Whoever asks tells of a failure, or shows it in its place. */
export class VipBenefitApi extends BrandClient {
  private static instance?: VipBenefitApi
  static getInstance(): VipBenefitApi {
    VipBenefitApi.instance ??= new VipBenefitApi()
    return VipBenefitApi.instance
  }

  protected override checkError = readEitherError

  getVipLevel = async (params: LevelQuestion = {}, options = {}) => {
    const quietly = { ...ofCoupons, showBusy: false, ...options }
    const { data } = await this.post<{ data: LevelBenefits }>(path, params, quietly)
    return { data: { ...data, ...listsOf(data) } }
  }

  getVipBenefitForDetailPage = (params: LevelQuestion = {}) =>
    this.getVipLevel(params, { needFingerPrint: true })

  getReceiveReward = (params: ClaimRequest) =>
    this.post<ClaimReply>('/vip/receiveReward', params, {
      ...ofCoupons,
      needFingerPrint: true,
    })
}
