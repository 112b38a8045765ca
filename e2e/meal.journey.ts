/*
 * Plays three orders of set meals through the menu in a browser, from choosing dishes to the line
 * in the cart. Each test starts in atMeal, which fixes an experiment's answer, signs a member in
 * and opens the meal, then hands back the footer and the plate that the test reads. Prices are
 * read from the footer as text and compared as text. Adding to the cart goes through
 * lineAfterAdding, which expects the meal's list to close and returns the cart line for the last
 * checks.
 */
import type { FrameLocator } from 'playwright-core'
import { expect, test } from 'vitest'
import { type Phone, phones } from './phone'
import { atRest } from './rest'
import { chooseDish, findMealDish, mealFooter, mealList, openMeal } from './steps/meals'
import { openMenu } from './steps/ordering'

const shop = phones()

/** The experiment that opens the popup on every pizza is on or off as asked. */
async function atMeal(name: string, { followsPizzaUp = false } = {}) {
  const phone = await shop.switchOn()
  // Version '1' makes the popup follow a chosen pizza and '2' does not. Both are set outright, so
  // no test depends on what the server would have drawn.
  const abTest = { mealPizzaOpenAB: { mealPizzaOpenABFunc: { version: followsPizzaUp ? '1' : '2' } } }
  // The route has to stand before openMenu, or the bundle could be fetched without it. The real
  // reply is fetched and only this one experiment is replaced in it.
  await phone.page.route('**/abtest/qv/bundle/router*', async (route) => {
    const reply = await (await route.fetch()).json()
    Object.assign(reply.data.abTest, abTest)
    await route.fulfill({ json: reply })
  })
  const app = await openMenu(phone, { member: '13800000001' })
  await openMeal(app, name)
  // The experiment's answer may come after the page.
  await atRest(app)
  return { phone, app, footer: mealFooter(app), plate: app.getByRole('list', { name: '餐盘' }) }
}

const addButton = (app: FrameLocator) => mealFooter(app).getByRole('button').last()
/**
 * Gives the first amount in the footer without its sign: "¥ 97.2" becomes "97.2". A footer without
 * a price makes the match null, and the helper throws.
 */
const priceOf = async (app: FrameLocator) => /¥ ([\d.]+)/.exec(await mealFooter(app).innerText())![1]

/** Taps the footer's button, and answers with the set meal's line once the cart has it. */
async function lineAfterAdding({ page }: Phone, app: FrameLocator, name: string) {
  // Listening starts before the button is pressed, since a quick answer would otherwise be missed
  // and the wait would run out.
  const answered = page.waitForResponse(/\/cart\/confirm/)
  await addButton(app).dblclick()
  await (await answered).finished()
  await mealList(app).waitFor({ state: 'detached' })
  const line = app.getByRole('dialog').getByRole('listitem', { name })
  // The cart may already stand open after adding. It is tapped only when the line is not in view,
  // as another tap could close it again.
  if (!(await line.isVisible()))
    await app
      .getByRole('region', { name: '购物车栏' })
      .getByRole('button', { name: /购物车/ })
      .tap()
  return line
}

