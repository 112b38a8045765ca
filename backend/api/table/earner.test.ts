import { expect, test } from 'vitest'
import { minute } from '@/common/base-core/utilities/durations'
import { cancelOrder } from '../../model/afterSales'
import { gatheredScore } from '../../model/levels'
import { vGoldBalance } from '../../model/offers/vGoldBalance'
import { createBackend } from '../../server'
import { DinerPhone } from '../../testing/diner'
import { linkIdOf } from '../../testing/linkIdOf'
import { fishingApi } from '../fishing'

/** What a table's order brings is whose it was paid by, and what is tapped goes to who taps. */

const [ANN, BEN, GUEST] = ['13800000004', '13800000005', '']
const [PAYS_FIRST, PAYS_LATER] = ['A03', 'A15']

test.each<[string, seat: string, seated: string[], payers: string[], earner: string]>([
  ['who has come second pays first', PAYS_FIRST, [ANN, BEN], [BEN], BEN],
  ['who has come second pays later', PAYS_LATER, [ANN, BEN], [BEN], BEN],
  ['who has come first pays', PAYS_LATER, [ANN, BEN], [ANN], ANN],
  ['a guest sat there before', PAYS_FIRST, [GUEST, BEN], [BEN], BEN],
  ['a guest pays for a member', PAYS_FIRST, [ANN, GUEST], [GUEST], ANN],
  ['two pay, and one of them the rest', PAYS_LATER, [ANN, BEN], [ANN, BEN], BEN],
])('%s', async (_case, seat, seated, payers, earner) => {
  const clock = { now: new Date('2026-06-10T12:00:00').getTime() }
  const backend = createBackend({ now: () => clock.now })
  const { model: chain } = backend
  const diners = seated.map((phone) => {
    const diner = new DinerPhone(backend, `phone${phone}`)
    if (phone) diner.signIn(phone)
    return diner
  })
  for (const diner of diners) await diner.sitDown(seat)
  await diners[0].get('updateShoppingCart', {
    items: [{ linkId: linkIdOf('凯撒沙拉'), quantity: 6, isMenuItem: true }],
  })
  await diners[1].get('saveOrder')
  if (seat === PAYS_LATER) await diners[1].get('mergeOrder')
  const order = chain.orders.find(diners[0].orderId)!
  for (const [place, phone] of payers.entries()) {
    const payer = chain.members.find(phone) ?? order.party!.guest
    const amount = place < payers.length - 1 ? 2000 : chain.orders.due(order)
    const { paymentNum } = chain.payments.begin(chain.payments.purchaseOf(order, payer), 'WXPAY', amount)
    expect(chain.payments.end(paymentNum, true)).toBe(true)
  }

  const members = seated.flatMap((phone) => chain.members.find(phone) ?? [])
  const whose = (has: (member: (typeof members)[number]) => unknown) =>
    members.filter(has).map(({ phone }) => phone)
  const giftsOf = (member: (typeof members)[number]) =>
    member.coupons.flatMap(({ giftOf, activityId }) => (giftOf === order.id ? activityId : []))
  const points = members.map((member) => vGoldBalance(chain, member))
  expect(whose(({ level }) => level === 2)).toEqual([earner])

  // Each sees only what will be, or can be, one's own.
  const pages = async () => {
    const all = await Promise.all(diners.map((diner) => diner.get('superBanner')))
    return all.filter((_page, place) => seated[place])
  }
  const seen = async (key: 'superBannerOrder' | 'superBannerLottery' | 'superBannerData') => {
    const all = await pages()
    return members.filter((_member, place) => all[place][key]?.length).map(({ phone }) => phone)
  }
  expect(await seen('superBannerOrder')).toEqual([earner])
  expect(await seen('superBannerLottery')).toEqual([earner])

  clock.now += 30 * minute
  expect(await seen('superBannerData')).toEqual([earner])
  expect(whose((member) => gatheredScore(chain, member) === 180)).toEqual([earner])
  expect(whose((member) => vGoldBalance(chain, member) > points[members.indexOf(member)])).toEqual([earner])
  expect(whose((member) => giftsOf(member).includes('G1005'))).toEqual([earner])

  // The last member claims something for the next order.
  const member = members.at(-1)!
  const [{ routes }] = fishingApi(chain)
  const ask = (path: string, who = member) =>
    routes[path]({
      params: { transId: order.id, activityId: 'C2001' },
      session: { member: who, token: '' },
      headers: {},
    } as never)
  ask('POST /newBanner/couponRedeem')
  expect(whose((each) => giftsOf(each).includes('C2001'))).toEqual([member.phone])
  for (const each of members)
    expect(JSON.stringify(ask('POST /newBanner/check', each)).includes('C2001')).toBe(each === member)

  cancelOrder(chain, order, '')
  expect(members.map(({ level }) => level)).toEqual(members.map(() => 1))
  expect(members.map((each) => vGoldBalance(chain, each))).toEqual(points)
  expect(members.map((each) => gatheredScore(chain, each))).toEqual(members.map(() => 0))
})
