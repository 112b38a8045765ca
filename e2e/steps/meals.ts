import type { FrameLocator } from 'playwright-core'
import { findDish } from './ordering'

export const mealList = (app: FrameLocator) => app.getByLabel('套餐餐品', { exact: true })
export const mealFooter = (app: FrameLocator) => app.getByRole('toolbar', { name: '套餐结算' })

/** From the menu to a set meal's page. */
export async function openMeal(app: FrameLocator, name: string) {
  const card = await findDish(app, name)
  await card.getByRole('button', { name: /^(去选择|增加|多件多折|开卡享)$/ }).tap()
  await mealList(app).getByRole('group').first().waitFor()
}

/** Scrolls the set meal's list, from its top, until the dish's card is clear of the bars above and the plate below. */
export async function findMealDish(app: FrameLocator, name: string) {
  await mealList(app).evaluate(async (list, name) => {
    const drawn = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))
    const card = () => list.querySelector(`[role=group][aria-label="${name}"]`)
    for (let top = 0; !card() && top < list.scrollHeight; top += list.clientHeight) {
      list.scrollTop = top
      await drawn()
      await drawn()
    }
    list.scrollTop += card()!.getBoundingClientRect().top - list.getBoundingClientRect().top - 100
  }, name)
  return mealList(app).getByRole('group', { name, exact: true }).first()
}

/** Chooses one copy of a dish, as it usually comes. */
export async function chooseDish(app: FrameLocator, name: string) {
  const card = await findMealDish(app, name)
  await card
    .getByRole('radio')
    .or(card.getByRole('button', { name: '增加' }))
    .tap()
}
