/*
 * Signs a member in, opens the annual bill by its link, drags through its pages and saves the
 * poster. It then leaves the bundle and opens the bill again: the opening button belongs to the
 * first visit, so the second must run on the same phone after the first is finished.
 */
import { expect, test } from 'vitest'
import { phones } from './phone'

const { switchOn } = phones()

test('a member opens the year once, turns its pages, and saves the poster', async () => {
  const phone = await switchOn()
  const { page } = phone
  const app = phone.bundle('QV_Mube_1')
  await page.waitForFunction(() => window.phone)
  await page.evaluate(() => window.phone.signIn('13800000001'))
  const openBill = () =>
    page.evaluate(() => window.phone.openLink({ url: 'qvapplinkurl://t1/QV_Mube_1/@/qv/annualBill/home' }))
  await openBill()
  const opening = app.getByRole('button', { name: '打开我的账单' })
  await opening.tap()
  await app.getByText('你的年度账单').waitFor()
  expect(await opening.count()).toBe(0)

  const { width, height } = page.viewportSize()!
  // Drags upwards from 70% to 30% of the height, and waits until the text stands in the upper 60%.
  // On a page 800 high that is from 560 to 240, with the text above 480. A text that is not there
  // yet counts as lying at the very bottom.
  const turnTo = async (text: string) => {
    await page.mouse.move(width / 2, 0.7 * height)
    await page.mouse.down()
    await page.mouse.move(width / 2, 0.5 * height, { steps: 3 })
    await page.mouse.move(width / 2, 0.3 * height, { steps: 3 })
    await page.mouse.up()
    await expect
      .poll(async () => (await app.getByText(text).boundingBox())?.y ?? height, { timeout: 5000 })
      .toBeLessThan(0.6 * height)
  }
  for (const text of ['46次', '夏威夷风光比萨', '¥3862.5', '黑金会员']) await turnTo(text)
  await app.getByRole('button', { name: '分享我的海报' }).tap()
  await app.getByText('保存图片').tap()
  await page.getByRole('button', { name: '保存', exact: true }).tap()
  await app.getByText('保存成功').waitFor()

  await page.evaluate(() => window.phone.back())
  await app.getByText('保存图片').waitFor({ state: 'detached' })
  await page.evaluate(() => window.phone.back())
  // The bundle closes with its last page.
  await page.locator('iframe[src*="/bundles/QV_Mube_1/"]').waitFor({ state: 'detached' })
  await openBill()
  await app.getByText('你的年度账单').waitFor()
  // The count is taken after the bill's own text has appeared, as a button missing from an empty
  // page would prove nothing.
  expect(await opening.count()).toBe(0)
})
