/*
 * Plays the lotteries of the marketing bundle and checks that screen and backend agree on draws,
 * prizes, costs and remaining chances. Most journeys use prepare, which signs the regular member
 * in and leaves one possible prize, then open a campaign by its link. The lottery and member they
 * get belong to the running backend, so changing a field acts on the server while the page is
 * open. Changes that the page should find at its start must be made before open.
 */
import { expect, test } from 'vitest'
import type { Member } from '../backend/model/members'
import type { Lottery } from '../backend/model/offers/lottery/lotteries'
import { vGoldBalance } from '../backend/model/offers/vGoldBalance'
import { seedOrderAt } from '../backend/model/seedOrders'
import { type Phone, phones } from './phone'
import { atRest } from './rest'
import { checkout, placeOrder } from './steps/checkout'
import { button } from './steps/controls'
import { addDish, DELIVERY_BUNDLE, menuList } from './steps/ordering'

const { switchOn } = phones()
const marketing = 'QV_MUBE_MKT_COUPON_GROUP'
const regular = '13800000001'
const prizeName = '满39减5元券'

/**
 * What prepare hands to a journey. The lottery and the member are the backend's own objects: a new
 * cost set on the lottery is what the server asks for from then on.
 */
interface Campaign {
  phone: Phone
  lottery: Lottery
  member: Member
}

/** Whoever draws wins the one coupon, so that a journey knows what to look for. */
async function prepare(cid: string): Promise<Campaign> {
  const phone = await switchOn()
  const chain = phone.server.backend.model
  // An unknown campaign leaves nothing here, and the next line then throws.
  const lottery = chain.lotteries.find(cid)!
  lottery.prizes = lottery.prizes.filter(({ name }) => name === prizeName)
  await phone.page.waitForFunction(() => window.phone)
  await phone.page.evaluate((number) => window.phone.signIn(number), regular)
  return { phone, lottery, member: chain.members.find(regular)! }
}

/**
 * Opens a page of the marketing bundle and returns the bundle's frame without waiting for its
 * content, so callers wait for a text before they tap.
 */
async function open({ page, bundle }: Phone, link: string) {
  await page.evaluate((url) => window.phone.openLink(url), `qvapplinkurl://t1/${marketing}/${link}`)
  return bundle(marketing)
}

const home = (cid: string) => `@/qv/scanLotteryPro/home?cid=${cid}`
/**
 * Counts by name, since the member may hold coupons of this name before a draw; the journeys
 * compare with the count taken at the start.
 */
const held = ({ coupons }: Member) => coupons.filter(({ name }) => name === prizeName).length

// Each row gives the game, its campaign, the link, the label of its button and the chances shown
// before and after. The wheel is opened through a scene and the others by their home page.
test.each([
  ['slot machine', 'slot', home('slot'), '立即抽奖', '还剩3次机会', '还剩2次机会'],
  ['claw machine', 'claw', home('claw'), '开始抓取', '还剩20次机会', '还剩19次机会'],
  ['wheel, which an order turns', 'wheel', 'start?scene=BN7WHEEL', '立即抽奖', /还剩1次机会/, /机会用完啦/],
])(
  'a double tap on the %s is one draw, and its prize is the member’s',
  async (_game, cid, link, label, before, after) => {
    const { phone, lottery, member } = await prepare(cid)
    const { lotteries } = phone.server.backend.model
    // Gold and coupons are noted before the draw because the checks below are about the difference
    // it makes.
    const gold = vGoldBalance(phone.server.backend.model, member)
    const coupons = held(member)
    const app = await open(phone, link)
    await app.getByText(before).waitFor()
    await atRest(app)
    // The prize is drawn, but the phone hears of it only when it asks again.
    phone.server.backend.trouble.ask('/lotteryDraw/v2/drawByToken', { lost: true, times: 1 })
    // The double tap and the lost answer both tempt the phone into a second draw. If one were
    // made, wonBy would have two entries and the claw would cost 100 gold instead of 50.
    await app.getByRole('button', { name: label }).dblclick()

    const won = app.getByRole('dialog', { name: `恭喜获得 ${prizeName}` })
    await won.waitFor()
    expect(lotteries.wonBy(member, cid)).toHaveLength(1)
    expect(held(member)).toBe(coupons + 1)
    // A lottery without a cost must leave the balance as it was.
    expect(vGoldBalance(phone.server.backend.model, member)).toBe(gold - (lottery.cost ?? 0))
    await won.getByRole('button', { name: '关闭' }).tap()
    await won.waitFor({ state: 'detached' })

    await app.getByRole('button', { name: '我的奖品' }).tap()
    await app.getByRole('button', { name: `${prizeName}，去使用` }).waitFor()
    await phone.page.evaluate(() => window.phone.back())
    // The wheel says so once it is opened anew.
    if (cid !== 'wheel') await app.getByText(after).waitFor()
  },
)

