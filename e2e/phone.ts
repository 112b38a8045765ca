import { type Browser, chromium, type FrameLocator, type Page } from 'playwright-core'
import { afterAll, afterEach, beforeAll, inject, onTestFailed } from 'vitest'
import { builtPages } from '../host/builtPages'
import { type Pages, type PhoneServer, startPhone } from '../host/server'

export interface PhoneOptions {
  width?: number
  height?: number
  /** Moving parts jump to their ends unless a journey is about the motion. */
  motion?: boolean
  /** Device pixels to a point, for journeys that look closely at what is drawn. */
  pixelRatio?: number
}

export interface Phone {
  page: Page
  server: PhoneServer
  /** What a bundle draws. */
  bundle(id: string): FrameLocator
}

/** The phone with its backend for the journeys of one file; every test gets it switched on anew. */
export function phones(pages: Pages = builtPages) {
  let browser: Browser
  let server: PhoneServer
  const opened: Page[] = []

  beforeAll(async () => {
    browser = await chromium.connect(inject('browser'))
    server = await startPhone(pages)
  })
  afterEach(async () => {
    for (const page of opened.splice(0)) await page.context().close()
  })
  afterAll(async () => {
    await browser?.close()
    await server?.close()
  })

  return {
    async switchOn(
      { width = 390, height = 844, motion = false, pixelRatio = 1 }: PhoneOptions = {},
      path = '',
    ): Promise<Phone> {
      const context = await browser.newContext({
        viewport: { width, height },
        deviceScaleFactor: pixelRatio,
        hasTouch: true,
        isMobile: true,
        locale: 'zh-CN',
        reducedMotion: motion ? 'no-preference' : 'reduce',
        permissions: ['clipboard-read', 'clipboard-write'],
      })
      const page = await context.newPage()
      opened.push(page)
      const printed: string[] = []
      page.on('console', (message) => printed.push(`${message.type()}: ${message.text()}`))
      page.on('pageerror', (error) => printed.push(`page error: ${error.stack}`))
      onTestFailed(() => console.log(printed.slice(-40).join('\n')))
      await page.goto(server.url + path)
      return { page, server, bundle: (id) => page.frameLocator(`iframe[src*="/bundles/${id}/"]`) }
    },
  }
}
