import { expect, test, vi } from 'vitest'
import { asMember } from '@/common/auth/asMember'
import { baseAuth } from '@/common/auth/baseAuth'
import { NewMemberGiftApi } from '@/common/gift-popups/giftApi'
import { mktApi } from '@/common/marketing/MktApi'
import { addressApi } from '@/qv/address/core/addressApi'
import { loadCoupons } from '@/qv/enterpriseCardBag/api/EnterpriseCouponApi'
import { MktService } from '@/qv/fishing/MktService'
import { VipBenefitApi } from '@/qv/member-rewards/VipBenefitApi'
import { memberApi } from '@/qv/myHome/memberApi'
import { storesApi } from '@/qv/stores/core/storesApi'
import { superFanApi } from '@/qv/superFanChannel/SuperFanApi'
import { createBackend } from './server'
import { connectApp } from './testing/connectApp'

// Each service says in a way of its own that a login is over.
const server = await vi.hoisted(async () => (await import('./testing/listen')).listen())
vi.mock('@/platform/feedback')

const backend = createBackend({ now: () => Date.now() })
const chain = backend.model
connectApp(server, () => backend)

const signIn = () => {
  const { session } = chain.signIn('13800000001')
  return { token: session.token, su: { userCode: session.member.userCode } }
}

test.each<[string, ask: (token: string) => Promise<unknown>]>([
  ['the address book', (token) => addressApi.getAddressList(token)],
  ['the favourite stores', (token) => storesApi.queryStores({ token })],
  ['a newcomer’s gift', (token) => NewMemberGiftApi.queryNewGuestCoupon({ token })],
  ['a level’s benefits', (token) => VipBenefitApi.getInstance().getVipLevel({ token })],
  ['the member’s own record', (token) => memberApi.profile(token)],
  ['the company’s coupons', (token) => loadCoupons({ token, tabApiId: 1, channelId: '' })],
  ['what a campus member is', (token) => mktApi.getStudentIdentity({ token, brand: 'QV' })],
  ['the super fans', (token) => superFanApi.getVerifyInfo({ token, activityId: 'fanCampus' })],
  [
    'what an order has brought',
    (token) => MktService.handleCoupon({ token, transId: '', campaignCode: '', redeemCodes: [] }),
  ],
])('a login that is over is renewed for %s', async (_what, ask) => {
  let user = signIn()
  chain.sessions.end(user.token)
  vi.spyOn(baseAuth, 'getUser').mockImplementation(async () => user)
  const login = vi.spyOn(baseAuth, 'login').mockReset()
  login.mockImplementation(async () => (user = signIn()))
  expect(await asMember(ask)).toBeDefined()
  expect(login).toHaveBeenCalledOnce()
})
