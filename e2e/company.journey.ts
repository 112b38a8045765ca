/*
 * Plays whole company orders through the app and then checks them in the backend's model: joining,
 * ordering, paying, buying again, adding to an order and leaving. The steps on screen come from
 * shared helpers, while `placeOrder` hands back the order that the tests compare with the member,
 * company and address they expect. Some tests change the model directly, or make a request fail or
 * wait. `atRest` stands between a page change and the next tap in many places.
 */
import type { FrameLocator } from 'playwright-core'
import { expect, test } from 'vitest'
import { phones } from './phone'
import { atRest } from './rest'
import { checkout, goPayButton, placeOrder } from './steps/checkout'
import { chooseTime, companyMenuIsThere, enterCompanyMenu, openCompanyHome } from './steps/company'
import { orderStatusIs, pressOrderButton } from './steps/orderDetail'
import { addDish, changeCart, menuList } from './steps/ordering'
import { answerPaySheet, chargesOf, payButton, payByWeChat, tapPayType } from './steps/paying'
import { scanCode } from './steps/scan'

const shop = phones()
const button = (app: FrameLocator, name: string | RegExp) => app.getByRole('button', { name })

test('an invitation: sign in, join, order; allowance and WeChat pay together, and both come back', async () => {
  const phone = await shop.switchOn()
  const { model } = phone.server.backend
  // The first question about the invitation gets no answer, which is why 重新加载 has to be tapped
  // after signing in. It happens once, so the second question succeeds.
  phone.server.backend.trouble.ask('/enterprise/infoByCode', { dropped: true, times: 1 })
  await scanCode(phone, '云帆科技的邀请')
  const app = phone.bundle('qv_mube_newinfra')
  await button(app, '去登录').tap()
  // The login belongs to the phone and not to the bundle, so it is looked for on the page outside
  // the frame.
  const login = phone.page.getByRole('dialog', { name: '登录' })
  await login.getByRole('textbox', { name: '手机号' }).fill('13800000005')
  await login.getByRole('button', { name: '获取验证码' }).tap()
  await phone.page.getByText(/验证码 \d+/).tap()
  await login.getByRole('button', { name: '登录', exact: true }).tap()

  await button(app, '重新加载').tap()
  await app.getByText('确认绑定云帆科技有限公司企业吗？').waitFor()
  await atRest(app)
  await button(app, '确认绑定').tap()
  await app.getByText('陆家嘴餐厅').waitFor()
  const member = model.members.find('13800000005')!
  expect(model.companies.companyOf(member)?.code).toBe('ENT10001')

  await chooseTime(app)
  await enterCompanyMenu(app)
  await addDish(phone, app, '凯撒沙拉', 2)
  await checkout(app)
  const order = await placeOrder(phone, app)
  expect(order).toMatchObject({ member, company: { code: 'ENT10001' }, address: { id: 'ENT10001-1' } })

  await tapPayType(app, '微信支付')
  await app.getByRole('switch', { name: '企业餐补' }).tap()
  await payButton(app).tap()
  // Two payments are asked for one after the other, the allowance first.
  await answerPaySheet(phone, '余额')
  await answerPaySheet(phone, '微信支付')
  await orderStatusIs(app, '餐厅已接单')
  // The allowance pays its whole 3000 and WeChat the rest: a total of 7600 would leave 4600.
  const rest = order.bill.total - 3000
  expect(chargesOf(phone, order.id)).toEqual([
    ['CBPAY', 3000],
    ['WXPAY', rest],
  ])
  expect(model.companies.subsidyOf(member).balance).toBe(0)

  await pressOrderButton(app, '取消订单')
  await button(app, '仍要取消').tap()
  await app.getByRole('radio', { name: '计划有变，不想要了', exact: true }).tap()
  await button(app, '确认取消').tap()
  await orderStatusIs(app, '订单已取消')
  // The first two entries are the payments; the refunds follow them in the reverse order, WeChat
  // before the allowance.
  expect(chargesOf(phone, order.id).slice(2)).toEqual([
    ['WXPAY', -rest],
    ['CBPAY', -3000],
  ])
  expect(model.companies.subsidyOf(member).balance).toBe(3000)
})