test('what was won comes off the next order', async () => {
  const { phone, member } = await prepare('slot')
  // Emptied in place, so the prize is the one coupon that can come off the order.
  member.coupons.length = 0
  const app = await open(phone, home('slot'))
  await app.getByText('还剩3次机会').waitFor()
  await atRest(app)
  await app.getByRole('button', { name: '立即抽奖' }).tap()
  await app.getByRole('button', { name: '去使用' }).tap()

  const wallet = phone.bundle('QV_Mube_1')
  // Using the prize leads to the member bundle's wallet, where the customer picks delivery and
  // comes to the menu.
  await wallet.getByRole('dialog', { name: prizeName }).getByRole('button', { name: '外送' }).tap()
  const menu = phone.bundle(DELIVERY_BUNDLE)
  await menuList(menu).getByRole('group').first().waitFor()
  await atRest(menu)
  // The coupon takes effect from 39 yuan, which the salads have to reach.
  await addDish(phone, menu, '凯撒沙拉', 4)
  await checkout(menu)
  const order = await placeOrder(phone, menu)
  // The reduction is in fen: 500 for the 5 yuan in the coupon's name.
  expect(order.bill.reductions.map(({ name, amount }) => [name, amount])).toContainEqual([prizeName, 500])
})

test('without a draw left, only a share that is sent brings one; the friend comes to the same lottery', async () => {
  const { phone, lottery, member } = await prepare('slot')
  // Set before the page opens, so that it starts with no draw left.
  lottery.chances = 0
  const { lotteries } = phone.server.backend.model
  const app = await open(phone, home('slot'))
  await app.getByText('机会用完啦').waitFor()
  await atRest(app)
  const sheet = phone.page.getByRole('dialog')
  // The tap on the draw button must end in a dialog and not in a draw; that nothing was won is
  // checked further down.
  await app.getByRole('button', { name: '立即抽奖' }).tap()
  await app
    .getByRole('dialog', { name: '抽奖机会用完啦' })
    .getByRole('button', { name: '获取更多机会' })
    .tap()
  await app.getByRole('button', { name: '邀请好友' }).tap()
  await sheet.getByRole('button', { name: '取消' }).tap()
  // The chances are read after the sheet has gone, when a share that wrongly counted on cancelling
  // would have had its moment.
  await sheet.waitFor({ state: 'detached' })
  expect(lotteries.chancesOf(member, lottery)).toBe(0)

  // The second way to the invitation, by the page's own button; the first went through the dialog
  // that a tap without chances brings.
  const invite = async () => {
    await app.getByRole('button', { name: '更多机会' }).tap()
    await app.getByRole('button', { name: '邀请好友' }).tap()
  }
  await invite()
  await sheet.getByRole('button', { name: '发送', exact: true }).tap()
  await app.getByText('还剩1次机会').waitFor()
  expect(lotteries.wonBy(member, 'slot')).toHaveLength(0)

  await invite()
  await sheet.getByRole('button', { name: '像好友那样打开' }).tap()
  // The first route, at the bottom of the stack, is left out. What remains is the customer's own
  // lottery and the one the friend's link opened on top, hence slot twice.
  const last = () =>
    phone.page.evaluate(() =>
      window.phone
        .routes()
        .slice(1)
        .map(({ params }) => params.cid),
    )
  // Polled because the friend's page opens some time after the tap.
  await expect.poll(last).toEqual(['slot', 'slot'])
})

test.each([
  ['without luck', 'lotteryUnlucky', '差一点点，这次没有抽中'],
  ['whose prizes are gone', 'lotteryGone', '所有奖品已发放完了~'],
])('a lottery %s says so when its machine stands still', async (_case, cid, words) => {
  const phone = await switchOn()
  await phone.page.waitForFunction(() => window.phone)
  await phone.page.evaluate((number) => window.phone.signIn(number), regular)
  const app = await open(phone, home(cid))
  await app.getByText('还剩3次机会').waitFor()
  await atRest(app)
  // The label depends on the machine, so either of the two is accepted.
  await app.getByRole('button', { name: /立即抽奖|开始抓取/ }).tap()
  await app.getByText(words).waitFor()
})

test('who comes to the wheel without an order is led to one, which brings a draw', async () => {
  const phone = await switchOn()
  // A different member, because the journey needs somebody whose orders have not yet earned a turn
  // of the wheel.
  const number = '13800000009'
  await phone.page.waitForFunction(() => window.phone)
  await phone.page.evaluate((given) => window.phone.signIn(given), number)
  const app = await open(phone, home('wheel'))
  await app.getByText(/下单就能抽/).waitFor()
  await atRest(app)
  await app.getByRole('button', { name: '立即抽奖' }).tap()
  await app.getByRole('dialog', { name: '下单后就能抽奖' }).getByRole('button', { name: '去点餐' }).tap()
  await menuList(phone.bundle(DELIVERY_BUNDLE)).getByRole('group').first().waitFor()
  // The paid order is put straight into the model while the menu is open; ordering on the screen
  // is not the matter here.
  seedOrderAt(phone.server.backend.model, number, 'takeout', 'paid')
  await phone.page.evaluate(() => window.phone.back())
  // Going back from the menu asks for a confirmation first. After it the wheel is in front again
  // and must find the new draw without being reopened.
  await button(phone.bundle(DELIVERY_BUNDLE), /退出/).tap()
  await app.getByText(/还剩1次机会/).waitFor()
  await atRest(app)
  await app.getByRole('button', { name: '立即抽奖' }).tap()
  await app.getByRole('dialog', { name: /恭喜获得/ }).waitFor()
})

