import { expect, test, vi } from 'vitest'
import { env } from '@/common/base-core/env'
import { decryptFields } from './encryptedFields'

test('a cipher that cannot be downloaded costs the field, not the reply, and is asked for again', async () => {
  env.configs.apiSecretKey = '12345678'
  const { desEncrypt } = await import('./cipher')
  const reply = () => ({ phone: desEncrypt('13800000001', '12345678'), name: '李' })
  const [first, second] = [reply(), reply()]
  vi.doMock('./cipher', () => Promise.reject(new Error('no connection')))
  await decryptFields(first, ['phone'])
  expect(first).toEqual({ phone: null, name: '李' })
  vi.doUnmock('./cipher')
  await decryptFields(second, ['phone'])
  expect(second.phone).toBe('13800000001')
})
