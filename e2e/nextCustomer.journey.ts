import { expect, test } from 'vitest'
import { phones } from './phone'
import { atRest } from './rest'
import { cartBar } from './steps/cart'
import { checkout, goPayButton } from './steps/checkout'
import { addDish, enterMenu, openMenu } from './steps/ordering'
import { signInOnSheet } from './steps/signIn'

const { switchOn } = phones()
const first = '13800000001'
const next = '13800000002'
/** Name, address and number of the first one. */
const marks = ['林晓', '福州路390号', '138****0001']

test.each([
  ['on the phone, while the bill lies open', false],
  ['for a login that is over, when the order is placed', true],
])('who signs in after somebody else begins with a menu of their own: %s', async (_case, isOver) => {
  const phone = await switchOn()
  const { page, server } = phone
  const { trouble, model } = server.backend
  const app = await openMenu(phone, { member: first })
  await addDish(phone, app, '凯撒沙拉', 2)
  await checkout(app)
  const before = model.orders.all().length

  if (isOver) {
    trouble.ask('/order/submit', { expired: true, times: 1 })
    await goPayButton(app).tap()
    await signInOnSheet(phone, next)
  } else await page.evaluate((number) => window.phone.signIn(number), next)

  await goPayButton(app).waitFor({ state: 'detached' })
  await enterMenu(app)
  await cartBar(app).getByText('未选购餐品').waitFor()
  await atRest(app)
  const text = await app.locator('body').innerText()
  expect(marks.filter((mark) => text.includes(mark))).toEqual([])
  expect(model.orders.all()).toHaveLength(before)
})
