/*
 * Runs the app's own service calls against a backend in the same process and compares the answers
 * with its model. One backend serves the whole run, so its state adds up from test to test. Each
 * check therefore seeds an order of its own and asks by that order's id.
 */
import { expect, test, vi } from 'vitest'
import { getFishData } from '@/qv/fishing/getFishData'
import { MktService } from '@/qv/fishing/MktService'
import { afterOrderOffers } from './model/offers/afterOrder'
import { seedOrderAt } from './model/seedOrders'
import { createBackend } from './server'
import { connectApp } from './testing/connectApp'

// What an order brings its customer, asked for and taken over HTTP.
const server = await vi.hoisted(async () => (await import('./testing/listen')).listen())
vi.mock('@/platform/feedback')

const backend = createBackend({ now: () => Date.now() })
const chain = backend.model
connectApp(server, () => backend)

const [phone, other] = ['13800000001', '13800000002']
/**
 * Signs in anew on each call, which also goes for the default token of check.
 */
const tokenOf = (number: string) => chain.signIn(number).session.token
const order = (dish: string, stage: 'paid' | 'unpaid' = 'paid') =>
  seedOrderAt(chain, phone, 'takeout', stage, { dishes: [dish] })

const check = async (orderId: string, token = tokenOf(phone)) =>
  (await MktService.getFishingInfo(getFishData({ token }, { orderId }, '1'))).body

test.each(afterOrderOffers)('$dish brings its customer the offer $kind', async ({ dish, kind }) => {
  const { id } = order(dish)
  expect(await check(id)).toMatchObject({ pageKind: kind, transId: id })
  expect(await check(id, tokenOf(other))).toBeFalsy()
})

test('usual orders bring none, and those that are not paid', async () => {
  expect(await check(order('海陆至尊比萨').id)).toBeFalsy()
  expect(await check(order('土豆培根比萨', 'unpaid').id)).toBeFalsy()
})

test('coupons for the next order are redeemed once, by whom the order concerns', async () => {
  const { id, member } = order('海陆至尊比萨')
  const asked = { token: tokenOf(phone), transId: id }
  const coupons = async () =>
    (await MktService.querySecondCoupon(asked)).body?.dataList?.[0].data?.couponList ?? []
  // Takes the first coupon for the steps below. If none came, the destructuring of undefined
  // throws and the test stops here.
  const [{ activityId, redeemCode }] = await coupons()
  const redeem = (token: string) => MktService.couponRedeem({ token, transId: id, activityId, redeemCode })
  expect((await redeem(tokenOf(other))).error).toBe('400404')
  // The second request goes out after the first is answered, and it succeeds too: repeating is no
  // error. That nothing was given twice shows only in the last line, where a single coupon has
  // this order as giftOf.
  expect([(await redeem(asked.token)).error, (await redeem(asked.token)).error]).toEqual([0, 0])
  expect((await coupons()).map(({ received }) => received)).toEqual([true, false])
  expect(member.coupons.filter(({ giftOf }) => giftOf === id)).toHaveLength(1)
})
