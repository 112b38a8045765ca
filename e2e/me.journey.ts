/*
 * Drives the 我的 tab and the pages below it: login, member code, level news, profile, password,
 * recommendations and the end of an account. `arrive` switches on a phone, signs in when it is
 * given a number, opens the tab and returns the phone, its page, the app's frame and the backend
 * model. What belongs to the phone, such as the login sheet, messages and tabs, is found on the
 * page, and the rest in the frame. Tests confirm a change in the model, and use `trouble` to drop
 * requests or lose answers.
 */
import { expect, test } from 'vitest'
import { vGoldBalance } from '../backend/model/offers/vGoldBalance'
import { seedOrder } from '../backend/model/seedOrders'
import { type Phone, phones } from './phone'
import { atRest } from './rest'

const { switchOn } = phones()
const regular = '13800000001'
const minute = 60_000

const openTab = ({ page }: Phone, name: string) =>
  page.getByRole('navigation', { name: '标签栏' }).getByRole('button', { name }).tap()

async function arrive(member?: string) {
  const phone = await switchOn()
  // window.phone is set by the page's own script, so it has to be there before it can be called.
  await phone.page.waitForFunction(() => window.phone)
  if (member) await phone.page.evaluate((number) => window.phone.signIn(number), member)
  await openTab(phone, '我的')
  return { phone, page: phone.page, app: phone.bundle('QV_Mube_1'), chain: phone.server.backend.model }
}

/** Takes the code from the message that has come, into the field that has the focus. */
const takeCode = ({ page }: Phone) => page.getByText(/验证码 \d+/).tap()

test('a guest signs in on 我的, shows a code that renews, and leaves nothing to the next customer', async () => {
  const { phone, page, app, chain } = await arrive()
  const { trouble } = phone.server.backend
  await app.getByRole('button', { name: '登录或注册' }).tap()
  const sheet = page.getByRole('dialog', { name: '登录' })
  await sheet.getByRole('textbox', { name: '手机号' }).fill(regular)
  await sheet.getByRole('button', { name: '获取验证码' }).tap()
  await takeCode(phone)
  // exact is needed because a name is otherwise matched by any part of it.
  await sheet.getByRole('button', { name: '登录', exact: true }).tap()
  const level = app.getByRole('link', { name: '黑金会员，查看等级权益' })
  await level.waitFor()
  // Taken from the backend, so the page is compared with the real balance and not with a fixed
  // number.
  const gold = vGoldBalance(chain, chain.members.find(regular)!)
  await app.getByRole('link', { name: `V金，${gold}` }).waitFor()

  await app.getByRole('link', { name: '会员码' }).first().tap()
  const code = app.getByText(/^\d{12}$/)
  const first = await code.innerText()
  // Moves the phone's clock by a minute instead of waiting for it; the poll then gives the page up
  // to five real seconds to draw the new code.
  await phone.clock.advance(minute)
  await expect.poll(() => code.innerText(), { timeout: 5000 }).not.toBe(first)
  await page.evaluate(() => window.phone.back())

  // Without a network the member is still who was there before.
  const reconnect = trouble.ask('/hosts/*', { dropped: true })
  // Leaving the tab and coming back makes 我的 ask the service again, and this time the requests are
  // dropped.
  await openTab(phone, '首页')
  await openTab(phone, '我的')
  // Lets the failed requests run out first; otherwise the check could see the old page before the
  // failure had any effect.
  await atRest(app)
  await level.waitFor()
  // A request without an answer must not be taken for the end of the login.
  expect(await page.evaluate(() => window.phone.user()?.token)).toBeTruthy()
  reconnect()

  await openTab(phone, '首页')
  // The customer changes while 我的 is in the background, so the page comes back with somebody
  // else's details still in it unless it clears them.
  await page.evaluate(() => window.phone.signIn('13800000005'))
  await openTab(phone, '我的')
  await app.getByRole('heading', { name: '周小满' }).waitFor()
  // exact matters here: the label of the 黑金会员 link contains these same words.
  await app.getByRole('link', { name: '会员，查看等级权益', exact: true }).waitFor()
  expect(await level.count()).toBe(0)
  expect(await app.getByText(String(gold), { exact: true }).count()).toBe(0)

  // A login that the service has ended is no login any more.
  chain.sessions.endAll(chain.members.find('13800000005')!)
  // The login was ended in the backend, and the phone learns of it from the requests of this
  // visit.
  await openTab(phone, '首页')
  await openTab(phone, '我的')
  await app.getByRole('button', { name: '登录或注册' }).waitFor()
})

