import { skipGuides } from '../guides'
import { mealList } from '../steps/meals'
import { DELIVERY_BUNDLE, findDish, menuList } from '../steps/ordering'
import { type BenchRow, type BenchTools, median } from './rows'

const frame = 1000 / 60

/** The set meal of 6 rounds with 20 dishes each: how soon it is there, and how soon a tap shows. */
export async function measure({ browser, url }: BenchTools): Promise<BenchRow[]> {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
  await skipGuides(page)
  await page.goto(url)
  await page.waitForFunction(() => window.phone)
  await page.evaluate(() => window.phone.signIn('13800000001'))
  await page.evaluate(
    (url) => window.phone.openLink({ url }),
    `qvapplinkurl://t1/${DELIVERY_BUNDLE}/@/qv/ordering/menu/menu?label=delivery`,
  )
  const app = page.frameLocator(`iframe[src*="/bundles/${DELIVERY_BUNDLE}/"]`)
  await menuList(app).getByRole('group').first().waitFor()

  const card = await findDish(app, '百味自选六件套')
  const opening = await card.getByRole('button', { name: '去选择' }).evaluate(async (button: HTMLElement) => {
    const start = performance.now()
    button.click()
    while (!document.querySelector('[aria-label=套餐餐品] [role=radio]'))
      await new Promise(requestAnimationFrame)
    return performance.now() - start
  })

  const taps: number[] = []
  // The pizzas are left out: half of the customers get the popup after each.
  for (let round = 1; round < 6; round++) {
    // The menu beneath has tabs, too, until it is out of sight.
    await app.getByRole('tab', { name: '/1)' }).nth(round).click()
    // The list has come to rest, and has drawn its reserve.
    await page.waitForTimeout(1000)
    const time = await mealList(app).evaluate(async (list) => {
      const footer = document.querySelector('[aria-label=套餐结算]')!
      const before = footer.textContent
      const top = list.getBoundingClientRect().top
      const circle = [...list.querySelectorAll<HTMLElement>('[role=radio]')].find(
        (each) => each.getBoundingClientRect().top > top + 100,
      )!
      await new Promise(requestAnimationFrame)
      const start = performance.now()
      circle.click()
      do await new Promise(requestAnimationFrame)
      while (footer.textContent === before)
      return performance.now() - start
    })
    taps.push(time)
  }
  await page.close()
  return [
    { name: 'set meal of 6 × 20 is open', value: opening, unit: 'ms' },
    {
      name: 'a tap in it shows count and price',
      value: median(taps),
      unit: 'ms',
      limit: Math.ceil(2 * frame) + 1,
    },
  ]
}
