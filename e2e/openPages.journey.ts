import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { phones } from './phone'
import { atRest } from './rest'
import { cartHolds } from './steps/cart'
import { addDish, DELIVERY_BUNDLE, openMenu } from './steps/ordering'
import { signInOnSheet } from './steps/signIn'

const { switchOn } = phones()
const MEMBER_BUNDLE = 'QV_Mube_1'
const first = '13800000001'
const next = '13800000005'

interface OpenPage {
  bundle: string
  path: string
  /** What it says to the first member. */
  says: string | RegExp
}

/** From the bottom of the stack to its top. */
const pages: OpenPage[] = [
  { bundle: MEMBER_BUNDLE, path: 'qv/myHome/home', says: '林晓' },
  { bundle: MEMBER_BUNDLE, path: 'qv/cardBag/home', says: '满100减20元券' },
  { bundle: MEMBER_BUNDLE, path: 'qv/mineVip/grandVgold', says: '+18' },
  { bundle: MEMBER_BUNDLE, path: 'qv/annualBill/home', says: /林晓/ },
  { bundle: DELIVERY_BUNDLE, path: 'qv/enterpriseCardBag/home', says: '满100减20元券' },
  {
    bundle: 'QV_MUBE_MKT_COUPON_GROUP',
    path: 'qv/superFanChannel/index?cid=98b56285904730985723',
    says: '林晓',
  },
]

const marks = ['林晓', '138****0001', '锦福苑', '满100减20元券', '+18']

/** What can be read of the first member on the screen. */
async function marksOn(page: Page) {
  const texts = page.frames().map(async (frame) => {
    const isShown = !frame.parentFrame() || (await (await frame.frameElement()).isVisible())
    return isShown ? frame.innerText('body') : ''
  })
  const text = (await Promise.all(texts)).join()
  return marks.filter((mark) => text.includes(mark))
}

test.each([
  ['nobody', undefined],
  ['the next member', next],
])('pages that a member has left open show nothing of that member to %s', async (_who, other) => {
  const phone = await switchOn()
  const { page, bundle } = phone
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
    await bundle(id).getByText(says).filter({ visible: true }).first().waitFor()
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

  // Each part of the app begins anew when it is seen again, so some of its pages are gone.
  const home = page.getByRole('heading', { name: '今天想吃点什么？' })
  for (let left = 0; left <= pages.length && !(await home.isVisible()); left++) {
    await page.evaluate(() => window.phone.back())
    await atRest(menu)
    expect(await marksOn(page)).toEqual([])
  }
  // The menu asks before it is left.
  await open('qvapplinkurl://t1/phone/home')
  await home.waitFor()
  await cartHolds(await openMenu(phone), 0)
  expect(await marksOn(page)).toEqual([])
})
