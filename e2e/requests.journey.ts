import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { phones } from './phone'
import { requestPages } from './requests/servedPages'

const phone = phones(requestPages)
const number = '13800000001'

async function openPage({ signedIn = true } = {}) {
  const { page, bundle, server } = await phone.switchOn()
  await page.evaluate(
    async ([member]) => {
      if (member) await window.phone.signIn(member)
      await window.phone.openLink('qvapplinkurl://t1/QV_Mube_1')
    },
    [signedIn && number],
  )
  const screen = bundle('QV_Mube_1')
  const ask = (question: string) => screen.getByRole('button', { name: question, exact: true }).tap()
  return { page, screen, ask, backend: server.backend }
}

const loginSheet = (page: Page) => page.getByRole('dialog', { name: '登录' })

test('who asks without a login signs in, and then gets the answer', async () => {
  const { page, screen, ask } = await openPage({ signedIn: false })
  await ask('查积分')
  const login = loginSheet(page)
  await login.getByLabel('手机号').fill(number)
  await login.getByRole('button', { name: '获取验证码' }).tap()
  await page.getByText('【Torvanel】验证码').tap()
  await login.getByRole('button', { name: '登录' }).tap()
  await screen.getByText(/^积分 \d+/).waitFor()
})
