import { setTimeout as wait } from 'node:timers/promises'
import type { FrameLocator, Locator, Page } from 'playwright-core'
import type { Phone } from '../phone'
import { cartBar } from './cart'
import { goPayButton } from './checkout'
import { findDish, followMenuLink, menuList } from './ordering'
import { payButton, tapPayType } from './paying'

/** A customer who orders two salads, looks at what the screen shows, and goes on from there. */

export const member = '13800000001'
const patience = 40_000

/** Resolves once no question has been under way for a moment. */
function watchRequests(page: Page) {
  let open = 0
  let lastChange = 0
  const count = (step: number) => (request: { url(): string }) => {
    if (!request.url().includes('/hosts/')) return
    open += step
    lastChange = performance.now()
  }
  page.on('request', count(1)).on('requestfinished', count(-1)).on('requestfailed', count(-1))
  return async () => {
    do await wait(50)
    while (open > 0 || performance.now() - lastChange < 200)
  }
}

/** Answers false for what is not there, is switched off, or lies under something else. */
async function tapped(target: Locator): Promise<boolean> {
  if (!(await target.last().isVisible())) return false
  return target
    .last()
    .tap({ timeout: 500 })
    .then(
      () => true,
      () => false,
    )
}

async function signInAgain(page: Page): Promise<boolean> {
  const sheet = page.getByRole('dialog', { name: '登录' })
  if (!(await sheet.isVisible())) return false
  await sheet.getByRole('textbox', { name: '手机号' }).fill(member)
  await sheet.getByRole('button', { name: '获取验证码' }).tap()
  await page.getByText(/验证码 \d+/).tap()
  await sheet.getByRole('button', { name: '登录', exact: true }).tap()
  await sheet.waitFor({ state: 'detached' })
  return true
}

async function pay(app: FrameLocator): Promise<boolean> {
  if (!(await payButton(app).isVisible()) || !(await app.getByText('微信支付', { exact: true }).isVisible()))
    return false
  const isChosen = await app.getByRole('radio', { name: /微信支付/, checked: true }).isVisible()
  if (!isChosen) await tapPayType(app, '微信支付')
  return tapped(payButton(app))
}

async function fillCart(app: FrameLocator): Promise<boolean> {
  if (!(await menuList(app).isVisible())) return false
  const isFull = await cartBar(app).getByRole('button', { name: '购物车，2件餐品' }).isVisible()
  if (isFull) return tapped(app.getByRole('button', { name: '去结算' }))
  return tapped((await findDish(app, '凯撒沙拉')).getByRole('button', { name: '增加' }))
}

const wayOn = /^(确定|确认|知道了|重试|重新加载|点击刷新|重新登录|马上登录)$/

/** Walks from the link into the menu to the page of the paid order. */
export async function orderTwoSalads(phone: Phone) {
  const { page } = phone
  const calm = watchRequests(page)
  const app = await followMenuLink(phone, { member })
  const arrived = app
    .getByRole('toolbar', { name: '订单操作' })
    .getByRole('button', { name: /追加|取消订单|更多/ })
  const steps = [
    () => signInAgain(page),
    () => tapped(page.getByRole('button', { name: '支付成功', exact: true })),
    () => tapped(app.getByText(wayOn)),
    () => pay(app),
    () => tapped(goPayButton(app)),
    () => fillCart(app),
  ]
  for (const end = performance.now() + patience; performance.now() < end; ) {
    await calm()
    if (await arrived.first().isVisible()) return
    for (const step of steps) if (await step()) break
  }
  throw new Error(`The customer is stuck at: ${(await app.locator('body').innerText()).slice(-400)}`)
}
