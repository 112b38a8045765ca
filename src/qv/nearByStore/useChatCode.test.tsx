import { renderHook, waitFor } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { usualCodeOf } from './config'
import { storeQrCodeApi } from './StoreQrCodeApi'
import { useChatCode } from './useChatCode'
import type { ChatCodeReply } from './wire'

const codeReply = (qrCode: string): ChatCodeReply => ({ error: 0, body: { body: { qrCode } } })

test("a late code of the store before never stands under the next one's name", async () => {
  let answerLate: (reply: ChatCodeReply) => void = () => undefined
  const late = new Promise<ChatCodeReply>((resolve) => {
    answerLate = resolve
  })
  vi.spyOn(storeQrCodeApi, 'getStoreQrCode').mockImplementation(({ storeId }) =>
    storeId === 'A' ? late : Promise.resolve(codeReply('code of B')),
  )
  const { result, rerender } = renderHook(({ store }) => useChatCode(store, 'WELCOME'), {
    initialProps: { store: 'A' },
  })
  expect(result.current).toBe(usualCodeOf('A'))
  rerender({ store: 'B' })
  await waitFor(() => expect(result.current).toBe('code of B'))
  answerLate(codeReply('code of A'))
  await late
  rerender({ store: 'B' })
  expect(result.current).toBe('code of B')
})
