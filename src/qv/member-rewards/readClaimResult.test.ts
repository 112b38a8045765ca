import { expect, test, vi } from 'vitest'
import { oru } from '@/common/base-core/oru'
import { readClaimResult } from './readClaimResult'
import type { ClaimReply, ClaimResult } from './wire'

const toast = vi.spyOn(oru, 'showToast').mockResolvedValue(undefined as never)
const awardList = [{ offerList: [{ offerCode: 'O1', activityId: 'A1' }] }]
const result = (claimed: ClaimResult): ClaimReply => ({ data: { claimResult: [claimed] } })

test.each<[string, ClaimReply | undefined, boolean, string | undefined]>([
  ['all', result({ status: 1, awardList }), true, '领取成功'],
  ['a part', result({ status: 2, awardList }), true, '部分券领取失败，可点击单张补领'],
  ['nothing, for a reason', result({ status: 3, statusDesc: 'V金不足' }), false, 'V金不足'],
  ['nothing, who knows why', result({ status: 9 }), false, '没有领取成功，请稍后再试'],
  ['a failure that was told', { code: 500 }, false, undefined],
  ['no answer', undefined, false, undefined],
])('the customer hears of a claim that gave %s', (_case, reply, isClaimed, words) => {
  toast.mockClear()
  const outcome = readClaimResult(reply)
  expect(outcome ? outcome.offerCodes : []).toEqual(isClaimed ? ['O1'] : [])
  expect(toast.mock.lastCall?.[0]).toBe(words)
})
