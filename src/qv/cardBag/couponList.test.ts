import { expect, test } from 'vitest'
import { formatCouponList, processLeftTags } from './couponList'
import type { Channel, CouponRecord } from './wire'

const packet = (couponCode: string, slotId: number, slotViewSize = 2) =>
  ({ couponCode, isGodCoupon: true, slotId, slotViewSize }) as CouponRecord
const plain = (couponCode: string) => ({ couponCode }) as CouponRecord

test.each([
  ['a slot shows as many as it may', [packet('A', 7), packet('B', 7), packet('C', 7)], ['AB'], { 7: 'C' }],
  ['slot 0 is one like any other', [packet('A', 0), packet('B', 0)], ['AB'], {}],
  ['another slot between closes it', [packet('A', 7), packet('B', 8), packet('C', 7)], ['A', 'B', 'C'], {}],
  ['a plain coupon between does not', [packet('A', 7), plain('P'), packet('B', 7)], ['AB', 'P'], {}],
])('%s', (_case, coupons, shown, hidden) => {
  const { list, overflowData } = formatCouponList(coupons)
  const codes = (entries: { couponCode: string }[]) => entries.map(({ couponCode }) => couponCode).join('')
  expect(list.map((entry) => codes([entry].flat()))).toEqual(shown)
  expect(Object.fromEntries(Object.entries(overflowData).map(([id, rest]) => [id, codes(rest)]))).toEqual(
    hidden,
  )
  expect([list[0]].flat()[0].showSlotExpand ?? false).toBe(Object.keys(hidden).length > 0)
})

test.each<[string, boolean, string | undefined, Channel[], string[]]>([
  ['at the table and at the till is one place', false, undefined, ['PreOrder', 'CPOS'], ['堂食']],
  ['nearly everywhere is not told', false, undefined, ['Delivery', 'PreOrder', 'CPOS'], []],
  ['channels without a name are left out', false, undefined, ['Delivery', 'DT'], ['外送']],
  ['the app hides the status', true, 'New', ['CarryOut'], ['APP专享', '外带']],
  ['new', false, 'New', [], ['新']],
])('the tags of a card: %s', (_case, appOnly, id, couponUsedChannelsList, texts) => {
  const tags = processLeftTags({ appOnly, statusTags: id ? { id } : undefined, couponUsedChannelsList })
  expect(tags.map(({ text }) => text)).toEqual(texts)
  expect(tags.at(-1)?.bgColor1 ?? 'transparent').toBe('transparent')
})
