/*
 * Takes members through choosing, adding, changing and deleting delivery addresses, and through
 * booking a delivery time, on a simulated phone with its own backend. The tests act on the screen
 * like a finger would, and then compare the screen with the address book in the backend's model.
 * Some of them make the backend fail on purpose or end a login halfway, to see that nothing typed
 * is lost. Steps that start an animation or a request are followed by a wait for what they bring,
 * since the next tap would otherwise meet the old page.
 */
import type { FrameLocator } from 'playwright-core'
import { expect, test } from 'vitest'
import { slide, swipe } from './finger'
import { type Phone, phones } from './phone'
import { button, field } from './steps/controls'
import { DELIVERY_BUNDLE, followMenuLink, menuList, openMenu } from './steps/ordering'
import { signInOnSheet } from './steps/signIn'

const phone = phones()

const regular = '13800000001'
const newcomer = '13800000005'

const header = (app: FrameLocator) => button(app, /^切换地址/)
/**
 * Reads the addresses straight from the backend's model, so that a test sees what was stored and
 * not just what is shown. A number that the model does not know makes this throw.
 */
const bookOf = ({ server }: Phone, member: string) => server.backend.model.members.find(member)!.addresses

/**
 * Several results can begin with the keyword, so the first is taken. It returns only when 调整位置 is
 * there, so that a caller does not press save before the pick has reached the form.
 */
async function searchAndPick(app: FrameLocator, keyword: string) {
  await field(app, '搜索地址').fill(keyword)
  await button(app, new RegExp(`^${keyword}`))
    .first()
    .tap()
  await button(app, '调整位置').waitFor()
}

/** The finger rests before it lifts: the browser takes the tap after a fling as the fling's end. */
test.each(['ios', 'android'] as const)(
  'without a position, a newcomer signs in, finds an address by city and search, moves it and sees the menu: %s',
  async (os) => {
    const device = await phone.switchOn()
    const { page } = device
    // The page's own script puts window.phone there, so a call before that would fail.
    await page.waitForFunction(() => window.phone)
    await page.evaluate((os) => window.phone.setOs(os), os)
    const app = await followMenuLink(device, { place: '' })
    await button(app, '马上登录').tap()
    const login = page.getByRole('dialog', { name: '登录' })
    await login.getByRole('textbox', { name: '手机号' }).fill(newcomer)
    await login.getByRole('button', { name: '获取验证码' }).tap()
    await page.getByText(/验证码 \d+/).tap()
    await login.getByRole('button', { name: '登录', exact: true }).tap()

    await button(app, '选择地址').tap()
    await app.getByText('您还没有收货地址').waitFor()
    await app.getByText('定位失败，点击重新定位').waitFor()
    await button(app, '新增收货地址').tap()
    // The phone's own way back leads to the list again.
    await field(app, '门牌号').tap()
    // The two systems go back in different ways: ios by a slide of the finger across the page,
    // android by the phone's back. Both must leave the form for the list, where 去添加 opens it
    // again.
    await (os === 'ios' ? slide(page, 600, 8, 200) : page.evaluate(() => window.phone.back()))
    await button(app, '去添加').tap()

    await button(app, '保存地址').tap()
    await app.getByText('请选择送餐地址').waitFor()
    await field(app, '联系人').fill('周小满')
    // The letter is to be dropped while the spaces stay: the field reads 138 0000 0005 further
    // down. As it is read after a refused save, this also shows that the refusal empties nothing.
    await field(app, '手机号').fill('1a38 0000 0005')
    await button(app, '点击选择收货地址').tap()
    await searchAndPick(app, '浦东国际机场')
    await button(app, '保存地址').tap()
    await app.getByText('此地址不在配送范围之内').waitFor()
    expect(await field(app, '手机号').inputValue()).toBe('138 0000 0005')

    await button(app, /^浦东国际机场/).tap()
    await app.getByText('历史搜索').waitFor()
    await button(app, /^切换城市/).tap()
    await button(app, '杭州').first().tap()
    await button(app, '切换城市，当前杭州').waitFor()
    await field(app, '搜索地址').fill('花园')
    await button(app, /花园/).first().tap()

    await button(app, '调整位置').tap()
    const nearest = app.getByRole('link').first()
    const before = await nearest.innerText()
    // The swipe waits for the map's tiles, so that it meets a map that is already drawn.
    await app.locator('.leaflet-tile-loaded').last().waitFor()
    await swipe(page, 180, 320, { resting: true })
    // The list of places is fetched anew after the map has moved, so its first entry is polled
    // until it differs. The first line of that entry's text is the name that the header and the
    // book must show later.
    await expect.poll(() => nearest.innerText()).not.toBe(before)
    const [moved] = (await nearest.innerText()).split('\n')
    await nearest.tap()

    await field(app, '门牌号').fill('2幢801室')
    await app.getByRole('radio', { name: '家' }).tap()
    // Pressed twice in quick succession, it must still save one address: toMatchObject also
    // compares the length of an array, so a second entry in the book would fail the check below.
    await button(app, '保存地址').dblclick()
    await menuList(app).getByRole('group').first().waitFor()
    expect(await header(app).innerText()).toContain(moved)
    expect(bookOf(device, newcomer)).toMatchObject([
      { place: moved, room: '2幢801室', label: '家', phone: newcomer, gbCityCode: '330100' },
    ])
  },
)

