import { renderHook, waitFor } from '@testing-library/react'
import { expect, test } from 'vitest'
import { fakeServer } from '@/common/network/testing/fakeServer'
import { usualCodeOf } from './config'
import { useChatCode } from './useChatCode'

const codeReply = (qrCode?: string) => ({ error: 0, body: { body: { qrCode } } })

test("a late code of the store before never stands under the next one's name", async () => {
  let answerLate: (reply: object) => void = () => undefined
  const late = new Promise<object>((resolve) => {
    answerLate = resolve
  })
  fakeServer(({ body }) => (body.storeId === 'A' ? late : codeReply('code of B')))
  const { result, rerender } = renderHook(({ store }) => useChatCode(store, 'WELCOME'), {
    initialProps: { store: 'A' },
  })
  expect(result.current).toBe(usualCodeOf('A'))
  rerender({ store: 'B' })
  await waitFor(() => expect(result.current).toBe('code of B'))
  answerLate(codeReply('code of A'))
  await new Promise((resolve) => setTimeout(resolve, 50))
  expect(result.current).toBe('code of B')
})

test.each([
  ['no code for the campaign', codeReply()],
  ['an answer that does not say how it went', { body: { body: { qrCode: 'stray' } } }],
])('%s leaves the usual one', async (_case, reply) => {
  const sent = fakeServer(() => reply)
  const { result } = renderHook(() => useChatCode('A', 'WELCOME'))
  await waitFor(() => expect(sent).toHaveLength(1))
  await new Promise((resolve) => setTimeout(resolve, 50))
  expect(result.current).toBe(usualCodeOf('A'))
})
