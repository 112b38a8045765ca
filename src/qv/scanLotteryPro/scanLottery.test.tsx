/*
 * Checks the lottery's share settings, its store, the winners' line, the list page and above all
 * the draw. The draw tests run `useDraw` with the login and `lotteryApi` replaced by spies, then
 * compare the outcome and count the different `requestId` values. One id over several calls means
 * that the same draw was asked for again, not a second one made. The store and the spied objects
 * are shared by the tests, so each sets up what it relies on.
 */
import { cleanup, fireEvent, render, renderHook, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { afterEach, expect, test, vi } from 'vitest'
import { baseAuth } from '@/common/auth/baseAuth'
import { lotteryApi } from '@/common/marketing/lottery/lotteryApi'
import ScanLotteryListPage from './list'
import { scanLotteryApi } from './ScanLotteryApi'
import { formatShareConfig } from './share'
import { reset, setActivityInfoMap, setCanDrawCount } from './state/slice'
import store, { getScanLotteryProState } from './state/state'
import { type Outcome, useDraw } from './useDraw'
import { WinnersMarquee } from './WinnersMarquee'

// Unmounts what a test has rendered, so that the next one does not find its texts on the screen.
afterEach(cleanup)

const app = { shareTitle: 'app', shareDescription: 'in the app', shareImage: 'app.svg' }
const mini = { shareTitle: 'mini', shareDescription: 'a card', shareImage: 'mini.svg' }

// The type is compared strictly but handed on as a number: `'1'` takes the card's words and the
// card's `shareEnable`, yet comes out as `shareType` 1.
test.each([
  ['the number 1 is the app', 1, { shareEnable: true, shareType: 1, shareTitle: 'app' }],
  ['the text 1 is a card all the same', '1', { shareEnable: false, shareType: 1, shareTitle: 'mini' }],
  ['0 is a card', '0', { shareEnable: false, shareType: 0, shareTitle: 'mini' }],
])('what is shared: %s', (_case, shareType, expected) => {
  const share = {
    shareEnable: false,
    appShareEnable: true,
    shareType,
    appShareConfig: app,
    miniParamConfig: mini,
  }
  expect(formatShareConfig(share)).toMatchObject(expected)
})

test('a campaign on the screen leaves nothing of the one before it', () => {
  store.dispatch(setActivityInfoMap({ A: {} }))
  store.dispatch(setCanDrawCount(2))
  // The second map replaces the first instead of being merged with it, while the count of 2 stays,
  // since it is a field of its own.
  store.dispatch(setActivityInfoMap({ B: {} }))
  expect(getScanLotteryProState()).toMatchObject({ activityInfoMap: { B: {} }, canDrawCount: 2 })
  store.dispatch(reset())
  // Compares the whole state, so a new field with a starting value has to be added here too.
  expect(getScanLotteryProState()).toEqual({
    activityInfoMap: {},
    activityStatusMap: {},
    allowedLottery: 'unKnown',
    canDrawCount: -1,
    hasDrawQualification: true,
    rule: '',
    shareCount: 0,
  })
})

test('winners are told by the first ten letters of their prize', () => {
  const { container, rerender } = render(<WinnersMarquee />)
  // Without data the component renders nothing at all, not even an empty frame.
  expect(container.innerHTML).toBe('')
  rerender(<WinnersMarquee data={[{ phone: '138****2047', name: '一二三四五六七八九十甲乙丙丁' }]} />)
  screen.getByText('恭喜用户138****2047获得一二三四五六七八九十*1')
})

test('who gives up the login does not read that nothing was won', async () => {
  // The first `undefined` stands for a login that was given up, and makes the page offer 去登录. The
  // tap on it asks again and gets the list with one prize.
  vi.spyOn(scanLotteryApi, 'records').mockResolvedValueOnce(undefined).mockResolvedValueOnce([prize])
  render(
    <Provider store={store}>
      <ScanLotteryListPage />
    </Provider>,
  )
  fireEvent.click(await screen.findByRole('button', { name: '去登录' }))
  await screen.findByText('可乐')
  expect(screen.queryByText(/登录/)).toBeNull()
})

/**
 * Has no `typeCode` and counts as won; the same object with `typeCode: 'None'` counts as nothing
 * won.
 */
const prize = { id: 'cola', name: '可乐', image: '', prizeSmallImage: '', drawnAt: 0, canDrawCount: 1 }
const lost = { code: -101 }

// The last column is the number of different request ids. In the first row `drawPrize` fails once
// and then answers, which makes two calls but still one id.
test.each<[string, answers: unknown[], Outcome, ids: number]>([
  ['a lost answer is asked for again', [lost, { error: null, body: prize }], { kind: 'prize', prize }, 1],
  [
    'without luck',
    [{ error: null, body: { ...prize, typeCode: 'None' } }],
    { kind: 'nothing', canDrawCount: 1 },
    1,
  ],
  ['no draw left', [{ error: '400301' }], { kind: 'noChance' }, 1],
  [
    'the prizes are gone',
    [{ error: '400306' }],
    { kind: 'refused', message: '所有奖品已发放完了~', isFinal: false },
    1,
  ],
  [
    'an account that is held back',
    [{ code: '4197023', desc: '账号异常' }],
    { kind: 'refused', message: '账号异常', isFinal: true },
    1,
  ],
])('a tap: %s', async (_case, answers, outcome, ids) => {
  vi.spyOn(baseAuth, 'getUser').mockResolvedValue({ token: 'chen', su: { userCode: 'chen' } })
  // `mockReset` drops the calls and queued answers of earlier tests, which would otherwise be
  // counted among the ids below.
  const drawPrize = vi.spyOn(lotteryApi, 'drawPrize').mockReset()
  // An answer with a `code` is thrown, as a failed request would be; one with an `error` field
  // arrives normally and carries the refusal in its body.
  for (const answer of answers)
    if ((answer as object) && 'code' in (answer as object)) drawPrize.mockRejectedValueOnce(answer)
    else drawPrize.mockResolvedValueOnce(answer as never)
  const { result } = renderHook(() => useDraw({ activityId: 'slot' }))
  expect(await result.current.draw()).toEqual(outcome)
  expect(new Set(drawPrize.mock.calls.map(([{ requestId }]) => requestId)).size).toBe(ids)
})

test('after an answer that stayed away, the next tap asks for the same prize', async () => {
  vi.spyOn(baseAuth, 'getUser').mockResolvedValue({ token: 'chen', su: { userCode: 'chen' } })
  const drawPrize = vi.spyOn(lotteryApi, 'drawPrize').mockReset().mockRejectedValue(lost)
  // The check knows of no drawn prize either, so the draw can only end as `lost`.
  const check = vi.spyOn(lotteryApi, 'checkLottery').mockResolvedValue(undefined)
  const { result } = renderHook(() => useDraw({ activityId: 'slot' }))
  expect(await result.current.draw()).toEqual({ kind: 'lost' })
  drawPrize.mockResolvedValue({ error: null, body: prize })
  expect(await result.current.draw()).toEqual({ kind: 'prize', prize })
  const ids = drawPrize.mock.calls.map(([{ requestId }]) => requestId)
  // Covers the calls of both taps: the id outlives the lost answer. Once the prize has arrived it
  // is used up, and the third tap has to bring a new one.
  expect(new Set(ids).size).toBe(1)
  await result.current.draw()
  expect(drawPrize.mock.lastCall?.[0].requestId).not.toBe(ids[0])

  // Whoever looks again later hears once of what that tap has brought.
  drawPrize.mockRejectedValue(lost)
  check.mockResolvedValueOnce(undefined)
  expect(await result.current.draw()).toEqual({ kind: 'lost' })
  // Now the check reports the prize of the lost draw. The first `look` hands it over and the
  // second finds nothing more to tell.
  check.mockResolvedValue({ isAllowed: true, canDrawCount: 1, drawn: prize })
  expect(await result.current.look()).toEqual({ kind: 'prize', prize })
  expect(await result.current.look()).toBeUndefined()
})

test('a look at the page while a draw is under way neither tells its prize nor makes a second draw of it', async () => {
  vi.spyOn(baseAuth, 'getUser').mockResolvedValue({ token: 'chen', su: { userCode: 'chen' } })
  // The promise runs its function at once, so `lose` is already the real `reject` when the test
  // calls it. This keeps the first request open for as long as the test needs.
  let lose = (_reason: unknown): void => undefined
  const answer = new Promise<never>((_resolve, reject) => (lose = reject))
  const drawPrize = vi.spyOn(lotteryApi, 'drawPrize').mockReset().mockReturnValueOnce(answer)
  drawPrize.mockResolvedValue({ error: null, body: prize })
  vi.spyOn(lotteryApi, 'checkLottery').mockResolvedValue({ isAllowed: true, canDrawCount: 1, drawn: prize })
  const { result } = renderHook(() => useDraw({ activityId: 'slot' }))
  const drawn = result.current.draw()
  // The check already reports the prize, but the draw under way is the one to tell it. After
  // `lose` the draw asks again with the same id and returns that prize.
  expect(await result.current.look()).toBeUndefined()
  lose(lost)
  expect(await drawn).toEqual({ kind: 'prize', prize })
  expect(new Set(drawPrize.mock.calls.map(([{ requestId }]) => requestId)).size).toBe(1)
})
