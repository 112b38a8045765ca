import type { HostUser } from '@/platform/host/contract'
import type { Chain } from '../model/chain'
import { heldCoupons } from '../model/offers/coupons'
import { vGoldBalance } from '../model/offers/vGoldBalance'
import { profileOf } from '../model/profile'
import { Refusal } from '../model/Refusal'
import type { ApiFamily, Call } from './family'
import { sealedUser, userRecord } from './userRecord'

/** Login, the token, and the few things about a member that every app may ask for. */
export function userApi(chain: Chain): ApiFamily {
  const reply = ({ params }: Call, user: HostUser) => ({
    data: String(params.encrypted) === 'true' ? sealedUser(user) : user,
  })

  const memberCode = ({ session: { member } }: Call) => ({
    data: {
      code: `${member.userCode.slice(2)}${Math.floor(chain.now() / 60_000) % 1_000_000}`,
      validSeconds: 60,
    },
  })

  return {
    bases: ['login/QRS/api', 'login/api', 'authlogin/api', 'appcommon/api'],
    failure: ({ code, message, data }) => ({ errCode: code, errMsg: message, errData: data }),
    routes: {
      'POST /smscode': ({ params }) => {
        if (!chain.messages.sendCode(params.phone)) throw new Refusal('521001', '请输入正确的手机号')
        return {}
      },
      'POST /user/smsLogin': (call) => {
        const { phone, smsCode } = call.params
        if (!chain.smsCodes.accept(phone, smsCode)) throw new Refusal('521002', '验证码错误或已失效')
        const { session, isNew } = chain.signIn(String(phone))
        return reply(call, userRecord(session, isNew))
      },
      'GET /user/token': (call) => reply(call, userRecord(call.session)),
      // The app takes nothing but the code 0 for a valid token.
      'POST /user/token/valid': ({ session: { expiresAt } }) => ({
        errCode: 0,
        data: { valid: true, expiresAt },
      }),
      'POST /user/logout': ({ params }) => {
        chain.sessions.end(params.token)
        return {}
      },
      'POST /user/ub3rd': ({ session: { member } }) => {
        member.unionId = undefined
        return {}
      },
      'GET /user/getNameAndImg': ({ session: { member } }) => ({ data: profileOf(member) }),
      'GET /common/cities': () => ({
        data: chain.cities.map(({ code, gbCode, name, nameEn, latitude, longitude }) => ({
          cityCode: code,
          gbCityCode: gbCode,
          cityNameZh: name,
          cityNameEn: nameEn,
          latitude: String(latitude),
          longitude: String(longitude),
        })),
      }),
      'GET /crm/queryCouponByUserCode': ({ session: { member } }) => {
        const couponList = heldCoupons(chain, member)
        return { errCode: 0, data: { totalCount: couponList.length, couponList } }
      },
      'GET /vgold/gold': ({ session: { member } }) => ({ data: { gold: vGoldBalance(chain, member) } }),
      'GET /v2/crm/membercode/dynamic': memberCode,
      'GET /crm/membercode/dynamic': memberCode,
    },
  }
}
