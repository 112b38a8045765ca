/*
 * Gives the app what it cannot use, such as broken links, damaged records, missing modules,
 * refused web pages and scripts that do not load, and checks that the guest gets an answer and a
 * way back. Links go in through the phone, by its text field or by window.phone, and the result is
 * read in the frame of the bundle that opened. What lies below a failed page must still be there
 * after going back.
 */
import { test } from 'vitest'
import { phones } from './phone'

const phone = phones()

test('a link that leads nowhere is answered, and the way back leads to where one was', async () => {
  const { page, bundle } = await phone.switchOn()
  const open = async (link: string) => {
    await page.getByRole('textbox', { name: '链接' }).fill(link)
    await page.getByRole('button', { name: '打开' }).tap()
  }
  // One link lacks a slash, one is JSON that breaks off, and one names a bundle that does not
  // exist. Each must bring a dialog whose 返回 leads back to the field for the next one.
  for (const link of ['qvapplinkurl:/t1/QV_Mube_1', '{"url":', 'qvapplinkurl://t1/nobody/@/qv/home']) {
    await open(link)
    await page.getByRole('dialog').getByRole('button', { name: '返回' }).tap()
  }
  // No page, but a word that every record of the language knows.
  await open('qvapplinkurl://t1/QV_Mube_1/constructor')
  await bundle('QV_Mube_1').getByText('目标页面丢失(constructor)').waitFor()
})

test('a bundle starts with records of an older version, on a phone that lacks modules', async () => {
  const { page, bundle } = await phone.switchOn()
  await page.evaluate(() => {
    window.phone.without([
      'RouteStackService',
      'TabBarService',
      'StorageService',
      'AppService',
      'TrackingService',
    ])
    // This record is whole JSON, but its token is a number; those below break off in the middle
    // and cannot be parsed. All are written before the reload, so that the app meets them when it
    // starts.
    localStorage.setItem('phone-user', '{"token":5,"su":"old"}')
    for (const key of ['KEY_USER', 'miniProgramPrivacyJSONStorage', 'language']) {
      localStorage.setItem(`bundle:QV_Mube_1:${key}`, '{"half a rec')
    }
  })
  await page.reload()
  await page.getByRole('button', { name: '开发者信息' }).tap()
  const member = bundle('QV_Mube_1')
  await member.getByRole('tab', { name: '实用功能' }).tap()
  await member.getByRole('button', { name: '清空缓存' }).tap()
  await member.getByText('清空缓存成功').waitFor()
  await member.getByRole('button', { name: '返回' }).tap()
  await page.getByRole('heading', { name: '今天想吃点什么？' }).waitFor()
})

test("a web page cannot take the app's place, and what is no web page is refused", async () => {
  const { page, bundle } = await phone.switchOn()
  const body = '<a target="_top" href="/elsewhere">away</a>'
  // The test answers for this host itself, so no real network is needed.
  await page.route('https://pages.test/*', (route) => route.fulfill({ contentType: 'text/html', body }))
  // The inner address is encoded by URLSearchParams, so its own signs do not mix with those of the
  // link around it.
  const open = (url: string) =>
    page.evaluate(
      (link) => window.phone.openLink(link),
      `qvapplinkurl://t1/qv_mube_newinfra/webView?${new URLSearchParams({ url, title: '问卷' })}`,
    )
  const delivery = bundle('qv_mube_newinfra')
  await open('https://pages.test/survey')
  const away = delivery.frameLocator('iframe').getByText('away')
  // The browser reports a blocked navigation of the top window in its console. The listener is set
  // before the tap, or the message could be missed.
  const refused = page.waitForEvent('console', (message) => message.text().includes('sandboxed'))
  await away.tap()
  await refused

  await open('javascript:alert(1)')
  await delivery.getByText('网页打不开了').waitFor()
  await page.evaluate(() => window.phone.back())
  // Going back from the refused address must show the first web page again, still in place after
  // its link was blocked.
  await away.waitFor()
  // Whose page it is stands above it, whatever the link calls it.
  await delivery.getByRole('heading', { name: 'pages.test' }).waitFor()
})

test('the way back from a first page that the bundle chose itself leads home', async () => {
  const { page, bundle } = await phone.switchOn()
  // The link names a bundle but no page, so the bundle picks its first page itself. Back from
  // there must leave the bundle.
  await page.evaluate(() => window.phone.openLink('qvapplinkurl://t1/qv_mube_newinfra?sceneType=enterprise'))
  await bundle('qv_mube_newinfra').getByRole('button', { name: '返回' }).first().tap()
  await page.getByRole('heading', { name: '今天想吃点什么？' }).waitFor()
})

test('a page whose code did not come is there on the second try', async () => {
  const { page, bundle } = await phone.switchOn()
  const open = (path: string) =>
    page.evaluate((link) => window.phone.openLink(link), `qvapplinkurl://t1/qv_mube_newinfra/${path}`)
  const delivery = bundle('qv_mube_newinfra')
  await open('nowhere')
  await delivery.getByText('目标页面丢失(nowhere)').waitFor()

  await page.route('https://pages.test/*', (route) =>
    route.fulfill({ contentType: 'text/html', body: 'here' }),
  )
  // Scripts are blocked only now that the bundle is running, so it is just the code of the next
  // page that fails to come.
  await page.route('**/bundles/**/*.js', (route) => route.abort())
  await open(`webView?${new URLSearchParams({ url: 'https://pages.test/survey', title: '问卷' })}`)
  await delivery.getByText('页面打不开了').waitFor()
  // Once the block is lifted, 重新加载 must fetch the code again and not repeat the earlier failure.
  await page.unroute('**/bundles/**/*.js')
  await delivery.getByRole('button', { name: '重新加载' }).tap()
  await delivery.frameLocator('iframe').getByText('here').waitFor()
  // The page below has stayed as it was.
  await page.evaluate(() => window.phone.back())
  await delivery.getByText('目标页面丢失(nowhere)').waitFor()
})
