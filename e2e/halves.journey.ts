/*
 * Drives the builder of a pizza with two tastes, from the menu into the cart and back for an edit.
 * `atThePizza` can mark tastes as sold out, then opens the menu and the pizza; the small helpers
 * find its options, halves and footer. The first test carries the footer's price through a
 * cancelled and a confirmed change of base, the cart and an edit. The second leaves one taste in
 * stock and checks that adding is refused and that leaving is asked about.
 */
import type { FrameLocator } from 'playwright-core'
import { expect, test } from 'vitest'
import { phones } from './phone'
import { findDish, openMenu } from './steps/ordering'

const shop = phones()
const PIZZA = '随心双拼比萨'
const [LEFT, RIGHT] = ['海陆至尊比萨', '夏威夷风光比萨']

/**
 * By default nothing is sold out. The stock is changed before the menu opens, so the app never
 * sees the earlier state.
 */
async function atThePizza(soldOut: (linkId: string) => boolean = () => false) {
  const phone = await shop.switchOn()
  const { model } = phone.server.backend
  // Every store is marked, so it does not matter which one the menu opens for.
  for (const store of model.stores) {
    for (const linkId of model.product('10301')!.rounds[0].dishes.filter(soldOut)) store.soldOut.add(linkId)
  }
  const app = await openMenu(phone, { member: '13800000001' })
  await (await findDish(app, PIZZA)).getByRole('button', { name: `查看${PIZZA}` }).tap()
  await footer(app).waitFor()
  return app
}

const footer = (app: FrameLocator) => app.getByRole('toolbar', { name: '双拼结算' })
const add = (app: FrameLocator) => footer(app).getByRole('button', { name: '加入购物车' })
/**
 * Matches the beginning of the label, whatever follows the name there. The name becomes part of a
 * pattern, so it must hold no special characters.
 */
const option = (app: FrameLocator, name: string) =>
  app.getByRole('checkbox', { name: new RegExp(`^${name}`) })
/**
 * The remove button inside a half's group is the sign that the taste lies on that half.
 */
const onHalf = (app: FrameLocator, side: string, taste: string) =>
  app.getByRole('group', { name: side }).getByRole('button', { name: `移除${taste}` })
/**
 * Spaces and line breaks go first, so "¥ 89 .5" is read as "¥89.5". The first price in the footer
 * counts, and a footer without one makes this throw.
 */
const shownPrice = async (app: FrameLocator) =>
  (await footer(app).innerText()).replace(/\s/g, '').match(/¥[\d.]+/)![0]

/**
 * The first taste goes to the left half and the second to the right. The waits at the end matter
 * to callers, who read the price straight afterwards.
 */
async function chooseAll(app: FrameLocator) {
  await option(app, LEFT).tap()
  await option(app, RIGHT).tap()
  await app.getByRole('group', { name: '芝士', exact: true }).getByRole('button', { name: '增加' }).tap()
  await onHalf(app, '左半边', LEFT).waitFor()
  await onHalf(app, '右半边', RIGHT).waitFor()
  await app.getByRole('figure').getByText('芝士').waitFor()
}

test('two tastes and a topping outlast a cancelled change of base, cost what the footer says, and open again', async () => {
  const app = await atThePizza()
  await chooseAll(app)
  const first = await shownPrice(app)

  await option(app, '12寸').tap()
  await app.getByRole('button', { name: '取消', exact: true }).tap()
  // The question has to be gone before the halves and the price are compared with what they were.
  await app.getByText('是否变更饼底和尺寸').waitFor({ state: 'hidden' })
  await onHalf(app, '左半边', LEFT).waitFor()
  expect(await shownPrice(app)).toBe(first)

  await option(app, '12寸').tap()
  await app.getByRole('button', { name: '确认', exact: true }).tap()
  await app.getByRole('figure', { name: '手拍/12寸' }).waitFor()
  // A confirmed change of base empties the pizza, so no button to remove a taste is left in the
  // figure.
  expect(await app.getByRole('figure').getByRole('button').count()).toBe(0)
  // force skips the wait for an enabled button, so the tap is sent even when the button is shown
  // as disabled.
  await add(app).tap({ force: true })
  await app.getByText('请选择2种口味').waitFor()

  await chooseAll(app)
  const price = await shownPrice(app)
  expect(price).not.toBe(first)
  // Both clicks run in one go inside the page, with no pause for a render between them. The cart
  // must still count one piece.
  await add(app).evaluate((button: HTMLElement) => {
    button.click()
    button.click()
  })
  await app.getByRole('button', { name: '购物车，1件餐品' }).tap()
  const line = app.getByRole('dialog', { name: '购物车' }).getByRole('listitem', { name: PIZZA })
  await line.getByText(price).first().waitFor()

  await line.getByRole('button', { name: '修改' }).tap()
  await app.getByRole('figure', { name: '手拍/12寸' }).getByText('芝士').waitFor()
  expect(await shownPrice(app)).toBe(price)
  await app.getByRole('button', { name: `移除${RIGHT}` }).tap()
  await option(app, '照烧鸡肉比萨').tap()
  await app.getByRole('button', { name: '移除照烧鸡肉比萨' }).waitFor()
  const edited = await shownPrice(app)
  await add(app).tap()
  await line.getByText(/照烧鸡肉/).waitFor()
  await line.getByText(edited).first().waitFor()
  // innerText needs a single match, so this also fails if the edit had added a second line instead
  // of changing the first.
  expect(await line.innerText()).not.toContain(RIGHT)
})

test('with one taste left the pizza cannot be added, and is not given up without a question', async () => {
  // Every taste but one is sold out, so a second half can never be filled.
  const app = await atThePizza((linkId) => linkId !== '10401')
  await option(app, LEFT).tap()
  await onHalf(app, '左半边', LEFT).waitFor()
  await add(app).tap({ force: true })
  await app.getByText('口味已售罄，请看看别的').waitFor()

  const back = app.getByRole('button', { name: '返回' })
  // Leaving is tried twice: staying must keep the chosen taste, and 离开 must take the builder off
  // the page.
  await back.tap()
  await app.getByRole('button', { name: '继续选择', exact: true }).tap()
  await onHalf(app, '左半边', LEFT).waitFor()
  await back.tap()
  await app.getByRole('button', { name: '离开', exact: true }).tap()
  await footer(app).waitFor({ state: 'detached' })
})
