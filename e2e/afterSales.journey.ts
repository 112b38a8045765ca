/*
 * Follows orders after payment: changing them, cancelling, finding the store, refunds, complaints
 * and appeals. Each test puts an order straight into the backend's model at the stage it needs,
 * and opens its page by link on a simulated phone. The order object that the helpers return is the
 * backend's own, so a test can act on the screen and then read the outcome from that object. Time
 * passes when a test advances the phone's clock, often to a moment of the order's timeline, so
 * stages change exactly when the test wants them to.
 */
import type { FrameLocator } from 'playwright-core'
import { expect, test } from 'vitest'
import type { Order } from '../backend/model/orders'
import { seedOrderAt } from '../backend/model/seedOrders'
import { phones } from './phone'
import { button, field } from './steps/controls'
import { openOrder, orderLink, orderStatusIs, pressOrderButton } from './steps/orderDetail'
import { closeLogin, signInOnSheet } from './steps/signIn'

const shop = phones()
const member = '13800000001'
const minute = 60_000

/** Such an order can be cancelled for hours; one for now only until the kitchen begins, within a minute. */
const booked = { bookingDate: new Date('2026-06-10T15:00:00+08:00').getTime() }

/**
 * Both types are read from the parameters of seedOrderAt, the fourth and the fifth, so these
 * helpers follow when its signature changes.
 */
type Stage = Parameters<typeof seedOrderAt>[3]
type Sketch = Parameters<typeof seedOrderAt>[4]

const radio = (app: FrameLocator, name: string) => app.getByRole('radio', { name, exact: true })

/**
 * Signs the member in and seeds the order, but does not open it, so a test can still add to the
 * scene before the page loads. The system is set just for android, as the phone is taken to start
 * as ios.
 */
async function placed(kind: Order['kind'], stage: Stage, sketch?: Sketch, os: 'ios' | 'android' = 'ios') {
  const phone = await shop.switchOn()
  await phone.page.evaluate((number) => window.phone.signIn(number), member)
  if (os !== 'ios') await phone.page.evaluate((other) => window.phone.setOs(other), os)
  const { model, trouble } = phone.server.backend
  return { phone, model, trouble, order: seedOrderAt(model, member, kind, stage, sketch) }
}

/**
 * Takes the same arguments as placed and also opens the order's page. Use it when nothing has to
 * happen between the two.
 */
async function opened(...what: Parameters<typeof placed>) {
  const scene = await placed(...what)
  return { ...scene, app: await openOrder(scene.phone, scene.order) }
}

/**
 * Ends when the button's own label carries the new place, so that a save right after it sends that
 * place and not the old one.
 */
async function movePlace(app: FrameLocator, keyword: string) {
  await button(app, /^收货地址/).tap()
  await field(app, '搜索地址').fill(keyword)
  await button(app, new RegExp(`^${keyword}`))
    .first()
    .tap()
  await button(app, new RegExp(`^收货地址 ${keyword}`)).waitFor()
}

/**
 * Stops once the reason is chosen. The caller then either confirms the cancellation or takes up
 * what is offered for that reason.
 */
async function askToCancel(app: FrameLocator, reason: string) {
  await pressOrderButton(app, '取消订单')
  await button(app, '仍要取消').tap()
  await radio(app, reason).tap()
}

test('phone and house number are changed, once; a dropped connection is told as that', async () => {
  const { phone, app, order, trouble } = await opened('delivery', 'cooking')
  await app.getByRole('img', { name: 'AI质检中' }).waitFor()
  await pressOrderButton(app, '修改信息')
  await field(app, '手机号').fill('139')
  // Moving on to the next field is enough to bring the message about the unfinished number 139;
  // save has not been pressed yet.
  await field(app, '门牌号').fill('8号楼808')
  await app.getByText('请填写正确的手机号').waitFor()
  await field(app, '手机号').fill('+86 139-1234-5678')
  await phone.page.evaluate(() => window.phone.back())
  await button(app, '继续填写').tap()

  // The connection drops until mend() is called. The form must outlive the message, as the same
  // input is then saved without being typed again.
  const mend = trouble.ask('*/updateOrder', { dropped: true })
  await button(app, '保存').tap()
  await app.getByRole('alertdialog').getByText('网络不太顺畅，请稍后重试').waitFor()
  await button(app, '知道了').tap()
  mend()
  await button(app, '保存').tap()
  await app.getByText('修改信息成功,会导致配送时间过长~').waitFor()
  // The country code, the space and the hyphens are gone: +86 139-1234-5678 is stored as
  // 13912345678.
  expect(order.phone).toBe('13912345678')
  await app.getByText(/8号楼808$/).waitFor()
  // An order can be changed once. The offer to change it instead of cancelling must meet that same
  // limit.
  await pressOrderButton(app, '取消订单')
  await button(app, '修改订单').tap()
  await app.getByText('您已修改了订单，不能重复修改哦').waitFor()
})

