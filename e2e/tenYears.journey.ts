/*
 * Leafs through a member's report of ten years by dragging, up to a saved poster, and checks that
 * data made up in the editor stays out of the report. Both journeys wait for window.phone, sign a
 * member in and open the pages by link. Text may be in the document before its page has been
 * turned to, so the first journey goes by where an element stands on the screen.
 */
import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { phones } from './phone'

const { switchOn } = phones()

test('a member turns the pages of the ten years, gets the coupon, and saves the poster', async () => {
  const phone = await switchOn()
  const { page } = phone
  const app = phone.bundle('QV_Mube_1')
  await page.waitForFunction(() => window.phone)
  await page.evaluate(() => window.phone.signIn('13800000001'))
  const openReport = () =>
    page.evaluate(() => window.phone.openLink({ url: 'qvapplinkurl://t1/QV_Mube_1/@/qv/tenYears/home' }))
  await openReport()
  await app.getByRole('button', { name: '开启我的十年' }).tap()

  const { width, height } = page.viewportSize()!
  // An element without a box counts as lying at the full height and so fails. In a window 800 high
  // the top must come above 760. What has already moved out at the top passes too.
  const isInFront = (what: Locator) =>
    expect
      .poll(async () => (await what.first().boundingBox())?.y ?? height, { timeout: 8000 })
      .toBeLessThan(0.95 * height)
  // A drag upwards, from 560 to 240 in a window 800 high. The moves between give the page a path
  // to follow, and waiting for the next page keeps two drags from running into each other.
  const turnTo = async (what: Locator) => {
    await page.mouse.move(width / 2, 0.7 * height)
    await page.mouse.down()
    await page.mouse.move(width / 2, 0.5 * height, { steps: 3 })
    await page.mouse.move(width / 2, 0.3 * height, { steps: 3 })
    await page.mouse.up()
    await isInFront(what)
  }
  await isInFront(app.getByText('286次'))
  for (const text of ['有一家店，你总会回去', '有一种味道，你百吃不厌', '1286.5元'])
    await turnTo(app.getByText(text))
  await turnTo(app.getByRole('img', { name: '优惠券已放入卡包' }))
  await turnTo(app.getByText('多金王'))
  await turnTo(app.getByText('分享我的海报'))
  await app.getByRole('button', { name: '分享我的海报' }).tap()
  await app.getByText('保存图片').tap()
  await page.getByRole('button', { name: '保存', exact: true }).tap()
  await app.getByText('保存成功').waitFor()
})

test('a made-up member is seen in the editor, and not in the report', async () => {
  const phone = await switchOn()
  const { page } = phone
  const app = phone.bundle('QV_Mube_1')
  await page.waitForFunction(() => window.phone)
  await page.evaluate(() => window.phone.signIn('13800000005'))
  // The address is handed over as an argument because the function runs in the browser, where name
  // does not exist.
  const open = (name: string) =>
    page.evaluate(
      (url) => window.phone.openLink({ url }),
      `qvapplinkurl://t1/QV_Mube_1/@/qv/tenYears/${name}`,
    )
  await open('testPage')
  await app.getByText('数据未组装，请先触发数据处理').waitFor()
  await app.getByRole('button', { name: '打工能量侠' }).tap()
  await app.getByText('爱吃Torvanel的人').waitFor()
  await app.getByRole('button', { name: '编辑工作日订单数' }).tap()
  const input = app.getByRole('textbox', { name: '工作日订单数' })
  await input.fill('7x')
  await input.press('Enter')
  // The value 7x is refused but the field stays open, so 77 can be entered in the same input.
  await app.getByText('请输入有效数字').waitFor()
  await input.fill('77')
  await input.press('Enter')
  await app.getByText('77次').waitFor()

  await page.evaluate(() => window.phone.back())
  // The bundle closes with its last page.
  await page.locator('iframe[src*="/bundles/QV_Mube_1/"]').waitFor({ state: 'detached' })
  // Opened only after the frame has gone, so the report starts in a new document and not on top of
  // the editor's.
  await open('home')
  await app.getByRole('button', { name: '开启我的十年' }).tap()
  await app.getByText('周小满').first().waitFor()
  // Counted once the report shows its member; on a page still loading, a count of 0 would say
  // nothing.
  expect(await app.getByText('77次').count()).toBe(0)
})
