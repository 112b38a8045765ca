import { expect, test, vi } from 'vitest'
import { layoutService } from '@/common/base-core/layoutService'
import { fakeServer } from '@/common/network/testing/fakeServer'
import { eventCenter } from '@/platform/events'
import { BaseApi, retryonCatch } from './BaseApi'
import { baseAuth } from './baseAuth'
import type { User } from './users'

class PointsApi extends BaseApi {
  override get baseUrl() {
    return 'https://points.example/'
  }
}
const ask = (api: BaseApi) =>
  api.exec({ url: '/list', type: 'POST', params: { token: 'old' } }, null, false, true)

test('requests whose login is over are sent again after one question, with the new token', async () => {
  let user: User | null = { token: 'old' }
  vi.spyOn(baseAuth, 'getUser').mockImplementation(async () => user)
  vi.spyOn(baseAuth, 'logout').mockImplementation(async () => void (user = null))
  vi.spyOn(baseAuth, 'login').mockImplementation(async () => (user = { token: 'new' }))
  const alert = vi.spyOn(layoutService, 'alert').mockImplementation((options) => {
    setTimeout(() => (options as { onBtnClick(): void }).onBtnClick(), 20)
    return () => {}
  })
  const told = vi.fn()
  eventCenter.on('commonMembersRelogin', told)
  const isOver = { errCode: '400001', errMsg: '登录已过期' }
  const sent = fakeServer(({ body }) => (body.token === 'new' ? { data: 5 } : isOver))

  const api = new PointsApi()
  expect(await Promise.all([ask(api), ask(api)])).toEqual([{ data: 5 }, { data: 5 }])
  expect(sent.map(({ body }) => body.token)).toEqual(['old', 'old', 'new', 'new'])
  expect(alert).toHaveBeenCalledOnce()
  expect(told).toHaveBeenCalledExactlyOnceWith({ token: 'new' })

  // As a number, the code means something else.
  fakeServer(() => ({ errCode: 400001 }))
  await expect(ask(api)).rejects.toMatchObject({ code: 400001 })
  expect(alert).toHaveBeenCalledOnce()
})

test('a decorated method is called as often as its instance says', async () => {
  const value = vi.fn().mockRejectedValue({ reLogin: true, userInfo: { token: 'new' } })
  const calls = ({ most }: { most: number }) => most
  const method = retryonCatch(calls)({}, 'exec', { value }).value!
  await expect(method.call({ most: 2 }, { params: { token: 'old' } })).rejects.toMatchObject({
    reLogin: true,
  })
  expect(value.mock.calls).toEqual([[{ params: { token: 'old' } }], [{ params: { token: 'new' } }]])
})
