import type { FrameLocator, Locator, Page } from 'playwright-core'
import type { Phone } from '../phone'
import { atRest } from '../rest'
import { cartBar } from './cart'
import { goPayButton } from './checkout'
import { findDish, menuList } from './ordering'
import { payButton } from './paying'

/** A customer who orders two salads, looks at what the screen shows, and goes on from there. */

export const member = '13800000001'
export const dish = '凯撒沙拉'
const patience = 60_000

/** Runs in the page. */
function takesTaps(elements: Element[]): boolean {
  const element = elements.at(-1)
  if (!element || element.closest('[aria-disabled=true]')) return false
  const isOnTop = () => {
    const { x, y, width, height } = element.getBoundingClientRect()
    return element.contains(document.elementFromPoint(x + width / 2, y + height / 2))
  }
  if (!isOnTop()) element.scrollIntoView({ block: 'center' })
  return isOnTop()
}

/** Answers false for what is not there, is switched off, or lies under something else. */
async function tapped(target: Locator, { trial = false } = {}): Promise<boolean> {
  if (!(await target.last().isVisible()) || !(await target.evaluateAll(takesTaps))) return false
  return target
    .last()
    .tap({ trial, timeout: 5000 })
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
  const weChat = app.getByText('微信支付', { exact: true })
  if (!(await payButton(app).isVisible()) || !(await weChat.isVisible())) return false
  const isChosen = await app.getByRole('radio', { name: /微信支付/, checked: true }).isVisible()
  return tapped(isChosen ? payButton(app) : weChat)
}

async function fillCart(app: FrameLocator): Promise<boolean> {
  if (!(await menuList(app).isVisible())) return false
  const isFull = await cartBar(app).getByRole('button', { name: '购物车，2件餐品' }).isVisible()
  if (isFull) return tapped(app.getByRole('button', { name: '去结算' }))
  const card = menuList(app).getByRole('group', { name: dish, exact: true })
  if ((await card.count()) === 0)
    return tapped(app.getByRole('tablist', { name: '分类' }).getByRole('tab', { name: '沙拉' }))
  return tapped((await findDish(app, dish)).getByRole('button', { name: '增加' }))
}

const wayOn = /^(确定|确认|知道了|重试|重试一下|重新加载|点击刷新|重新登录|马上登录)$/

/** The page tells of the paid order, and nothing lies over it. */
async function seesPaidOrder(app: FrameLocator): Promise<boolean> {
  const cancel = app.getByRole('toolbar', { name: '订单操作' }).getByRole('button', { name: '取消订单' })
  const status = app.getByRole('heading', { name: /^(支付成功|餐厅已接单|餐品制作中)$/ })
  return (await status.isVisible()) && (await tapped(cancel, { trial: true }))
}

/** From wherever the road has got to, goes on to the page of the paid order. */
export async function goOnToPaidOrder(phone: Phone, app: FrameLocator) {
  const { page } = phone
  // An app that could not learn its experiments asks which store is to deliver.
  const keepStore = app
    .getByRole('dialog')
    .filter({ hasText: '选择配送餐厅' })
    .getByRole('button', { name: '关闭' })
  const steps = [
    () => signInAgain(page),
    () => tapped(page.getByRole('button', { name: '支付成功', exact: true })),
    () => tapped(app.getByText(wayOn)),
    () => tapped(keepStore),
    () => pay(app),
    () => tapped(goPayButton(app)),
    () => fillCart(app),
  ]
  for (const end = performance.now() + patience; performance.now() < end; ) {
    await atRest(app)
    if (await seesPaidOrder(app)) return
    for (const step of steps) if (await step()) break
  }
  throw new Error(`The customer is stuck at: ${(await app.locator('body').innerText()).slice(-400)}`)
}