test('a set meal is put together, edited from the plate, and opened again from the cart', async () => {
  const { phone, app, footer, plate } = await atMeal('一人食比萨餐', { followsPizzaUp: true })
  const done = app.getByRole('dialog').getByRole('button', { name: /选好了/ })
  await chooseDish(app, '海陆至尊比萨')
  await app.getByRole('checkbox', { name: '薄脆' }).tap()
  await done.tap()
  await mealList(app).getByText('薄脆/9寸').waitFor()

  await footer.getByRole('button', { name: '再选2件' }).tap()
  // The footer's button leads to the group that still lacks dishes, so the snacks' tab must be
  // selected before the next choices.
  await app.getByRole('tab', { name: /选择小食/, selected: true }).waitFor()
  await chooseDish(app, '香辣鸡翅')
  await chooseDish(app, '凤尾虾')
  await chooseDish(app, '芒果冰沙')
  await footer.getByText('3/3').waitFor()
  expect(await priceOf(app)).toBe('116')

  await plate.getByRole('button', { name: /(定制|改规格) 海陆至尊比萨/ }).tap()
  await app.getByRole('checkbox', { name: /12寸/ }).tap()
  await done.tap()
  // The larger size is priced a moment later. Reading at once could still give 116, and that stale
  // price would then be compared with the cart.
  await expect.poll(() => priceOf(app)).not.toBe('116')
  const price = await priceOf(app)

  const line = await lineAfterAdding(phone, app, '一人食比萨餐')
  await expect.poll(() => line.innerText()).toContain(`¥${price}`)
  await line.getByRole('button', { name: '修改' }).tap()
  const review = app.getByRole('dialog', { name: '已选餐品' })
  await review.waitFor()
  // The s flag lets the dots run over line breaks, so the pattern checks the order of the dishes
  // as well as the changed size.
  expect(await review.innerText()).toMatch(/海陆至尊比萨\s+薄脆\/12寸.*凤尾虾.*芒果冰沙/s)
  expect(await priceOf(app)).toBe(price)
})

test('a set meal priced by count reaches its next level', async () => {
  const { phone, app, footer } = await atMeal('小食甜品多件多折')
  for (const dish of ['奥尔良风味烤翅', '香辣鸡翅', '黄金薯条']) await chooseDish(app, dish)
  await app.getByText('已享9折，再选1件享8折，可再省7.8元').waitFor()
  // 9折 means paying nine tenths: 78 yuan of dishes cost 70.2. At eight tenths they would cost
  // 62.4, which is the further 7.8 the hint promises.
  expect(await priceOf(app)).toBe('70.2')
  // With one dish short, the footer's button answers with a message and the meal stays open for
  // the next choice.
  await footer.getByRole('button', { name: '再选1件' }).tap()
  await app.getByText('需选购指定件数才可加入购物车').waitFor()

  await chooseDish(app, '芝士薯条')
  await app.getByText(/已享8折/).waitFor()
  // The fourth dish brings the full price to 102, and eight tenths of that is 81.6.
  expect(await priceOf(app)).toBe('81.6')
  const line = await lineAfterAdding(phone, app, '小食甜品多件多折')
  await expect.poll(() => line.innerText()).toContain('¥81.6')
})

test('a promotion set meal unlocks its gift, and a slow live price holds the button back', async () => {
  const { phone, app, footer, plate } = await atMeal('超级随心配')
  await chooseDish(app, '海陆至尊比萨')
  await chooseDish(app, '鲜柠檬红茶')
  await footer.getByText('¥ 97.2').waitFor()
  await plate.getByText('满150元可得').waitFor()

  let answer = () => {}
  const released = new Promise<void>((resolve) => (answer = resolve))
  // Set only after 97.2 has been shown, so the first two dishes are priced normally and the third
  // one's request waits for answer(). Once released, later requests pass straight through.
  await phone.page.route('**/menu/realTimeCalculate*', (route) => released.then(() => route.continue()))
  await chooseDish(app, '西冷牛排')
  await footer.getByText('3/3').waitFor()
  await addButton(app).tap()
  await app.getByText('价格计算中，请稍候').waitFor()
  // While the calculation is held, the press is refused with a message and the footer keeps the
  // last known price.
  expect(await priceOf(app)).toBe('97.2')
  answer()
  await plate.getByText('葡式蛋挞').waitFor()
  // 194.4 is past the 150 yuan the plate asked for, so the gift appears together with the new
  // price.
  expect(await priceOf(app)).toBe('194.4')

  await app.getByRole('button', { name: '去看看「超值加价购」' }).tap()
  await chooseDish(app, '黄金薯条')
  // The extra dish adds 9.9 to 194.4. The gift beside it adds nothing.
  await footer.getByText('¥ 204.3').waitFor()
  await (await findMealDish(app, '葡式蛋挞')).getByText('已获赠').waitFor()
  const line = await lineAfterAdding(phone, app, '超级随心配')
  await expect.poll(() => line.innerText()).toMatch(/葡式蛋挞.*¥204\.3/s)
})