test('tomorrow is booked: a failed lookup and a full slot are refused, another stands in the header', async () => {
  const device = await phone.switchOn()
  const app = await openMenu(device, { member: regular })
  await button(app, '预约').tap()
  await app.getByRole('radio', { name: '尽快送达', checked: true }).waitFor()
  await app.getByRole('tab', { name: /明天/ }).tap()
  // The other day starts with no time chosen, so there is nothing to confirm yet.
  expect(await button(app, '确定').isDisabled()).toBe(true)
  const noon = app.getByRole('radio', { name: '11:50~12:10' })
  await noon.tap()

  // The fault lasts until mend() is called. The first 确定 therefore meets the failed lookup, and
  // the second, with the same time still chosen, gets the real answer that the slot is full.
  const mend = device.server.backend.trouble.ask('/misc/getNearestStore', {
    error: { code: '500', message: '餐厅查询失败' },
  })
  await button(app, '确定').tap()
  await app.getByText('餐厅查询失败').waitFor()
  mend()

  await button(app, '确定').tap()
  await app.getByText('抱歉，您所选的时间在该地址不可预约，请重新选择送达时间').waitFor()
  // The refusal also marks the slot and takes the choice back, so 确定 is disabled until another
  // time is picked.
  expect(await noon.innerText()).toContain('已约满')
  expect(await button(app, '确定').isDisabled()).toBe(true)

  await app.getByRole('radio', { name: '12:20~12:40' }).tap()
  await button(app, '确定').tap()
  await app.getByRole('dialog').waitFor({ state: 'detached' })
  // Either 12:20 or 12:30 will do, as both lie within the chosen 12:20~12:40.
  await app.getByText(/12:[23]0/).waitFor()
})

