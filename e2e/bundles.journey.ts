/*
 * Opens bundles on the simulated phone, by buttons, links and tabs, and checks which page lies on
 * top and what is left of the pages beneath. Many tests open paths that do not exist, because the
 * page that reports a loss names the path and has a way back, which makes it easy to recognise in
 * a stack. Going back step by step to the home screen proves that nothing was left over in
 * between.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { bundleEntries } from '../host/entries'
import { swipeBack } from './finger'
import { phones } from './phone'

const phone = phones()

const member = 'QV_Mube_1'
const delivery = 'qv_mube_newinfra'
const developerPage = `qvapplinkurl://t1/${member}/@/common/developer/index`

const homeScreen = (page: Page) => page.getByRole('heading', { name: '今天想吃点什么？' })
const openLink = (page: Page, link: string) => page.evaluate((text) => window.phone.openLink(text), link)

test.each(bundleEntries.map(({ title, link }) => [title, link]))(
  '%s starts from the home screen, and from outside with a page it lacks',
  async (title, link) => {
    const { page, server, bundle } = await phone.switchOn()
    // The last segment of a link is the id of its bundle, which picks the frame to look into.
    const content = bundle(link.split('/').at(-1) ?? '').locator('#root')
    const starts = page.getByRole('region', { name: /^启动程序包/ })
    await starts.getByRole('button', { name: title, exact: true }).tap()
    // Any text under the root is enough here: it shows that the bundle has rendered something.
    await expect.poll(() => content.innerText()).not.toBe('')

    // A new page load with the link in the query stands for a start from outside. The link must be
    // encoded, as it has slashes and a colon of its own. Nothing was opened before it, so the way
    // back has to lead to the home screen.
    await page.goto(`${server.url}?link=${encodeURIComponent(`${link}/@/gone/index`)}`)
    await content.getByText('目标页面丢失(@/gone/index)').waitFor()
    await content.getByText('返回').tap()
    await homeScreen(page).waitFor()
  },
)

const backKey = (page: Page) => page.getByRole('button', { name: '返回键' }).tap()

test.each([
  ['a swipe', 'ios', swipeBack],
  ['the back key', 'android', backKey],
] as const)(
  '%s leads from a page of another bundle to the first as it was left',
  async (_way, os, goBack) => {
    const { page, bundle } = await phone.switchOn()
    await page.evaluate((chosen) => window.phone.setOs(chosen), os)
    // Forty parameters, p0 to p39, make the list long enough to scroll. The place of the last line
    // on the screen is what must be found again later.
    const many = new URLSearchParams(Array.from({ length: 40 }, (_, index) => [`p${index}`, `${index}`]))
    await openLink(page, `${developerPage}?${many}`)
    const first = bundle(member)
    await first.getByRole('tab', { name: 'URL信息' }).tap()
    const line = first.getByText('p39：39')
    await line.scrollIntoViewIfNeeded()
    const place = await line.boundingBox()

    await openLink(page, `qvapplinkurl://t1/${delivery}/@/gone/index`)
    await bundle(delivery).getByText('出错啦').last().waitFor()
    // The same page of the same bundle a second time, above the other bundle's. Both copies share
    // one frame, hence last() to reach the upper one.
    await openLink(page, `${developerPage}?p=on-top`)
    await first.getByRole('tab', { name: 'URL信息' }).last().tap()
    await first.getByText('p：on-top').waitFor()

    await goBack(page)
    await bundle(delivery).getByText('出错啦').last().waitFor()
    await goBack(page)
    await line.waitFor()
    // An equal box means that the scroll position and the chosen tab both survived under two other
    // pages.
    expect(await line.boundingBox()).toEqual(place)
    await goBack(page)
    await homeScreen(page).waitFor()
  },
)

test('links that come at once lie on each other in their order, and each step back finds its page', async () => {
  const { page, bundle } = await phone.switchOn({ motion: true })
  const missing = [
    [member, '@/gone/first'],
    [delivery, '@/gone/second'],
    [member, '@/gone/third'],
    [member, '@/gone/fourth'],
  ]
  const links = missing.map(([id, name]) => `qvapplinkurl://t1/${id}/${name}`)
  // The links are opened in one go, without waiting for one page before the next link is sent.
  await page.evaluate((all) => Promise.all(all.map(window.phone.openLink)), links)
  // Taken from the top: fourth, third, second, first. The two uppermost share a bundle, then the
  // bundles alternate. A page in the wrong place would be covered, and its button could not be
  // tapped.
  for (const [id, name] of missing.toReversed()) {
    await bundle(id).getByText(name).locator('..').getByRole('button').tap()
  }
  await homeScreen(page).waitFor()
})

test('a first page whose code cannot be had says so, and can be left', async () => {
  const { page, bundle } = await phone.switchOn()
  await openLink(page, `qvapplinkurl://t1/${delivery}/@/gone/index`)
  await bundle(delivery).getByText('目标页面丢失').waitFor()
  // Set after the other bundle's page has come, so that page is there to return to, and just the
  // code of the member's developer page fails.
  await page.route(`**/${member}/assets/developer-*`, (request) => request.abort())
  await openLink(page, developerPage)
  await bundle(member).getByText('页面打不开了').waitFor()
  await bundle(member).getByRole('button', { name: '返回' }).tap()
  await bundle(delivery).getByText('目标页面丢失').waitFor()
})

test('the tabs make way for the cart bar of the menu', async () => {
  const { page, bundle } = await phone.switchOn()
  const tabs = page.getByRole('navigation', { name: '标签栏' })
  await tabs.getByRole('button', { name: '点餐' }).tap()
  await bundle(delivery).getByRole('region', { name: '购物车栏' }).waitFor()
  // Counted after the cart bar has appeared, since the tabs may stay until the menu is there.
  expect(await tabs.count()).toBe(0)
})

test('a tab page is found again as it was left, also after the pages on it', async () => {
  const { page, bundle } = await phone.switchOn()
  await page.evaluate(() => window.phone.signIn('13800000001'))
  const tab = (name: string) => page.getByRole('navigation').getByRole('button', { name })
  // The chosen tab is the mark of the page's state. If the page were built anew, the choice would
  // be lost and this would not be found.
  const chosen = bundle(member).getByRole('tab', { name: '外带', selected: true })
  await tab('订单').tap()
  await bundle(member).getByRole('tab', { name: '外带' }).tap()
  await chosen.waitFor()
  await tab('首页').tap()
  await homeScreen(page).waitFor()
  await tab('订单').tap()
  await chosen.waitFor()

  await openLink(page, `qvapplinkurl://t1/${member}/@/gone/index`)
  const missing = bundle(member).getByText('目标页面丢失')
  await missing.waitFor()
  expect(await page.getByRole('navigation').count()).toBe(0)
  // The phone hears a moment after the page has come that this one, unlike the tab, can be swiped away.
  const swipeOnce = async () => {
    // The poll may run this again, so it swipes just while the page is still there; another swipe
    // would hit the tab page beneath.
    if (await missing.isVisible()) await swipeBack(page)
    return missing.isVisible()
  }
  await expect.poll(swipeOnce).toBe(false)
  await chosen.waitFor()
  await tab('首页').waitFor()
})