test('found by name and branch; bought again for the company; after leaving it the next order is private', async () => {
  const phone = await shop.switchOn()
  const { model } = phone.server.backend
  const member = model.members.find('13800000001')!
  const app = await openCompanyHome(phone, { member: member.phone })
  await button(app, '去绑定').tap()
  await app.getByRole('textbox', { name: '企业名称' }).fill('云帆')
  await button(app, /^云帆科技有限公司/).tap()
  await button(app, '云帆科技（徐汇）研发中心').tap()
  await button(app, '确认绑定').last().tap()
  await button(app, '去订餐').tap()
  await app.getByText('徐家汇餐厅').waitFor()
  await chooseTime(app)
  await enterCompanyMenu(app)
  await addDish(phone, app, '凯撒沙拉', 2)
  await checkout(app)
  const order = await placeOrder(phone, app)
  await payByWeChat(phone, app)
  await orderStatusIs(app, '餐厅已接单')

  // It has gone to another floor than the one that the home shows.
  const { addresses } = model.companies.companyOf(member)!
  // The copy differs from the home's address in id and room, so an order that took the home's
  // address instead of the old order's would fail the comparison below.
  addresses.push({ ...addresses[0], id: 'another', room: '3层前台' })
  order.address = model.companies.addressRecord(member, 'another')
  await phone.clock.advance(10 * 60_000)
  await orderStatusIs(app, '订单已送达')
  await pressOrderButton(app, '再来一单')
  await companyMenuIsThere(app)
  await button(app, '去结算').first().waitFor()
  await atRest(app)
  await checkout(app)
  const again = await placeOrder(phone, app)
  expect(again).toMatchObject({ company: order.company, address: order.address })
  // A single line with two salads, so nothing was added twice or left over from the first order.
  expect(again.bill.lines.map(({ quantity }) => quantity)).toEqual([2])
  await payByWeChat(phone, app)
  await orderStatusIs(app, '餐厅已接单')

  // Takes place in the model alone, so the company pages that are open still date from before.
  model.companies.leave(member)
  // Opened over the company's pages, as by a message.
  await phone.page.evaluate(
    (url) => window.phone.openLink(url),
    'qvapplinkurl://t1/qv_mube_newinfra/@/qv/ordering/menu/menu?label=delivery',
  )
  await app
    .getByText(/福州路390号/)
    .filter({ visible: true })
    .first()
    .waitFor()
  await atRest(app)
  // Pages below the menu can hold a group of the same name, hence the visible one.
  const dish = app
    .getByRole('group', { name: '三文鱼牛油果沙拉', exact: true })
    .filter({ visible: true })
    .first()
  await changeCart(phone, dish.getByRole('button', { name: /增加/ }))
  await button(app, '去结算').last().tap()
  await goPayButton(app).last().waitFor()
  await atRest(app)
  const own = await placeOrder(phone, app)
  // The address has to be one of the member's own and not the company's, which shows that nothing
  // of the earlier orders is carried over.
  expect(own.company).toBeUndefined()
  expect(member.addresses.map(({ id }) => id)).toContain(own.address?.id)
})

test('a neighbour chooses between the two kinds of store, and orders to the community, and then some more', async () => {
  const phone = await shop.switchOn()
  const app = await openCompanyHome(phone, {
    member: '13800000004',
    params: { enterpriseType: 'community' },
  })
  await button(app, /^Torvanel店/).waitFor()
  await atRest(app)
  await phone.page.evaluate(() => window.phone.back())
  await button(app, '配送餐厅：请选择门店').tap()
  await button(app, /^Torvanel店/).tap()
  await app.getByText('陆家嘴餐厅').waitFor()
  await atRest(app)
  await enterCompanyMenu(app)
  await addDish(phone, app, '凯撒沙拉', 2)
  await checkout(app)
  const order = await placeOrder(phone, app)
  expect(order).toMatchObject({
    company: { isCommunity: true },
    address: { mainAddress: '陆家嘴滨江花园' },
    store: { code: 'SHA003' },
  })
  // The order is booked for a time, so the status after paying is 预约成功 and not 餐厅已接单.
  expect(order.bookingDate).toBeGreaterThan(0)
  await payByWeChat(phone, app)
  await orderStatusIs(app, '预约成功')

  await pressOrderButton(app, '追加商品')
  await button(app, '退出追加').waitFor()
  await atRest(app)
  await addDish(phone, app, '黄金薯条')
  await checkout(app)
  const addition = await placeOrder(phone, app)
  expect(addition).toMatchObject({ appendTo: { id: order.id }, company: { isCommunity: true } })
})

test('who has left the company on another phone is told so, and finds its home as it is now', async () => {
  const phone = await shop.switchOn()
  const { companies, members } = phone.server.backend.model
  const app = await openCompanyHome(phone, { member: '13800000003' })
  await app.getByText('陆家嘴餐厅').waitFor()
  await atRest(app)
  await chooseTime(app)
  // The home has already been loaded and a time chosen, so the app learns of it after the next
  // tap.
  companies.leave(members.find('13800000003')!)
  await button(app, '立即点餐').tap()
  await app.getByText('您已不是该企业的成员，请重新绑定').waitFor()
  await button(app, '员工绑定').waitFor()
})

test('the menu that was asked for opens over no other page, and one is left for the page below it', async () => {
  const phone = await shop.switchOn()
  const { trouble } = phone.server.backend
  const app = await openCompanyHome(phone, { member: '13800000003' })
  await app.getByText('陆家嘴餐厅').waitFor()
  await atRest(app)
  await chooseTime(app)
  await phone.clock.advance(20 * 60_000)
  // A second and a half leaves time to open 我的卡包 before the restaurant lookup answers.
  trouble.ask('/store/lbsStore', { delay: 1500, times: 1 })
  // Listening starts before the tap, or the answer could come unnoticed.
  const answer = phone.page.waitForResponse(/lbsStore/)
  await button(app, '立即点餐').tap()
  await button(app, '我的卡包').tap()
  await answer
  await atRest(app)

  // This tap needs the cards to be on top, so it would fail if the late answer had opened a menu
  // over them.
  await button(app, '去使用').first().tap()
  await menuList(app).getByRole('group').first().waitFor()
  await atRest(app)
  await phone.page.evaluate(() => window.phone.back())
  await button(app, '狠心退出').tap()
  await menuList(app).waitFor({ state: 'detached' })
  // A trial checks that the button could be tapped, without tapping it: the cards are on top
  // again.
  await button(app, '去使用').first().tap({ trial: true })
})
