import { expect, test } from 'vitest'
import { phones } from './phone'
import { atRest } from './rest'
import { button } from './steps/controls'
import { openMenu } from './steps/ordering'

const { switchOn } = phones()

test("from the menu's banner to the picture page, over a hot area to a product, and back", async () => {
  const phone = await switchOn()
  const { page } = phone
  const back = () => page.evaluate(() => window.phone.back())
  /** The page in front, the dish that it was opened for, and the campaign from which the customer has come. */
  const onTop = () =>
    page.evaluate(() => {
      const { page: name, params } = window.phone.routes().at(-1)!
      return [name, params.linkId, params.fromCid]
    })
  const menu = await openMenu(phone, { takeout: true, params: { storeCode: 'SHA002' } })
  // The banners turn by themselves; the keyboard finds each where it is.
  await button(menu, '当季尝鲜季').press('Enter')
  const campaign = phone.bundle('QV_MUBE_MKT_COUPON_GROUP')
  const area = campaign.getByRole('link', { name: '看看这款比萨' })
  await area.waitFor()
  await atRest(campaign)
  await area.tap()

  const order = button(menu, /加入购物车/)
  await order.waitFor()
  expect(await onTop()).toEqual(['@/qv/ordering/menu/menu', '10401', 'season'])

  await atRest(menu)
  await back()
  await order.waitFor({ state: 'detached' })
  await back()
  await button(menu, '退出').tap()
  await expect.poll(onTop).toEqual(['@/qv/publicPicturePlus/home', undefined, undefined])
  await area.waitFor()
})
