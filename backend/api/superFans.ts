import { maskedPhone } from '@/common/base-core/utilities/maskedPhone'
import type { CityRow } from '@/common/marketing/MktApi'
import type { ClaimReply, VerifyInfo } from '@/qv/superFanChannel/wire'
import type { Chain } from '../model/chain'
import { blockStatuses, claimFanCoupon, peopleTypeOf } from '../model/offers/superFans'
import { profileOf } from '../model/profile'
import { marketingFailure } from './campaigns'
import type { ApiFamily } from './family'

/** The super-fan channel: what its visitors have proved to be, and its coupons. */
export const superFansApi = (chain: Chain): ApiFamily[] => [
  {
    bases: ['zdkmkt/flashcoupon', 'mkt/flashcoupon'],
    failure: marketingFailure,
    routes: {
      'GET /coupon/sw/superFan/checkInfo': ({ session: { member } }): { error: string; body: VerifyInfo } => {
        const { nickName, headImg } = profileOf(member)
        return {
          error: '0',
          body: {
            type: peopleTypeOf(chain, member),
            compoentsCheckInfo: blockStatuses(chain, member),
            nickName,
            headImg,
            phone: maskedPhone(member.phone),
          },
        }
      },
      'POST /coupon/sw/superFan/receive': ({ session: { member }, params }): ClaimReply => ({
        error: '0',
        body: { checkRes: claimFanCoupon(chain, member, params.componentId, params.areaType) },
      }),
    },
  },
  {
    bases: ['appcommon/api'],
    failure: ({ code, message }) => ({ errCode: code, errMsg: message }),
    routes: {
      'GET /emap/getAllCitys': () => ({
        errCode: 0,
        data: {
          cities: chain.cities.map(
            ({ gbCode, code, name, nameEn, province }): CityRow => [
              gbCode,
              code,
              `${name}市`,
              nameEn,
              province,
            ],
          ),
        },
      }),
    },
  },
]
