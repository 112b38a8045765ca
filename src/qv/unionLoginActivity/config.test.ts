/*
 * Checks how the campaign's file is found through the index, with fetchJSON replaced by queued
 * answers so that nothing goes over the network. The order of the queue matters: the index is read
 * first, the campaign's file second.
 */
import { expect, test, vi } from 'vitest'
import { env } from '@/common/base-core/env'
import { fetchJSON } from '@/common/network/fetchJSON'
import { fetchConfigJson, fetchModuleJsonVersion } from './config'

vi.mock('@/common/network/fetchJSON', () => ({ fetchJSON: vi.fn() }))
const answer = vi.mocked(fetchJSON)
env.init(null, { brand: 'qv', envName: 'uat' })

// Each case asks for scope 310100. If the index lists it, the scope goes into the file name;
// otherwise 0 stands in, as in loginConfig_0_3.
test.each([
  ['a scope with a file of its own', { version: 3, scopeGb: { 310100: {} } }, 'loginConfig_310100_3'],
  ['a scope without one', { version: 3, scopeGb: { 110100: {} } }, 'loginConfig_0_3'],
  ['no scopes at all', { version: '1.2' }, 'loginConfig_0_1.2'],
  ['no such module', undefined, undefined],
])('the current file for %s', async (_case, loginConfig, key) => {
  answer.mockResolvedValueOnce({ loginConfig })
  expect(await fetchModuleJsonVersion('index', 'loginConfig', '310100')).toBe(key)
})

test('without an index there is no campaign, but a campaign that cannot be read is a failure', async () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  answer.mockRejectedValueOnce(new Error('no network'))
  expect(await fetchConfigJson()).toBeUndefined()

  // The index answers and the file does not, so the error must reach the caller. The last address
  // shows that version 1 became loginConfig_0_1.json.
  answer.mockResolvedValueOnce({ loginConfig: { version: 1 } }).mockRejectedValueOnce(new Error('no network'))
  await expect(fetchConfigJson()).rejects.toThrow('no network')
  expect(answer.mock.lastCall?.[0]).toMatch(/unionLoginActivity\/loginConfig_0_1\.json$/)
})