test('a level that an order has raised is told once, on whichever page comes first', async () => {
  const { phone, app, chain } = await arrive('13800000004')
  await app.getByRole('link', { name: '会员，查看等级权益', exact: true }).waitFor()
  await openTab(phone, '首页')
  const member = chain.members.find('13800000004')!
  // Placed while 首页 is in front, so 我的 is the first page that can tell of the new level.
  seedOrder(chain, member, { kind: 'takeout', dishes: ['西冷牛排', '西冷牛排'], age: minute })
  await openTab(phone, '我的')
  const news = app.getByRole('dialog', { name: '恭喜升级为白银会员' })
  await news.getByRole('button', { name: '关闭' }).tap()
  // The other page that tells such news is opened next, and must know that it has been told.
  await openTab(phone, '会员')
  await app.getByRole('heading', { name: '白银会员' }).waitFor()
  await atRest(app)
  expect(await news.count()).toBe(0)
})

test('a bundle of the level is claimed on 我的', async () => {
  const { app, chain } = await arrive(regular)
  // Keeps the number and not the list, so that it still holds the earlier count after the claim.
  const before = chain.members.find(regular)!.coupons.length
  await app.getByRole('button', { name: '黑金会员月度礼，立即领取' }).tap()
  await app.getByRole('dialog', { name: '黑金会员月度礼包' }).getByRole('button', { name: '关闭' }).tap()
  await app.getByRole('button', { name: '黑金会员月度礼，去查看' }).waitFor()
  expect(chain.members.find(regular)!.coupons.length).toBeGreaterThan(before)
})

test('the profile keeps what was saved, and shows again what was not', async () => {
  const { phone, page, app, chain } = await arrive(regular)
  const member = chain.members.find(regular)!
  await app.getByRole('link', { name: '个人信息' }).tap()
  const name = app.getByRole('textbox', { name: '昵称' })
  await name.fill('很'.repeat(40))
  // Leaving the field is what submits the name. Forty characters exceed the limit of twenty, so
  // the field has to return to the saved one.
  await name.blur()
  await app.getByText('昵称最多20个字').waitFor()
  await expect.poll(() => name.inputValue()).toBe('林晓')
  await name.fill('晓晓')
  await name.blur()
  // Polled because the save reaches the backend some time after the field is left.
  await expect.poll(() => member.name).toBe('晓晓')

  // The change never arrives, so the choice of 保密 must not stay on the page: the row shows 女 again
  // and the model keeps 2.
  const mend = phone.server.backend.trouble.ask('/member/changeProfile', { dropped: true })
  const gender = app.getByRole('button', { name: '性别' })
  await gender.tap()
  await app.getByRole('dialog', { name: '性别' }).getByRole('button', { name: '保密' }).tap()
  await expect.poll(() => gender.innerText()).toContain('女')
  expect(member.gender).toBe(2)
  mend()

  await app.getByRole('button', { name: '生日' }).tap()
  await app.getByRole('button', { name: '去设置' }).tap()
  // The picker is confirmed without being moved, so its starting date, 1995-01-01, is what gets
  // saved.
  await app.getByRole('dialog', { name: '生日' }).getByRole('button', { name: '确定' }).tap()
  await app.getByText('1995-01-01').waitFor()
  expect(member.birthday).toBe('1995-01-01')

  // The page underneath was drawn with the old name and has to show the new one on return.
  await page.evaluate(() => window.phone.back())
  await app.getByRole('heading', { name: '晓晓' }).waitFor()
})

test('a password is set with a code from the phone, and the balance pays without one', async () => {
  const { phone, page, app, chain } = await arrive(regular)
  const member = chain.members.find(regular)!
  await app.getByRole('link', { name: '设置' }).first().tap()
  await app.getByRole('button', { name: '余额设置' }).tap()
  await app.getByText('还没有设置密码').tap()
  await app.getByRole('button', { name: '获取验证码' }).tap()
  await takeCode(phone)
  const save = app.getByRole('button', { name: '保存' })
  await app.getByRole('textbox', { name: '新密码' }).fill('pizza2026')
  await app.getByRole('textbox', { name: '再输一次' }).fill('pizza2027')
  // The two entries differ, so nothing is saved. The code is still good for the second attempt,
  // which asks for no new one.
  await save.tap()
  await app.getByText('两次输入的密码不一样').waitFor()
  await app.getByRole('textbox', { name: '再输一次' }).fill('pizza2026')
  await save.tap()
  await expect.poll(() => member.passwordSetAt).toBeDefined()

  await app.getByText('还没有设置密码').waitFor({ state: 'detached' })
  // The switch tells the truth once anybody answers.
  const { trouble } = phone.server.backend
  // The switch is turned on in the backend but the answer is lost, and the balance query below is
  // dropped too, so the page cannot tell what happened.
  trouble.ask('/member/passwordFree', { lost: true, times: 1 })
  const reconnect = trouble.ask('/member/balance', { dropped: true })
  await app.getByRole('switch', { name: '免密支付' }).tap()
  await app.getByRole('dialog', { name: '开启免密支付' }).getByRole('button', { name: '开启' }).tap()
  await app.getByText('没有收到结果，请稍后再看').waitFor()
  // Nothing is tapped after this: the page has to ask again by itself and then show the switch as
  // on.
  reconnect()
  await app.getByRole('switch', { name: '免密支付', checked: true }).waitFor()
  expect(chain.payments.walletOf(member).passwordFree).toBe(true)
  await page.evaluate(() => window.phone.back())
})

