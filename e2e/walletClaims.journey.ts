/*
 * Drives the coupon wallet in a browser and checks claims, growing packets, paper codes and a
 * change of member. The tests start from openWallet, which hands over the phone, the bundle's
 * view, the backend's model and the member's record. Taps go through the page, while balances and
 * coupons are read straight from the model, so what is stored is checked along with what is shown.
 * Waits for visible text come between the two.
 */
import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { vGoldBalance } from '../backend/model/offers/vGoldBalance'
import { phones } from './phone'
import { atRest } from './rest'
import { checkout, placeOrder } from './steps/checkout'
import { addDish, DELIVERY_BUNDLE, menuList } from './steps/ordering'
import { chargesOf, payByWeChat } from './steps/paying'

const { switchOn } = phones()
const collector = '13800000006'

/**
 * The page must offer window.phone before signIn can be called on it, and the sign-in precedes the
 * tap that opens the wallet. The button of a coupon this member holds shows that the list has
 * arrived.
 */
async function openWallet() {
  const phone = await switchOn()
  await phone.page.waitForFunction(() => window.phone)
  await phone.page.evaluate((number) => window.phone.signIn(number), collector)
  await phone.page.getByRole('button', { name: '优惠券', exact: true }).tap()
  const app = phone.bundle('QV_Mube_1')
  await app.getByRole('button', { name: '使用满100减20元券' }).waitFor()
  await atRest(app)
  const chain = phone.server.backend.model
  return { phone, app, chain, member: chain.members.find(collector)! }
}

type App = Awaited<ReturnType<typeof openWallet>>['app']

/**
 * Exact, because one name can contain another: 满49减6元券 is part of 会员满49减6元券. Several coupons can
 * share a name, as the three packets do, and then the first is taken.
 */
const card = (app: App, name: string) => app.getByRole('group', { name, exact: true }).first()
const top = async (view: Locator) => (await view.boundingBox())!.y

/** Scrolls the wallet, whose far cards are not drawn, until one is there. */
async function findCard(app: App, name: string) {
  const found = card(app, name)
  // Scrolling to the last drawn group makes the list draw further cards, and the next turn looks
  // again. A drawn card is scrolled to itself and must still be visible afterwards. After 30 turns
  // the locator is returned even if nothing was found, so the caller's next step is the one that
  // fails.
  for (let turn = 0; turn < 30; turn++) {
    const isDrawn = await found.isVisible()
    await (isDrawn ? found : app.getByRole('group').last()).scrollIntoViewIfNeeded()
    await atRest(app)
    if (isDrawn && (await found.isVisible())) break
  }
  return found
}

test('V-gold is spent once for a double tap, and what is claimed comes in above the other coupons', async () => {
  const { app, chain, member } = await openWallet()
  // Set in the model before the balance is read, so that the exchange for 100 can be afforded and
  // the comparison starts from these points.
  member.points = 500
  const before = vGoldBalance(chain, member)
  await app.getByRole('button', { name: '满39减5，立即兑换' }).tap()
  // Both taps aim at the same confirmation; a balance lower by 200 would mean that both had been
  // carried out.
  await app.getByRole('dialog', { name: 'V金兑换' }).getByText('确认兑换').dblclick()
  await app.getByRole('button', { name: '使用满39减5元券' }).waitFor()
  expect(vGoldBalance(chain, member)).toBe(before - 100)

  await app.getByRole('button', { name: '满49减6，立即领取' }).tap()
  await app.getByRole('button', { name: '使用会员满49减6元券' }).waitFor()
  await atRest(app)
  // A smaller y is higher on the screen: tops of 100, 220 and 340 would satisfy both comparisons.
  const [newest, earlier, other] = await Promise.all(
    ['会员满49减6元券', '满39减5元券', '满100减20元券'].map((name) => top(card(app, name))),
  )
  expect([newest < earlier, earlier < other]).toEqual([true, true])
})

