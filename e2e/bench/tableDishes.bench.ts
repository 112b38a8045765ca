/*
 * Counts the frames that the sheet for sizes takes to answer a tap when its dish has 200 variants.
 * The menu's reply is caught on its way to the page and one dish is rewritten to three levels of
 * 5, 5 and 8 options. The sheet is then opened, seven options are tapped one after another, and
 * the median count is reported.
 */
import { completeProducts } from '@table/menu/completeProducts'
import type { TableMenuReply } from '@table/wire/menuItem'
import type { FrameLocator } from 'playwright-core'
import { skipGuides } from '../guides'
import { codeOfTable, pressDish } from '../steps/table'
import { type BenchRow, type BenchTools, median } from './rows'

const DISH = '现烤舒芙蕾松饼'
const sizes = [5, 5, 8]

/** The dish in 200 variants on three levels, each at a price of its own. */
function withManyVariants({ data }: { data: TableMenuReply }) {
  completeProducts(data)
  const [linkId, group] = Object.entries(data.productGroup).find(([, { cnName }]) => cnName === DISH)!
  // Lends every variant the fields that are not set anew below.
  const first = data.menus[group.keys![0].linkId]
  const levels = sizes.map((count, level) => ({
    specId: `level${level}`,
    specName: `第${level + 1}层`,
    specDetails: Array.from({ length: count }, (_, place) => ({
      specCode: `${place}`,
      specLabel: `选项${level + 1}-${place + 1}`,
    })),
  }))
  // Builds every combination level by level: one empty path becomes 5, then 25, then 200, from
  // [0,0,0] to [4,4,7], the last level changing fastest.
  const paths = levels.reduce<number[][]>(
    (ways, { specDetails }) => ways.flatMap((way) => specDetails.map((_, place) => [...way, place])),
    [[]],
  )
  // No two variants share a price, so any other choice shows on the button: the path [0,1,0] has
  // index 8 and costs 3800.
  const keys = paths.map((way, index) => ({
    ...first,
    default: index === 0 ? 'Y' : 'N',
    linkId: `${linkId}-${way.join('-')}`,
    price: 3000 + 100 * index,
    operateType: index % 7 === 3 ? 1 : 0,
    specs: way.map((place, level) => {
      const { specId, specDetails } = levels[level]
      return { specId, ...specDetails[place] }
    }),
  }))
  data.productGroup[linkId] = { ...group, groupSpec: levels, keys }
}

/** The frames from a tap on an option until its mark and the price on the button have changed. */
function framesAfterTap(app: FrameLocator, option: string): Promise<number> {
  return app.locator('body').evaluate(async (_body, name) => {
    const chip = document.querySelector<HTMLElement>(`[role=checkbox][aria-label="${name}"]`)!
    const price = () =>
      [...document.querySelectorAll('[role=button]')].find((each) => /¥.*加入购物车/.test(each.textContent))
        ?.textContent
    const before = price()
    // The tap then falls at the start of a frame, so the count does not depend on when the call
    // came in.
    await new Promise(requestAnimationFrame)
    chip.click()
    let frames = 0
    // Mark and price must both have changed. If one never does, the result is 60 and no error.
    while (frames < 60 && (chip.getAttribute('aria-checked') !== 'true' || price() === before)) {
      await new Promise(requestAnimationFrame)
      frames++
    }
    return frames
  }, option)
}

/** How the sheet for sizes answers when a dish comes in very many. */
export async function measure({ browser, url }: BenchTools): Promise<BenchRow[]> {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, hasTouch: true })
  await skipGuides(page)
  // Has to be in place before the page loads, or the menu could arrive unchanged.
  await page.route('**/menu/getMenu*', async (route) => {
    const reply = await (await route.fetch()).json()
    withManyVariants(reply)
    await route.fulfill({ json: reply })
  })
  await page.goto(url + codeOfTable('A09'))
  const app = page.frameLocator('iframe[src*="/bundles/QV_Mube_Tableorder/"]')
  await app.getByText('2', { exact: true }).tap()
  await app.getByText('开始点餐').tap()
  const sheet = await pressDish(app, '堂食限定', DISH)
  await sheet.getByRole('checkbox', { name: '选项1-2' }).waitFor()
  await page.waitForTimeout(1000)
  const frames: number[] = []
  // Each option differs from the one chosen on its level before, starting from the first
  // everywhere: level one goes to 2, 5, 1, level two to 3, 5 and level three to 2, 7. Repeating a
  // choice would leave the price as it was and count to 60.
  for (const option of ['选项1-2', '选项3-2', '选项2-3', '选项1-5', '选项3-7', '选项1-1', '选项2-5'])
    frames.push(await framesAfterTap(app, option))
  await page.close()
  return [
    {
      name: 'table: another size of a dish with 200 variants, until mark and price show',
      value: median(frames),
      unit: 'frames',
      limit: 2,
    },
  ]
}
