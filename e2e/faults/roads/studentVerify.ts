/*
 * Leads a customer from a campaign link through the campus mail check to a student's coupon. The
 * steps read what the fields hold at the moment to decide what comes next: an empty address is
 * written, an empty code is taken from the phone's message, and a filled code is submitted.
 * Because nothing is remembered between the steps, the road can be taken up again after a fault or
 * a fresh start.
 */
import type { FrameLocator, Locator } from 'playwright-core'
import type { Phone } from '../../phone'
import { tapped } from '../../steps/patientCustomer'
import { underFaults } from '../underFaults'

const member = '13800000005'
const bundleId = 'QV_MUBE_MKT_COUPON_GROUP'
const address = 'xiaoman@campus.edu.cn'

const field = (app: FrameLocator, name: string) => app.getByRole('textbox', { name, exact: true })

/** What a field says; nothing where it is not there. */
const textIn = (target: Locator) =>
  target.evaluateAll((fields) => (fields as HTMLInputElement[]).at(0)?.value)

async function writeAddress(app: FrameLocator): Promise<boolean> {
  const target = field(app, '校园邮箱')
  // False both when the field is missing and when it is filled, so an address is not written
  // twice.
  if ((await textIn(target)) !== '') return false
  // A field that goes away or stays blocked for five seconds makes the step answer false and does
  // not end the road with an error.
  return target.fill(address, { timeout: 5000 }).then(
    () => true,
    () => false,
  )
}

/** The code goes into the field in which she is when she taps the phone's message. */
async function takeCode({ page }: Phone, app: FrameLocator): Promise<boolean> {
  const mail = page.getByRole('button', { name: /^邮件.*验证码/ })
  const code = field(app, '验证码')
  // A code that is already in the field is left alone, although the message may still be showing.
  if (!(await mail.isVisible()) || (await textIn(code)) !== '') return false
  // The field is tapped first because the message fills the one that has the focus.
  return (await tapped(code)) && tapped(mail)
}

underFaults('a campus address makes a student, who gets one coupon', {
  member,
  spends: ['/student/sendValidCode', '/student/emailAuth', '/scan/coupon/receive'],
  async begin({ page, bundle }) {
    const link = `qvapplinkurl://t1/${bundleId}/@/qv/scanCouponPro/home?cid=students`
    await page.evaluate((url) => window.phone.openLink(url), link)
    return bundle(bundleId)
  },
  // Taking the code stands before sending the letter, so a message that has arrived is used before
  // another is asked for. The submission stands between them and needs a code in the field.
  steps(phone, app) {
    const press = (name: string | RegExp) => tapped(app.getByRole('button', { name, exact: true }))
    return {
      'the good news': () => press('我知道了'),
      'the agreement': () => tapped(app.getByRole('checkbox', { name: '同意学生认证协议', checked: false })),
      'the address': () => writeAddress(app),
      'the code': () => takeCode(phone, app),
      'the submission': async () => Boolean(await textIn(field(app, '验证码'))) && press('立即提交认证'),
      'the letter': () => press(/^(发送验证码|重新获取)$/),
      'the way': () => press('新生认证：校园邮箱认证'),
      'the verification': () => press('去认证'),
      'the coupon': () => press('立即领取'),
    }
  },
  isThere: (_phone, app) =>
    app.getByRole('dialog', { name: '领取成功' }).getByText('学生满39减9元券').isVisible(),
  // Only this campaign's coupons are counted, since the wallet was not emptied beforehand and may
  // hold others.
  books({ server }) {
    const { members, identities } = server.backend.model
    const newcomer = members.find(member)!
    return {
      coupons: newcomer.coupons.filter(({ activityId }) => activityId === 'S1007').length,
      identities: identities.of(newcomer),
    }
  },
  expected: { coupons: 1, identities: ['newStudent'] },
})
