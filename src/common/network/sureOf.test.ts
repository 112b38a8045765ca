import { expect, test, vi } from 'vitest'
import { sureOf } from './sureOf'

const lost = { code: -102, message: 'Network request failed' }
const refused = { code: 4153033, message: '已领完' }

test.each([
  ['an answer counts as it is', async () => 'given', async () => 'looked', { outcome: 'given', looks: 0 }],
  [
    'a lost answer has counted',
    () => Promise.reject(lost),
    async () => 'found',
    { outcome: 'found', looks: 1 },
  ],
  ['a lost request has not', () => Promise.reject(lost), async () => undefined, { failure: lost, looks: 1 }],
  [
    'nobody can tell',
    () => Promise.reject(lost),
    () => Promise.reject('offline'),
    { failure: lost, looks: 1 },
  ],
  ['a refusal is final', () => Promise.reject(refused), async () => 'found', { failure: refused, looks: 0 }],
])('a change is told as what it came to: %s', async (_case, send, look, expected) => {
  const { outcome, failure, looks }: { outcome?: string; failure?: object; looks: number } = expected
  const asked = vi.fn(look)
  const sent = sureOf<string>(send, asked)
  if (failure) await expect(sent).rejects.toBe(failure)
  else expect(await sent).toBe(outcome)
  expect(asked).toHaveBeenCalledTimes(looks)
})
