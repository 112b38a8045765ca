import type { FrameLocator } from 'playwright-core'
import { expect, test } from 'vitest'
import { phones } from './phone'
import { atRest } from './rest'
import { cartHolds } from './steps/cart'
import { addDish, DELIVERY_BUNDLE, menuList, openMenu } from './steps/ordering'
import { signInOnSheet } from './steps/signIn'

const { switchOn } = phones()
const MEMBER_BUNDLE = 'QV_Mube_1'
const first = '13800000001'
const next = '13800000005'

interface OpenPage {
  bundle: string
  path: string
  /** What it says to the first member, to nobody, and to the next member, who has nothing yet. */
  says: [member: string | RegExp, nobody: string | RegExp, next: string | RegExp]
}

/** From the bottom of the stack to its top. */
const pages: OpenPage[] = [
  { bundle: MEMBER_BUNDLE, path: 'qv/myHome/home', says: ['林晓', '登录 / 注册', '周小满'] },
  {
    bundle: MEMBER_BUNDLE,
    path: 'qv/cardBag/home',
    says: ['满100减20元券', /^登录后查看你的.*优惠券$/, '暂无优惠券'],
  },
  {
    bundle: MEMBER_BUNDLE,
    path: 'qv/mineVip/grandVgold',
    says: ['+18', '没有加载出来，点此重试', '还没有累计，点一次餐就有了'],
  },
  { bundle: MEMBER_BUNDLE, path: 'qv/annualBill/home', says: [/林晓/, '登录后才能查看', /周小满/] },
  {
    bundle: DELIVERY_BUNDLE,
    path: 'qv/enterpriseCardBag/home',
    says: ['满100减20元券', '登录后查看企业优惠券', '暂时没有找到优惠券哦!'],
  },
  {
    bundle: 'QV_MUBE_MKT_COUPON_GROUP',
    path: 'qv/superFanChannel/index?cid=98b56285904730985723',
    says: ['林晓', '您还没有登录', '周小满'],
  },
]

const marks = ['林晓', '138****0001', '锦福苑', '满100减20元券', '+18']
async function marksIn(app: FrameLocator) {
  const text = await app.locator('body').innerText()
  return marks.filter((mark) => text.includes(mark))
}

test.each([
  ['nobody', undefined],
  ['the next member', next],
])('pages that a member has left open show nothing of that member to %s', async (_who, other) => {
  const phone = await switchOn()
  const { page, server, bundle } = phone
  for (const store of server.backend.model.stores) store.soldOut.clear()
  await page.waitForFunction(() => window.phone)
  await page.evaluate((number) => window.phone.signIn(number), first)
  const open = (link: string) => page.evaluate((url) => window.phone.openLink(url), link)

  const menu = await openMenu(phone)
  await menu
    .getByText(/锦福苑/)
    .first()
    .waitFor()
  await addDish(phone, menu, '凯撒沙拉', 2)
  for (const { bundle: id, path, says } of pages) {
    await open(`qvapplinkurl://t1/${id}/@/${path}`)
    await bundle(id).getByText(says[0]).filter({ visible: true }).first().waitFor()
  }

  await open(`qvapplinkurl://t1/${MEMBER_BUNDLE}/@/qv/mySetting/home`)
  const settings = bundle(MEMBER_BUNDLE)
  await settings.getByRole('button', { name: '退出登录' }).tap()
  await settings.getByRole('button', { name: '确定' }).tap()
  const login = settings.getByRole('button', { name: '登录', exact: true })
  await login.waitFor()
  if (other) {
    await login.tap()
    await signInOnSheet(phone, other)
    await settings.getByRole('button', { name: '退出登录' }).waitFor()
  }

  for (const { bundle: id, path, says } of pages.toReversed()) {
    await page.evaluate(() => window.phone.back())
    const app = bundle(id)
    await app
      .getByText(says[other ? 2 : 1])
      .filter({ visible: true })
      .first()
      .waitFor()
    await expect.poll(() => marksIn(app), { message: path }).toEqual([])
  }
  await page.evaluate(() => window.phone.back())
  await menuList(menu).getByRole('group').first().waitFor()
  await cartHolds(menu, 0)
  await atRest(menu)
  expect(await marksIn(menu)).toEqual([])
})
