/*
 * Covers the quiz and vote campaigns, which are opened by link in the marketing bundle. The start
 * helper signs a member in, if wanted, and returns that member's record from the model, so a test
 * can count coupons or change a membership directly. Much depends on time: the tests move the
 * shared clock forward instead of waiting. Answers that get lost on their way back check that a
 * retry does not count twice.
 */
import { expect, test } from 'vitest'
import { phones } from './phone'
import { atRest } from './rest'
import { signInOnSheet } from './steps/signIn'

const { switchOn } = phones()
const marketing = 'QV_MUBE_MKT_COUPON_GROUP'
const regular = '13800000001'
const student = '13800000002'
const hour = 60 * 60_000

/**
 * An empty member leaves the phone signed out, since the default applies to undefined alone. The
 * record returned is then that of the regular member.
 */
async function start({ member = regular, time }: { member?: string; time?: string } = {}) {
  const phone = await switchOn({ time })
  await phone.page.waitForFunction(() => window.phone)
  if (member) await phone.page.evaluate((number) => window.phone.signIn(number), member)
  const chain = phone.server.backend.model
  return {
    phone,
    chain,
    member: chain.members.find(member || regular)!,
    app: phone.bundle(marketing),
    open: (path: string) =>
      phone.page.evaluate(
        (url) => window.phone.openLink(url),
        `qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP/@/qv/${path}`,
      ),
    back: () => phone.page.evaluate(() => window.phone.back()),
  }
}

test('the right answer brings a coupon, and from 23:00 on the number from the message another one', async () => {
  // Starts at 21:00, so that the two hours added further down land exactly on 23:00, when the
  // number is announced.
  const { phone, member, app, open, back } = await start({ time: '2026-06-10T21:00:00' })
  // What was ordered this evening brings coupons of its own.
  const quizCoupons = () => member.coupons.filter(({ giftOf }) => !giftOf).length
  const before = quizCoupons()
  await open('quizCampaign/home?cid=quiz')
  await app.getByText('每人只能回答一次').waitFor()
  await atRest(app)
  // It counts, but the phone hears of it only when it asks again.
  phone.server.backend.trouble.ask('/quiz/answer', { lost: true, times: 1 })
  await app.getByRole('button', { name: '玛格丽特比萨' }).tap()
  const won = app.getByRole('dialog', { name: '领券成功' })
  await won.getByRole('button', { name: '去猜幸运数字' }).tap()
  // The answer was sent again after its reply got lost, yet it must have brought one coupon and
  // not two.
  expect(quizCoupons()).toBe(before + 1)

  await app.getByText('23点将公布幸运数字').waitFor()
  const field = app.getByRole('textbox', { name: '幸运数字' })
  expect(await field.isEditable()).toBe(false)
  await phone.clock.advance(2 * hour)
  // Leaves the number page and enters it again, so that it is built anew at the later hour.
  await back()
  await app.getByRole('button', { name: '去猜幸运数字' }).tap()
  // The message is shown by the phone, outside the bundle's frame. Its digit is read from the
  // text, so the test does not depend on a particular number.
  const message = await phone.page.getByText(/今晚的幸运数字是 \d/).textContent()
  const digit = /幸运数字是 (\d)/.exec(message!)![1]
  await atRest(app)
  await field.tap()
  // The field has to drop anything that is not a digit.
  await field.pressSequentially('x')
  expect(await field.inputValue()).toBe('')
  await field.pressSequentially(digit)
  await app.getByRole('button', { name: '提交幸运数字' }).tap()
  await app.getByRole('dialog', { name: '恭喜获得 满100减20元券' }).waitFor()
  expect(quizCoupons()).toBe(before + 2)
})

test('who is outside of the chat group is invited, and answers after joining', async () => {
  const { phone, member, app, open, back } = await start({ member: student })
  await open('quizCampaign/home?cid=quizForGroup')
  await app.getByRole('button', { name: '加入社群' }).tap()
  // Joining happens on a web page of the phone. The test waits until that page is in front, notes
  // the membership in the model itself, and then goes back to the quiz.
  await expect.poll(() => phone.page.evaluate(() => window.phone.routes().at(-1)?.appId)).toBe('web')
  member.inChatGroup = true
  await back()
  await app.getByRole('button', { name: '照烧鸡肉比萨' }).tap()
  await app.getByRole('dialog', { name: '差一点点' }).waitFor()
  // This answer is a wrong one: joining the group gives the right to answer, not the coupon.
  expect(member.coupons.filter(({ activityId }) => activityId === 'V1001')).toHaveLength(0)
})

test('a vote, a task, one more vote; later the result', async () => {
  const { phone, app, open } = await start({ member: '' })
  await open('vote/home?cid=vote')
  const sweet = app.getByRole('button', { name: '投给甜党：菠萝' })
  await app.getByText('你还有1票').waitFor()
  await atRest(app)
  // A double tap while signed out. After the sign-in it must have become a single vote, as the
  // count of 1 shows.
  await sweet.dblclick()
  await signInOnSheet(phone, regular)
  await app.getByText('我投了1票').waitFor()
  await app.getByText('票数用完啦，做任务可以再投').waitFor()
  await atRest(app)

  await app.getByRole('button', { name: '喊好友来投票，去分享' }).tap()
  const sheet = phone.page.getByRole('dialog')
  // The share sheet belongs to the phone and not to the bundle. It is cancelled first and must be
  // gone before the second try, which is sent and brings the extra vote.
  await sheet.getByRole('button', { name: '取消' }).tap()
  await sheet.waitFor({ state: 'detached' })
  await app.getByRole('button', { name: '喊好友来投票，去分享' }).tap()
  await sheet.getByRole('button', { name: '发送', exact: true }).tap()
  await app.getByText('你还有1票').waitFor()
  await atRest(app)
  // It is counted, but the phone hears of it only when it asks again.
  phone.server.backend.trouble.ask('/options/vote', { lost: true, times: 1 })
  await sweet.tap()
  // The reply to this vote was lost, so the total of 2 shows that asking again neither lost the
  // vote nor doubled it.
  await app.getByText('我投了2票').waitFor()
  await app.getByText('票数用完啦，做任务可以再投').waitFor()

  await atRest(app)
  // Four days later the vote has ended, but the page has not been told and still offers its
  // buttons.
  await phone.clock.advance(4 * 24 * hour)
  // The button takes one press a second.
  await phone.page.waitForTimeout(1000)
  // The page still has its buttons; the server knows better.
  await sweet.tap()
  await app.getByText('投票已结束，共23355票').waitFor()
  await app.getByText('咸党获胜').waitFor()
  expect(await sweet.count()).toBe(0)
})
