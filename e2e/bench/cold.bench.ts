import type { Page } from 'playwright-core'
import { DinerPhone } from '../../backend/testing/diner'
import { codeLink } from '../../host/phone/miniProgram'
import { skipGuides } from '../guides'
import { middleMean, open } from './opening'
import { type AwaitedPage, firstProduct, menuLink, openPage, places } from './openMenu'
import type { BenchRow, BenchTools } from './rows'

const runs = 12
const member = '13800000001'
const atTable = { store: 'SHA001', table: 'A03' }

const memberPage = (path: string) => `qvapplinkurl://t1/QV_Mube_1/@/qv/${path}`

/** What customers open first, what they came for there, and how often an empty page may be opened meanwhile. */
const pages: (AwaitedPage & { name: string; limit: number })[] = [
  {
    name: 'first product at a table',
    limit: 7.1,
    link: codeLink(
      `http://table/qvdi_mos/welcome?p=${atTable.store}_${atTable.table}&storecode=${atTable.store}`,
    )!,
    content: firstProduct,
  },
  {
    name: '会员: the level',
    limit: 5.6,
    link: memberPage('mineVip/home'),
    content: ':has(+ [aria-label=查看等级权益]) h1',
    member,
  },
  {
    name: '我的: the entries',
    limit: 3.8,
    link: memberPage('myHome/home'),
    content: '[role=link][aria-label=设置]',
    member,
  },
  {
    name: 'wallet: the first coupon',
    limit: 7,
    link: memberPage('cardBag/home'),
    content: '[aria-label=优惠券列表] [role=group]',
    member,
  },
  {
    name: 'campaign: the first coupon',
    limit: 4.8,
    link: 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP/@/qv/scanCouponPro/home?cid=feast',
    content: '[role=group]',
  },
]

/** The first time that a slow phone shows each page, beside an empty one that it has not shown either. */
export async function measure({ browser, url, backend }: BenchTools): Promise<BenchRow[]> {
  /** On a phone that has kept nothing, with a processor four times slower than this machine's. */
  async function onNewPhone(time: (page: Page) => Promise<number>): Promise<number> {
    const context = await browser.newContext({
      viewport: { width: 390, height: 844 },
      reducedMotion: 'no-preference',
    })
    const page = await context.newPage()
    await skipGuides(page)
    const tools = await context.newCDPSession(page)
    await tools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
    const taken = await time(page)
    await context.close()
    return taken
  }

  // Whoever sits down first is asked how many they are.
  const mate = new DinerPhone(backend, 'coldmate')
  await mate.sitDown(atTable.table, atTable.store)
  await mate.get('updateOrderProps', { personNum: 2 })

  const release = backend.trouble.ask('/hosts/*', { delay: 100 })
  const [empty, menu]: number[][] = [[], []]
  const others: number[][] = pages.map(() => [])
  // In turns, so that whatever else the machine does falls on all.
  for (let run = 0; run < runs; run++) {
    empty.push(
      await onNewPhone(async (page) => {
        await page.goto(url)
        return (await open(page, `${url}empty/`, '', 17 + run)).paint
      }),
    )
    const usual = { link: menuLink(places.usual), content: firstProduct }
    menu.push(await onNewPhone(async (page) => (await openPage(page, url, usual)).paint))
    for (const [index, each] of pages.entries())
      others[index].push(await onNewPhone(async (page) => (await openPage(page, url, each)).paint))
  }
  release()

  const multiple = (times: number[]) => middleMean(times) / middleMean(empty)
  return [
    { name: 'cold, on a slow phone: empty page', value: middleMean(empty), unit: 'ms' },
    { name: 'the same: first product of the menu', value: middleMean(menu), unit: 'ms' },
    {
      name: 'the same as a multiple of the empty page',
      value: multiple(menu),
      unit: 'times',
      limit: 7.2,
    },
    ...pages.map(({ name, limit }, index) => ({
      name: `cold, ${name}`,
      value: multiple(others[index]),
      unit: 'times',
      limit,
    })),
  ]
}
