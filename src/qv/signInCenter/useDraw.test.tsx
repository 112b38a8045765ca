/*
 * Checks that `useDraw` spends one chance once, however many answers are lost on the way. The
 * service, the toast and the member check are replaced, while `loadPrizeList` and `toReward` run
 * for real, so the counted calls include the second try within one press. Each test renders a
 * fresh hook, and what is still unanswered lives in that hook from press to press.
 */
import { act, renderHook } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { useDraw } from './useDraw'
import type { SignCentre } from './wire'

/**
 * `vi.mock` is lifted above the imports, so the functions its factories use must be made by
 * `vi.hoisted` to exist in time.
 */
const { signDraw, signHistoryDraw, showToast } = vi.hoisted(() => ({
  signDraw: vi.fn(),
  signHistoryDraw: vi.fn(),
  showToast: vi.fn(),
}))
vi.mock('./signService', () => ({ signService: { signDraw, signHistoryDraw } }))
vi.mock('@/common/base-core/oru', () => ({ oru: { showToast } }))
vi.mock('@/common/auth/asMember', () => ({ asMember: (ask: (token: string) => unknown) => ask('token') }))

const centre: SignCentre = {
  days: [],
  isSignedToday: true,
  drawsLeft: 1,
  drawReward: { rewardType: 'Draw', rewardActivityId: 'D1' },
  drawn: 1,
  isReminded: false,
}
const prize = (name: string) => ({ name, prizeSmallImage: '' })
const history = (...names: string[]) => ({ body: { dataList: names.map(prize) } })

function setUp() {
  const won: string[][] = []
  const { result } = renderHook(() => useDraw(({ prizes }) => won.push(prizes.map(({ name }) => name))))
  return { won, draw: () => act(() => result.current(centre)) }
}

beforeEach(() => void vi.resetAllMocks())

test('when every answer was lost, the prize that was drawn is shown, and none is drawn again', async () => {
  const { won, draw } = setUp()
  signDraw.mockRejectedValue(new Error('no network'))
  await draw()
  expect(showToast).toHaveBeenCalledWith('没有收到抽奖结果，请再点一次查看')
  signHistoryDraw.mockRejectedValueOnce(new Error('no network'))
  await draw()
  // Both calls come from the first press, which tried twice; the second press stopped at the
  // failed history and drew nothing.
  expect(signDraw).toHaveBeenCalledTimes(2)
  // The centre said `drawn: 1` before the lost draw, so of these 2 entries 1 is known, and
  // slice(0, 2 - 1) leaves 'new'.
  signHistoryDraw.mockResolvedValue(history('new', 'old'))
  await draw()
  expect(signHistoryDraw).toHaveBeenLastCalledWith({ token: 'token', activityId: 'D1', brand: 'QV' })
  expect(signDraw).toHaveBeenCalledTimes(2)
  expect(won).toEqual([['new']])
})

test('a draw without an answer is asked for once more as the same one', async () => {
  const { won, draw } = setUp()
  signDraw.mockRejectedValueOnce(new Error('no network'))
  signDraw.mockResolvedValue({ body: prize('new') })
  await draw()
  const [first, second] = signDraw.mock.calls.map(([{ requestId }]) => requestId)
  expect(first).toBeTruthy()
  // The shared id is what lets the second try get the same prize instead of drawing another.
  expect(second).toBe(first)
  expect(won).toEqual([['new']])
})

test('an answer without a prize is told', async () => {
  const { draw } = setUp()
  signDraw.mockResolvedValue({})
  await draw()
  expect(showToast).toHaveBeenCalledWith('未查询到中奖信息')
})
