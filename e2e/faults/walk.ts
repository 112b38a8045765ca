import { setTimeout as wait } from 'node:timers/promises'
import type { Trouble } from '../../backend/trouble'
import type { Phone } from '../phone'
import { goOn, signInAgain, tapped, wayOn } from '../steps/patientCustomer'
import type { Road } from './road'

export interface RoadRequest {
  path: string
  /** How often the road has asked this path before. */
  after: number
  /** Only the APIs know logins and error codes; a file or a channel's side of a payment does not. */
  isApi: boolean
  /** A piece of the app itself. */
  isScript: boolean
}

export interface Walked {
  requests: RoadRequest[]
  /** The names of the steps that were taken, in order. */
  steps: string[]
  /** What the app said of a trouble. */
  told: Set<string>
  uncaught: string[]
  books: unknown
}

declare global {
  interface Window {
    tellTrouble(words: string): Promise<void>
  }
}

/** How long the customer stays at the end for a request that is still to come. */
const stay = 5000

/** Runs in each frame, from its beginning: reports the texts that tell of a trouble, however short they stay. */
function reportTroubles() {
  const trouble = /网络|重试|再试|重新|刷新|稍后|繁忙|失败|错误|无法|过期|异常|没有收到|没有加载/
  const read = (text: Node) => {
    const words = text.nodeValue ?? ''
    if (trouble.test(words) && !text.parentElement?.closest('script, style')) void window.tellTrouble(words)
  }
  new MutationObserver((changes) => {
    for (const { type, target, addedNodes } of changes) {
      if (type === 'characterData') read(target)
      for (const added of addedNodes) {
        const texts = document.createTreeWalker(added, NodeFilter.SHOW_TEXT)
        if (added.nodeType === Node.TEXT_NODE) read(added)
        while (texts.nextNode()) read(texts.currentNode)
      }
    }
  }).observe(document, { childList: true, characterData: true, subtree: true })
}

/** Walks a road to its end; a trouble meets the requests for one path. */
export async function walk(phone: Phone, road: Road, path = '', asked?: Trouble): Promise<Walked> {
  const { page, server } = phone
  const { model, trouble } = server.backend
  const walked: Omit<Walked, 'books'> = { requests: [], steps: [], told: new Set(), uncaught: [] }
  await page.exposeFunction('tellTrouble', (words: string) => walked.told.add(words))
  await page.addInitScript(reportTroubles)
  await page.waitForFunction(() => window.phone)
  await page.evaluate(reportTroubles)
  await page.evaluate((number) => window.phone.signIn(number), road.member)
  await road.prepare?.(phone)
  const before = new Set(model.orders.all())

  page.on('pageerror', (error) => walked.uncaught.push(error.stack ?? error.message))
  page.on('request', (request) => {
    const path = new URL(request.url()).pathname
    const isScript = /^\/bundles\/.+\.js$/.test(path)
    if (!(isScript || path.startsWith('/hosts/')) || request.resourceType() === 'image') return
    const after = walked.requests.filter((earlier) => earlier.path === path).length
    // After the first time it is in the browser's cache.
    if (isScript && after > 0) return
    const isApi = 'zrsv' in request.headers() || path.startsWith('/hosts/table/')
    walked.requests.push({ path, after, isApi, isScript })
  })
  if (asked) trouble.ask(path, asked)

  const app = await road.begin(phone)
  const steps = Object.entries({
    'the login': () => signInAgain(page, road.member),
    'a way on': () => tapped(app.getByText(wayOn)),
    'the start': () => tapped(page.getByRole('alert').getByRole('button', { name: '重试', exact: true })),
    ...road.steps(phone, app),
  }).map(([name, step]) => async () => {
    const isTaken = await step()
    if (isTaken) walked.steps.push(name)
    return isTaken
  })
  const goToEnd = () => goOn(app, steps, () => road.isThere(phone, app))
  await goToEnd()
  const isAhead = () => asked !== undefined && trouble.isAhead(asked)
  for (const end = performance.now() + stay; isAhead() && performance.now() < end; ) await wait(100)
  await goToEnd()
  const placed = model.orders.all().filter((order) => !before.has(order))
  return { ...walked, books: road.books(phone, placed) }
}