test('recommendations stay switched off after a restart, and a tag that was stopped comes back', async () => {
  const { phone, page, app, chain } = await arrive(regular)
  // Starts from 我的 and is used twice, before and after the restart.
  const openRecommendations = async () => {
    await app.getByRole('link', { name: '设置' }).first().tap()
    await app.getByRole('button', { name: '个性化推荐' }).tap()
  }
  await openRecommendations()
  await app.getByRole('button', { name: '停用喜欢外送' }).tap()
  await app.getByRole('dialog').getByRole('button', { name: '停用' }).tap()
  await app.getByRole('button', { name: '停用喜欢外送' }).waitFor({ state: 'detached' })
  await app.getByRole('button', { name: '已停用的标签' }).tap()
  await app.getByRole('button', { name: '恢复喜欢外送' }).tap()
  await app.getByText('没有停用的标签').waitFor()
  // The tag was restored on the page above, and the list underneath has to take it in on return.
  await page.evaluate(() => window.phone.back())
  await app.getByRole('button', { name: '停用喜欢外送' }).waitFor()

  const whole = app.getByRole('switch', { name: '个性化推荐' })
  await whole.tap()
  await app.getByRole('dialog').getByRole('button', { name: '确认关闭' }).tap()
  await app.getByRole('switch', { name: '个性化推荐', checked: false }).waitFor()
  expect(chain.members.find(regular)!.refusesRecommendations).toBe(true)

  // A reload throws away what the page held in memory, so the switch can be off afterwards just
  // because the choice was stored. The login outlasts it as well.
  await page.reload()
  await openTab(phone, '我的')
  await openRecommendations()
  await app.getByRole('switch', { name: '个性化推荐', checked: false }).waitFor()
})

test('the personal information is saved after the slide check, and the account is cancelled by its phone', async () => {
  const { phone, page, app, chain } = await arrive('13800000002')
  const member = chain.members.find('13800000002')!
  await app.getByRole('link', { name: '设置' }).first().tap()
  await app.getByRole('button', { name: '安全与隐私' }).tap()
  await app.getByRole('button', { name: '查看和下载个人信息' }).tap()
  await app.getByText('QV100002', { exact: true }).waitFor()
  // The answer is laid ready before the tap that asks for it. Giving up the slide check must end
  // in a message and no download.
  await page.evaluate(() => window.phone.answerNext('captcha', 'givenUp'))
  await app.getByRole('button', { name: '下载个人信息' }).tap()
  await app.getByText('验证失败').waitFor()
  // Two answers are prepared at once: the slide check comes with the download, the album with the
  // saving.
  await page.evaluate(() => {
    window.phone.answerNext('captcha', 'passed')
    window.phone.answerNext('album', 'saved')
  })
  await app.getByRole('button', { name: '下载个人信息' }).tap()
  await app.getByRole('button', { name: '保存到相册' }).tap()
  await app.getByText('已保存到相册').waitFor()
  // Two pages were opened on the way here, so it takes two steps back to reach 账户注销.
  await page.evaluate(() => window.phone.back())
  await page.evaluate(() => window.phone.back())

  await app.getByRole('button', { name: '账户注销' }).tap()
  await app.getByRole('checkbox', { name: '我已了解注销的后果' }).tap()
  // No code has been asked for yet, so whatever is typed here has to be refused.
  await app.getByRole('textbox', { name: '验证码' }).fill('000000')
  // Used with the wrong code and again with the right one; the confirmation is asked for both
  // times.
  const cancel = async () => {
    await app.getByRole('button', { name: '注销账户' }).tap()
    await app.getByRole('dialog', { name: '确定注销账户？' }).getByRole('button', { name: '注销' }).tap()
  }
  await cancel()
  await app.getByText(/验证码错误或已失效/).waitFor()
  // The same object is still found, so the refused attempt has left the account in place.
  expect(chain.members.find('13800000002')).toBe(member)

  await app.getByRole('button', { name: '获取验证码' }).tap()
  await takeCode(phone)
  await cancel()
  await app.getByRole('dialog', { name: '账户已注销' }).getByRole('button').tap()
  await page.getByRole('button', { name: '登录' }).waitFor()
  // Both sides must agree in the end: the backend no longer knows the number, and the phone has
  // nobody signed in.
  expect(chain.members.find('13800000002')).toBeUndefined()
  expect(await page.evaluate(() => window.phone.user())).toBeNull()
})
