import { gzipSync } from 'node:zlib'
import type { Page } from 'playwright-core'

export interface Opening {
  paint: number
  scripts: string[]
}

/** Opens the address in a container of its own and waits until something can be seen in it. */
export async function open(page: Page, address: string, launch: string, wait: number): Promise<Opening> {
  return page.evaluate(
    async ({ src, name, wait }) => {
      document.body.replaceChildren()
      await new Promise(requestAnimationFrame)
      await new Promise((resolve) => setTimeout(resolve, wait))
      const frame = document.createElement('iframe')
      frame.name = name
      frame.style.cssText = 'position:fixed;inset:0;width:100%;height:100%;border:0'
      frame.src = src
      document.body.append(frame)
      const inside = () => (frame.contentWindow as Window & typeof globalThis).performance
      for (;;) {
        await new Promise(requestAnimationFrame)
        const paint = inside().getEntriesByName('first-contentful-paint')[0]
        if (!paint) continue
        const scripts = inside()
          .getEntriesByType('resource')
          .filter((entry) => entry.startTime < paint.startTime && /\.js$/.test(entry.name))
          .map((entry) => entry.name)
        // One that the app has fetched ahead stands there again when it is run.
        return { paint: paint.startTime, scripts: [...new Set(scripts)] }
      }
    },
    { src: address, name: launch, wait },
  )
}

/** The browser tells a paint's time in steps of 4 ms; the mean of the middle half is finer than the median. */
export function middleMean(values: number[]): number {
  const quarter = Math.floor(values.length / 4)
  const middle = values.toSorted((one, other) => one - other).slice(quarter, values.length - quarter)
  return middle.reduce((sum, value) => sum + value, 0) / middle.length
}

export async function compressedKilobytes(scripts: string[]): Promise<number> {
  const sizes = scripts.map(async (script) => gzipSync(await (await fetch(script)).bytes()).length)
  return (await Promise.all(sizes)).reduce((sum, size) => sum + size, 0) / 1024
}