test('a saved poster brings a draw once a friend has scanned it', async () => {
  const { phone, lottery } = await prepare('slot')
  // With no draw of its own, the chance at the end can come from nothing but the poster.
  lottery.chances = 0
  const app = await open(phone, home('slot'))
  const sheet = phone.page.getByRole('dialog')
  await app.getByText('机会用完啦').waitFor()
  await atRest(app)
  await app.getByRole('button', { name: '更多机会' }).tap()
  await app.getByRole('button', { name: '分享海报' }).tap()
  await app.getByRole('img', { name: '活动海报' }).waitFor()
  await app.getByRole('button', { name: '保存图片' }).tap()
  // The save is confirmed in a dialog of the phone itself, outside the bundle's frame.
  await sheet.getByRole('button', { name: '保存' }).tap()
  await app.getByText('保存成功').waitFor()

  // Back on the page, the customer reads what it takes; then a friend comes by the poster.
  await app.getByRole('button', { name: '我的奖品' }).tap()
  await app.getByText('还没有奖品，快去试试手气吧').waitFor()
  await phone.page.evaluate(() => window.phone.back())
  await app.getByText('快把海报发给好友吧，好友扫码后抽奖机会就到账').waitFor()
  // Saving alone brings nothing; the chance comes when the poster is scanned.
  await app.getByText('机会用完啦').waitFor()

  await phone.page.evaluate(() => window.phone.openLink('qvapplinkurl://t1/phone/home'))
  await phone.page.getByRole('button', { name: '扫一扫' }).tap()
  // The scanner offers the pictures kept on the phone, and the first of them is the poster just
  // saved. Recognising it plays the friend's part.
  await sheet.getByRole('button', { name: '识别第1张图片' }).tap()
  await app.getByText('还剩1次机会').waitFor()
})

test('a draw that has become dearer is not drawn before the customer knows', async () => {
  const { phone, lottery, member } = await prepare('claw')
  const app = await open(phone, home('claw'))
  await app.getByText('每次抽奖消耗50V金').waitFor()
  await atRest(app)
  // The price rises after the page has shown 50 gold, so the tap is made in the belief that the
  // old cost holds.
  lottery.cost = 200
  await app.getByRole('button', { name: '开始抓取' }).tap()
  await app.getByText('抽奖消耗的V金有变化，确认后再抽一次吧').waitFor()
  await app.getByText('每次抽奖消耗200V金').waitFor()
  // The tap must refresh the cost on the screen and stop there; a draw takes a further tap.
  expect(phone.server.backend.model.lotteries.wonBy(member, 'claw')).toHaveLength(0)
})

test('a page that lies open over midnight has the new day’s draws', async () => {
  const phone = await switchOn({ time: '2026-06-10T23:58:00' })
  await phone.page.waitForFunction(() => window.phone)
  await phone.page.evaluate((number) => window.phone.signIn(number), regular)
  const { lotteries, members } = phone.server.backend.model
  const member = members.find(regular)!
  // Each draw has its own requestId and so counts for itself; together they use up the three draws
  // of the day.
  for (const requestId of ['a', 'b', 'c']) lotteries.draw(member, 'slot', { requestId })
  const app = await open(phone, home('slot'))
  await app.getByText('机会用完啦').waitFor()
  // Three minutes take the clock from 23:58 to 00:01. Nobody touches the page, so it has to notice
  // the new day by itself.
  await phone.clock.advance(3 * 60_000)
  await app.getByText('还剩3次机会').waitFor()
})

test('the poster of a campaign goes with its page', async () => {
  const { phone } = await prepare('slot')
  await open(phone, home('slot'))
  // Counts the posters of this campaign that are kept in the phone's localStorage, by a part of
  // their key.
  const kept = () =>
    phone.page.evaluate(() => Object.keys(localStorage).filter((key) => key.includes('POSTER_slot')).length)
  // The poster is made after the page has opened, so it gets up to 20 seconds to appear.
  await expect.poll(kept, { timeout: 20_000 }).toBe(1)
  await phone.page.evaluate(() => window.phone.back())
  // Leaving the page must remove the stored picture, or posters would pile up in the storage from
  // one campaign to the next.
  await expect.poll(kept).toBe(0)
})
