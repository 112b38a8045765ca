import { skipGuides } from '../guides'
import { findDish } from '../steps/ordering'
import { compressedKilobytes, middleMean, type Opening, open } from './opening'
import { openMenu, places } from './openMenu'
import { type BenchRow, type BenchTools, median } from './rows'

const runs = 12

/** The frames from the server's answer to a plus until card and cart bar show it, and the other cards drawn anew. */
export async function addOne(card: HTMLElement, { plus, reply }: { plus: string; reply: string }) {
  // React keeps what it last drew an element from on that element.
  const drawnFrom = (element: Element) =>
    Object.entries(element).find(([key]) => key.startsWith('__reactProps'))![1]
  const others = [...document.querySelectorAll('[aria-label=菜单] [role=group]')].filter(
    (each) => each !== card,
  )
  const before = others.map(drawnFrom)
  // A count is shown ahead of the answer; the sum in the bar cannot be.
  const bar = document.querySelector('[aria-label=购物车栏]')!
  const texts = () => [card.textContent, bar.textContent.match(/¥.*/)?.[0]]
  const old = texts()

  performance.clearResourceTimings()
  card.querySelector<HTMLElement>(plus)!.click()
  const answer = () => performance.getEntriesByType('resource').find(({ name }) => name.includes(reply))
  const frames: number[] = []
  while (frames.length < 120 && !(answer() && texts().every((text, index) => text !== old[index]))) {
    await new Promise(requestAnimationFrame)
    frames.push(performance.now())
  }
  const { responseEnd } = answer() as PerformanceResourceTiming
  return {
    frames: frames.filter((time) => time > responseEnd).length,
    redrawn: others.filter((each, index) => drawnFrom(each) !== before[index]).length,
  }
}

async function countHaving(scripts: string[], text: string) {
  const sources = await Promise.all(scripts.map(async (script) => (await fetch(script)).text()))
  return sources.filter((source) => source.includes(text)).length
}

/** How long a guest waits for the menu beside an empty page, what it loads for that, and how a plus answers. */
export async function measure({ browser, url, backend }: BenchTools): Promise<BenchRow[]> {
  const newPhone = () =>
    browser.newPage({ viewport: { width: 390, height: 844 }, reducedMotion: 'no-preference' })
  const [emptyPage, usualPhone, largePhone] = await Promise.all([newPhone(), newPhone(), newPhone()])
  await Promise.all([usualPhone, largePhone].map(skipGuides))
  await emptyPage.goto(`${url}empty/`)

  const [empty, usual, large, heldBack]: Opening[][] = [[], [], [], []]
  // In turns, so that whatever else the machine does falls on all of them.
  for (let run = 0; run < runs; run++) {
    empty.push(await open(emptyPage, `${url}empty/`, '', 17 + run))
    usual.push(await openMenu(usualPhone, url, places.usual))
    await usualPhone.goto('about:blank')
    large.push(await openMenu(largePhone, url, places.large))
    const release = backend.trouble.ask('/hosts/*', { delay: 100 })
    heldBack.push(await openMenu(largePhone, url, places.large))
    release()
    if (run < runs - 1) await largePhone.goto('about:blank')
  }

  const card = await findDish(largePhone.frameLocator('iframe'), '凯撒沙拉')
  const pluses = []
  for (let run = 0; run < 5; run++) {
    await largePhone.waitForTimeout(1000)
    pluses.push(await card.evaluate(addOne, { plus: '[aria-label=增加]', reply: '/cart/confirm' }))
  }
  await Promise.all([emptyPage, usualPhone, largePhone].map((page) => page.close()))

  const time = (openings: Opening[]) => middleMean(openings.map(({ paint }) => paint))
  const { scripts } = large[runs - 1]
  return [
    { name: 'menu of 150: first product', value: time(usual), unit: 'ms' },
    { name: 'menu of 1,000: first product', value: time(large), unit: 'ms', limit: 12 * time(empty) },
    { name: 'the same against the menu of 150', value: time(large) / time(usual), unit: 'times', limit: 1.5 },
    {
      name: 'the same with every reply 100 ms late',
      value: time(heldBack),
      unit: 'ms',
      limit: time(large) + 500,
    },
    {
      name: 'script until the first product',
      value: await compressedKilobytes(scripts),
      unit: 'KB',
      limit: (await compressedKilobytes(empty[0].scripts)) + 220,
    },
    {
      name: 'of these, with the map in them',
      value: await countHaving(scripts, 'leaflet-'),
      unit: 'files',
      limit: 0,
    },
    {
      name: 'plus: from the reply to the new count',
      value: median(pluses.map(({ frames }) => frames)),
      unit: 'frames',
      limit: 2,
    },
    {
      name: 'plus: other cards drawn again',
      value: median(pluses.map(({ redrawn }) => redrawn)),
      unit: 'cards',
      limit: 0,
    },
  ]
}
