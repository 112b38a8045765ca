import { expect, test } from 'vitest'
import { seedOrderAt } from '../backend/model/seedOrders'
import { phones } from './phone'
import { checkout, placeOrder } from './steps/checkout'
import { button, showsCount } from './steps/controls'
import { addDish, changeCart, findDish, followMenuLink, menuList, openMenu } from './steps/ordering'
import { payByWeChat } from './steps/paying'

const { switchOn } = phones()

const MEMBER = '13800000001'

test('what goes well with a dish is offered under it, and added from there', async () => {
  const phone = await switchOn()
  const app = await openMenu(phone)
  await addDish(phone, app, '凯撒沙拉')
  const strip = app.getByRole('list', { name: '顺手带一件' })
  const offered = strip
    .getByRole('listitem')
    .filter({ has: app.getByRole('button', { name: '增加' }) })
    .first()
  await changeCart(phone, button(offered, '增加'))
  await showsCount(offered, 1)
  await changeCart(phone, button(offered, '减少'))
  await button(offered, '减少').waitFor({ state: 'hidden' })

  await app.getByRole('tablist', { name: '筛选' }).getByRole('tab').nth(1).tap()
  await strip.waitFor({ state: 'detached' })
})

test('a long class unfolds and folds; a banner leads to its class', async () => {
  const phone = await switchOn({ width: 320, height: 640 })
  const app = await openMenu(phone)
  await button(app, '超值套餐').tap()
  await app.getByRole('tab', { name: /套餐/, selected: true }).first().waitFor()

  const folded = await findDish(app, '小食拼盘')
  await folded.waitFor()
  const fold = folded.locator('xpath=following::*[@aria-expanded="true"][1]')
  await fold.tap()
  await folded.waitFor({ state: 'detached' })
})

test('what a member has bought before stands first, and is added by its name', async () => {
  const phone = await switchOn()
  const app = await openMenu(phone, { member: MEMBER })
  const rows = menuList(app).getByRole('listitem')
  await expect.poll(() => rows.count()).toBe(3)
  await button(menuList(app), '查看更多').first().tap()
  await expect.poll(() => rows.count()).toBeGreaterThan(3)

  const plain = rows.filter({ has: button(app, '增加') }).first()
  await changeCart(phone, plain.getByText((await plain.getAttribute('aria-label'))!))
  await showsCount(plain, 1)
})

test("what stands above a member's dishes comes with them", async () => {
  const phone = await switchOn()
  seedOrderAt(phone.server.backend.model, MEMBER, 'delivery', 'paid')
  phone.server.backend.trouble.ask('/hosts/*', { delay: 100 })
  // From the first picture on, which no locator is quick enough for.
  const places = phone.page.evaluate(async () => {
    const seen = new Set<number>()
    for (let end = Number.POSITIVE_INFINITY; performance.now() < end; ) {
      await new Promise(requestAnimationFrame)
      const app = document.querySelector('iframe')?.contentDocument
      const dish = app?.querySelector('[aria-label=菜单] [role=group]')
      if (!dish) continue
      end = Math.min(end, performance.now() + 3000)
      seen.add(Math.round(dish.getBoundingClientRect().top))
    }
    return [...seen]
  })
  const app = await followMenuLink(phone, { member: MEMBER })
  await button(app, '追加商品').waitFor()
  expect(await places).toHaveLength(1)
})

test('a class that was tapped at once stays in its place when another comes before it', async () => {
  const phone = await switchOn()
  let release = () => {}
  const isAwaited = new Promise<void>((resolve) => {
    release = resolve
  })
  await phone.page.route('**/menu/guessYouLike*', async (route) => {
    await isAwaited
    await route.continue()
  })
  const app = await followMenuLink(phone, { member: MEMBER })
  const classes = app.getByRole('tablist', { name: '分类' })
  await classes.getByRole('tab', { name: '意面' }).tap()
  const header = menuList(app).getByRole('heading', { name: '意面', exact: true })
  await header.waitFor()
  const before = await header.boundingBox()
  release()
  await classes.getByRole('tab', { name: '我常买' }).waitFor({ state: 'attached' })
  expect((await header.boundingBox())?.y).toBe(before?.y)
  await classes.getByRole('tab', { name: '意面', selected: true }).waitFor()
})

