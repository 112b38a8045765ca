import type { FrameLocator, Locator, Page } from 'playwright-core'
import { atRest } from '../rest'
import { findDish, menuList } from './ordering'
import { payButton } from './paying'

/** A customer who looks at what the screen shows, and goes on from there. */

/** Whoever can do nothing for so long, or is not there after so many steps, is stuck. */
const patience = 60_000
const mostSteps = 200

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
export async function tapped(target: Locator, { trial = false } = {}): Promise<boolean> {
  if (!(await target.last().isVisible()) || !(await target.evaluateAll(takesTaps))) return false
  return target
    .last()
    .tap({ trial, timeout: 5000 })
    .then(
      () => true,
      () => false,
    )
}

/** On the menu, until the dish's own count says two. The cart's bar follows once the server has answered. */
export async function chooseTwo(app: FrameLocator, dish: string): Promise<boolean> {
  if ((await menuList(app).getByRole('group', { name: dish, exact: true }).count()) === 0) return false
  const card = await findDish(app, dish)
  const hasBoth = await card.getByText('2', { exact: true }).isVisible()
  return !hasBoth && tapped(card.getByRole('button', { name: '增加' }))
}

export async function signInAgain(page: Page, member: string): Promise<boolean> {
  const sheet = page.getByRole('dialog', { name: '登录' })
  if (!(await sheet.isVisible())) return false
  await sheet.getByRole('textbox', { name: '手机号' }).fill(member)
  await sheet.getByRole('button', { name: '获取验证码' }).tap()
  await page.getByText(/验证码 \d+/).tap()
  await sheet.getByRole('button', { name: '登录', exact: true }).tap()
  await sheet.waitFor({ state: 'detached' })
  return true
}

export async function pay(app: FrameLocator): Promise<boolean> {
  const weChat = app.getByText('微信支付', { exact: true })
  if (!(await payButton(app).isVisible()) || !(await weChat.isVisible())) return false
  const isChosen = await app.getByRole('radio', { name: /微信支付/, checked: true }).isVisible()
  return tapped(isChosen ? payButton(app) : weChat)
}

export const wayOn = /^(确定|确认|知道了|重试|再试一下|重试一下|重新加载|点击刷新|重新登录|马上登录)$/

/** Takes the first step that can be taken, again and again, until the customer is there. */
export async function goOn(
  app: FrameLocator,
  steps: (() => Promise<boolean>)[],
  isThere: () => Promise<boolean>,
) {
  let end = performance.now() + patience
  for (let taken = 0; taken < mostSteps && performance.now() < end; ) {
    await atRest(app)
    if (await isThere()) return
    for (const step of steps) {
      if (!(await step())) continue
      taken++
      end = performance.now() + patience
      break
    }
  }
  throw new Error(`The customer is stuck at: ${(await app.locator('body').innerText()).slice(-400)}`)
}
