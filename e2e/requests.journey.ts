/*
 * Drives a phone in the browser against a test backend, to show what a request of the member
 * bundle goes through before its answer is drawn: login, captcha, SMS code, failure and log. A
 * journey opens the bench page with openPage, may arrange trouble in the backend, taps a question
 * and waits for the text that comes of it. Trouble has to be arranged before the tap, since the
 * request leaves at once. The bench page in the requests folder supplies the button names, the
 * short timeout and the tracked values that are expected here.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import type { Trouble } from '../backend/trouble'
import { phones } from './phone'
import { requestPages } from './requests/servedPages'

/**
 * servedPages turns requests for the member bundle's path to the bench's folder, so the phone
 * opens its usual link and gets the bench page.
 */
const phone = phones(requestPages)
const number = '13800000001'

/** The member bundle with a page that asks the server; the answers are drawn below the buttons. */
async function openPage({ signedIn = true } = {}) {
  const { page, bundle, server } = await phone.switchOn()
  await page.evaluate(
    async (member) => {
      if (member) await window.phone.signIn(member)
      await window.phone.openLink('qvapplinkurl://t1/QV_Mube_1')
    },
    signedIn ? number : '',
  )
  const screen = bundle('QV_Mube_1')
  // The match is exact because 查积分 is also the beginning of 查积分和优惠券; a loose match would find two
  // buttons.
  const ask = (question: string) => screen.getByRole('button', { name: question, exact: true }).tap()
  return { page, screen, ask, backend: server.backend }
}

async function signIn(page: Page) {
  const login = page.getByRole('dialog', { name: '登录' })
  await login.getByLabel('手机号').fill(number)
  await login.getByRole('button', { name: '获取验证码' }).tap()
  // The message appears on the phone, outside the login dialog. No code is typed here, so tapping
  // the message has to bring it into the form.
  await page.getByText('【Torvanel】验证码').tap()
  await login.getByRole('button', { name: '登录' }).tap()
  await login.waitFor({ state: 'detached' })
}

test('who asks without a login signs in, and then gets the answer', async () => {
  const { page, screen, ask } = await openPage({ signedIn: false })
  await ask('查积分')
  // Closing the login leaves the first question without an answer. The second ask must open a
  // login again rather than remember the refusal.
  await page.getByRole('button', { name: '关闭' }).tap()
  await ask('查积分')
  await signIn(page)
  await screen.getByText(/^积分 \d+/).waitFor()
})

test('a login that is over is replaced once, for both of two requests, however late one fails', async () => {
  const { page, screen, ask, backend } = await openPage()
  const token = await page.evaluate(() => window.phone.user()?.token)
  backend.model.sessions.end(token)
  // The points request fails at once and the coupon request three seconds later, perhaps after the
  // new login is done. That late failure must take the new login over and not ask for another.
  backend.trouble.ask('/crm/queryCouponByUserCode', { delay: 3000, times: 1 })
  await ask('查积分和优惠券')
  await signIn(page)
  await screen.getByText(/^积分 \d+/).waitFor()
  await screen.getByText(/^优惠券 \d+/).waitFor()
  // count() does not wait, so it is read after both answers are drawn, when a second login would
  // already have shown itself.
  expect(await page.getByRole('dialog').count()).toBe(0)
})

test('a request that risk control stops goes through after a captcha', async () => {
  const { page, screen, ask, backend } = await openPage()
  backend.trouble.ask('/vgold/gold', { risk: 'slide' })
  await ask('查积分')
  const slider = page.getByRole('slider', { name: '向右滑动完成拼图' })
  // The slider carries the distance it must travel in data-gap. The journey sets that value and
  // confirms it with Enter instead of dragging.
  await slider.fill((await slider.getAttribute('data-gap')) ?? '')
  await slider.press('Enter')
  await screen.getByText(/^积分 \d+/).waitFor()
})

test('a request that risk control stops goes through after a code by SMS', async () => {
  const { screen, ask, backend } = await openPage()
  backend.trouble.ask('/vgold/gold', { risk: 'sms' })
  await ask('查积分')
  const check = screen.getByRole('dialog')
  await check.getByText('点击获取').tap()
  await check.getByText(/^重新发送\d+秒$/).waitFor()
  await check.getByPlaceholder('请输入验证码').fill(backend.model.smsCodes.send(number)?.code ?? '')
  await check.getByRole('button', { name: '验证' }).tap()
  await screen.getByText(/^积分 \d+/).waitFor()
  await check.waitFor({ state: 'detached' })
})

test('a failure is told with its code below', async () => {
  const { screen, ask, backend } = await openPage()
  const lost = '系统迷路啦，请稍后再试~'
  const offline = '网络异常，请稍后重试~'
  // Message and code are matched as one run of text, so the third row must read 今天查不了12 t-1. The
  // delay of 1500 ms works because the page gives the cities request 1000 ms.
  const failures: [Trouble, message: string, describe: string][] = [
    [{ status: 502 }, lost, '502'],
    [{ unreadable: true }, lost, '-103 JSON解析失败'],
    [{ error: { code: '12', message: '今天查不了', data: 't-1' } }, '今天查不了', '12 t-1'],
    [{ dropped: true }, offline, '-102 网络不可用'],
    [{ delay: 1500 }, offline, '-100 网络超时'],
  ]
  for (const [trouble, message, describe] of failures) {
    const end = backend.trouble.ask('/common/cities', trouble)
    await ask('查城市')
    await screen
      .getByRole('alert')
      .filter({ hasText: message + describe })
      .waitFor()
    // This trouble has no times limit, so it is taken away before the next row arranges its own
    // for the same address.
    end()
  }
})

test('what was seen, tapped and went wrong is in the log', async () => {
  const { page, screen, ask, backend } = await openPage()
  backend.trouble.ask('/common/cities', { status: 502, times: 1 })
  await ask('查城市')
  await screen.getByRole('alert').waitFor()
  const log = await page.evaluate(() => window.phone.log)
  const record = (name: string) => log.find((entry) => entry.name === name)?.record
  const sid = expect.stringMatching(/^[\da-f-]{35}$/)
  // These values are the ones the bench page hands to onPageEvent when it mounts; the click below
  // gives no id, so its record has an empty one.
  expect(record('101')).toEqual({ id: 'r-1', positionId: 'requests', ext: { from: 'home' }, bl: '', sid })
  const tapped = { id: '', positionId: 'requests_ask', ext: { question: '查城市' }, bl: '', sid }
  expect(record('200')).toEqual(tapped)
  expect(record('150')).toEqual({ b: 'QV_Mube_1', m: expect.stringContaining('/common/cities') })
})