test('more is added to an order that was just paid, without a second fee', async () => {
  const phone = await switchOn()
  const app = await openMenu(phone, { member: MEMBER })
  await addDish(phone, app, '凯撒沙拉', 2)
  await checkout(app)
  const first = await placeOrder(phone, app)
  await payByWeChat(phone, app)
  await app.getByRole('toolbar', { name: '订单操作' }).waitFor()
  await phone.page.evaluate(() => window.phone.back())

  await app.getByText(/请在12:0\d前完成商品追加/).waitFor()
  await button(app, '追加规则').tap()
  await app.getByRole('dialog').getByText('不再收取外送费').waitFor()
  await button(app.getByRole('dialog'), '关闭').tap()

  await button(app, '追加商品').tap()
  await app.getByText(/还剩0[12]:\d\d，请尽快完成追加商品/).waitFor()
  await addDish(phone, app, '黄金薯条')
  await checkout(app)
  await app.getByText(/已有订单按本单送达时间合并配送，追加还剩/).waitFor()
  const addition = await placeOrder(phone, app)
  await payByWeChat(phone, app)
  await expect.poll(() => addition.paidAt).toBeDefined()
  expect(addition.appendTo).toBe(first)
  // The fries and their box.
  expect(addition.bill.total).toBe(1600 + 100)

  await app.getByRole('toolbar', { name: '订单操作' }).waitFor()
  await phone.page.evaluate(() => window.phone.back())
  await app.getByRole('radio', { name: '外送' }).waitFor()
  await button(app, '退出追加').waitFor({ state: 'detached' })
})

test('an addition that is given up, or too late, gives the own cart back', async () => {
  const phone = await switchOn()
  seedOrderAt(phone.server.backend.model, MEMBER, 'delivery', 'paid')
  const app = await openMenu(phone, { member: MEMBER })
  await addDish(phone, app, '凯撒沙拉', 2)

  const reconnect = phone.server.backend.trouble.ask('/cart/*Append', { dropped: true })
  const isUnanswered = phone.page.waitForEvent('requestfailed', (request) =>
    request.url().includes('queryCanAppend'),
  )
  await button(app, '追加商品').tap()
  await isUnanswered
  reconnect()
  await button(app, '追加商品').tap()
  await button(app, '退出追加').tap()
  await button(app, '追加商品').waitFor()
  await showsCount(await findDish(app, '凯撒沙拉'), 2)

  await button(app, '追加商品').tap()
  await button(app, '退出追加').waitFor()
  await addDish(phone, app, '黄金薯条')
  await checkout(app)
  await phone.clock.advance(3 * 60_000)
  await app.getByText('已超过追加时间').waitFor()
  await button(app, /追加商品|退出追加/).waitFor({ state: 'detached' })
  await showsCount(await findDish(app, '凯撒沙拉'), 2)
})

test('who leaves with offers unused is shown them first', async () => {
  const phone = await switchOn()
  const app = await openMenu(phone, { member: MEMBER })
  const offersAreIn = phone.page.waitForResponse('**/coupon/list*')
  await addDish(phone, app, '凯撒沙拉', 2)
  await (await offersAreIn).finished()
  const popup = app.getByRole('dialog').filter({ hasText: '啊？不再看看吗？' })
  await button(app, '返回').tap()
  await popup.getByRole('button', { name: /膨胀神券.*¥5\s/ }).waitFor()
  await button(popup, '继续点餐').tap()
  await popup.waitFor({ state: 'detached' })

  await button(app, '返回').tap()
  await popup.getByRole('button', { name: /膨胀神券/ }).tap()
  const packets = app.getByRole('region', { name: '红包' })
  await button(packets, '确定').tap()
  await packets.waitFor({ state: 'detached' })

  await phone.page.evaluate(() => window.phone.back())
  await popup.waitFor()
  await phone.page.evaluate(() => window.phone.back())
  await button(popup, '狠心退出').tap()
  await expect.poll(() => phone.page.evaluate(() => window.phone.routes().at(-1)?.page)).toBe('home')
})
