/*
 * Checks both halves of claiming: what the page learns when it asks for the customer's status, and
 * what the customer is told when receiving fails. The API, the login and the toast are spied on,
 * while the store and the event centre are the real ones. A plain object takes the place of the
 * claim block's state: checkReceiveStatus changes it through callbacks, and the tests compare it
 * with the returned answer.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { baseAuth } from '@/common/auth/baseAuth'
import { layoutService } from '@/common/base-core/layoutService'
import { store } from '@/common/base-core/store/store'
import { eventCenter } from '@/platform/events'
import { newestOnly } from '@/platform/newestOnly'
import { handleReceiveError, type MessageContent } from './receiveErrors'
import { checkReceiveStatus, type Standing } from './receiveStatus'
import { scanCouponApi } from './ScanCouponApi'
import { reset } from './state'
import type { CouponStatus } from './wire'

const status = vi.spyOn(scanCouponApi, 'checkCouponStatus')
const place = vi.spyOn(scanCouponApi, 'getLbsName')
const user = vi.spyOn(baseAuth, 'getUser')
const toast = vi.spyOn(layoutService, 'toast').mockReturnValue(undefined)
const slice = () => store.getState().scanCouponPro

let standing: Standing
/**
 * By default the question is the newest and the campaign shows a place; a test overrides only what
 * it is about.
 */
const ask = (extra = {}, { isNewest = (): boolean => true, isForPlaces = true } = {}) =>
  checkReceiveStatus(extra, {
    activityId: 'A1',
    isForPlaces,
    params: { cid: 'C1', storeId: 'S1' },
    isHolder: () => Boolean(standing.coupons?.length),
    isNewest,
    // Merges as a state update would: a key given as undefined overwrites the old value, a key
    // left out keeps it.
    change: (part) => Object.assign(standing, part),
  })

beforeEach(() => {
  vi.clearAllMocks()
  standing = {}
  store.dispatch(reset())
  user.mockResolvedValue({ token: 't' })
})

test.each<[string, body: CouponStatus | undefined, geted?: boolean, canReceive?: boolean, stock?: string]>([
  ['who may receive', { received: false, continueReceive: true, noStockType: '' }, false, true],
  ['who has received', { received: true, continueReceive: false }, true, false],
  [
    'who comes too late',
    { received: false, noStockType: 'ActTotalStock' },
    false,
    undefined,
    'ActTotalStock',
  ],
  ['of whom nothing is said', undefined],
])('the service tells of a member %s', async (_case, body, geted, canReceive, noStockType) => {
  status.mockResolvedValueOnce({ error: '0', body })
  expect(await ask({ storeCode: 'S2' })).toEqual({ geted, canReceive })
  // The standing gets plain booleans, while the answer passes on what the service said, undefined
  // included.
  expect(standing).toMatchObject({ received: Boolean(geted), canReceive: Boolean(canReceive), noStockType })
  // The extra "S2" wins over the page's "S1", because extras are spread last.
  expect(status).toHaveBeenCalledWith(
    expect.objectContaining({ token: 't', activityId: 'A1', storeCode: 'S2' }),
  )
})

// Codes come as numbers or strings and are compared as strings. For "-100" nobody holds coupons,
// so the customer may simply try.
test.each<[code: string | number, result: object | undefined, standing: Standing, told: boolean]>([
  [4154002, { geted: false, canReceive: false }, { canReceive: false, noStockType: 'noParams' }, false],
  ['4153075', { geted: false, canReceive: true }, { canReceive: true, communityStep: 'group' }, true],
  ['4153076', { geted: false, canReceive: true }, { canReceive: true, communityStep: 'friend' }, true],
  ['4153038', undefined, {}, true],
  ['-100', { geted: false, canReceive: true }, { canReceive: true }, false],
])('the refusal %s to tell the status', async (code, result, then, told) => {
  status.mockRejectedValueOnce({ code, desc: '原因' })
  expect(await ask()).toEqual(result)
  expect(standing).toMatchObject(then)
  if (told) expect(toast).toHaveBeenCalledExactlyOnceWith('原因')
  else expect(toast).not.toHaveBeenCalled()
})

test('without an answer, who has received coupons still has them', async () => {
  const held = {
    received: true,
    canReceive: false,
    coupons: [{ couponCode: '1', activityId: 'A1', title: '券' }],
  }
  // A copy, since a change would otherwise alter the expected object too.
  standing = { ...held }
  status.mockRejectedValueOnce({ code: '-101' })
  await ask()
  expect(standing).toEqual(held)
})

