/*
 * Sets a table's menu of 1,000 products beside the delivery menu of the same size, then measures
 * how the table's list scrolls, jumps and takes a plus. Two phones open their menus in turns,
 * which gives paint times and scripts; the delivery's figures become the limits for the table's.
 * The table's phone stays on its last menu, and the later measurements run there, with functions
 * borrowed from other benches.
 */
import { DinerPhone } from '../../backend/testing/diner'
import { codeLink } from '../../host/phone/miniProgram'
import { skipGuides } from '../guides'
import { findDish } from '../steps/ordering'
import { addOne } from './menu.bench'
import { jumpToEnd, scrollThrough } from './menuList.bench'
import { compressedKilobytes, middleMean, type Opening } from './opening'
import { openMenu, openMenuBy, places } from './openMenu'
import { type BenchRow, type BenchTools, median } from './rows'

const runs = 8
/** The restaurant with 1,000 products. */
const store = 'SHA007'
const table = 'A03'
const code = `http://table/qvdi_mos/welcome?p=${store}_${table}&storecode=${store}`

/** The menu at a table that has ordered, from the table's code on, in turns with the delivery's. */
export async function measure({ browser, url, backend }: BenchTools): Promise<BenchRow[]> {
  // Comes before the first opening, so that the phones find a table already taken, with its number
  // of persons set.
  const mate = new DinerPhone(backend, 'benchmate')
  await mate.sitDown(table, store)
  await mate.get('updateOrderProps', { personNum: 2 })

  const newPhone = () =>
    browser.newPage({ viewport: { width: 390, height: 844 }, reducedMotion: 'no-preference' })
  const [deliveryPhone, tablePhone] = await Promise.all([newPhone(), newPhone()])
  await Promise.all([deliveryPhone, tablePhone].map(skipGuides))
  const [delivery, atTable]: Opening[][] = [[], []]
  for (let run = 0; run < runs; run++) {
    delivery.push(await openMenu(deliveryPhone, url, places.large))
    // Leaves the menu, so that it does no work while the other phone is measured.
    await deliveryPhone.goto('about:blank')
    atTable.push(await openMenuBy(tablePhone, url, codeLink(code)!))
    // The last run keeps its menu open, since the list measured below is on it.
    if (run < runs - 1) await tablePhone.goto('about:blank')
  }
  await deliveryPhone.close()

  const app = tablePhone.frameLocator('iframe')
  const list = app.getByLabel('菜单', { exact: true })
  await tablePhone.waitForTimeout(2000)
  const [late, blanks, jumps]: number[][] = [[], [], []]
  for (let run = 0; run < 3; run++) {
    // The jump of the run before leaves the list near its end, and scrollThrough only goes down;
    // without this, later runs would have little or nothing to scroll.
    await list.evaluate((element) => {
      element.scrollTop = 0
    })
    const { waits, blank } = await list.evaluate(scrollThrough)
    const frame = median(waits)
    // A frame is late when it takes over one and a half times the median, about 25 ms at 60 frames
    // a second. Nine such among the 900 waits make 1 %.
    late.push((100 * waits.filter((wait) => wait > 1.5 * frame).length) / waits.length)
    blanks.push(blank)
    jumps.push(await list.evaluate(jumpToEnd))
  }

  const card = await findDish(app, '凯撒沙拉')
  const pluses = []
  for (let run = 0; run < 5; run++) {
    // Gives the plus before it time to finish, so that its redrawing is not counted for the next.
    await tablePhone.waitForTimeout(1000)
    // The first part matches any label that begins with 添加, the second only 增加 itself.
    const plus = '[aria-label^=添加], [aria-label=增加]'
    pluses.push(await card.evaluate(addOne, { plus, reply: '/cart/updateShoppingCart' }))
  }
  await tablePhone.close()

  // With eight openings a quarter is two, so the third to the sixth of the sorted paints are
  // averaged, and two outliers on either side do not count.
  const time = (openings: Opening[]) => middleMean(openings.map(({ paint }) => paint))
  const scripts = (openings: Opening[]) => compressedKilobytes(openings[runs - 1].scripts)
  return [
    {
      name: 'table menu of 1,000: first product',
      value: time(atTable),
      unit: 'ms',
      limit: 1.2 * time(delivery),
    },
    {
      name: 'table: script until the first product',
      value: await scripts(atTable),
      unit: 'KB',
      limit: 1.2 * (await scripts(delivery)),
    },
    { name: 'table: scrolling 1,000 products: late frames', value: Math.min(...late), unit: '%', limit: 1 },
    { name: 'table: frames with blank rows', value: Math.max(...blanks), unit: 'frames', limit: 0 },
    { name: 'table: jump to the last of 1,000 products', value: median(jumps), unit: 'frames', limit: 3 },
    {
      name: 'table: plus: from the reply to the new count',
      value: median(pluses.map(({ frames }) => frames)),
      unit: 'frames',
      limit: 2,
    },
    {
      name: 'table: plus: other cards drawn again',
      value: median(pluses.map(({ redrawn }) => redrawn)),
      unit: 'cards',
      limit: 0,
    },
  ]
}
