import { expect, test } from 'vitest'
import { type Phone, phones } from './phone'
import { atRest } from './rest'
import { addDish, enterMenu, openMenu } from './steps/ordering'
import { codeOfTable } from './steps/table'

const { switchOn } = phones()
const number = '13800000001'

/** Goes through the four bundles; answers what each shows. */
async function lookAround({ page, bundle, server }: Phone) {
  const tab = (name: string) => page.getByRole('navigation').getByRole('button', { name }).tap()
  const texts: Record<string, string> = {}
  async function read(name: string, id: string) {
    const app = bundle(id)
    await atRest(app)
    texts[name] = (await app.locator('body').innerText()).replace(/\s+/g, ' ')
  }
  for (const [name, seen] of [
    ['会员', '等级权益'],
    ['订单', 'V金商城'],
    ['我的', '常用功能'],
  ]) {
    await tab(name)
    await bundle('QV_Mube_1').getByText(seen).first().waitFor()
    await read(name, 'QV_Mube_1')
  }
  await tab('首页')
  await page.getByRole('button', { name: '超级粉丝日' }).tap()
  await bundle('QV_MUBE_MKT_COUPON_GROUP').getByText('立即领取').first().waitFor()
  await read('活动', 'QV_MUBE_MKT_COUPON_GROUP')
  await page.evaluate(() => window.phone.openLink('qvapplinkurl://t1/phone/home'))
  await page.getByRole('button', { name: '外送菜单' }).tap()
  await enterMenu(bundle('qv_mube_newinfra'))
  await read('外送', 'qv_mube_newinfra')
  await page.evaluate(() => window.phone.openLink('qvapplinkurl://t1/phone/home'))
  await page.goto(server.url + codeOfTable('A15'))
  await bundle('QV_Mube_Tableorder').getByText('开始点餐').waitFor()
  await read('堂食', 'QV_Mube_Tableorder')
  await page.evaluate(() => window.phone.openLink('qvapplinkurl://t1/phone/home'))
  return texts
}

test('a member who signs out on the home screen leaves nothing behind in any part of the app', async () => {
  const phone = await switchOn()
  const { page } = phone
  const menu = await openMenu(phone, { member: number })
  await addDish(phone, menu, '凯撒沙拉')
  await page.evaluate(() => window.phone.openLink('qvapplinkurl://t1/phone/home'))
  const marks = ['林晓', '福州路390号', '138****0001', number, '黑金', '凯撒沙拉 ×']
  const seen = await lookAround(phone)
  console.log('MEMBER', JSON.stringify(seen, null, 1))

  await page.getByRole('button', { name: /^账号/ }).tap()
  await page.getByRole('button', { name: '退出登录' }).tap()
  await page.getByRole('button', { name: '登录' }).waitFor()
  const left = await lookAround(phone)
  console.log('GUEST', JSON.stringify(left, null, 1))
  expect(Object.entries(left).filter(([, text]) => marks.some((mark) => text.includes(mark)))).toEqual([])
})
