import { expect, test, vi } from 'vitest'
import { RedeemCodeApi } from './RedeemCodeApi'

const api = RedeemCodeApi.getInistance()

test.each([
  [{ error: '0' }, undefined],
  [{ error: '5001', error_description: '码已用完' }, '5001'],
  [{ errCode: 0 }, undefined],
  [{ errCode: '0' }, '0'],
  [{ errorCode: 12, errCode: 'x' }, 12],
])('the campaign service tells of a failure in three ways: %o', (body, code) => {
  expect(api['checkError'](body)?.code).toBe(code)
})

test('a failed question has no history, and a refusal comes back as the reply', async () => {
  const refusal = { error: 5001 }
  vi.spyOn(api, 'exec').mockRejectedValue({ code: 5001, _origin: refusal })
  expect(await api.queryHistory('t', 'A', 'C', false)).toBeNull()
  expect(await api.submitCode('t', 'A', 'C', '1')).toBe(refusal)
})
