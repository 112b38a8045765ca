/*
 * Follows a campaign from the ways into it, a scanned code, a saved poster and a card sent to a
 * friend, to the page that opens. The outcome is read from the phone's list of routes: the top one
 * must be the campaign page with the right cid. Failures are arranged at the backend before the
 * step that meets them.
 */
import { expect, test } from 'vitest'
import { type Phone, phones } from './phone'

const { switchOn } = phones()
const marketing = 'QV_MUBE_MKT_COUPON_GROUP'
const page = '@/common/marketing/sample/home'

async function scan({ page: screen }: Phone, code: string) {
  await screen.getByRole('button', { name: '扫一扫' }).click()
  await screen.getByRole('dialog').getByRole('button', { name: code }).click()
}

/** The page on top, and the campaign that it was opened for. */
const onTop = ({ page: screen }: Phone) =>
  screen.evaluate(() => {
    const { page: name, params } = window.phone.routes().at(-1)!
    return [name, params.cid]
  })

test.each([
  ['whose scene the server knows', '桌贴上的小程序码'],
  ['whose address says it all', '门口海报的二维码'],
])('a code %s leads to its campaign, also when the network comes late', async (_case, code) => {
  const phone = await switchOn()
  const bundle = phone.bundle(marketing)
  const { trouble } = phone.server.backend
  // Both requests are dropped for both codes until clear() is called, so the retry must come after
  // it.
  for (const path of ['/getQrCodeParams', '/sample/pizza.json']) trouble.ask(path, { dropped: true })

  await scan(phone, code)
  await bundle.getByText('网络出错啦～').waitFor()
  trouble.clear()
  await bundle.getByRole('button', { name: '重试' }).click()
  await bundle.getByRole('button', { name: '马上去点' }).waitFor()
  expect(await onTop(phone)).toEqual([page, 'pizza'])
})

test('a saved poster, and a card that was sent, open the campaign again', async () => {
  const phone = await switchOn()
  const bundle = phone.bundle(marketing)
  const sheet = phone.page.getByRole('dialog')
  // The poster that is drawn ahead gets no code, and is not kept.
  const noCode = { status: 502, times: 1 }
  const { trouble } = phone.server.backend
  trouble.ask('/getQrCode', noCode)
  await phone.page.getByRole('button', { name: '夏日比萨节' }).click()
  await expect.poll(() => trouble.isAhead(noCode), { timeout: 20_000 }).toBe(false)
  await bundle.getByRole('button', { name: '分享' }).click()
  await bundle.getByRole('img', { name: '活动海报' }).waitFor()

  await bundle.getByRole('button', { name: '保存图片' }).click()
  await sheet.getByRole('button', { name: '保存' }).click()
  await bundle.getByText('保存成功').waitFor()

  // Leaves the campaign first, so that finding it on top afterwards is due to the scanned picture.
  await phone.page.evaluate(() => window.phone.openLink('qvapplinkurl://t1/phone/home'))
  await phone.page.getByRole('button', { name: '扫一扫' }).click()
  await sheet.getByRole('button', { name: '识别第1张图片' }).click()
  await bundle.getByRole('button', { name: '马上去点' }).waitFor()
  expect(await onTop(phone)).toEqual([page, 'pizza'])

  await bundle.getByRole('button', { name: '分享' }).click()
  await bundle.getByRole('button', { name: '微信好友' }).click()
  await sheet.getByRole('button', { name: '像好友那样打开' }).click()
  // The campaign is on top already, so its name alone would prove nothing. A third route shows
  // that the card has opened a page of its own.
  await expect.poll(() => phone.page.evaluate(() => window.phone.routes().length)).toBe(3)
  await expect.poll(() => onTop(phone)).toEqual([page, 'pizza'])
})