test.each(['qv_mube_newinfra', 'QV_Mube_Tableorder'])(
  'an address out of range is refused, a near one taken: %s',
  async (bundle) => {
    const { phone, order } = await placed('delivery', 'paid')
    // Both bundles can show the order, so the link is the same but for the bundle's name. In the
    // first case the replacement changes nothing.
    const link = orderLink(order).replace('qv_mube_newinfra', bundle)
    // The map begins where the order goes, not where the phone is.
    await phone.page.evaluate(() => window.phone.setLocation(''))
    await phone.page.evaluate((to) => window.phone.openLink(to), link)
    const app = phone.bundle(bundle)
    // Kept to compare by identity: toBe passes only if the refused save left this very object in
    // place.
    const before = order.address
    await pressOrderButton(app, '修改信息')
    await button(app, /^收货地址/).tap()
    await app.getByText('锦福苑', { exact: true }).waitFor()
    await phone.page.evaluate(() => window.phone.back())

    await movePlace(app, '浦东国际机场')
    await button(app, '保存').tap()
    await app.getByText('修改地址超出下单门店配送范围，请重新修改').waitFor()
    expect(order.address).toBe(before)

    await movePlace(app, '人民广场')
    await button(app, '保存').tap()
    // The order's toolbar is back once the save is through; the model read any sooner might still
    // hold the old address.
    await app.getByRole('toolbar').waitFor()
    expect(order.address?.mainAddress).toMatch(/^人民广场/)
  },
  60_000,
)

test.each([
  ['delivery', '餐品选少了', /追加商品\s*合并配送还免配送费哦/],
  ['takeout', '没用优惠券', /继续下单$/],
] as const)('a %s order: the menu is offered instead of cancelling', async (kind, reason, offer) => {
  const { app, order } = await opened(kind, 'paid', booked)
  await askToCancel(app, reason)
  await button(app, offer).tap()
  await app.getByLabel('菜单', { exact: true }).waitFor()
  // Taking the offer must leave the order alone, because 确认取消 was never pressed.
  expect(order.cancelled).toBeUndefined()
})

test('a carry-out order: a remark is offered, and then it is cancelled outright, the keyboard up', async () => {
  const { phone, app, order } = await opened('takeout', 'paid', booked)
  await askToCancel(app, '忘记备注了')
  await button(app, /去备注$/).tap()
  await field(app, '订单备注').fill('少冰')
  await button(app, '保存').tap()
  // No message is waited for after saving the remark, so the model is polled until it has arrived.
  await expect.poll(() => order.remark).toBe('少冰')

  await askToCancel(app, '其他原因')
  await phone.page.evaluate(() => window.phone.change({ keyboard: true }))
  await field(app, '补充说明（选填）').fill('临时出差')
  // Both the button and the field must end above the upper edge of the keyboard. Their positions
  // are polled, since the page may still be moving after the keyboard has come up.
  const keyboard = (await phone.page.locator('.keyboard').boundingBox())!
  for (const control of [button(app, '确认取消'), field(app, '补充说明（选填）')])
    await expect
      .poll(async () => {
        const box = (await control.boundingBox())!
        return box.y + box.height
      })
      .toBeLessThan(keyboard.y)
  await button(app, '确认取消').tap()
  await orderStatusIs(app, '订单已取消')
  // The chosen reason and the words typed for it are stored as one text, joined by a full-width
  // colon.
  expect(order.cancelled?.reason).toBe('其他原因：临时出差')
  expect(order.refunds).toMatchObject([{ amount: order.bill.total }])
})

test('what was added to an order is named, and goes with it; a lost answer is told as what it was', async () => {
  const { phone, model, trouble, order } = await placed('delivery', 'paid', booked)
  // The second order is tied to the first before the page opens, which is why this test uses
  // placed and not opened.
  const addition = Object.assign(seedOrderAt(model, member, 'delivery', 'paid', booked), { appendTo: order })
  const app = await openOrder(phone, order)
  await pressOrderButton(app, '取消订单')
  await app
    .getByRole('alertdialog')
    .getByText(/一同取消并退款/)
    .waitFor()
  await button(app, '仍要取消').tap()
  await app.getByText(/一同取消并退款/).waitFor()
  await radio(app, '计划有变，不想要了').tap()
  // The backend cancels, but its answer is lost once. The page has to find out that the order is
  // cancelled and say so, with no word about the network.
  trouble.ask('/cashier/order/cancel', { lost: true, times: 1 })
  await button(app, '确认取消').tap()
  await app.getByText('订单已取消').first().waitFor()
  expect(await app.getByText(/网络/).count()).toBe(0)
  await app.getByText('以下追加的餐品已一同取消').waitFor()
  expect(addition.refunds).toMatchObject([{ amount: addition.bill.total }])
})

