import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { baseAuth } from '@/common/auth/baseAuth'
import { oru } from '@/common/base-core/oru'
import { setWallet, wallet } from '@/qv/cardBag/state'
import { walletApi } from '@/qv/cardBag/WalletApi'
import { loadMemberBenefits } from './loadMemberBenefits'
import { subScribe } from './reminders'

const user = { token: 't', su: { userCode: '1' } } as never

beforeEach(() => {
  vi.spyOn(baseAuth, 'getUser').mockResolvedValue(user)
  setWallet({ user, subScribedMap: {}, userLevel: 2, benefitList: [{ benefitCode: 'OLD' }] })
  setWallet({ areBenefitsKnown: false })
})
afterEach(() => vi.restoreAllMocks())

test('a reminder is reserved, then cancelled; another time of the same activity has its own', async () => {
  const toast = vi.spyOn(oru, 'showToast').mockResolvedValue(undefined as never)
  const ask = vi.spyOn(walletApi, 'subscribeCoupon').mockResolvedValue({ errCode: 0, data: null })
  await subScribe('A', '1', { recentAvaliableTime: 1 })
  await subScribe('A', '2', { recentAvaliableTime: 2, subscribeStatus: 1 })
  expect(wallet().subScribedMap).toMatchObject({ A1: { subscribeStatus: 1 }, A2: { subscribeStatus: 0 } })
  expect(toast.mock.calls.flat()).toEqual(['预约成功', '取消预约'])
  expect(ask.mock.calls[0][0]).not.toHaveProperty('subscribeTemplateId')

  ask.mockResolvedValue({ errCode: 7, data: null })
  await subScribe('A', '1', {})
  expect(wallet().subScribedMap.A1?.subscribeStatus).toBe(1)
  ask.mockRejectedValue({ code: 1 })
  await expect(subScribe('A', '1', {})).rejects.toEqual({ code: 1 })
})

test('benefits that cannot be read stay, and none reach whoever has signed in meanwhile', async () => {
  vi.spyOn(walletApi, 'queryBenefit').mockRejectedValue({ code: 1 })
  const level = vi.spyOn(walletApi, 'getUserLevel').mockResolvedValue({ userLevel: 3 })
  // Nobody is offered another claim on this.
  expect(await loadMemberBenefits()).toBe(false)
  expect(wallet()).toMatchObject({ userLevel: 3, benefitList: [{ benefitCode: 'OLD' }] })
  // The page keeps no place for them any longer.
  expect(wallet().areBenefitsKnown).toBe(true)

  level.mockResolvedValue({ userLevel: 4 })
  const loading = loadMemberBenefits()
  setWallet({ user: { token: 'other' } as never, userLevel: 0 })
  await loading
  expect(wallet().userLevel).toBe(0)
})