test('a guest may receive; of two questions for the place the newer one counts, also when it is answered first', async () => {
  user.mockResolvedValue(null)
  let answerLate = (_name: { body: string }) => {}
  place.mockReturnValueOnce(new Promise((resolve) => (answerLate = resolve)))
  place.mockResolvedValueOnce({ body: '新店' })
  // Held for the member who has just signed out.
  standing = { noStockType: 'UserTotalNum', communityStep: 'group' }
  const questions = newestOnly()
  expect(await ask({ lat: 1 }, { isNewest: questions.ask() })).toEqual({ geted: false, canReceive: true })
  // The member's limit and community step are overwritten with undefined, which toEqual counts as
  // absent.
  expect(standing).toEqual({ received: false, canReceive: true, coupons: [] })
  await ask({ lat: 2 }, { isNewest: questions.ask() })
  await vi.waitFor(() => expect(slice().lbsInfo.lbsName).toBe('新店'))
  answerLate({ body: '旧店' })
  // Gives the late answer a full turn to arrive. That nothing changes cannot be waited for with
  // waitFor, which would pass at once.
  await new Promise((resolve) => setTimeout(resolve))
  expect(slice()).toEqual({ disableScanCoupon: false, lbsInfo: { openLocation: true, lbsName: '新店' } })

  // A lost answer leaves the place as it was; a refusal, as with the next code, empties it.
  place.mockRejectedValueOnce({ code: '-100' })
  await ask()
  await new Promise((resolve) => setTimeout(resolve))
  expect(slice().lbsInfo.lbsName).toBe('新店')

  place.mockRejectedValueOnce({ code: '4153057' })
  await ask()
  await vi.waitFor(() => expect(slice().disableScanCoupon).toBe(true))
  expect(slice().lbsInfo.lbsName).toBeNull()
  await ask({}, { isForPlaces: false })
  // Two questions with a latitude and two rejected ones make four; the last, not for places, adds
  // none. A guest's status is never asked for.
  expect(place).toHaveBeenCalledTimes(4)
  expect(status).not.toHaveBeenCalled()
})

const group = '很抱歉～该口令仅限\n【Torvanel社群成员】可以领取'
test.each<[string, failure: object, effect: { toast?: string; modal?: MessageContent; does?: string }]>([
  ['a plain failure', { message: '断了', code: '4153021', desc: '原因' }, { toast: '断了' }],
  ['a risk', { code: '5208060' }, { toast: '抱歉，您的账号可能存在异常，请稍后再试。' }],
  ['too late', { code: '4153021' }, { modal: { title: '手慢了～', text: '原因' } }],
  ['no reason', { code: 4153020 }, { modal: { title: '领取失败', text: '稍后再来' } }],
  ['a reason', { code: '4153060' }, { modal: { text: '原因' } }],
  ['not in the group', { code: '4153062' }, { modal: { text: group, buttonText: '立即加入Torvanel社群' } }],
  ['a warning', { code: '4153044' }, { does: 'warned 原因' }],
  ['an account without the right', { code: '4153035' }, { does: 'restricted' }],
  ['somewhere else', { code: '4153057' }, { toast: '原因' }],
  ['anything else', { code: '400001' }, { toast: '原因' }],
])('nothing was received: %s', (_case, failure, effect) => {
  const shown: { modal?: MessageContent; does?: string } = {}
  const listener = eventCenter.addEventListener('SHOW_MESSAGE_MODAL', (modal) => (shown.modal = modal))
  handleReceiveError(
    { desc: '原因', ...failure },
    {
      texts: { failText: '稍后再来' },
      warn: (text) => (shown.does = `warned ${text}`),
      restrict: () => (shown.does = 'restricted'),
    },
  )
  // Without this, the listener would go on hearing the events of later rows.
  listener.remove()
  // Each row names only its own effect; an unexpected toast or modal fails the comparison.
  expect({ ...shown, toast: toast.mock.lastCall?.[0] }).toEqual({ toast: undefined, ...effect })
  // "unKnow" is the value after the reset; only the code for a wrong place turns it to true.
  expect(slice().disableScanCoupon).toBe('code' in failure && failure.code === '4153057' ? true : 'unKnow')
})
