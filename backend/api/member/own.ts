import { passwordKey } from '@/common/network/deployment'
import type {
  BalanceSettings,
  ChangedProfile,
  KeptAddress,
  KeptAddresses,
  MemberAssets,
  OwnProfile,
  Recommendations,
} from '@/qv/myHome/wire'
import { unseal } from '../../fieldCipher'
import type { Chain } from '../../model/chain'
import type { Member } from '../../model/members'
import { heldCoupons } from '../../model/offers/coupons'
import { vGoldBalance } from '../../model/offers/vGoldBalance'
import { changeProfile, profileOf } from '../../model/profile'
import { Refusal } from '../../model/Refusal'
import { recommendationTags } from '../../model/recommendationTags'
import { avatars } from '../../pictures/avatars'
import type { ApiFamily, Call } from '../family'
import { userRecord } from '../userRecord'

function recommendations(chain: Chain, member: Member): Recommendations {
  const { stoppedTags = [], refusesRecommendations } = member
  const tags = recommendationTags(chain, member).filter((tag) => !stoppedTags.includes(tag))
  return { isOn: !refusesRecommendations, tags, stopped: stoppedTags }
}

const ownProfile = (member: Member): OwnProfile => ({ ...profileOf(member), pictures: avatars })

const keptAddress = ({ id, name, phone, place, room, label }: Member['addresses'][number]): KeptAddress => ({
  id,
  name,
  phone,
  mainAddress: place,
  supplementalAddress: room,
  label,
})

function checkedPassword(sealed: unknown): string {
  try {
    const password = unseal(String(sealed), passwordKey)
    if (/^(?=.*\d)(?=.*[A-Za-z]).{8,20}$/.test(password)) return password
  } catch {}
  throw new Refusal('530011', '密码需要8到20位，同时有字母和数字')
}

/** What a member has and decides: the profile, the balance, the recommendations, and what the app keeps. */
export function ownApi(chain: Chain): ApiFamily {
  /** The requests by which accounts were cancelled: their logins can ask no more. */
  const cancelled = new Set<string>()
  const answer = (data: (call: Call) => unknown) => (call: Call) => ({ errCode: 0, data: data(call) })

  function checkSmsCode(member: Member, code: unknown) {
    if (!chain.smsCodes.accept(member.phone, code)) throw new Refusal('521002', '验证码错误或已失效')
  }

  function balanceSettings(member: Member): BalanceSettings {
    const { balance, passwordFree } = chain.payments.wallet(member)
    return { balance, passwordFree, passwordSetAt: member.passwordSetAt }
  }

  /** An order that is not over needs its member: the food is on its way, or money may come back. */
  function hasOpenOrders(member: Member) {
    const over = ['done', 'cancelled', 'expired']
    return chain.orders.of(member).some((order) => !over.includes(chain.orders.stage(order)))
  }

  const changing = (change: (member: Member, call: Call) => void) =>
    answer((call) => {
      const { member } = call.session
      change(member, call)
      return recommendations(chain, member)
    })

  return {
    bases: ['appcommon/api', 'login/QRS/api'],
    failure: ({ code, message, data }) => ({ errCode: code, errMsg: message, errData: data }),
    routes: {
      'POST /member/assets': answer(
        ({ session: { member } }): MemberAssets => ({
          nickName: profileOf(member).nickName,
          headImg: profileOf(member).headImg,
          vGold: vGoldBalance(chain, member),
          balance: chain.payments.wallet(member).balance,
          coupons: heldCoupons(chain, member).length,
        }),
      ),

      'POST /member/profile': answer(({ session: { member } }): OwnProfile => ownProfile(member)),
      'POST /member/changeProfile': answer(({ session, params }): ChangedProfile => {
        changeProfile(session.member, params, chain.now())
        return { profile: ownProfile(session.member), user: userRecord(session) }
      }),
      'POST /user/smsPwd2': answer(({ session: { member }, params }) => {
        checkedPassword(params.password)
        checkSmsCode(member, params.smsCode)
        member.passwordSetAt = chain.now()
      }),

      'POST /member/balance': answer(({ session }) => balanceSettings(session.member)),
      'POST /member/passwordFree': answer(({ session: { member }, params }) => {
        chain.payments.walletOf(member).passwordFree = params.isOn === true
        return balanceSettings(member)
      }),

      'POST /recommend/tags': answer(({ session }) => recommendations(chain, session.member)),
      'POST /recommend/switch': changing((member, { params }) => {
        member.refusesRecommendations = params.isOn !== true
      }),
      'POST /recommend/stop': changing((member, { params: { tag } }) => {
        const { tags, stopped } = recommendations(chain, member)
        if (tags.includes(String(tag))) member.stoppedTags = [...stopped, String(tag)]
      }),
      'POST /recommend/resume': changing((member, { params: { tag } }) => {
        member.stoppedTags = member.stoppedTags?.filter((each) => each !== tag)
      }),
      'POST /recommend/reset': changing((member) => {
        member.stoppedTags = []
        member.tagsSince = chain.now()
      }),

      'POST /privacy/registerTime': answer(({ session, params }) => {
        if (params.userId !== session.member.userCode) throw new Refusal('530021', '只能查看自己的信息')
        return session.member.registeredAt
      }),
      'POST /privacy/receive': answer(
        ({ session: { member } }): KeptAddresses => ({
          addresses: member.addresses.map(keptAddress),
          mallAddresses: (member.mallAddresses ?? []).map(keptAddress),
        }),
      ),
      'POST /privacy/cancelAccount': answer((call) => {
        const requestId = String(call.params.requestId ?? '')
        if (cancelled.has(requestId)) return
        const { params, session } = call
        const { member } = session
        if (hasOpenOrders(member)) throw new Refusal('530022', '还有没完成的订单，完成后才能注销')
        if (chain.powerBanks.out().some((borrowing) => borrowing.member === member))
          throw new Refusal('530023', '还有没归还的充电宝，归还后才能注销')
        checkSmsCode(member, params.smsCode)
        chain.members.remove(member)
        chain.sessions.endAll(member)
        if (requestId) cancelled.add(requestId)
      }),
    },
  }
}
