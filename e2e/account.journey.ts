import { expect, test } from 'vitest'
import { phones } from './phone'

const phone = phones()

test('a member signs in once, is known to the bundles after a restart, and signs out in one of them', async () => {
  const { page, bundle } = await phone.switchOn()
  await page.getByRole('button', { name: '登录' }).tap()
  const sheet = page.getByRole('dialog', { name: '登录' })
  await sheet.getByRole('textbox', { name: '手机号' }).fill('13800000001')
  await sheet.getByRole('button', { name: '获取验证码' }).tap()
  await page.getByText(/验证码 \d+/).tap()
  await sheet.getByRole('button', { name: '登录', exact: true }).tap()
  const account = page.getByRole('button', { name: '138****0001' })
  await account.waitFor()

  await page.reload()
  await account.waitFor()
  const token = await page.evaluate(() => window.phone.user()?.token)
  expect(token).toBeTruthy()

  await page.getByRole('button', { name: '开发者信息' }).tap()
  const tools = bundle('QV_Mube_1')
  await tools.getByRole('tab', { name: '实用功能' }).tap()
  await tools.getByRole('button', { name: '复制token' }).tap()
  await tools.getByText('复制成功').waitFor()
  expect(await tools.locator('body').evaluate(() => navigator.clipboard.readText())).toBe(token)

  await tools.getByRole('button', { name: '退出登录', exact: true }).tap()
  await expect.poll(() => page.evaluate(() => window.phone.user())).toBeNull()
  await page.evaluate(() => window.phone.back())
  await page.getByRole('button', { name: '登录' }).waitFor()

  await page.evaluate(() => window.phone.signIn('13800000001'))
  await account.tap()
  await page.getByRole('button', { name: '取消' }).tap()
  await account.tap()
  await page.getByRole('button', { name: '退出登录' }).tap()
  await page.getByRole('button', { name: '登录' }).waitFor()
})
