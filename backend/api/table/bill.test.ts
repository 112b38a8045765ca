import { CODE } from '@table/wire/codes'
import type { TableOrder } from '@table/wire/order'
import { beforeEach, expect, test } from 'vitest'
import { couponOf as newCoupon } from '../../model/offers/couponCatalogue'
import { vGoldBalance } from '../../model/offers/vGoldBalance'
import { type Backend, createBackend } from '../../server'
import { DinerPhone } from '../../testing/diner'
import { linkIdOf } from '../../testing/linkIdOf'

/** What is settled at a table that pays later is the bill of what was served, whatever else lies on the table. */

const noon = new Date('2026-06-10T12:00:00').getTime()
const [ANN, BEN] = ['13800000001', '13800000002']
const soup = '奶油蘑菇汤'

let now = noon
let backend: Backend
let ann: DinerPhone
let mate: DinerPhone

beforeEach(async () => {
  now = noon
  backend = createBackend({ now: () => now })
  backend.model.members.find(ANN)!.cardUntil = undefined
  ann = new DinerPhone(backend, 'ann')
  ann.signIn(ANN)
  mate = new DinerPhone(backend, 'mate')
  for (const diner of [ann, mate]) await diner.sitDown('A15')
})

const dish = (name: string, quantity = 1) => ({ linkId: linkIdOf(name), quantity, isMenuItem: true })
const choose = (diner: DinerPhone, ...items: ReturnType<typeof dish>[]) =>
  diner.get('updateShoppingCart', { items })
const settled = { frontPage: 1 } as const
const linesOf = ({ items }: TableOrder) =>
  items.map(({ nameCn, quantity, realPrice, isPlacedItem }) => [nameCn, quantity, realPrice, isPlacedItem])

function take(activityId: string) {
  const { coupons } = backend.model.members.find(ANN)!
  let coupon = coupons.find((each) => each.activityId === activityId)
  if (!coupon) coupons.push((coupon = newCoupon(activityId, noon)))
  const couponCode = coupon.code
  const use = { useCount: 1, useType: 1, validPromotionType: 0 } as const
  return {
    use: () => ann.ask('usePromotion', { ...use, conditionItems: [], items: [], couponCode, ...settled }),
    cancel: () => ann.get('cancelPromotion', { couponCode, ...settled }),
  }
}

test('a coupon for a dish makes the served one cheaper, and leaves it there when it goes', async () => {
  await choose(ann, dish(soup, 2))
  await ann.get('saveOrder')
  await choose(mate, dish(soup))
  const coupon = take('C1008')
  const { data } = await coupon.use()
  expect(linesOf(data!.order)).toEqual([
    [soup, 1, 1900, 1],
    [soup, 1, 900, 1],
  ])
  expect(linesOf((await coupon.cancel()).order)).toEqual([[soup, 2, 1900, 1]])
  expect(linesOf(await mate.get('getShoppingCart')).at(-1)).toEqual([soup, 1, 1900, 0])
})

test('a coupon that a served order has got in time stays on its bill after midnight', async () => {
  now = new Date('2026-06-14T23:40:00').getTime()
  for (const diner of [ann, mate]) await diner.sitDown('A16')
  await choose(ann, dish('凯撒沙拉', 5))
  await ann.get('saveOrder')
  const coupon = take('C1006')
  expect((await coupon.use()).data?.order.payMoney).toBe(16_000 - 1200 - 2800)
  now += 3_600_000
  await choose(mate, dish('可乐'))
  await mate.get('saveOrder')
  expect((await ann.get('mergeOrder')).order.payMoney).toBe(16_000 + 1100 - 1200 - 2800)
  await coupon.cancel()
  expect((await coupon.use()).code).toBe(CODE.COUPON_REFUSED)
})

test('what a deskmate has not placed counts for no threshold, and for no draw', async () => {
  await choose(ann, dish(soup))
  await ann.get('saveOrder')
  await choose(mate, dish('凯撒沙拉', 6))
  expect((await take('C1004').use()).code).toBe(CODE.COUPON_REFUSED)
  expect((await take('C1003').use()).message).toBe('已下单的餐品中没有可用此券的餐品')
  const { ruleVos, vjinRandomMax } = await ann.get('queryRules', settled)
  expect([ruleVos.some(({ status }) => status === 1), vjinRandomMax]).toEqual([false, 0])
  expect((await ann.ask('getLuckyByVGold', settled)).code).toBe(CODE.VGOLD_AMOUNT_TOO_LOW)
})

test('a draw brings what the order can use', async () => {
  await choose(ann, dish('凯撒沙拉'))
  await ann.get('saveOrder')
  const member = backend.model.members.find(ANN)!
  for (let draw = 0; draw < 5; draw++) {
    const { deductionAmount } = await ann.get('getLuckyByVGold', settled)
    const { order } = await ann.get('calculatePromotion', settled)
    expect([order.ruleVo?.deductionAmount, Number(deductionAmount) <= 500]).toEqual([deductionAmount, true])
  }
  expect(member.vGoldPackets).toHaveLength(5)
})

test('the membership card takes its saving off what was served', async () => {
  await choose(ann, dish('凤尾虾', 2))
  await ann.get('saveOrder')
  const [offer] = (await ann.get('getShoppingCart', { mergeExtendOrder: 1 })).onSalePrimes ?? []
  const { order } = await ann.get('purchasePrimeCard', { value: 1, ...settled })
  expect([offer.cardDisAmount, order.payMoney]).toEqual([910, 7000 - 910 + 1800])
  expect((await ann.get('purchasePrimeCard', { value: 0, ...settled })).order.payMoney).toBe(7000)
})

test('a bill that has not changed can be paid while a deskmate goes on choosing', async () => {
  await choose(ann, dish('凯撒沙拉'))
  const { order } = await ann.get('saveOrder')
  const seen = { orderSnapId: order.orderSnapId }
  await choose(mate, dish('提拉米苏'))
  expect((await ann.ask('saveOrder', seen)).code).toBe(CODE.ORDER_CHANGED)
  await ann.get('mergeOrder', seen)
  await mate.get('saveOrder')
  expect((await ann.ask('mergeOrder', seen)).code).toBe(CODE.ORDER_CHANGED)
})

test('the next customer of a phone spends nothing that the former one has brought', async () => {
  await choose(ann, dish(soup), dish('凯撒沙拉', 3))
  await ann.get('saveOrder')
  await ann.get('useVjin', { ruleVo: { code: 'VG500' }, ...settled })
  await take('R1002').use()
  await take('C1008').use()
  const plain = 1900 + 9600
  expect((await mate.get('getShoppingCart', { mergeExtendOrder: 1 })).payMoney).toBe(plain - 1000 - 800)
  ann.signIn(BEN)
  await ann.sitDown('A15')
  const { order } = await ann.get('mergeOrder')
  expect([order.payMoney, order.ruleVo]).toEqual([plain, {}])
  expect(vGoldBalance(backend.model, backend.model.members.find(ANN)!)).toBe(8640)
})

test('a dish from the panel of suggestions is counted there, though it lies in the cart already', async () => {
  await choose(ann, dish('凯撒沙拉'))
  const frontExtend = JSON.stringify({ makeUpFlag: 1, currentPopMakeUpFlag: 7 })
  const suggested = { items: [{ ...dish('凯撒沙拉'), frontExtend }] }
  await ann.get('updateShoppingCart', suggested)
  const { items } = await ann.get('updateShoppingCart', suggested)
  expect(items.map(({ quantity }) => quantity)).toEqual([1, 2])
})