test('a cancellation that comes too late is told, and leads back to the order as it stands', async () => {
  const { phone, app, model, order } = await opened('delivery', 'paid', booked)
  await askToCancel(app, '计划有变，不想要了')
  // The clock moves only after the reason is chosen, by the time left until cooking begins. The
  // page thus still offers a cancellation that the backend no longer grants.
  await phone.clock.advance(model.orders.timeline(order)!.cooking - model.now())
  await button(app, '确认取消').tap()
  await app.getByText(/餐品已开始制作，无法取消/).waitFor()
  await orderStatusIs(app, '餐品制作中')
  expect(order.cancelled).toBeUndefined()
})

test.each([
  ['ios', 4, 'iosamap://path'],
  ['android', 3, 'androidamap://route/plan/'],
] as const)('the store guide hands the way to a map app: %s', async (os, apps, address) => {
  const { phone, app, order } = await opened('takeout', 'ready', {}, os)
  await button(app, '导航').tap()
  await button(app, '导航到人民广场餐厅').waitFor()
  await button(app, '导航到人民广场餐厅').tap()
  // The pattern takes names of two characters before 地图, such as 高德地图. The exact number is checked
  // because it differs between the systems: four on ios, three on android.
  await expect.poll(() => button(app, /^..地图$/).count()).toBe(apps)
  await button(app, '高德地图').tap()
  // The phone shows the address that it was asked to open, which must carry the store's own
  // position as the destination.
  expect(await phone.page.getByText(address).innerText()).toContain(
    `dlat=${order.store.latitude}&dlon=${order.store.longitude}`,
  )
})

test('a booked carry-out is picked up, refunded in part, once, and the refund followed', async () => {
  const bookingDate = new Date('2026-06-10T14:00:00+08:00').getTime()
  const { phone, model, order } = await placed('takeout', 'paid', {
    bookingDate,
    dishes: ['鲜柠檬红茶', '鲜柠檬红茶', '鲜柠檬红茶', '双人欢享餐'],
  })
  // One second past the moment when the food is ready, so that the order surely stands at that
  // stage when its page opens.
  await phone.clock.advance(model.orders.timeline(order)!.ready - model.now() + 1000)
  const app = await openOrder(phone, order)
  await pressOrderButton(app, '申请售后')
  await button(app, '我已取餐').tap()
  await button(app, '申请退款').tap()
  // The dish's name may also stand in groups that offer no choice, so only a group with a radio in
  // it counts.
  const tea = app.getByRole('group', { name: '鲜柠檬红茶' }).filter({ has: app.getByRole('radio') })
  await tea.getByText('鲜柠檬红茶').first().tap()
  // The tap before picks one tea and this makes it two of the three, as 已退2份 confirms at the end.
  // Picking a part of the set meal next brings the notice that a set is refunded whole.
  await button(app, '增加').tap()
  await app.getByRole('group', { name: '双人欢享餐' }).getByRole('radio').nth(1).tap()
  await app.getByText(/套餐需整份退款/).waitFor()
  // The page shows yuan and the model counts hundredths, so the sum is multiplied by 100 and
  // rounded: 1.1 * 100 gives 110.00000000000001. If no sum is found this is NaN, and the
  // comparison below fails.
  const promised = Number(/¥([\d.]+)/.exec(await app.getByText(/^预计退款/).innerText())?.[1])
  await button(app, '提交申请').tap()
  await radio(app, '餐品撒漏').tap()
  await button(app, '确定').tap()
  await radio(app, '餐品撒漏').waitFor({ state: 'detached' })
  // A double press must ask for one refund; a second entry in order.refunds would fail the check
  // below. One tea stays with the guest, so isLast is false.
  await button(app, '提交申请').dblclick()

  await orderStatusIs(app, '等待餐厅确认')
  expect(order.refunds).toMatchObject([{ amount: Math.round(promised * 100), isLast: false }])
  await phone.clock.advance(minute)
  await orderStatusIs(app, '退款成功')
  await button(app, '退款规则').tap()
  await button(app, '关闭').tap()
  await phone.page.evaluate(() => window.phone.back())
  await app.getByText('已退2份').first().waitFor()
})

