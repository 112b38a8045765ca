import type { FrameLocator } from 'playwright-core'
import type { Phone } from '../phone'
import { atRest } from '../rest'
import { DELIVERY_BUNDLE, menuList } from './ordering'

const home = `qvapplinkurl://t1/${DELIVERY_BUNDLE}/@/qv/enterprise/home/index`

interface HomeEntry {
  member?: string
  /** Further parameters of the link. */
  params?: Record<string, string>
}

/** Opens the company's home, without waiting for what it says. */
export async function openCompanyHome(phone: Phone, { member, params }: HomeEntry = {}) {
  const link = `${home}?${new URLSearchParams({ sceneType: 'enterprise', ...params })}`
  await phone.page.waitForFunction(() => window.phone)
  await phone.page.evaluate(
    async ({ link, member }) => {
      if (member) await window.phone.signIn(member)
      await window.phone.openLink(link)
    },
    { link, member },
  )
  return phone.bundle(DELIVERY_BUNDLE)
}

/** Chooses the first time that is offered, which is as soon as possible. */
export async function chooseTime(app: FrameLocator) {
  await app.getByRole('button', { name: '送达时间：请选择时间' }).tap()
  await app.getByText('尽快送达', { exact: true }).waitFor()
  await atRest(app)
  await app.getByRole('button', { name: '确定' }).tap()
  await app.getByRole('button', { name: '送达时间：尽快送达' }).waitFor()
  await atRest(app)
}

/** From the home into the menu of the company's restaurant. */
export async function enterCompanyMenu(app: FrameLocator) {
  await app.getByRole('button', { name: '立即点餐' }).tap()
  await companyMenuIsThere(app)
}

export async function companyMenuIsThere(app: FrameLocator) {
  await menuList(app).getByRole('group').first().waitFor()
  await app
    .getByText(/^(企业送|社区专送)$/)
    .last()
    .waitFor()
  await atRest(app)
}
