/*
 * Checks what a customer sees when a piece of the app's code does not arrive, and that the same
 * action works once it can. Three tests hold back one script with a 503, act until the failure is
 * told, call the release function and act again. The last one takes the whole browser context off
 * the network instead. The held scripts are matched by their names under /assets/, so the name
 * given to `withhold` has to be the beginning of a built file's name.
 */
import { expect, test } from 'vitest'
import { seedOrderAt } from '../backend/model/seedOrders'
import { type Phone, phones } from './phone'
import { button } from './steps/controls'
import { openOrder, pressOrderButton } from './steps/orderDetail'
import { findDish, openMenu } from './steps/ordering'
import { tapped } from './steps/patientCustomer'
import { cashierIsReady, openCashier, unpaidOrder } from './steps/paying'

const shop = phones()
const member = '13800000001'

/** A browser never asks again for a module that once did not come; a build's helper sees to it. */
const built = test.skipIf(process.env.FROM_SOURCE)

/** Until the answer is called, this piece of the app does not come to the phone, however often it is asked for. */
const withhold = ({ server }: Phone, piece: string) =>
  server.backend.trouble.ask(`/assets/${piece}-*.js`, { status: 503 })

built('a dish whose sheet did not come is told of, and opens at the next tap', async () => {
  const phone = await shop.switchOn()
  // Set before the menu opens, so a fetch ahead of the tap would fail as well.
  const release = withhold(phone, 'openCombo')
  const app = await openMenu(phone, { member })
  const dish = '海陆至尊比萨'
  const look = (await findDish(app, dish)).getByRole('button', { name: `查看${dish}` })
  await look.tap()
  await app.getByText('餐品信息获取失败，请稍后重试').waitFor()
  release()
  // isVisible answers at once and does not wait, so the poll repeats both the tap and the question
  // until the sheet is there.
  await expect
    .poll(async () => {
      await tapped(look)
      return app.getByRole('dialog', { name: dish }).isVisible()
    })
    .toBe(true)
})

built('a prepaid card that did not come leaves the cashier as it is, and opens at the next tap', async () => {
  const phone = await shop.switchOn()
  const release = withhold(phone, 'RechargeSheets')
  const app = await openCashier(phone, await unpaidOrder(phone))
  // The cashier must have settled first, so that the failure seen next comes from the card's code
  // alone.
  await cashierIsReady(app)
  const card = app.getByRole('button', { name: '充100元' })
  await card.tap()
  await app.getByRole('alert').getByText('加载失败，请稍后重试').waitFor()
  release()
  // The button takes one tap in half a second.
  await expect
    .poll(async () => {
      // A tap that comes too early is simply followed by another in the next round.
      await tapped(card)
      return app
        .getByRole('dialog')
        .getByRole('button', { name: /^确认支付/ })
        .isVisible()
    })
    .toBe(true)
})

built('a page that did not come is fetched by 重新加载, over the page from which it was opened', async () => {
  const phone = await shop.switchOn()
  await phone.page.evaluate((number) => window.phone.signIn(number), member)
  const release = withhold(phone, 'modify')
  const order = seedOrderAt(phone.server.backend.model, member, 'delivery', 'cooking')
  const app = await openOrder(phone, order)
  await pressOrderButton(app, '修改信息')
  await app.getByText('页面打不开了').waitFor()
  // Pressed while the piece is still held back: the error page has to stay, with a message, and
  // offer the same button again.
  await button(app, '重新加载').tap()
  await app.getByRole('alert').getByText('加载失败，请稍后重试').waitFor()
  release()
  await button(app, '重新加载').tap()
  await button(app, '保存').waitFor()
  // Shows that the order page was kept underneath: its own button can be pressed after one step
  // back.
  await phone.page.evaluate(() => window.phone.back())
  await pressOrderButton(app, '取消订单')
})

built(
  'without a network a question is asked all the same, and a tap whose code does not come is told of',
  async () => {
    const phone = await shop.switchOn()
    const menu = await openMenu(phone, { member })
    const settings = 'qvapplinkurl://t1/QV_Mube_1/@/qv/mySetting/home'
    // Works on the whole context, so the phone's page and the frames of its bundles lose the
    // network together.
    const offline = (is: boolean) => phone.page.context().setOffline(is)
    await offline(true)
    await menu.getByText('去领券').first().tap()
    await menu.getByRole('alert').getByText('加载失败，请稍后重试').waitFor()
    // The settings page has to load normally; the network goes away again just before the tap that
    // is being tested.
    await offline(false)

    await phone.page.evaluate((url) => window.phone.openLink({ url }), settings)
    const app = phone.bundle('QV_Mube_1')
    const signOut = app.getByText('退出登录')
    await signOut.waitFor()
    await offline(true)
    await signOut.tap()
    // The question appears although nothing can be fetched now, so its code must have reached the
    // phone before. last() picks a single button, since waitFor refuses several matches.
    await app.getByRole('dialog').getByRole('button').last().waitFor()
  },
)
