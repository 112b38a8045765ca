/*
 * Works the sheet on which a dish is looked at and customised, and follows the result into the
 * cart. Each test enters through atTheMenu, opens a dish with openDish, changes it with step, and
 * most often ends at the cart line. The sheet is a locator by the dish's name, so one variable
 * serves again when the same dish is reopened from the menu or from the cart.
 */
import type { FrameLocator, Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { phones } from './phone'
import { findDish, openMenu } from './steps/ordering'

const shop = phones()
const PIZZA = '海陆至尊比萨'

/**
 * Sizes are marked as sold out in every store before the menu opens, so it does not matter which
 * store the customer is given.
 */
async function atTheMenu(soldOut: string[] = []) {
  const phone = await shop.switchOn()
  for (const store of phone.server.backend.model.stores) {
    for (const linkId of soldOut) store.soldOut.add(linkId)
  }
  return { phone, app: await openMenu(phone, { member: '13800000001' }) }
}

async function openDish(app: FrameLocator, name: string) {
  await (await findDish(app, name)).getByRole('button', { name: `查看${name}` }).tap()
  const sheet = app.getByRole('dialog', { name })
  await sheet.waitFor()
  return sheet
}

const step = (sheet: Locator, group: string, name: '增加' | '减少') =>
  sheet.getByRole('group', { name: group, exact: true }).getByRole('button', { name }).tap()

/**
 * The number of pieces is part of the cart button's name. The tap therefore waits until the cart
 * holds exactly that many, and a wrong count fails here.
 */
async function cartLine(app: FrameLocator, name: string, pieces: number) {
  await app.getByRole('button', { name: `购物车，${pieces}件餐品` }).tap()
  return app.getByRole('dialog', { name: '购物车' }).getByRole('listitem', { name })
}

test('a pizza without onions is remembered, added twice at the price on the button, and edited', async () => {
  const { app } = await atTheMenu()
  const sheet = await openDish(app, PIZZA)
  await sheet.getByRole('checkbox', { name: '薄脆' }).tap()
  await step(sheet, '洋葱', '减少')
  await step(sheet, '芝士', '增加')
  await sheet.getByRole('button', { name: '保存定制', exact: true }).tap()
  await sheet.getByText('已保存定制喜好').waitFor()
  // The sheet is left without adding anything. What it shows when it is opened again can only come
  // from the saved preference.
  await sheet.getByRole('button', { name: '返回' }).tap()
  await sheet.waitFor({ state: 'detached' })

  await openDish(app, PIZZA)
  await sheet.getByRole('button', { name: '取消保存', exact: true }).waitFor()
  await step(sheet, '数量', '增加')
  // The second tap of a double tap must add nothing.
  await sheet.getByRole('button', { name: '¥200 加入购物车' }).evaluate((button: HTMLElement) => {
    // Both clicks run in one go inside the page, so no answer from the backend can come between
    // them. The cart must then hold 2 pieces, not 4.
    button.click()
    button.click()
  })
  await sheet.waitFor({ state: 'detached' })
  const line = await cartLine(app, PIZZA, 2)
  // The line's text runs over several rows, and a plain dot would stop at the first line break.
  await expect.poll(() => line.innerText()).toMatch(/薄脆[\s\S]*洋葱[\s\S]*¥200/)

  await line.getByRole('button', { name: '修改' }).tap()
  await sheet.getByText('薄脆，9寸，多加芝士*1，(去)洋葱*1').last().waitFor()
  await step(sheet, '芝士', '减少')
  // Two with extra cheese cost 200, so one is 100; without the cheese it is 92, which puts the
  // cheese at 8. The button names the price of one piece, the cart line that of both: 2 x 92 =
  // 184.
  await sheet.getByRole('button', { name: '¥92 选好了' }).tap()
  await line.getByText('¥184').first().waitFor()
  // These two read the text once without waiting, which is sound only because the new price has
  // appeared by now.
  expect(await line.innerText()).toMatch(/洋葱/)
  expect(await line.innerText()).not.toMatch(/芝士/)
})

test('a pizza that did not reach the cart keeps its sheet, and goes there with the next tap', async () => {
  const { phone, app } = await atTheMenu()
  const sheet = await openDish(app, PIZZA)
  await sheet.getByRole('checkbox', { name: '薄脆' }).tap()
  await step(sheet, '芝士', '增加')
  // No number of times is given, so the fault lasts until the returned function is called.
  const mend = phone.server.backend.trouble.ask('/cart/confirm', { dropped: true })
  await sheet.getByRole('button', { name: '加入购物车' }).tap()
  await app.getByText(/网络/).waitFor()
  mend()
  await sheet.getByRole('button', { name: '加入购物车' }).tap()
  await sheet.waitFor({ state: 'detached' })
  // One piece, with crust and cheese as chosen: the failed attempt neither counted nor lost the
  // choices.
  const line = await cartLine(app, PIZZA, 1)
  await line.getByText(/薄脆.*芝士/).waitFor()
})

test('a sold-out size offers a reminder in place of adding', async () => {
  const { phone, app } = await atTheMenu(['10401-crust1-size2'])
  const sheet = await openDish(app, PIZZA)
  await sheet.getByRole('checkbox', { name: '12寸' }).tap()
  await sheet.getByRole('button', { name: '到货提醒' }).tap()
  // The question for permission belongs to the phone and lies outside the app's frame, so it is
  // sought on the page. Granting it does not set the reminder yet; the button is tapped again.
  await phone.page.getByRole('dialog').getByRole('button', { name: '允许', exact: true }).tap()
  await sheet.getByRole('button', { name: '到货提醒' }).tap()
  await sheet.getByRole('button', { name: '已设置提醒' }).waitFor()
  expect(await sheet.getByRole('button', { name: '加入购物车' }).count()).toBe(0)
  await sheet.getByRole('checkbox', { name: '9寸' }).tap()
  await sheet.getByRole('button', { name: '¥92 加入购物车' }).waitFor()
})

test('a dish without choices is looked at, and two are added from there', async () => {
  const { app } = await atTheMenu()
  const sheet = await openDish(app, '凯撒沙拉')
  await sheet.getByText('主要原料').waitFor()
  await step(sheet, '数量', '增加')
  await sheet.getByRole('button', { name: '¥64 加入购物车' }).tap()
  await sheet.waitFor({ state: 'detached' })
  await (await cartLine(app, '凯撒沙拉', 2)).getByText('¥64').first().waitFor()
})
