import type { Page } from 'playwright-core'

export const timeZone = 'Asia/Shanghai'
/** A Wednesday at lunchtime. */
export const usualStart = '2026-06-10T12:00:00'

/** Sets `Date` off from the machine's time; timers stay real. It also runs in pages, so it uses nothing else. */
function shiftDate(offset: number) {
  const world = globalThis as typeof globalThis & { MachineDate?: DateConstructor }
  const MachineDate = (world.MachineDate ??= Date)
  Object.assign(world, { dateOffset: offset })
  if (Date !== MachineDate) return
  const now = () => MachineDate.now() + Reflect.get(world, 'dateOffset')
  world.Date = new Proxy(MachineDate, {
    construct: (target, given, kind) => Reflect.construct(target, given.length ? given : [now()], kind),
    get: (target, key) => (key === 'now' ? now : Reflect.get(target, key)),
  })
}

/** One running time for the test, the backend and every frame of the test's phones. */
export class Clock {
  private offset = 0
  private pages: Page[] = []

  /** @param time The restaurants' local time, such as "2026-06-10T23:30:00". */
  start(time: string) {
    shiftDate(0)
    this.offset = Date.parse(time) - Date.now()
    this.pages = []
    shiftDate(this.offset)
  }

  async attach(page: Page) {
    this.pages.push(page)
    await page.addInitScript(shiftDate, this.offset)
  }

  /** Makes it later at once. Timers that are running do not fire sooner for it. */
  async advance(ms: number) {
    this.offset += ms
    shiftDate(this.offset)
    for (const page of this.pages.filter((page) => !page.isClosed())) {
      await page.addInitScript(shiftDate, this.offset)
      await Promise.all(page.frames().map((frame) => frame.evaluate(shiftDate, this.offset)))
    }
  }
}
