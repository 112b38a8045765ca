import type { LineChange } from '@table/wire/cartCalls'
import { expect, test } from 'vitest'
import { createBackend } from '../../server'
import { DinerPhone } from '../../testing/diner'
import { linkIdOf } from '../../testing/linkIdOf'

/** What a diner is told as missing, when deskmates have changed the order meanwhile. */

const [ANN, BEN] = ['13800000001', '13800000002']
const noon = new Date('2026-06-10T12:00:00').getTime()

async function sitDown(seat: string) {
  const backend = createBackend({ now: () => noon })
  async function phone(name: string, number: string) {
    const diner = new DinerPhone(backend, `${name}thirdId`)
    diner.signIn(number)
    await diner.sitDown(seat)
    const change = (dish: Partial<LineChange>, quantity = 1) =>
      diner.get('updateShoppingCart', {
        items: [{ linkId: '', isMenuItem: !dish.id, ...dish, quantity }],
      })
    return Object.assign(diner, {
      change,
      choose: (name: string, quantity = 1) => change({ linkId: linkIdOf(name) }, quantity),
      /** From the line of whoever has chosen it first. */
      async takeOff(name: string, quantity = 1) {
        const { items } = await diner.get('getShoppingCart')
        return change(items.find(({ nameCn }) => nameCn === name)!, -quantity)
      },
      /** As the app does: the new line is there before the old one goes. */
      async makeAnew(name: string, newDish: Partial<LineChange>, meanwhile?: () => unknown) {
        const { items } = await diner.get('getShoppingCart')
        const line = items.find(({ nameCn }) => nameCn === name)!
        await change({ ...newDish, replaces: line.id }, line.quantity)
        await meanwhile?.()
        return change(line, -line.quantity)
      },
      async told() {
        const { removedUsedPromotion = [] } = await diner.get('getShoppingCart')
        return removedUsedPromotion.map(({ data, reason }) => `${data?.promotionName}${reason}`)
      },
    })
  }
  const [ann, ben] = [await phone('ann', ANN), await phone('ben', BEN)]
  async function pay() {
    const { orders, payments } = backend.model
    await ben.get('saveOrder')
    const order = orders.find(ben.orderId)!
    if (order.paysLater) await ben.get('mergeOrder')
    const purchase = payments.purchaseOf(order, backend.model.members.find(BEN))
    expect(payments.end(payments.begin(purchase, 'WXPAY', orders.due(order)).paymentNum, true)).toBe(true)
  }
  return { backend, ann, ben, pay }
}

type Scene = Awaited<ReturnType<typeof sitDown>>

const platter = '11602'
const pizza = linkIdOf('海陆至尊比萨')

test.each<[string, (scene: Scene) => unknown, string[]]>([
  [
    'taken off and put back',
    async ({ ann, ben }) => {
      await ann.choose('提拉米苏')
      await ben.takeOff('提拉米苏')
      await ben.choose('提拉米苏')
    },
    [],
  ],
  [
    'put back, and taken off after all',
    async ({ ann, ben }) => {
      await ann.choose('提拉米苏')
      await ben.takeOff('提拉米苏')
      await ben.choose('提拉米苏')
      expect(await ann.told()).toEqual([])
      await ben.takeOff('提拉米苏')
    },
    ['提拉米苏'],
  ],
  [
    'put back, and taken off by its owner',
    async ({ ann, ben }) => {
      await ann.choose('提拉米苏')
      await ben.takeOff('提拉米苏')
      await ben.choose('提拉米苏')
      expect(await ann.takeOff('提拉米苏')).not.toHaveProperty('removedUsedPromotion')
    },
    [],
  ],
  [
    'one of two',
    async ({ ann, ben }) => {
      await ann.choose('香辣鸡翅', 2)
      await ben.takeOff('香辣鸡翅')
    },
    ['1份香辣鸡翅'],
  ],
  [
    'a platter with another sauce',
    async ({ ann, ben }) => {
      await ann.change({ linkId: platter })
      const sauce = { linkId: '19103', nameCn: '', quantity: 1 }
      await ben.makeAnew('现炸鸡柳拼盘', { linkId: platter, condimentItems: [sauce] }, ann.told)
    },
    [],
  ],
  [
    'a pizza with another crust, which is taken off then',
    async ({ ann, ben }) => {
      await ann.change({ linkId: `${pizza}-crust1-size1` })
      await ben.makeAnew('海陆至尊比萨', { linkId: `${pizza}-crust2-size1` }, ann.told)
      expect(await ann.told()).toEqual([])
      await ben.takeOff('海陆至尊比萨')
    },
    ['海陆至尊比萨'],
  ],
  [
    'opened by its owner and left as it was, and taken off then',
    async ({ ann, ben }) => {
      await ann.choose('提拉米苏')
      await ann.makeAnew('提拉米苏', { linkId: linkIdOf('提拉米苏') })
      await ben.takeOff('提拉米苏')
    },
    ['提拉米苏'],
  ],
  [
    'under a mate’s coupon, which is given back',
    async ({ ann, ben, backend }) => {
      await ann.choose('提拉米苏', 2)
      const couponCode = backend.model.members.find(BEN)!.coupons.find(({ goods }) => goods)!.code
      const items = [{ linkId: linkIdOf('提拉米苏'), quantity: 1 }]
      const use = { useCount: 1, useType: 1, validPromotionType: 0, couponCode } as const
      await ben.get('usePromotion', { ...use, conditionItems: [], items })
      expect(await ann.told()).toEqual([])
      await ben.get('cancelPromotion', { couponCode })
    },
    [],
  ],
  [
    'a mate’s own one of the same',
    async ({ ann, ben }) => {
      await ben.choose('提拉米苏')
      await ann.choose('提拉米苏')
      await ben.takeOff('提拉米苏')
    },
    [],
  ],
])('a dish is told as gone when it is missing: %s', async (_case, happen, missing) => {
  for (const seat of ['A03', 'A15']) {
    const connected = await sitDown(seat)
    await happen(connected)
    expect(await connected.ann.told()).toEqual(missing.map((name) => `${name}被同桌取消`))
    expect(await connected.ann.told()).toEqual([])

    const moved = await sitDown(seat)
    await happen(moved)
    await moved.ann.sitDown('A04')
    expect(await moved.ann.told()).toEqual(missing.map((name) => `${name}被同桌取消`))

    const away = await sitDown(seat)
    await happen(away)
    await away.ben.choose('凯撒沙拉')
    await away.pay()
    expect((await away.ann.get('getOrderStatus')).ending?.leftOut).toEqual(missing)
  }
})
