import { expect, test, vi } from 'vitest'
import { baseAuth } from './baseAuth'
import { countOnce } from './countOnce'

test('a tap keeps its number until it is answered, also when it comes from elsewhere; another wish has its own', async () => {
  vi.spyOn(baseAuth, 'getUser').mockResolvedValue({ token: 'chen', su: { userCode: 'chen' } })
  const lost = { code: 0 }
  const call = vi.fn<(tap: { option: string; lat: number; requestId: string }) => Promise<string>>()
  call.mockResolvedValue('counted')
  for (let times = 0; times < 2; times++) call.mockRejectedValueOnce(lost)

  await expect(countOnce(call, { option: 'sweet' }, { lat: 1 })).rejects.toBe(lost)
  for (const option of ['salty', 'sweet', 'sweet']) await countOnce(call, { option }, { lat: 2 })
  const [first, again, other, later, next] = call.mock.calls.map(([{ requestId }]) => requestId)
  expect([again, later]).toEqual([first, first])
  expect(new Set([first, other, next]).size).toBe(3)
})
