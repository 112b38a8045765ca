/*
 * Checks in a browser, on a simulated phone, when a pop-up ad shows, when it stays away and where
 * its button leads. Each test switches a phone on, publishes an ad into the model of that phone's
 * own backend, and only then opens the menu or the table page, so that the ad is there when the
 * page asks for it. The ad is found by the name of its dialog, in whichever bundle's frame the
 * test is looking at.
 */
import type { FrameLocator } from 'playwright-core'
import { expect, test } from 'vitest'
import type { AdRecord } from '@/common/ad-popup/ad'
import { day } from '@/common/base-core/utilities/durations'
import { adPicture } from '../backend/features/adPopup'
import { dishNamed } from '../backend/model/products'
import { type Phone, phones } from './phone'
import { atRest } from './rest'
import { button } from './steps/controls'
import { followMenuLink, openMenu } from './steps/ordering'
import { codeOfTable, sitDown } from './steps/table'

const { switchOn, clock } = phones()

const adOn = (app: FrameLocator) => app.getByRole('dialog', { name: '活动推荐' })

const ad = (more: Partial<AdRecord>): AdRecord => ({
  id: 'journey',
  componentType: 'image',
  path: adPicture('10401', '今日好券', '点我去用'),
  ...more,
})

/**
 * The kind becomes the key of the published record, with a list of one ad under it. What a test
 * passes in more replaces the defaults of ad().
 */
const publish = ({ server }: Phone, place: string, kind: string, more: Partial<AdRecord>) =>
  server.backend.model.popupAds.publish(place, { [kind]: { counDef: [ad(more)] } })

test('a guest who goes on without a membership is asked again the next day', async () => {
  const phone = await switchOn()
  publish(phone, 'qvdeliveryregister', 'popAdForNotLoggedIn', {
    componentType: 'popAdForNotLoggedIn',
    rate: 'EachDay',
  })
  let app = await openMenu(phone)
  await button(adOn(app), '放弃会员优惠，直接点餐').tap()
  await adOn(app).waitFor({ state: 'detached' })

  // The wait begins before the reload, because an answer that came before anyone listened would be
  // missed. The count of 0 below means something only once that answer is complete and the page is
  // at rest.
  const asked = phone.page.waitForResponse('**/adRouter*')
  await phone.page.reload()
  app = await openMenu(phone)
  // The last that is asked when no other ad may show.
  await (await asked).finished()
  await atRest(app)
  expect(await adOn(app).count()).toBe(0)

  // A day later the same ad, whose rate is EachDay, is due again. This time the phone's way back
  // closes it, and the menu must still be there underneath.
  await clock.advance(day)
  await phone.page.reload()
  app = await openMenu(phone)
  await adOn(app).waitFor()
  await phone.page.evaluate(() => window.phone.back())
  await adOn(app).waitFor({ state: 'detached' })
  await app.getByRole('radio', { name: '外带' }).waitFor()
})

test('the ad for a member’s coupon waits for guide and question, and leads to the wallet, where a pop lies', async () => {
  const phone = await switchOn({ isNew: true })
  publish(phone, 'qvtakeoutregister', 'popAdForCoupon', {
    couponNo: 'C1001',
    action: { url: 'qvapplinkurl://t1/QV_Mube_1/qvCardbagHome' },
  })
  publish(phone, 'apppop_qvcardbag', 'popAdForComm', {})
  const app = await followMenuLink(phone, {
    member: '13800000001',
    takeout: true,
    params: { storeCode: 'SHA001' },
  })
  // The question is already there while the guide lies over it, so the guide is tapped away before
  // the question is answered. The ad is looked for only after both.
  await button(app, '打包带走').waitFor()
  await button(app, '立即体验').tap()
  await button(app, '打包带走').tap()
  // Two quick clicks must still end in the wallet, with an ad there that can be closed.
  await button(adOn(app), '查看活动').dblclick()

  const wallet = phone.bundle('QV_Mube_1')
  await wallet.getByRole('heading', { name: '优惠券' }).waitFor()
  await button(adOn(wallet), '关闭').tap()
  await adOn(wallet).waitFor({ state: 'detached' })
  // Playwright refuses to wait on a locator that matches several elements, hence first() for a
  // coupon that may be listed more than once.
  await wallet.getByRole('group', { name: '满100减20元券' }).first().waitFor()
})

test('an ad over the table’s menu adds the dish that it shows', async () => {
  const phone = await switchOn()
  // This action carries a function to run, addCart, with the dish as its parameters. The cart's
  // label must then count one dish.
  publish(phone, 'qvtablemenu', 'popAdForComm', {
    action: { url: 'qvapplinkurl://t6/', body: { function: 'addCart', params: dishNamed('凯撒沙拉') } },
  })
  await phone.page.goto(phone.server.url + codeOfTable('A03'))
  const app = await sitDown(phone)
  await button(adOn(app), '查看活动').tap()
  await adOn(app).waitFor({ state: 'detached' })
  await button(app, '购物车，1件餐品').waitFor()
})
