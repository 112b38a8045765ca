import type { FrameLocator, Locator } from 'playwright-core'
import type { Phone } from '../phone'
import { atRest } from '../rest'

export const DELIVERY_BUNDLE = 'qv_mube_newinfra'

interface MenuEntry {
  /** The phone number of the customer who is signed in; a guest without it. */
  member?: string
  takeout?: boolean
  /** Where the phone is, by the name that its panel lists. */
  place?: string
  /** Further parameters of the link. */
  params?: Record<string, string>
}

export const menuList = (app: FrameLocator) => app.getByLabel('菜单', { exact: true })

/** Follows the link into the menu, without waiting for what comes of it. */
export async function followMenuLink(phone: Phone, { member, takeout, place, params }: MenuEntry = {}) {
  const query = new URLSearchParams({ label: takeout ? 'takeout' : 'delivery', ...params })
  const url = `qvapplinkurl://t1/${DELIVERY_BUNDLE}/@/qv/ordering/menu/menu?${query}`
  await phone.page.waitForFunction(() => window.phone)
  await phone.page.evaluate(
    async ({ url, member, place }) => {
      if (member) await window.phone.signIn(member)
      if (place !== undefined) window.phone.setLocation(place)
      await window.phone.openLink({ url })
    },
    { url, member, place },
  )
  return phone.bundle(DELIVERY_BUNDLE)
}

/** Waits for the products and bars of a menu that was opened somehow. In carry-out the food is to be packed. */
export async function enterMenu(app: FrameLocator, takeout = false) {
  await menuList(app).getByRole('group').first().waitFor()
  await atRest(app)
  if (takeout) {
    const packed = app.getByRole('button', { name: '打包带走' })
    const confirm = app.getByRole('button', { name: '确认餐厅' })
    await packed.or(confirm).waitFor()
    if (await confirm.isVisible()) await confirm.tap()
    await packed.tap()
    await packed.waitFor({ state: 'detached' })
  }
}

/** Opens the menu by a link, and enters it. */
export async function openMenu(phone: Phone, entry: MenuEntry = {}): Promise<FrameLocator> {
  const app = await followMenuLink(phone, entry)
  await enterMenu(app, entry.takeout)
  return app
}

/** Scrolls the menu, from its top, until the dish's card is in the middle of the screen; unfolds if it must. */
export async function findDish(app: FrameLocator, name: string) {
  await menuList(app).evaluate(async (list, name) => {
    const drawn = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))
    const card = () => list.querySelector(`[role=group][aria-label="${name}"]`)
    const folds = () =>
      [...list.querySelectorAll<HTMLElement>('[role=button][aria-expanded=false]')].filter(
        ({ textContent }) => textContent === '查看更多',
      )
    for (const unfolds of [false, true])
      for (let top = 0; !card() && top < list.scrollHeight; top += list.clientHeight) {
        list.scrollTop = top
        await drawn()
        if (unfolds) for (const fold of folds()) fold.click()
        await drawn()
      }
    card()?.scrollIntoView({ block: 'center' })
  }, name)
  return menuList(app).getByRole('group', { name, exact: true }).first()
}

/** Taps, and waits until the server has changed the cart. */
export async function changeCart({ page }: Phone, target: Locator) {
  const answered = page.waitForResponse('**/api/v2/cart/confirm*')
  await target.tap()
  await (await answered).finished()
}

/** Adds a dish that has nothing to choose, waiting each time for the server's answer. */
export async function addDish(phone: Phone, app: FrameLocator, name: string, times = 1) {
  const card = await findDish(app, name)
  for (let added = 0; added < times; added++)
    await changeCart(phone, card.getByRole('button', { name: /增加|起购/ }))
  return card
}
