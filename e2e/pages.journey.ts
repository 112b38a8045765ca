/*
 * Plays through a small menu and cart in the gallery to pin down how pages treat dialogs, busy
 * signs and toasts. Each test opens the menu section and acts through helpers that find controls
 * by their accessible names. What passes too quickly for ordinary waiting is recorded inside the
 * page, frame by frame: the recording is started before the taps, runs alongside them, and is
 * awaited at the end.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { type PhoneOptions, phones } from './phone'

const phone = phones()

/**
 * Names are matched exactly, so a short one such as 确定 does not catch a longer label that contains
 * it; where several buttons share a name, the first is tapped.
 */
async function openMenu(options?: PhoneOptions) {
  const { page } = await phone.switchOn(options, 'gallery/?section=pages')
  const tap = (name: string) => page.getByRole('button', { name, exact: true }).first().tap()
  return { page, tap, dialog: (name: string) => page.getByRole('dialog', { name }) }
}

const backKey = (page: Page) => page.keyboard.press('Escape')
/**
 * The middle of the default width of 390, close to the top edge, where the dialogs of these pages
 * do not reach.
 */
const besideTheDialog = (page: Page) => page.touchscreen.tap(195, 40)

test('what the cart asks is answered by its buttons or given up by the way back; a tap beside it counts only where the page says so', async () => {
  const { page, tap, dialog } = await openMenu()
  await tap('去购物车')

  await tap('营业时间')
  await dialog('营业时间').waitFor()
  await besideTheDialog(page)
  await dialog('营业时间').waitFor({ state: 'detached' })

  await tap('清空购物车')
  await dialog('清空购物车').waitFor()
  await backKey(page)
  await dialog('清空购物车').waitFor({ state: 'detached' })
  await tap('清空购物车')
  // Unlike the opening hours above, this question must survive a tap beside it: the 确定 that
  // follows can be tapped only while it is still open.
  await besideTheDialog(page)
  await tap('确定')
  await page.getByText('购物车是空的').waitFor()

  await tap('写备注')
  expect(await page.getByRole('textbox', { name: '订单备注' }).isEditable()).toBe(true)
  // The keys go to whatever has the focus, so the note arrives only if the box took the focus when
  // it opened.
  await page.keyboard.type('不要辣')
  await tap('确定')
  await page.getByText('备注：不要辣').waitFor()

  await backKey(page)
  await page.getByRole('heading', { name: '菜单' }).waitFor()
})

test('a quick reply shows no busy sign, and two slow ones in a row show one', async () => {
  const { page, tap } = await openMenu()
  await tap('去购物车')
  await page.getByText('价格查了 0 次').waitFor()
  // Not awaited here, so that it watches while the taps below happen. A spell starts at the first
  // busy frame and is stored at the first free one: busy from 1000 and free at 1520 gives 520. It
  // returns once three price checks are counted and no sign is showing.
  const spells = page.evaluate(async () => {
    const lengths: number[] = []
    let since = 0
    for (;;) {
      const now = await new Promise<number>(requestAnimationFrame)
      const isBusy = document.querySelector('[role=progressbar]') !== null
      if (isBusy) since ||= now
      else if (since) {
        lengths.push(now - since)
        since = 0
      }
      if (!isBusy && document.body.textContent.includes('价格查了 3 次')) return lengths
    }
  })
  await tap('查一次价格')
  await page.getByText('价格查了 1 次').waitFor()
  await tap('查两次价格')
  // Exactly one spell is allowed. A sign for the quick check, or a gap between the two slow ones,
  // would leave a second entry in others.
  const [first, ...others] = await spells
  expect(first).toBeGreaterThan(480)
  expect(others).toEqual([])
})

test('a toast stays in sight while the next page comes in, and then ends', async () => {
  const { page, tap } = await openMenu({ motion: true })
  // Keeps the toast's opacity for each frame, with 0 when it is hidden, and returns at the first
  // frame without a toast after one was seen.
  const film = page.evaluate(async () => {
    const frames: number[] = []
    for (;;) {
      await new Promise(requestAnimationFrame)
      const toast = document.querySelector('[role=alert]')
      if (toast) frames.push(toast.checkVisibility() ? Number(getComputedStyle(toast).opacity) : 0)
      else if (frames.length > 0) return frames
    }
  })
  await tap('加入')
  await page.getByRole('heading', { name: '购物车' }).waitFor()
  await page.getByRole('alert').getByText('超级至尊比萨已加入购物车').waitFor()
  const frames = await film
  expect(frames.filter((opacity) => opacity === 0).length).toBeLessThan(4)
  // Equal to its own sorted copy means that the opacity never falls: the toast may fade in, but
  // must not flicker when the pages change, and it is still at 1 in its last frame.
  expect(frames).toEqual(frames.toSorted((one, other) => one - other))
  expect(frames.at(-1)).toBe(1)
  expect(await page.getByRole('alert').count()).toBe(0)
})

test('a page that is left takes its message and its question along, and the question is answered', async () => {
  const { page, tap, dialog } = await openMenu()
  // The wait starts before the order is sent. The route holds the request until the question is on
  // show and then fails it, so the page is left while its question is still open.
  const isAsked = dialog('需要餐具吗').waitFor()
  await page.route('**/order', async (request) => {
    await isAsked
    await request.abort()
  })
  await tap('去购物车')
  await tap('提交订单')
  await page.getByText('没有回答').waitFor()
  await page.getByRole('heading', { name: '菜单' }).waitFor()
  expect(await page.getByRole('dialog').count()).toBe(0)
  await tap('去购物车')
  await page.getByRole('heading', { name: '购物车' }).waitFor()
})
