import { expect, test } from 'vitest'
import { phones } from './phone'
import { atRest } from './rest'
import { button } from './steps/controls'

const { switchOn } = phones()
const number = '13800000001'

async function open(path: string) {
  const phone = await switchOn()
  await phone.page.waitForFunction(() => window.phone)
  await phone.page.evaluate((given) => window.phone.signIn(given), number)
  const link = `qvapplinkurl://t1/QV_Mube_1/${path}`
  await phone.page.evaluate((given) => window.phone.openLink(given), link)
  return { phone, app: phone.bundle('QV_Mube_1'), back: () => phone.page.evaluate(() => window.phone.back()) }
}

test('a bank’s activity in another city', async () => {
  const { app, back } = await open('@/qv/bankActive/home')
  await app.getByRole('link', { name: /申城美味周/ }).waitFor()
  await button(app, '城市：上海，更换').tap()
  await app.getByText('杭州', { exact: true }).first().tap()
  await app.getByRole('link', { name: /西湖边的下午茶/ }).waitFor()
  await atRest(app)
  await app.getByRole('radio', { name: '江海银行' }).tap()
  await app.getByRole('link', { name: /西湖边的下午茶/ }).waitFor({ state: 'detached' })
  await app.getByRole('link', { name: /杭城刷卡礼/ }).tap()
  await app.getByText('杭城刷卡礼，满100减25元').waitFor()
  await back()
  await app.getByRole('link', { name: /杭城刷卡礼/ }).waitFor()
})

test('a greeting on the restaurant’s screen, once the member is there, and its poster', async () => {
  const { phone, app } = await open('@/qv/dominateScreen/index?cid=june')
  const choose = async (opener: RegExp, choice: string) => {
    await button(app, opener).tap()
    await app.getByRole('radio', { name: choice }).tap()
    await button(app, '确定').tap()
    await button(app, '确定').waitFor({ state: 'detached' })
  }
  await app.getByText('剩余3次').waitFor()
  await app.getByText('人民广场餐厅').waitFor()
  await atRest(app)
  await choose(/送给TA/, '妈妈')
  await choose(/去选择/, '生日快乐，天天开心')

  await phone.page.evaluate(() => window.phone.setLocation('静安寺'))
  await button(app, '到达餐厅 开启霸屏').tap()
  const refusal = app.getByRole('dialog', { name: /还没有到达餐厅/ })
  await button(refusal, '知道了').tap()
  await refusal.waitFor({ state: 'detached' })
  // The button takes one press a second.
  await phone.page.waitForTimeout(1000)

  await phone.page.evaluate(() => window.phone.setLocation('人民广场'))
  // It is on the screen, but nobody hears of it: the next tap is for the same greeting.
  phone.server.backend.trouble.ask('/screen/take', { lost: true, times: 2 })
  await button(app, '到达餐厅 开启霸屏').tap()
  await button(app, '知道了').tap()
  await button(app, '知道了').waitFor({ state: 'detached' })
  await phone.page.waitForTimeout(1000)
  await button(app, '到达餐厅 开启霸屏').tap()
  await app.getByRole('img', { name: '霸屏海报' }).waitFor()
  await app.getByText('剩余2次').waitFor()
  await button(app, '分享或保存海报').tap()
  await phone.page.evaluate(() => window.phone.answerNext('album', 'saved'))
  await button(app, '保存图片').tap()
  await app.getByText('操作成功！').waitFor()
})

test('a download gift whose claim is never answered is there once, and the next tap leads to it again', async () => {
  const { phone, app, back } = await open('@/qv/downloadGift/index?cid=app')
  const { model, trouble } = phone.server.backend
  const given = () => model.members.find(number)!.coupons.filter(({ activityId }) => activityId === 'S1001')
  await app.getByText('人民广场餐厅').waitFor()
  await atRest(app)
  trouble.ask('/gift/receive', { lost: true, times: 1 })
  await button(app, '立即领取').dblclick()
  const done = app.getByRole('dialog', { name: '领取成功' })
  await button(done, '去使用').tap()
  await app.getByRole('heading', { name: '优惠券' }).waitFor()

  await back()
  await button(app, '立即领取').tap()
  await app.getByRole('dialog', { name: '你已经领取过了' }).getByRole('button', { name: '去使用' }).waitFor()
  expect(given()).toHaveLength(1)
})
