import { expect, onTestFinished, test, vi } from 'vitest'
import { stateTraits } from '@/common/base-core/traits'
import { trueTime } from '@/common/base-core/utilities/clock'
import { minute } from '@/common/base-core/utilities/durations'
import { apiGeneral } from '@/common/network/apiGeneral'
import { encryptFields } from '@/common/network/encryptedFields'
import { hostModules } from '@/platform/host/bridge'
import { unsealFields } from './fieldCipher'
import { createBackend } from './server'
import { connectApp } from './testing/connectApp'
import { listen } from './testing/listen'

// The app's own request layer against the backend, over HTTP.
const backend = createBackend()
connectApp(await listen(), () => backend)

const phone = '13800138000'

async function signIn() {
  await apiGeneral.smscode({ phone })
  const smsCode = backend.model.smsCodes.send(phone)?.code
  return (await apiGeneral.smsLogin({ phone, smsCode })).data
}

test.each([true, false])(
  'a customer signs in by SMS; phone numbers encrypted: %s',
  async (requestFieldsEncrypted) => {
    stateTraits({ requestFieldsEncrypted })
    const user = await signIn()
    expect(user).toMatchObject({ phone, su: { phone } })
    expect((await apiGeneral.getUserByToken(user.token!)).data).toMatchObject({ phone, token: user.token })
    expect(await apiGeneral.tokenValid(user.token!)).toHaveProperty('errCode', 0)
  },
)

test('a captcha is solved and the request goes through', async () => {
  const { token } = await signIn()
  vi.mocked(hostModules.GTService!.requestGT).mockResolvedValue({
    result: { geetest_challenge: 'c', geetest_validate: 'v', geetest_seccode: 'v|jordan' },
    captcha: { gtServerStatus: 1, userid: 'u' },
  })
  backend.trouble.ask('/vgold/gold', { risk: 'slide' })
  const options = {
    url: '/vgold/gold',
    type: 'GET',
    params: { token },
    domainCode: 'appcommon',
    needFingerPrint: true,
  }
  expect(await apiGeneral.exec(options)).toHaveProperty('data.gold')
  expect(hostModules.GTService!.requestGT).toHaveBeenCalledOnce()
})

test.each(['session', 'rejected'] as const)('no check lifts the risk "%s"', async (risk) => {
  onTestFinished(backend.trouble.ask('/smscode', { risk }))
  await expect(apiGeneral.smscode({ phone }, true)).rejects.toThrow('账号异常')
})

test('the backend reads what the app has encrypted, also in lists', async () => {
  const plain = { diners: [{ phone }, { phone: '' }, null], encodeList: ['diners.phone', 'address.name'] }
  const params = structuredClone(plain)
  await encryptFields(params, params.encodeList)
  expect(params).not.toEqual(plain)
  unsealFields(params)
  expect(params).toEqual(plain)
})

test('a wrong signature is refused', async () => {
  const options = { url: '/common/cities', type: 'GET', headers: { zrsv: 'wrong' } }
  await expect(apiGeneral.exec(options, undefined, false, true)).rejects.toMatchObject({ code: 401 })
  expect((await apiGeneral.cities()).data).not.toEqual([])
})

test.each([-6, 6])(
  'a phone whose clock is %i minutes ahead learns the time from one refusal',
  async (minutes) => {
    const now = Date.now()
    vi.useFakeTimers({ toFake: ['Date'], now: now + minutes * minute })
    onTestFinished(() => void vi.useRealTimers())
    vi.spyOn(backend.model, 'now').mockImplementation(() => now)
    const sent = vi.spyOn(globalThis, 'fetch').mockClear()
    const cities = await Promise.all([apiGeneral.cities(), apiGeneral.cities()])
    expect(sent).toHaveBeenCalledTimes(4)
    expect([...cities, await apiGeneral.cities()].map(({ data }) => data)).not.toContain(undefined)
    expect(sent).toHaveBeenCalledTimes(5)
  },
)

test.each([-4, 4])('one whose clock is %i minutes ahead hears the time from any reply', async (minutes) => {
  const now = Date.now()
  vi.useFakeTimers({ toFake: ['Date'], now: now + minutes * minute })
  onTestFinished(() => void vi.useRealTimers())
  vi.spyOn(backend.model, 'now').mockImplementation(() => now)
  await apiGeneral.cities()
  expect(Math.abs(trueTime() - now)).toBeLessThan(1000)
})
