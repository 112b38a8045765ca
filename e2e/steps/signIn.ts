import type { Phone } from '../phone'

/** Signs in on the phone's own sheet, which an app has asked for. */
export async function signInOnSheet({ page }: Phone, number: string) {
  const sheet = page.getByRole('dialog', { name: '登录' })
  await sheet.getByRole('textbox', { name: '手机号' }).fill(number)
  await sheet.getByRole('button', { name: '获取验证码' }).tap()
  await page.getByText(/验证码 \d+/).tap()
  await sheet.getByRole('button', { name: '登录', exact: true }).tap()
}

/** Gives up the login that an app has asked for. */
export async function closeLogin({ page }: Phone) {
  const sheet = page.getByRole('dialog', { name: '登录' })
  await sheet.getByRole('button', { name: '关闭' }).tap()
  await sheet.waitFor({ state: 'detached' })
}