test('a missing dish is reported, and the restaurant answers', async () => {
  const { phone, app } = await opened('delivery', 'done')
  await pressOrderButton(app, '申请售后')
  await button(app, '问题反馈').tap()
  await radio(app, '餐品少送/错送，需要补送').tap()
  await field(app, '请描述您遇到的问题').fill('少了一杯红茶')
  await button(app, '提交').tap()
  await orderStatusIs(app, '处理中')
  await phone.clock.advance(2 * minute)
  await app.getByText('非常抱歉，餐厅将致电与您确认补送。').waitFor()
})

test('a login that is over is renewed over the form, which keeps what was written', async () => {
  const { phone, app, model, order } = await opened('delivery', 'done')
  await pressOrderButton(app, '申请售后')
  await button(app, '问题反馈').tap()
  await field(app, '请描述您遇到的问题').fill('少了一杯红茶')
  model.sessions.endAll(order.member)
  await button(app, '提交').tap()
  // The login is closed once and asked for again by the next press. After signing in, the
  // complaint goes out with the words typed before the session ended.
  await closeLogin(phone)
  await button(app, '提交').tap()
  await signInOnSheet(phone, member)
  await orderStatusIs(app, '处理中')
  expect(order.complaints).toMatchObject([{ content: '少了一杯红茶' }])
})

test('a form has its order and its words again after another order was opened over it', async () => {
  const { phone, app, model, order } = await opened('delivery', 'done')
  await pressOrderButton(app, '申请售后')
  await button(app, '问题反馈').tap()
  await field(app, '请描述您遇到的问题').fill('少了一杯红茶')
  // The second order opens in the same app, over the unsent form. After going back, the complaint
  // must land on the first order, and with its text.
  await openOrder(phone, seedOrderAt(model, member, 'delivery', 'delivering'))
  await orderStatusIs(app, '骑手配送中')
  await phone.page.evaluate(() => window.phone.back())
  await button(app, '提交').tap()
  await orderStatusIs(app, '处理中')
  expect(order.complaints).toMatchObject([{ content: '少了一杯红茶' }])
})

test('a table order: pizza progress, AI report, appeal, and a whole refund', async () => {
  // The same pizza is ordered twice, so its progress and its reports exist twice. That is why
  // first() and last() are used below.
  const { phone, app, model, order } = await opened('table', 'paid', {
    ...booked,
    dishes: ['海陆至尊比萨', '海陆至尊比萨', '双人欢享餐'],
    paysLater: true,
  })
  // The first step is short, so the kitchen begins only when the page is there.
  await orderStatusIs(app, '已下单')
  await phone.clock.advance(model.orders.timeline(order)!.cooking - model.now())
  const progress = app.getByRole('group', { name: '海陆至尊比萨制作进度' })
  await button(app, /查看进度/)
    .first()
    .tap()
  await progress
    .first()
    .getByText(/制饼ing/)
    .waitFor()
  await phone.clock.advance(model.orders.timeline(order)!.ready - model.now())
  await progress.getByRole('button', { name: '查看报告' }).last().waitFor()
  await button(app, /查看进度/)
    .last()
    .tap()
  await progress.getByRole('button', { name: '查看报告' }).last().tap()
  const reports = app.getByRole('listitem').filter({ hasText: '品质达标' })
  // Opened from the last pizza, the list must scroll to that pizza's report and mark it as the
  // current one. Its position is polled because scrolling takes time.
  await expect.poll(async () => (await reports.last().boundingBox())?.y).toBeLessThan(350)
  expect(await reports.last().getAttribute('aria-current')).toBe('true')
  await button(app, '关闭').tap()

  await phone.clock.advance(10 * minute)
  await orderStatusIs(app, '已完成')
  await pressOrderButton(app, '我要申诉')
  await radio(app, '订单金额有误').tap()
  // Another order is opened over the appeal with a reason already chosen. The model shows later
  // that the choice was kept and went to the right order.
  await openOrder(phone, seedOrderAt(model, member, 'table', 'done'))
  await orderStatusIs(app, '已完成')
  await phone.page.evaluate(() => window.phone.back())
  await button(app, '提交申诉').tap()
  await app.getByText(/^您的申诉已受理/).waitFor()
  expect(order.appeal?.reason).toBe('订单金额有误')
  await phone.clock.advance(2 * minute)
  await app.getByText('您的申诉已通过').waitFor()
  await phone.page.evaluate(() => window.phone.back())

  await pressOrderButton(app, '申请售后')
  await app.getByRole('checkbox', { name: '全选' }).tap()
  await button(app, '请选择').tap()
  await radio(app, '等待时间过长').tap()
  await button(app, '确定').tap()
  await button(app, '提交申请').tap()
  await orderStatusIs(app, '等待餐厅确认')
  // With everything selected the refund equals the whole bill, and isLast is true because nothing
  // is left to refund.
  expect(order.refunds).toMatchObject([{ amount: order.bill.total, isLast: true }])
})
