import { expect, test } from 'vitest'
import { phones } from './phone'
import { atRest } from './rest'
import { cartBar } from './steps/cart'
import { addDish, DELIVERY_BUNDLE, enterMenu, openMenu } from './steps/ordering'
import { cardsOf } from './steps/orderList'

const { switchOn } = phones()
const number = '13800000001'
/** Name, address, level and number of that member. */
const marks = ['林晓', '福州路390号', '黑金会员', '138****0001', number]

test('who signs out on the home screen leaves nothing behind in any part of the app', async () => {
  const phone = await switchOn()
  const { page, bundle } = phone
  const member = bundle('QV_Mube_1')
  const tab = (name: string) => page.getByRole('navigation').getByRole('button', { name }).tap()
  const home = () => page.evaluate(() => window.phone.openLink('qvapplinkurl://t1/phone/home'))

  const menu = await openMenu(phone, { member: number })
  await addDish(phone, menu, '凯撒沙拉')
  await home()
  await tab('会员')
  await member.getByText('黑金会员').first().waitFor()
  await tab('订单')
  await cardsOf(member).first().waitFor()
  await tab('我的')
  await member.getByText('林晓').first().waitFor()
  await tab('首页')
  await page.getByRole('button', { name: /^账号/ }).tap()
  await page.getByRole('button', { name: '退出登录' }).tap()
  await page.getByRole('button', { name: '登录' }).waitFor()

  // The cart waits for its owner, and is shown to nobody else.
  const stored = () =>
    page.evaluate(() =>
      Object.keys(localStorage)
        .filter((key) => !key.includes('SHOPPING_CART'))
        .map((key) => key + localStorage[key]),
    )
  const owner = phone.server.backend.model.members.find(number)!.userCode
  const left = async () =>
    (await stored()).filter((text) => [...marks, owner].some((mark) => text.includes(mark)))
  await expect.poll(left).toEqual([])

  async function showsNothingOf(app: typeof member) {
    await atRest(app)
    const text = await app.locator('body').innerText()
    expect(marks.filter((mark) => text.includes(mark))).toEqual([])
  }
  for (const [name, invitation] of [
    ['会员', '登录/注册'],
    ['订单', '立即登录'],
    ['我的', '登录或注册'],
  ]) {
    await tab(name)
    await member.getByRole('button', { name: invitation }).waitFor()
    await showsNothingOf(member)
  }
  await tab('首页')
  await page.getByRole('button', { name: '超级粉丝日' }).tap()
  const campaign = bundle('QV_MUBE_MKT_COUPON_GROUP')
  await campaign.getByText('您还没有登录').waitFor()
  await showsNothingOf(campaign)
  await home()
  await page.getByRole('button', { name: '外送菜单' }).tap()
  const guestsMenu = bundle(DELIVERY_BUNDLE)
  await enterMenu(guestsMenu)
  await cartBar(guestsMenu).getByText('未选购餐品').waitFor()
  await showsNothingOf(guestsMenu)
})
