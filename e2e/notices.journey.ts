import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { day } from '@/common/base-core/utilities/durations'
import { phones } from './phone'
import { atRest } from './rest'

const phone = phones()

const member = 'QV_Mube_1'

async function openNotices() {
  const { page, bundle, clock, server } = await phone.switchOn()
  await page.evaluate(() => window.phone.signIn('13800000001'))
  const open = () => page.getByRole('button', { name: '提醒与推荐位' }).tap()
  await open()
  return { page, clock, server, notices: bundle(member), open }
}

const finishSettings = (page: Page) =>
  page.getByRole('dialog', { name: '系统设置' }).getByRole('button', { name: '完成' }).tap()

test('the tip bar leads to the settings and stays away for the day, and for good once notices are on', async () => {
  const { page, clock, notices, open } = await openNotices()
  const tip = notices.getByText('开启通知，优惠券到期前提醒你')
  const fixBar = notices.getByRole('link', { name: '外送到家' })
  async function comeBack() {
    await page.evaluate(() => window.phone.back())
    await open()
    await fixBar.waitFor()
  }
  await notices.getByRole('button', { name: '立即开启' }).tap()
  await finishSettings(page)
  await tip.waitFor({ state: 'detached' })
  await comeBack()
  expect(await tip.count()).toBe(0)

  await clock.advance(day)
  await comeBack()
  await notices.getByRole('button', { name: '立即开启' }).tap()
  await page.getByRole('dialog', { name: '系统设置' }).getByText('通知').tap()
  await finishSettings(page)
  await clock.advance(day)
  await comeBack()
  expect(await tip.count()).toBe(0)
})

test('a notice that was closed stays away, and the fix bar leads to its page', async () => {
  const { page, notices, open } = await openNotices()
  const coupons = notices.getByRole('link', { name: '新券到账提醒' })
  await notices.getByRole('button', { name: '关闭新券到账提醒' }).tap()
  await coupons.waitFor({ state: 'detached' })
  await page.evaluate(() => window.phone.back())
  await open()
  const fixBar = notices.getByRole('link', { name: '外送到家' })
  await fixBar.waitFor()
  await atRest(notices)
  expect(await coupons.count()).toBe(0)

  await fixBar.tap()
  await page.locator('iframe[src*="/bundles/qv_mube_newinfra/"]').waitFor()
})

test('one picture reminds at a time; its button leads to the settings, the back key leaves it', async () => {
  const { page, notices } = await openNotices()
  const reminder = notices.getByRole('dialog', { name: '通知提醒' })
  await notices.getByRole('button', { name: '弹窗提醒' }).tap()
  await reminder.waitFor()
  await page.evaluate(() => window.phone.back())
  await reminder.waitFor({ state: 'detached' })

  await notices.getByRole('button', { name: '底部提醒' }).tap()
  await reminder.getByRole('button', { name: '开启通知' }).tap()
  await finishSettings(page)
  await notices.getByText('提醒已结束').waitFor()
})

test('a code that a bundle has asked for reaches the phone, and a tap writes it into the field', async () => {
  const { page, bundle, server } = await phone.switchOn()
  await page.getByRole('button', { name: '开发者信息' }).tap()
  const field = bundle(member).getByRole('textbox', { name: '搜索提交' })
  await field.tap()
  server.backend.model.messages.sendCode('chen@example.com', 'mail')
  const text = await page.getByText(/验证码 \d+/).innerText()
  await page.getByText(/验证码 \d+/).tap()
  await expect.poll(() => field.inputValue()).toBe(/验证码 (\d+)/.exec(text)?.[1])
})

test('a birthday is chosen by turning the wheels', async () => {
  const { page } = await phone.switchOn({ width: 320 }, 'gallery/?section=datePicker')
  await page.getByRole('button', { name: '生日' }).tap()
  const wheel = (name: string) => page.getByRole('radiogroup', { name })
  await wheel('月').hover()
  await page.mouse.wheel(0, -4 * 40)
  await wheel('月').getByRole('radio', { name: '2月', exact: true, checked: true }).waitFor()
  await wheel('日').getByRole('radio', { name: '16日' }).tap()
  await page.getByRole('button', { name: '确定' }).tap()
  await page.getByText('1995-02-16').waitFor()
})

test('a film and a sound play, pause and jump; a missing one says so', async () => {
  const { page } = await phone.switchOn({}, 'gallery/?section=mediaPlayer')
  for (const [name, duration] of [
    ['影片', '3.2'],
    ['声音', '6.0'],
  ]) {
    const example = page.getByRole('group', { name })
    await example.getByText(`0.0 / ${duration} 秒`).waitFor()
    await example.getByRole('button', { name: '播放' }).tap()
    await example.getByRole('button', { name: '到一半' }).tap()
    await example.getByRole('button', { name: '暂停' }).tap()
    const time = async () => Number.parseFloat(await example.getByText(` / ${duration} 秒`).innerText())
    await expect.poll(time).toBeGreaterThanOrEqual(Number(duration) / 2)
  }
  await page.getByText('不能播放').waitFor()
})
