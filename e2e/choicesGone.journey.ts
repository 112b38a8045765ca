/** What a customer is told when a product's choices are gone or cannot be priced. Nothing of it reaches the cart. */
import type { FrameLocator } from 'playwright-core'
import { expect, test } from 'vitest'
import { type Phone, phones } from './phone'
import { chooseDish, mealFooter, openMeal } from './steps/meals'
import { findDish, openMenu } from './steps/ordering'

const shop = phones()
const PIZZA = '海陆至尊比萨'

async function atTheMenu() {
  const phone = await shop.switchOn()
  return { phone, app: await openMenu(phone, { member: '13800000001' }) }
}

/**
 * Writes straight into the backend's model, without a request from the app. Every store gets the
 * link ids, so it makes no difference which of them the phone is ordering from.
 */
function sellOut({ server }: Phone, linkIds: string[]) {
  for (const store of server.backend.model.stores) for (const linkId of linkIds) store.soldOut.add(linkId)
}

const look = async (app: FrameLocator, name: string) =>
  (await findDish(app, name)).getByRole('button', { name: `查看${name}` }).tap()

test('a favourite, and then a cart line, name options that are gone', async () => {
  const { phone, app } = await atTheMenu()
  const sheet = app.getByRole('dialog', { name: PIZZA })
  await look(app, PIZZA)
  await sheet.getByRole('checkbox', { name: '薄脆' }).tap()
  await sheet.getByRole('group', { name: '芝士', exact: true }).getByRole('button', { name: '增加' }).tap()
  await sheet.getByRole('button', { name: '保存定制', exact: true }).tap()
  await sheet.getByRole('button', { name: '¥100 加入购物车' }).tap()
  await app.getByRole('button', { name: '购物车，1件餐品' }).waitFor()

  // Both the favourite and the cart line hold the option by now, so one sale puts both of them out
  // of date. The price drops from ¥100 to ¥92 because the option that is gone no longer counts.
  sellOut(phone, ['9001'])
  await look(app, PIZZA)
  await app.getByText('您保存的定制中有选项暂不可选，请重新确认').waitFor()
  await sheet.getByRole('button', { name: '¥92 加入购物车' }).waitFor()
  // The same locator finds the sheet again when the cart line is changed, so the first one has to
  // be gone before the cart is opened.
  await sheet.getByRole('button', { name: '收起' }).tap()
  await sheet.waitFor({ state: 'detached' })

  await app.getByRole('button', { name: '购物车，1件餐品' }).tap()
  await app.getByRole('dialog', { name: '购物车' }).getByRole('button', { name: '修改' }).tap()
  await app.getByText('部分选项已售罄，请重新确认').waitFor()
  await sheet.getByRole('button', { name: '¥92 选好了' }).waitFor()
})

test('a set meal with a round that is sold out is not added', async () => {
  const { phone, app } = await atTheMenu()
  sellOut(phone, phone.server.backend.model.product('10201')!.rounds[0].dishes)
  await openMeal(app, '一人食比萨餐')
  await app.getByText('已全部售罄').waitFor()
  await mealFooter(app).getByRole('button').last().tap()
  await app.getByText(/已售罄，暂时无法购买该套餐/).waitFor()
  await app
    .getByRole('button', { name: `查看${PIZZA}` })
    .last()
    .tap()
  await app.getByRole('dialog', { name: PIZZA }).getByRole('button', { name: '到货提醒' }).waitFor()
})

test('a live price that failed holds the set meal back until it has been asked for again', async () => {
  const { phone, app } = await atTheMenu()
  await openMeal(app, '超级随心配')
  await chooseDish(app, '西冷牛排')
  // Set between the two choices, so that it is the price after the second one that fails. The
  // function that comes back ends the trouble.
  const mend = phone.server.backend.trouble.ask('/menu/realTimeCalculate', { status: 500 })
  await chooseDish(app, '鲜柠檬红茶')
  await app.getByText('价格获取失败，请稍后重试').waitFor()
  mend()
  // Without this second of delay the message about the running calculation could pass before it is
  // seen.
  phone.server.backend.trouble.ask('/menu/realTimeCalculate', { delay: 1000 })
  await mealFooter(app).getByRole('button').last().tap()
  await app.getByText('价格计算中，请稍候').waitFor()
  // The footer has to be idle as well, or a text left from an earlier price could satisfy the
  // wait.
  await mealFooter(app).and(app.locator('[aria-busy=false]')).getByText('已优惠').waitFor()
})

test('a set meal that did not reach the cart is still there to be added; one whose answer got lost is added once', async () => {
  const { phone, app } = await atTheMenu()
  const { trouble } = phone.server.backend
  await openMeal(app, '三人分享餐')
  const add = mealFooter(app).getByRole('button').last()
  const mend = trouble.ask('/cart/confirm', { status: 500 })
  await add.tap()
  await app.getByText('系统迷路啦，请稍后再试~').waitFor()
  await app.getByText('系统迷路啦，请稍后再试~').waitFor({ state: 'detached' })
  await mealFooter(app).getByText('8/8').waitFor()

  mend()
  // This time the request takes effect and its answer is lost, once. A retry that added the meal
  // again would show two in the cart instead of 1件.
  trouble.ask('/cart/confirm', { lost: true, times: 1 })
  await add.tap()
  await mealFooter(app).waitFor({ state: 'detached' })
  await app.getByRole('button', { name: '购物车，1件餐品' }).waitFor()
})

test.each([
  [PIZZA, '餐品信息获取失败，请稍后重试'],
  ['随心双拼比萨', '该餐品暂时无法购买'],
  ['一人食比萨餐', '该套餐暂时无法购买'],
])('%s without its rounds', async (name, told) => {
  const { phone, app } = await atTheMenu()
  await phone.page.route('**/menu/detail*', async (route) => {
    const reply = await (await route.fetch()).json()
    // The real answer is kept but for its rounds. Both lists are emptied, so one handler serves
    // the single dishes and the set meal.
    Object.assign(reply.data, { groupRoundList: [], mealDealRoundList: [] })
    await route.fulfill({ json: reply })
  })
  await look(app, name)
  await app.getByText(told).waitFor()
  // Counting does not wait, so it comes after the message. The pattern wants a digit from 1 to 9
  // and so matches no empty cart.
  expect(await app.getByRole('button', { name: /购物车，[1-9]/ }).count()).toBe(0)
})