test('a red packet grows to what the customer chooses, and takes that off the order', async () => {
  const { phone, app } = await openWallet()
  await (await findCard(app, '聚餐膨胀神券')).getByRole('button', { name: '膨胀聚餐膨胀神券' }).tap()
  const question = app.getByRole('dialog', { name: '神券膨胀' })
  await question.getByRole('radio', { name: '18元，满99可用' }).tap()
  await question.getByRole('button', { name: '立即膨胀' }).dblclick()
  await app.getByRole('heading', { name: '膨胀成功' }).waitFor()
  await app.getByRole('button', { name: /^去使用 \(/ }).tap()
  // One of three has grown; the other two still can.
  await app.getByText('共2张').waitFor()
  await app.getByRole('button', { name: '外送' }).last().tap()

  const menu = phone.bundle(DELIVERY_BUNDLE)
  await menuList(menu).getByRole('group').first().waitFor()
  await atRest(menu)
  await addDish(phone, menu, '凯撒沙拉', 5)
  await checkout(menu)
  const order = await placeOrder(phone, menu)
  // Amounts are in hundredths of a yuan, so the 18元 chosen above must appear as 1800.
  const { reductions, total } = order.bill
  expect(reductions.map(({ name, amount }) => [name, amount])).toContainEqual(['聚餐膨胀神券', 1800])
  await payByWeChat(phone, menu)
  await expect.poll(() => chargesOf(phone, order.id)).toEqual([['WXPAY', total]])
})

test('a paper coupon is bound once, shown full screen, and leaves the wallet where it was', async () => {
  const { phone, app, member } = await openWallet()
  const held = member.coupons.length
  await app.getByRole('button', { name: '兑换/绑定' }).tap()
  await app.getByRole('button', { name: /^绑定优惠券/ }).tap()
  const code = app.getByRole('textbox', { name: '券码' })
  const bind = app.getByRole('button', { name: '立即绑定' })
  // The first code is too short for the rule of 6 to 20 characters; the others pass it in spite of
  // their spaces. As the messages differ, a wait cannot be met by the refusal before it.
  for (const [written, fault] of [
    ['88', '券码是6至20位字母或数字'],
    ['8806 9999 9999', '没有找到这张券，请核对券码'],
    ['8806 0000 1111', '这张券已过期'],
    ['8806 0000 2222', '这张券已绑定其他账户'],
  ]) {
    await code.fill(written)
    await bind.tap()
    await app.getByText(fault).waitFor()
  }
  expect(member.coupons.length).toBe(held)

  await app.getByRole('button', { name: '扫码填写' }).tap()
  await phone.page.getByRole('button', { name: '纸质券：满149减30元' }).tap()
  await bind.dblclick()
  await app.getByRole('alertdialog', { name: '绑定成功' }).getByText('去查看').tap()
  const coupon = card(app, '满149减30元券')
  await coupon.getByRole('button', { name: '使用满149减30元券' }).waitFor()
  expect(member.coupons.length).toBe(held + 1)

  await atRest(app)
  // Taken at rest, since the position must be exactly equal once the large code is closed.
  const place = await top(coupon)
  await coupon.getByRole('button', { name: '查看满149减30元券的券码' }).tap()
  await app.getByRole('dialog', { name: '券码大图' }).getByRole('button', { name: '关闭大图' }).tap()
  expect(await top(coupon)).toBe(place)
})

test('an expansion whose answer is lost has grown one packet, as the customer is told', async () => {
  const { phone, app, member } = await openWallet()
  // Asked for before the tap and for one request, so a repeated one gets its answer. One grown
  // coupon in the model then shows that the repeat did not grow another.
  phone.server.backend.trouble.ask('/expandCoupon/claim', { lost: true, times: 1 })
  const packet = await findCard(app, '午餐膨胀神券')
  // Nothing but the amount changes, so nothing is asked.
  await packet.getByRole('button', { name: '膨胀午餐膨胀神券' }).tap()
  await app.getByRole('heading', { name: '膨胀成功' }).waitFor()
  await app.getByRole('button', { name: '知道了' }).tap()
  await packet.getByRole('button', { name: '使用午餐膨胀神券' }).waitFor()
  expect(member.coupons.filter(({ grown }) => grown).length).toBe(1)

  const later = await findCard(app, '周末下午茶满40减15元券')
  await later.getByRole('button', { name: /^提醒我使用/ }).tap()
  await later.getByText('已预约').waitFor()
  expect(member.coupons.filter(({ isReminded }) => isReminded).length).toBe(1)
})

test('when the login ends in the open wallet, whoever signs in next sees nothing of the former member', async () => {
  const { phone, app } = await openWallet()
  await app.getByText('会员权益', { exact: true }).waitFor()
  // Set once the wallet has loaded, so that it strikes the query sent by the change of filter.
  phone.server.backend.trouble.ask('/wallet/queryAvailableCouponv2', { expired: true, times: 1 })
  await app.getByRole('radio', { name: '外送' }).tap()

  const sheet = phone.page.getByRole('dialog', { name: '登录' })
  await sheet.getByRole('textbox', { name: '手机号' }).fill('13800000001')
  await sheet.getByRole('button', { name: '获取验证码' }).tap()
  await phone.page.getByText(/验证码 \d+/).tap()
  await sheet.getByRole('button', { name: '登录', exact: true }).tap()
  await app.getByText('黑金会员权益').waitFor()
  await app.getByRole('button', { name: '使用满100减20元券' }).waitFor()
  await atRest(app)
  // isVisible answers at once without waiting, which is why the new member's coupon is awaited
  // first.
  expect(await card(app, 'APP专享满45减10元券').isVisible()).toBe(false)
})
