/*
 * Pins down how a points reply is read: how the subtitle falls into three parts, written with bars
 * between them, and which replies count as shown. The second table covers errCode overruling code,
 * and text codes counting as failures.
 */
import { expect, test } from 'vitest'
import { type PointProgress, parseOrderPointProgressResponse } from './orderPointsActivityUtils'

/**
 * Without a display name the parser returns the empty activity, and the subtitle cases would test
 * nothing.
 */
const named = { campaignDisplayName: '集点' }

test.each<[PointProgress, string]>([
  [{ campaignStatus: '12', achievablePoints: 3 }, '本单已获得|3个|积点'],
  [{ campaignStatus: '11', achievablePoints: -2 }, '审核后可获得|0个|积点'],
  [{ campaignPointText: '再集12个积点可兑' }, '再集|12个|积点可兑'],
  [{ campaignPointText: '还差2单' }, '还差|2|单'],
  [{ campaignPointText: '12单可兑' }, '12单可兑||'],
])('the subtitle of %o', (progress, expected) => {
  const read = parseOrderPointProgressResponse({ data: { ...named, ...progress } })
  expect([read.subtitleBefore, read.subtitleHighlight, read.subtitleAfter].join('|')).toBe(expected)
})

test.each([
  [{ errCode: '0', code: 500, data: named }, true],
  [{ code: 500, data: named }, false],
  [{ errCode: 'busy', data: named }, false],
  [{ data: {} }, false],
])('%o is shown: %s', (reply, show) => {
  expect(parseOrderPointProgressResponse(reply).show).toBe(show)
})
