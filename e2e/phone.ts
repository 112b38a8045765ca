import { type Browser, chromium, type Frame, type FrameLocator, type Page } from 'playwright-core'
import { afterAll, afterEach, beforeAll, inject, onTestFailed } from 'vitest'
import { builtPages } from '../host/builtPages'
import { type Pages, type PhoneServer, startPhone } from '../host/server'
import { Clock, timeZone, usualStart } from './clock'
import { tapOneByOne } from './finger'
import { skipGuides } from './guides'
import { watchRequests } from './rest'
import { sourcePages } from './sourcePages'
import { heldByBrowser, standstillOf, watchForStandstill } from './standstill'

export interface PhoneOptions {
  width?: number
  height?: number
  /** Moving parts jump to their ends unless a journey is about the motion. */
  motion?: boolean
  /** Device pixels to a point, for journeys that look closely at what is drawn. */
  pixelRatio?: number
  /** The restaurants' local time at which the test begins, such as "2026-06-10T23:30:00". */
  time?: string
  /** The phone has never shown a menu, so the guides for newcomers are still to come. */
  isNew?: boolean
  /** That of a traveller's phone; the restaurants' own when absent. */
  zone?: string
}

export interface Phone {
  page: Page
  server: PhoneServer
  clock: Clock
  /** What a bundle draws. */
  bundle(id: string): FrameLocator
}

const noAnswer = '(no answer)'

/** What a failed journey was looking at. A sheet or a message stands at the end of its frame's text. */
async function textOnScreen(page: Page) {
  const read = (frame: Frame) => frame.innerText('body', { timeout: 2000 }).catch(() => noAnswer)
  const texts = await Promise.all(page.frames().map(read))
  const lines = texts.map((text) => `on screen: ${text.replace(/\s+/g, ' ').slice(-600)}`)
  if (texts[0] === noAnswer) lines.push(await standstillOf(page))
  return lines.join('\n')
}

/** Phones for the journeys of one file. Every test has a backend and a clock anew, which its phones share. */
export function phones(pages: Pages = process.env.FROM_SOURCE ? sourcePages : builtPages) {
  let browser: Browser
  let starting: Promise<PhoneServer> | undefined
  const clock = new Clock()
  const opened: Page[] = []

  beforeAll(async () => {
    browser = await chromium.connect(inject('browser'))
  })
  async function startAnew() {
    for (const page of opened.splice(0)) await page.context().close()
    await (await starting)?.close()
    starting = undefined
  }
  afterEach(async ({ task }) => {
    const seen = task.result?.state === 'fail' ? await Promise.all(opened.map(textOnScreen)) : []
    for (const text of seen) console.log(text)
    await startAnew()
    if (seen.some((text) => heldByBrowser.test(text))) throw new Error(seen.join('\n'))
  })
  afterAll(async () => {
    await browser?.close()
  })

  return {
    clock,
    /** For a test that walks several times: the next phone has a backend and a clock anew. */
    startAnew,
    async switchOn(
      {
        width = 390,
        height = 844,
        motion = false,
        pixelRatio = 1,
        time = usualStart,
        isNew,
        zone = timeZone,
      }: PhoneOptions = {},
      path = '',
    ): Promise<Phone> {
      if (!starting) clock.start(time)
      const server = await (starting ??= startPhone(pages))
      const context = await browser.newContext({
        viewport: { width, height },
        deviceScaleFactor: pixelRatio,
        hasTouch: true,
        isMobile: true,
        locale: 'zh-CN',
        timezoneId: zone,
        reducedMotion: motion ? 'no-preference' : 'reduce',
        permissions: ['clipboard-read', 'clipboard-write'],
      })
      const page = await context.newPage()
      opened.push(page)
      tapOneByOne(page)
      await watchForStandstill(page)
      await clock.attach(page)
      if (!isNew) await skipGuides(page)
      const printed: string[] = []
      page.on('console', (message) => printed.push(`${message.type()}: ${message.text()}`))
      page.on('pageerror', (error) => printed.push(`page error: ${error.stack}`))
      onTestFailed(() => console.log(printed.slice(-40).join('\n')))
      watchRequests(page)
      await page.goto(server.url + path)
      const bundle = (id: string) => page.frameLocator(`iframe[src*="/bundles/${id}/"]`)
      return { page, server, clock, bundle }
    },
  }
}
