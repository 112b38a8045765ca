/*
 * Pins down which state the page takes from a campaign's load, case by case through
 * activityStatusOf, without rendering anything.
 */
import { expect, test } from 'vitest'
import type { PageInfo } from '@/common/marketing/useCampaign'
import { activityStatusOf } from './home'
import type { ScanCouponActivity } from './wire'

/**
 * Builds a loaded page with just the fields that activityStatusOf reads; the campaign is running
 * unless told otherwise.
 */
const file = (baseData: ScanCouponActivity['baseData'], activityStatus: 'activity' | 'end' = 'activity') => ({
  activityInfo: { baseData },
  activityStatus,
})

// Each row holds the case's name, the input and the expected state. The last row guards the order
// of the checks: an ended campaign is told as ended, even when it belongs to a mini-program.
test.each<[string, PageInfo<ScanCouponActivity> | undefined, string | undefined]>([
  ['nothing before the file is there', undefined, undefined],
  ['a failed load', { isNetWorkError: true }, 'netWorkError'],
  ['a file that says nothing of its campaign', file(undefined), 'netWorkError'],
  ['a campaign', file({ activityId: 'a' }), 'activity'],
  ['one for a mini-program', file({ activityId: 'a', onlyIn: 'weapp' }), 'weappOnly'],
  ['one for another', file({ activityId: 'a', onlyIn: 'alipay' }), 'alipayOnly'],
  ['one for a mini-program that is over', file({ activityId: 'a', onlyIn: 'weapp' }, 'end'), 'end'],
])('the page shows %s', (_case, info, status) => {
  expect(activityStatusOf(info)).toBe(status)
})