test('the address book is kept from the home screen: a change with a lost answer, a deletion, no eleventh address', async () => {
  const device = await phone.switchOn()
  const { page } = device
  const book = bookOf(device, regular)
  // The book is the model's own array, so what is pushed here is what the backend serves. The
  // copies are made from the first address, which must exist; a book of two would get more-2 to
  // more-9 and end at ten.
  while (book.length < 10)
    book.push({ ...book[0], id: `more-${book.length}`, place: `${book.length}号院`, changedAt: 0 })
  await page.waitForFunction(() => window.phone)
  // The function runs in the page and cannot see this file's constants, so the number is handed
  // over as an argument.
  await page.evaluate((member) => window.phone.signIn(member), regular)
  await page.getByRole('button', { name: '地址管理' }).tap()
  const app = device.bundle(DELIVERY_BUNDLE)

  await app.getByText('我的收货地址 10/10').waitFor()
  await button(app, '新增收货地址').tap()
  await app.getByText(/已到达上限/).waitFor()

  await button(app, /^编辑浦东新区/).tap()
  await app.getByRole('radio', { name: '公司', checked: true }).waitFor()
  await field(app, '门牌号').fill('22层前台')
  // Going back with an unsaved change brings a question first, and 继续填写 stays in the form with the
  // new door text.
  await page.evaluate(() => window.phone.back())
  await button(app, '继续填写').tap()
  // One answer to the update gets lost. The new text must still appear in the list after a single
  // press of 保存地址.
  device.server.backend.trouble.ask('/customer/updateAddress', { lost: true, times: 1 })
  await button(app, '保存地址').tap()
  const changed = app.getByText(/22层前台/)
  await changed.waitFor()

  // The form has to be gone before the entry is measured and slid, or the finger would land on the
  // form. The slide goes from right to left and uncovers 删除.
  await button(app, '保存地址').waitFor({ state: 'detached' })
  await slide(page, (await changed.boundingBox())!.y + 10, 300, 160)
  await button(app, '删除').tap()
  await button(app, '确认').tap()
  await app.getByText('我的收货地址 9/10').waitFor()
  // The book is read anew, so the check holds whether the deletion changed the array or put
  // another in its place.
  expect(bookOf(device, regular).map(({ label }) => label)).not.toContain('公司')
})

test('the running order follows its address through a change and a deletion in the address book', async () => {
  const device = await phone.switchOn()
  const { page } = device
  const app = await openMenu(device, { member: regular })
  const [home] = bookOf(device, regular)

  await header(app).tap()
  await button(app, '管理').tap()
  await button(app, new RegExp(`^编辑${home.place}`)).tap()
  await field(app, '门牌号').fill('9号楼101室')
  await button(app, '保存地址').tap()
  await button(app, '保存地址').waitFor({ state: 'detached' })
  // Back from the address book, the sheet of the menu is still open and must show the changed
  // room. It is closed before the header is read.
  await page.evaluate(() => window.phone.back())
  await app
    .getByRole('dialog')
    .getByText(/9号楼101室/)
    .waitFor()
  await button(app, '关闭').tap()
  await expect.poll(() => header(app).innerText()).toContain('9号楼101室')

  await header(app).tap()
  // The changed address is taken to be the first in the list. If another were deleted, the header
  // would keep 9号楼101室 and the last check would fail.
  await button(app, '删除').first().tap()
  await button(app, '确认').tap()
  await app.getByText('删除成功').waitFor()
  await button(app, '关闭').tap()
  await expect.poll(() => header(app).innerText()).not.toContain('9号楼101室')
})

test('an address is saved as it was typed after a login that was over, though the first one was closed', async () => {
  const device = await phone.switchOn()
  const { page, server } = device
  const { members, sessions } = server.backend.model
  await page.waitForFunction(() => window.phone)
  await page.evaluate((number) => window.phone.signIn(number), regular)
  await page.getByRole('button', { name: '地址管理' }).tap()
  const app = device.bundle(DELIVERY_BUNDLE)
  await button(app, /^编辑/).first().tap()
  await field(app, '联系人').fill('林小晓')
  // The login ends in the backend alone, so the page still believes in it and learns the truth
  // when it saves.
  sessions.endAll(members.find(regular)!)

  await button(app, '保存地址').tap()
  const login = page.getByRole('dialog', { name: '登录' })
  // Closing the login gives up this save but not the form: the second press asks for the login
  // again, and once it is given the save goes through without a third press.
  await login.getByRole('button', { name: '关闭' }).tap()
  await login.waitFor({ state: 'detached' })
  await button(app, '保存地址').tap()
  await signInOnSheet(device, regular)
  await app.getByText('林小晓').waitFor()
  expect(bookOf(device, regular).map(({ name }) => name)).toContain('林小晓')
})
