import { act, renderHook, waitFor } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import type { AccumulationPage } from '@/qv/mineVip/wire'
import { useAccumulation } from './useAccumulation'

const { ask } = vi.hoisted(() => ({
  ask: vi.fn<(question: { params: { pageNum: number } }) => Promise<AccumulationPage>>(),
}))
vi.mock('@/qv/mineVip/vipDataService', () => ({ vipDataService: { getData: ask } }))
vi.mock('@/common/auth/asMember', () => ({ asMember: (send: (token: string) => unknown) => send('token') }))

const page = (from: number, count: number) => ({
  list: Array.from({ length: count }, (_, index) => ({
    id: String(from + index),
    name: '',
    time: '',
    score: 1,
  })),
  total: 25,
})

test('a page that failed is asked for again, and the last one ends the list', async () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  ask.mockResolvedValueOnce(page(1, 20)).mockRejectedValueOnce(new Error('no network'))
  const { result } = renderHook(useAccumulation)
  await waitFor(() => expect(result.current.grandList).toHaveLength(20))
  await act(() => result.current.loadMore())
  expect(result.current).toMatchObject({ isFailed: true, isVoid: false })

  // An order has come meanwhile, so the page begins with an entry that is there already.
  ask.mockResolvedValue(page(20, 6))
  await act(() => result.current.loadMore())
  expect(result.current).toMatchObject({ isFailed: false, isVoid: true })
  expect(result.current.grandList).toHaveLength(25)
  await act(() => result.current.loadMore())
  expect(ask.mock.calls.map(([{ params }]) => params.pageNum)).toEqual([1, 2, 2])
})
