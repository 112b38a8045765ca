import type { ExchangedCoupon, ExpandedCoupon, ExpandSteps, WalletBenefits } from '@/qv/cardBag/claimsWire'
import type { Chain } from '../../model/chain'
import { heldCoupons } from '../../model/offers/coupons'
import { expand } from '../../model/offers/growth'
import { PrintedCodes } from '../../model/offers/printedCodes'
import { Refusal } from '../../model/Refusal'
import type { ApiFamily, Call } from '../family'
import { levelBenefits } from '../member/rewards'

/** How members get coupons in the wallet, or more out of one that they have. */
export function walletClaimsApi(chain: Chain): ApiFamily[] {
  const failure: ApiFamily['failure'] = ({ code, message, data }) => ({
    errCode: code,
    errMsg: message,
    errData: data,
  })
  const codes = new PrintedCodes(chain.now)

  const redeem =
    (isPaperCoupon: boolean) =>
    ({ session: { member }, params }: Call): { errCode: 0; data: ExchangedCoupon } => ({
      errCode: 0,
      data: codes.redeem(member, params.code, isPaperCoupon),
    })

  return [
    {
      bases: ['coupon/api'],
      failure,
      routes: {
        'POST /wallet/getUserLevel': ({ session }) => ({
          errCode: 0,
          data: { userLevel: session.member.level },
        }),
        'POST /wallet/queryBenefit': ({ session: { member } }): { errCode: 0; data: WalletBenefits } => {
          const offered = levelBenefits(chain, member, member.level)
          const { exposedBenefits, otherBenefitList, benefitList } = offered
          return {
            errCode: 0,
            data: { exposedBenefits: [...exposedBenefits, ...otherBenefitList, ...benefitList] },
          }
        },
        'POST /wallet/exchangeCode': redeem(false),
        'POST /wallet/bindCoupon': redeem(true),
      },
    },
    {
      bases: ['zdkmkt/map_expand_qv'],
      failure,
      routes: {
        'POST /expandCoupon/query': ({ session: { member }, params }): { data: ExpandSteps } => {
          const packet = heldCoupons(chain, member).find(({ code }) => code === params.couponCode)
          const steps = packet && !packet.grown ? (packet.growsTo ?? []) : []
          return {
            data: {
              expandConfig: steps.map(({ from, value }) => ({
                thresholdAmount: from,
                deductionAmount: value,
              })),
            },
          }
        },
        'POST /expandCoupon/claim': ({ session: { member }, params }): { data: ExpandedCoupon } => {
          if (!heldCoupons(chain, member).some(({ code }) => code === params.couponCode))
            throw new Refusal('630003', '这张券已使用或已过期')
          const packet = expand(member, params.couponCode, Number(params.thresholdAmount))
          const { code, activityId, name, rule, value, from } = packet
          return {
            data: {
              couponCode: code,
              activityId,
              activity: name,
              LimitationDesc: rule,
              deductionAmount: value,
              thresholdAmount: from,
            },
          }
        },
      },
    },
  ]
}
